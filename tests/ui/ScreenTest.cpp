/*
 * Covers what a screen does apart from its popups. Pages are written as JSON, opened, and then
 * looked at through their components: how a loaded screen and its canvases are found, how the safe
 * area answers to the window's height, how texts are set by key or as they are, and which part of
 * a widget can be seen. Where an object is destroyed, moved or resized, a frame has to run before
 * the result is checked.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/assets/Prefab.h"
#include "engine/render/Window.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Texts.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIResolutionScaler.h"
#include "ui/texts/UITextController.h"

// Adds nothing to its base, because the tests need different pages and open their own.
class ScreenTest : public GameUiTest {};

TEST_F(ScreenTest, IsKnownWhileItsLevelIsLoaded) {
    OpenPage(R"({"name": "Screen", "UI": {}, "children": [
        {"prefab": "ui/canvas", "name": "Fixed", "tag": "StaticCanvas", "CanvasGroup": {}}, {"prefab": "ui/canvas", "name": "Moving", "tag": "DynamicCanvas"}]})");
    UI& ui = Get<UI>("Screen");
    EXPECT_EQ(UIManager::GetLoadedUIFirst<UI>(), &ui);
    EXPECT_EQ(&UIManager::GetLoadedUIByIndex(0), &ui);
    EXPECT_EQ(ui.GetCanvasByTag("DynamicCanvas")->GetObject().GetName(), "Moving");
    // A tag that no canvas on the page carries gives null.
    EXPECT_EQ(ui.GetCanvasByTag("LoadingCanvas"), nullptr);

    GameUi::Get().SetInteractableEnabled(false);
    // Both must be off: a single one that stayed on would make this true. The check after
    // switching on demands both in turn.
    EXPECT_FALSE(Get<CanvasGroup>("Screen/Fixed").IsUsable() || Get<CanvasGroup>("Screen/Fixed").IsSolid());
    GameUi::Get().SetInteractableEnabled(true);
    EXPECT_TRUE(Get<CanvasGroup>("Screen/Fixed").IsUsable() && Get<CanvasGroup>("Screen/Fixed").IsSolid());

    Find("Screen").Destroy();
    engine.RunFrame();
    EXPECT_TRUE(UIManager::GetLoadedUIAll().empty());
}

TEST_F(ScreenTest, GetsSmallerInALowWindow) {
    // Stands before the page is opened and is used for all the cases, so each one starts from the
    // size the last one left.
    Window window("", 1080, 1920, Window::EKind::Offscreen);
    OpenPage(R"({"prefab": "ui/canvas", "name": "Screen"})");
    // Below 1920 the scale is height / 1920, and above it stays at 1. The safe area is the window
    // divided by that scale: at 1600 it is 1080 / 0.8333 = 1296 wide and 1600 / 0.8333 = 1920
    // high. The last case returns from 0.5 to 1, to show that the scale also grows back.
    const struct {
        int height;
        float scale;
        Vec2 size;
    } cases[] = {{1600, 1600.0f / 1920.0f, {1296.0f, 1920.0f}}, {2400, 1.0f, {1080.0f, 2400.0f}}, {960, 0.5f, {2160.0f, 1920.0f}}, {1920, 1.0f, {1080.0f, 1920.0f}}};
    for (const auto& one : cases) {
        window.SetSize(1080, one.height);
        engine.RunFrame();
        UIResolutionScaler& scaler = Get<UIResolutionScaler>("Screen/SafeArea");
        // Switching it off and on changes nothing.
        scaler.SetEnabled(false);
        // Applying the scale again must not multiply it: 0.5 would turn into 0.25.
        scaler.SetEnabled(true);
        EXPECT_FLOAT_EQ(UIResolutionScaler::GetGlobalScale().x, one.scale);
        EXPECT_FLOAT_EQ(Get<RectTransform>("Screen/SafeArea").GetSize().x, one.size.x);
        EXPECT_FLOAT_EQ(Get<RectTransform>("Screen/SafeArea").GetSize().y, one.size.y);
    }
}

TEST_F(ScreenTest, TextsAsTheyAreAndByKey) {
    OpenPage(R"({"prefab": "ui/text", "name": "Text"}, {"name": "Plain", "Label": {"text": "7"}, "UITextController": {}})");
    UITextController& text = Get<UITextController>("Text");
    const auto getText = [&] { return text.GetLabel().GetText(); };
    // The same parameter is given twice on purpose. The later value, 7, is the one that shows.
    SerializableUITextArgs authored{"Gallery_Refusal", true, {{"Amount", "5"}, {"Amount", "7"}}};
    text.SetText(UITextArgs::From(authored));
    EXPECT_EQ(getText(), Texts::Get("Gallery_Refusal", UITextArgs::From(authored).ParameterValues));
    EXPECT_NE(getText().find('7'), std::string::npos);
    text.SetText("Gallery_Toast", true);
    // Goes by way of another key and back. The parameters were set by the first call and are still
    // there.
    text.SetText("Gallery_Refusal", true);
    EXPECT_NE(getText().find('7'), std::string::npos) << "parameters stay";
    // Passing whole arguments replaces the parameters too, here with none.
    text.SetText(UITextArgs("Gallery_Refusal", true));
    EXPECT_EQ(getText().find('7'), std::string::npos) << "unless there are others, or none";

    text.SetText("12:30", false);
    // A text that was set as it is has no key, so the change of language must leave it alone.
    Texts::SetLanguage(ELanguage::English);
    EXPECT_EQ(getText(), "12:30");
    text.SetText("Gallery_Toast", true);
    EXPECT_EQ(getText(), Texts::Get("Gallery_Toast"));
    text.SetText("", true);
    EXPECT_EQ(getText(), Texts::Get("Gallery_Toast"));

    Get<UITextController>("Plain").SetText("Gallery_Toast", true);
    // This controller was put beside a label by hand instead of coming with ui/text, and the label
    // keeps its own text.
    EXPECT_EQ(Get<Label>("Plain").GetText(), "7");
}

TEST_F(ScreenTest, TextsFindTheirRoomBelowWhatHasNoRectangle) {
    // The root has no rectangle, but the text below it does.
    WriteContent("note.json", R"({"class": "Prefab", "name": "Note", "children": [{"prefab": "ui/text", "Label": {"text": "a long note"}}]})");
    OpenPage();
    SceneObject& note = Instantiate(engine.GetAssets().Require<Prefab>("note"));
    engine.RunFrame();
    // The note is first laid out on its own for a frame and then moved, so the text has to take
    // its room anew: that of the nearest rectangle above, past the note itself.
    note.SetParent(&Find("Popups"));
    engine.RunFrame();
    EXPECT_EQ(note.GetComponentBelow<RectTransform>()->GetSize(), Vec2(1080.0f, 1920.0f));
}

TEST_F(ScreenTest, WhereAWidgetIsAndWhetherItCanBeSeen) {
    OpenPage(R"({"name": "List", "RectTransform": {"left": 0, "top": 0, "width": 400, "height": 300}, "CanvasGroup": {}, "Clip": {}, "children": [
        {"name": "Row", "RectTransform": {"left": 0, "top": 200, "width": 400, "height": 200}}, {"name": "Next", "RectTransform": {"left": 0, "top": 400, "width": 400, "height": 200}}]})");
    const auto find = [this](const char* path) { return engine.GetInterface().FindVisible(Get<RectTransform>(path)); };
    // The row reaches from 200 to 400 and the list ends at 300, so 100 of its 200 units are left.
    // The next row starts at 400 and is cut away whole.
    EXPECT_EQ(find("List/Row"), Rect(Vec2(0.0f, 200.0f), Vec2(400.0f, 100.0f)));
    EXPECT_FALSE(find("List/Next"));
    Get<CanvasGroup>("List").SetAlpha(0.0f);
    EXPECT_FALSE(find("List/Row"));
    // Made visible again, so that the last check fails to find the row for being inactive and for
    // no other reason.
    Get<CanvasGroup>("List").SetAlpha(1.0f);
    Find("List").SetActive(false);
    EXPECT_FALSE(find("List/Row"));
}
