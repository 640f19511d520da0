/*
 * Checks texts from their tables to the screen: lookup by key and language, labels that follow the
 * language, and a field that the player writes in. TextsTest writes a table in its constructor,
 * before Open loads a scene that uses it. InputFieldTest opens a scene, taps the field to focus
 * it, and then sends one input per frame while `notes` collects each reported change.
 */
#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "tests/support/InterfaceTest.h"

namespace {

class TextsTest : public InterfaceTest {
protected:
    TextsTest() {
        WriteContent("texts/game.json", R"({"class": "TextTable", "texts": {
            "Soul": {"ko": "영혼", "en": "Souls"},
            "Need": {"ko": "{Thing} {Amount}개 필요 {?}", "en": "You need {Amount} {Thing} {?}"}}})");
    }
    void OpenLabel() { Open(R"({"name": "label", "Label": {"text": "plain"}, "LocalizedText": {"key": "Soul"}}, {"name": "off", "Label": {"text": "plain"}, "LocalizedText": {"enabled": false, "key": "Soul"}})"); }
    const std::string& GetText(std::string_view path) { return Get<Label>(path).GetText(); }
};

class InputFieldTest : public InterfaceTest {
protected:
    // The given fields are pasted into the JSON behind others, so they must begin with a comma or
    // be empty.
    void OpenField(const std::string& fields) {
        Open(R"({"name": "button", "RectTransform": {"top": 0, "height": 100}, "Button": {}}, {"name": "field", "RectTransform": {"width": 600, "height": 100}, "InputField": {"label": "view/text", "caret": "view/text/caret")" + fields + R"(}, "children": [
            {"name": "view", "children": [{"name": "text", "RectTransform": {"left": 0, "width": 1}, "Label": {"fitsWidth": true}, "children": [{"name": "caret", "RectTransform": {"width": 4, "height": 50}}]}]}]})");
        // Subscribed before the first input, so no change is missed. The subscription is declared
        // after `notes` and is therefore destroyed before the list it writes to.
        changed = field().OnTextChangedEvent.Add([this](const std::string& text) { notes.push_back(text); });
        Tap("field");
    }
    InputField& field() { return Get<InputField>("field"); }
    void Write(EInput kind, const std::string& text) {
        engine.GetInput().Push({.kind = kind, .text = text});
        engine.RunFrame();
    }
    void Strike(EKey key, bool hasControl = false) {
        engine.GetInput().Push({.kind = EInput::KeyDown, .key = key, .hasControl = hasControl});
        engine.RunFrame();
    }

    std::vector<std::string> notes;
    Subscription changed;
};

}

TEST_F(TextsTest, KeysBecomeTextsWithTheirParameters) {
    OpenLabel();
    EXPECT_EQ(Texts::Get("Need", {}), "{Thing} {Amount}개 필요 {?}");
    TextParameters parameters;
    parameters["Thing"] = "Soul";
    parameters["Amount"] = "{Thing}";
    // Soul is a key and becomes its translation. The inserted "{Thing}" isn't replaced in turn,
    // and the unknown "{?}" stays.
    EXPECT_EQ(Texts::Get("Need", parameters), "영혼 {Thing}개 필요 {?}") << "a key is translated, other text stands as it is";
    EXPECT_EQ(Texts::Get("Nowhere", parameters), "Nowhere");
    // The sums are not exactly 0.3, neither as double nor as float, but the rounding error must
    // not be shown.
    EXPECT_EQ(Texts::FromNumber(0.1 + 0.2) + " " + Texts::FromNumber(0.1f + 0.2f) + " " + Texts::FromNumber(1e20), "0.3 0.3 1e+20");
}

TEST_F(TextsTest, LabelsFollowTheLanguage) {
    OpenLabel();
    LocalizedText& text = Get<LocalizedText>("label");
    EXPECT_EQ(GetText("label"), "영혼");
    EXPECT_EQ(GetText("off"), "plain");
    text.SetPrefix("1. ");
    text.SetSuffix(": 7");
    Texts::SetLanguage(ELanguage::English);
    EXPECT_EQ(GetText("label"), "1. Souls: 7");
    EXPECT_EQ(GetText("off"), "plain");
    text.SetKey("Nowhere");
    EXPECT_EQ(GetText("label"), "1. Nowhere: 7") << "they stay for other keys";

    // A key set on a switched-off one still shows, and an empty key keeps the text.
    Get<LocalizedText>("off").SetKey("Need");
    Get<LocalizedText>("off").SetParameter("Amount", "3");
    Get<LocalizedText>("off").SetKey("");
    // Thing was never set, so its placeholder remains while Amount is filled in.
    EXPECT_EQ(GetText("off"), "You need 3 {Thing} {?}");

    // What was written by hand stays while the label is hidden and shown.
    Get<Label>("label").SetText("42");
    Find("label").SetActive(false);
    Find("label").SetActive(true);
    EXPECT_EQ(GetText("label"), "42");
    Find("label").SetActive(false);
    // The language changes while the label is hidden, so the key's text is caught up on when it is
    // shown, and this time it replaces the 42.
    Texts::SetLanguage(ELanguage::Korean);
    Find("label").SetActive(true);
    EXPECT_EQ(GetText("label"), "1. Nowhere: 7");
}

