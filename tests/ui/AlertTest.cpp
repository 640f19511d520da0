/*
 * Tests the alerts of the real interface: how a preset looks, what its buttons do, and who may
 * close it. Show opens an alert and runs frames until it has settled; the helpers then read the
 * topmost popup and tap its parts by their place on the screen. Alerts are reused, for an open one
 * takes over the next request and a closed one returns from the pool, so several tests look for
 * traces of the alert before.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/core/Async.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Texts.h"
#include "ui/popups/UIPopup.h"

namespace {

class AlertTest : public GameUiTest {
protected:
    /// What the open alert looks like, without its message.
    struct Look {
        std::string title;
        std::string confirm;
        std::string cancel;
        bool hasCancel;
        bool hasClose;
        const Picture* picture;
        Vec2 place;
        float height;
        bool closesByEscape;

        // Compares member by member, the picture by its address. A new member takes part by
        // itself, but GetLook has to fill it in the same order.
        bool operator==(const Look&) const = default;
    };

    // The callback counts in this fixture. The half second lets a queued alert come and finish
    // opening, so that it can be read and tapped.
    void Show(const std::string& tag, std::optional<UITextArgs> message = {}) {
        GameUi::Get().OpenAlertAsync(tag, [this] { ++confirmed; }, std::move(message));
        engine.RunFor(0.5);
    }

    // Null if nothing is open. GetPart and all that builds on it follow this pointer unchecked, so
    // ask for the alert first where it may be gone.
    UIPopup* GetAlert() { return GetOpener().GetTopOpenPopup(); }
    SceneObject& GetPart(std::string_view path) { return *GetAlert()->GetObject().FindPath(path); }
    std::string GetText(std::string_view path) { return GetPart(path).GetComponent<Label>()->GetText(); }
    std::string GetMessage() { return GetText("Contents/Body/Message"); }
    // Presses the middle of the part on the screen instead of calling its button, so the tap takes
    // the way of a real one.
    void TapPart(std::string_view path) {
        const Vec2 place = engine.GetInterface().GetPixels(RectTransform::Of(GetPart(path))).GetCenter();
        Press(place);
        Release(place);
    }

    // The label of Cancel is read even while the button is hidden, so a text left over from
    // another preset shows up too.
    Look GetLook() {
        SceneObject& confirm = GetPart("Contents/Body/Confirm");
        return {GetText("Contents/Title"), GetText("Contents/Body/Confirm/Face/Text"), GetText("Contents/Body/Cancel/Face/Text"),
                GetPart("Contents/Body/Cancel").IsActive(), GetPart("Contents/Close").IsActive(), confirm.GetComponent<Image>()->GetPicture(),
                RectTransform::Of(confirm).GetAnchoredPosition(), GetAlert()->GetContents()->GetSize().y, GetAlert()->IsEscapeCloseEnabled()};
    }

    int confirmed = 0;
};

}

TEST_F(AlertTest, EachPresetBeginsAnew) {
    OpenPage();
    Show("StatPointReset");
    // The measure for the end of each round: after all the other presets this one must look
    // exactly the same.
    const Look before = GetLook();
    const std::string message = GetMessage();
    EXPECT_TRUE(before.hasCancel && before.hasClose && before.closesByEscape);

    // Given to the open alert, and to one that comes from the pool.
    for (const bool isClosedBetween : {false, true}) {
        if (isClosedBetween) GetAlert()->Close();
        // Differs from the first in nearly everything: no Cancel, no Close, no escape, and another
        // place and height. Whatever isn't set back shows later.
        Show("Banned");
        const Look banned = GetLook();
        EXPECT_EQ(banned.place, Vec2(0.0f, 40.0f));
        EXPECT_EQ(banned.height, 540.0f);
        EXPECT_FALSE(banned.hasCancel || banned.hasClose || banned.closesByEscape);
        if (isClosedBetween) GetAlert()->Close();
        Show("Quit");
        EXPECT_NE(GetLook().picture, before.picture) << "the other button is the one to press";
        if (isClosedBetween) GetAlert()->Close();
        // The same preset with a message of its own. The Show after it gives none and must return
        // to the preset's text.
        Show("StatPointReset", UITextArgs("Stat_PointReset_Des", true, {}));
        EXPECT_NE(GetMessage(), message);
        Show("StatPointReset");
        EXPECT_EQ(GetLook(), before);
        EXPECT_EQ(GetMessage(), message);
    }
}

TEST_F(AlertTest, Buttons) {
    OpenPage();
    Show("StatPointReset");
    // Confirm calls back but leaves this preset open; Cancel closes it without calling back.
    TapPart("Contents/Body/Confirm");
    EXPECT_EQ(confirmed, 1);
    ASSERT_TRUE(GetAlert()) << "whoever asked closes it";
    TapPart("Contents/Body/Cancel");
    EXPECT_FALSE(GetAlert());
    EXPECT_EQ(confirmed, 1);

    // This preset, in contrast, closes by itself after Confirm.
    Show("PromoAbilityAlert");
    TapPart("Contents/Body/Confirm");
    EXPECT_EQ(confirmed, 2);
    EXPECT_FALSE(GetAlert());

    // These can't be dismissed. Neither a tap in the corner nor going back may close them, and
    // going back mustn't lay the question about quitting on top: GetAlert gives the topmost popup,
    // so its message would show that.
    for (const char* tag : {"Maintenance", "NetworkConnection", "Banned"}) {
        Show(tag);
        Press({10.0f, 10.0f});
        Release({10.0f, 10.0f});
        GameUi::Get().GoBack();
        engine.RunFor(0.3);
        ASSERT_TRUE(GetAlert()) << tag;
        EXPECT_NE(GetMessage(), Texts::Get("App_Quit_Des")) << tag;
        GetAlert()->Close();
    }
    // An unknown tag opens nothing.
    Show("NoSuchPreset");
    EXPECT_FALSE(GetAlert());
}

TEST_F(AlertTest, ComesWithoutPoolsAndWhileTheGameStandsStill) {
    // Nothing but the interface: no managers, no world.
    Open(R"({"prefab": "ui/interface"})");
    // Stops the game's time, so an opening that waited for it would never end.
    Time::SetScale(0.0);
    // On the direct way the alert stands there and the task is done before a single frame has run;
    // the checks below come without RunFor for that reason.
    const Task<> opened = GameUi::Get().OpenAlertAsync("Maintenance", [this] { ++confirmed; }, {}, GameUi::EAlertPath::Direct);
    ASSERT_TRUE(GetAlert());
    EXPECT_TRUE(opened.IsDone());
    EXPECT_TRUE(GetAlert()->GetPopupId().IsEmpty());
    EXPECT_EQ(GetMessage(), Texts::Get("App_Maintenance_Des"));
    engine.RunFor(0.5);
    TapPart("Contents/Body/Confirm");
    EXPECT_EQ(confirmed, 1);
    GetAlert()->Close();

    // One that would wait in the queue isn't lost either.
    Show("NetworkConnection");
    EXPECT_TRUE(GetAlert());
}

TEST_F(AlertTest, WhoeverOpenedItTakesItAway) {
    OpenPage();
    // Ties each alert to a CancelSource of its own, through the token.
    const auto show = [](const char* tag, const CancelSource& needed) {
        GameUi::Get().OpenAlertAsync(tag, [] {}, {}, GameUi::EAlertPath::Queued, needed.GetToken());
    };
    CancelSource open;
    show("NetworkConnection", open);
    engine.RunFor(0.3);
    ASSERT_TRUE(GetAlert());
    // Works at once: no frame runs before the check.
    open.Cancel();
    EXPECT_FALSE(GetAlert());

    CancelSource waiting;
    show("NetworkConnection", waiting);
    // Cancelled while still in the queue. The frames after it give the alert the time in which it
    // would have come.
    waiting.Cancel();
    engine.RunFor(0.3);
    EXPECT_FALSE(GetAlert()) << "before it has come";

    CancelSource first, second;
    show("NetworkConnection", first);
    engine.RunFor(0.3);
    // The second request takes over the alert that is open. From then on only the second source
    // may close it, and cancelling the first changes nothing.
    show("Maintenance", second);
    first.Cancel();
    EXPECT_TRUE(GetAlert()) << "it tells something else by now";
    second.Cancel();
    EXPECT_FALSE(GetAlert());
}

TEST_F(AlertTest, WhatAnAnswerLeadsToMayAskAgain) {
    OpenPage();
    // The answer asks for the same preset while the first alert is about to close by itself. That
    // closing must not take the new one along, which the frames after the tap would reveal.
    GameUi::Get().OpenAlertAsync("PromoAbilityAlert", [] { GameUi::Get().OpenAlertAsync("PromoAbilityAlert", {}); });
    engine.RunFor(0.5);
    TapPart("Contents/Body/Confirm");
    engine.RunFor(0.3);
    EXPECT_TRUE(GetAlert());
}