TEST_F(TextsTest, WhatOthersWriteIsNoMarkup) {
    Open(R"({"name": "label", "Label": {}})");
    for (const std::string written : {"<size=200>big</size>", "a<b>c", "<<br>", "<"}) {
        Get<Label>("label").SetText("<color=#FF0000>" + Texts::WithoutMarkup(written) + "</color>!");
        // Only the colour tags around it vanish; what was written comes out letter by letter, even
        // a lone "<" right before a closing tag.
        EXPECT_EQ(Inspection::Find("label").at(0).text, written + "!");
    }
}

TEST_F(TextsTest, IncompleteTablesAreReported) {
    WriteContent("texts/other.json", R"({"class": "TextTable", "texts": {"Soul": {"ko": "넋", "en": "Soul"}, "Half": {"ko": "반"}}})");
    OpenContent();
    const Log::Capture log;
    // Called for its side effect: the tables are checked at this first use, after the capture has
    // begun. Half lacks its English text, and Soul is in both tables.
    Texts::Has("Soul");
    EXPECT_TRUE(log.Contains("texts/Half"));
    EXPECT_TRUE(log.Contains("texts/Soul"));
}

TEST_F(InputFieldTest, EnterTapsItsButtonUnlessItEndsASyllable) {
    OpenField(R"(, "submitBtn": "../button")");
    int taps = 0;
    const Subscription clicked = Get<Button>("button").OnClickedEvent.Add([&] { ++taps; });
    Write(EInput::Composition, "한");
    // This Enter only finishes the syllable being composed, whose text arrives after it, so it
    // must not tap the button.
    Strike(EKey::Enter);
    Write(EInput::Text, "한");
    EXPECT_EQ(taps, 0);
    EXPECT_TRUE(field().HasFocus());
    Strike(EKey::Enter);
    EXPECT_EQ(taps, 1);
    // Who writes goes on writing.
    EXPECT_TRUE(field().HasFocus());
}

TEST_F(InputFieldTest, SyllablesArePutTogether) {
    OpenField("");
    ASSERT_TRUE(field().HasFocus());
    for (const char* part : {"ㅎ", "하", "한"}) Write(EInput::Composition, part);
    // The composition is emptied before the finished syllable comes as text; were it kept, the
    // syllable would stand there twice.
    Write(EInput::Composition, "");
    Write(EInput::Text, "한");
    Write(EInput::Composition, "ㄱ");
    Write(EInput::Composition, "그");
    EXPECT_EQ(field().GetText(), "한그");
    EXPECT_EQ(Get<Label>("field/view/text").GetText(), "한그");
    Write(EInput::Composition, "글");
    // The composed syllable is already part of the text, so leaving the field must report nothing
    // new.
    notes.clear();

    // The player taps a button instead of finishing the word.
    Tap("button");
    EXPECT_FALSE(field().HasFocus());
    EXPECT_EQ(field().GetText(), "한글");
    // The finished syllable comes late, when the field has lost the focus and kept it already.
    // Taking it would double the last letter.
    Write(EInput::Text, "글");
    EXPECT_EQ(field().GetText(), "한글");
    EXPECT_TRUE(notes.empty());
}

TEST_F(InputFieldTest, KeysMoveAndEraseWholeLetters) {
    OpenField("");
    Write(EInput::Text, "a한😀b");
    Strike(EKey::Left);
    // The emoji is four bytes long and has to go as a whole.
    Strike(EKey::Backspace);
    EXPECT_EQ(field().GetText(), "a한b");
    Strike(EKey::Home);
    Strike(EKey::Right);
    Strike(EKey::Delete);
    engine.GetInput().SetClipboard("x\ny");
    // The caret stands behind the a, and the line break in the clipboard is dropped.
    Strike(EKey::V, true);
    EXPECT_EQ(field().GetText(), "axyb");
    EXPECT_FALSE(engine.GetInput().WasPressed(EKey::V)) << "the game doesn't get what was written";
    Strike(EKey::End);
    Strike(EKey::Delete);
    field().Clear();
    Strike(EKey::Backspace);
    // Deleting at the end and erasing in an empty field change nothing, so they leave no note.
    EXPECT_EQ(notes, (std::vector<std::string>{"a한😀b", "a한b", "ab", "axyb", ""}));
    Strike(EKey::Escape);
    EXPECT_FALSE(field().HasFocus());
}

TEST_F(InputFieldTest, LimitsCountAsInUtf16) {
    OpenField(R"(, "limit": 4)");
    Write(EInput::Text, "한😀");
    // The first text takes 1 + 2 units of the 4, so one is left and an emoji needs two.
    Write(EInput::Text, "😀");
    EXPECT_EQ(field().GetText(), "한😀") << "half an emoji fits nowhere";
    Write(EInput::Composition, "가");
    EXPECT_EQ(field().GetText(), "한😀가");
    Write(EInput::Composition, "간");
    Write(EInput::Composition, "");
    // Emptying the composition frees the last unit. Of the two syllables only the first fits, and
    // the rest is cut off.
    Write(EInput::Text, "가나");
    EXPECT_EQ(field().GetText(), "한😀가");
}
