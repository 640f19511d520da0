/*
 * Sends popups through the opener and checks who is told what, and in which order. The Letter
 * component, the callback in its arguments and the tests' own subscriptions append to one shared
 * string, and a test compares that transcript with what it expects. Taking the notes empties them,
 * so an expectation covers what was written since the last taking. A popup that isn't open yet
 * comes later than the call that asks for it, which is why engine time has to pass before the
 * checks. ParcelDetail covers a popup that is bound to one object, which may be gone before the
 * popup comes.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/scene/Classes.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/entities/PoolManager.h"
#include "ui/panels/UIDetail.h"
#include "ui/popups/UIPopup.h"

namespace {

// The text also steers the listener: "burnt" makes it throw, "empty" makes it close itself, and
// other texts are just written down.
struct LetterArgs : UIPopupArgs {
    std::string text;
};

SharedState<std::string> notes;

/// Writes down what a popup is told. Some letters are bad news.
class Letter final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override {
        const std::string& text = dynamic_cast<const LetterArgs&>(args).text;
        // A popup still counts as closed while it is told of its first opening. That tells
        // "first(hello) " from "first(news)again ", which an open one writes when it gets new
        // arguments.
        const UIPopup& popup = *GetObject().GetComponent<UIPopup>();
        *notes += GetObject().GetName() + "(" + text + (popup.IsClosed() ? ") " : ")again ");
        // The note is written before this throws, so the transcript shows that the listener was
        // reached although the opening failed.
        if (text == "burnt") throw std::runtime_error("nobody can read this");
        // Closes the popup from inside its own opening. The callback must then stay silent, as
        // WhatFailsDoesNotHoldUpTheNext expects.
        if (text == "empty") GetObject().GetComponent<UIPopup>()->Close();
    }
    void OnPopupClosed() override { *notes += GetObject().GetName() + "-closed "; }
};

struct Parcel : Lifetime {
    Event<> OnSeenEvent;
    Event<> OnTakenEvent;
    bool isSeen = false;
};

class ParcelDetail final : public UIDetail<Parcel> {
protected:
    void Listen(Subscriptions& on) override {
        // This has to be added before the event is raised below, so that Refresh() runs in the
        // middle of Listen().
        on += GetThing().OnSeenEvent.Add([this] { Refresh(); });
        // The exchange sets the flag before the event goes out, so listening to the same parcel
        // again doesn't raise it a second time.
        if (!std::exchange(GetThing().isSeen, true)) GetThing().OnSeenEvent();
        // A subscription left over from the interrupted round would show up as "taken taken " in
        // OneThing.
        on += GetThing().OnTakenEvent.Add([] { *notes += "taken "; });
    }
};

class PopupTest : public GameUiTest {
protected:
    PopupTest() {
        engine.GetClasses().Add<Letter>();
        engine.GetClasses().Add<ParcelDetail>();
        WriteContent("letters/parcel.json", R"({"class": "Prefab", "prefab": "ui/popup", "name": "parcel", "ParcelDetail": {}})");
        for (const std::string name : {"first", "second", "third"}) {
            // The name is used twice: in the path that Open() asks for, and as the object's name
            // in the notes and in paths such as "Popups/first/Veil".
            WriteContent("letters/" + name + ".json", R"({"class": "Prefab", "prefab": "ui/popup", "name": ")" + name + R"(", "Letter": {}})");
        }
        // It exists but isn't built on ui/popup, unlike "missing", for which no content is written
        // at all.
        WriteContent("letters/bare.json", R"({"class": "Prefab", "name": "bare", "WorldEntity": {}})");
    }

    void Open(const std::string& name, const std::string& text = "hello") {
        auto args = std::make_unique<LetterArgs>();
        args->text = text;
        // Follows the listener's note on a first opening. It is not heard when an open popup gets
        // new arguments, nor when the opening fails.
        args->Callback = [](UIPopup& popup) { *notes += popup.GetObject().GetName() + "-callback "; };
        GetOpener().OpenPopup(GetSpawn("letters/" + name), std::move(args));
    }
    static std::string TakeNotes() { return std::exchange(*notes, {}); }
    static std::string GetTop() {
        const UIPopup* top = GetOpener().GetTopOpenPopup();
        return top ? top->GetObject().GetName() : "";
    }
};

}

TEST_F(PopupTest, OpenOneAfterTheOther) {
    OpenPage();
    const Subscription opened = GetOpener().OnPopupOpenEvent.Add([](UIPopup& popup) { *notes += popup.GetObject().GetName() + "-event "; });
    Open("first");
    Open("second");
    // Asked for twice before it is there. The later request isn't dropped: it reaches the popup
    // once that is open, hence "second(more)again " with no callback or event.
    Open("second", "more");
    engine.RunFor(0.5);
    EXPECT_EQ(TakeNotes(), "first(hello) first-callback first-event second(hello) second-callback second-event second(more)again ");
    EXPECT_EQ(GetTop(), "second");

    // One that is open gets the new arguments where it is.
    Open("first", "news");
    EXPECT_EQ(TakeNotes(), "first(news)again ");
    // New arguments don't bring a popup to the front: "first" was told last, yet "second" stays on
    // top.
    EXPECT_EQ(GetTop(), "second");
    EXPECT_EQ(GetOpener().FindOpenPopupById(GetSpawn("letters/first").GetReferenceGo().guid)->GetObject().GetName(), "first");
    // Both open popups carry a Letter, so both meet the condition. The one further back is found.
    EXPECT_EQ(GetOpener().FindOpenPopup([](UIPopup& popup) { return popup.GetPopupListener() != nullptr; })->GetObject().GetName(), "first");
    // An empty spawn without arguments must leave the open popups as they are.
    GetOpener().OpenPopup(EntitySpawn(), nullptr);
    PoolManager::GetInstance().ClearAll();
    engine.RunFrame();
    EXPECT_EQ(GetTop(), "second") << "a change of world closes no menu";

    GetOpener().ClosePopupAll();
    // They close from the front to the back.
    EXPECT_EQ(TakeNotes(), "second-closed first-closed ");
    EXPECT_EQ(GetTop(), "");
}

TEST_F(PopupTest, AreClosedByTheirButtonsAndTheBackKey) {
    OpenPage();
    int ends = 0;
    const Subscription destroyed = GetOpener().OnPopupDestroyedEvent.Add([&](UIPopup&) { ++ends; });
    // Half a second lets the popup come to rest, so that its buttons answer. The notes of the
    // opening are thrown away, which leaves just the closing for the next check.
    const auto open = [&](const std::string& name) -> UIPopup& {
        Open(name);
        engine.RunFor(0.5);
        TakeNotes();
        return *Ref<UIPopup>(GetOpener().GetTopOpenPopup());
    };

    Open("first");
    // Shorter than the half second that the helper above waits, so the tap comes while the popup
    // is still on its way in.
    engine.RunFor(0.2);
    TakeNotes();
    Tap("Popups/first/Contents/Close");
    EXPECT_EQ(TakeNotes(), "") << "it hasn't come to rest: that was meant for something else";
    UIPopup& first = open("first");
    Tap("Popups/first/Contents/Close");
    EXPECT_EQ(TakeNotes(), "first-closed ");
    first.Close();
    EXPECT_EQ(TakeNotes(), "") << "it is closed already";
    EXPECT_EQ(&open("first"), &first) << "it comes from a pool";
    Press({10.0f, 10.0f});
    Release({10.0f, 10.0f});
    // One end by the button and one by the screen behind. The extra Close() in between added none.
    EXPECT_EQ(ends, 2) << "by the dimmed screen behind it";

    open("first");
    // While closing is forbidden, neither the button nor the key removes the popup. The key still
    // reports true, so it isn't passed on to whatever would handle it next.
    open("second").SetCanClose(false);
    Tap("Popups/second/Contents/Close");
    EXPECT_TRUE(GetOpener().ClosePopupByEscape()) << "the key is used up";
    EXPECT_EQ(GetTop(), "second");
    GetOpener().GetTopOpenPopup()->SetCanClose(true);
    EXPECT_TRUE(GetOpener().ClosePopupByEscape());
    EXPECT_EQ(GetTop(), "first");
    EXPECT_TRUE(GetOpener().ClosePopupByEscape());
    EXPECT_FALSE(GetOpener().ClosePopupByEscape());
    // Two from above, then "second" and "first" by the key. The last press found nothing open and
    // returned false.
    EXPECT_EQ(ends, 4);

    GameUi::Get().GoBack();
    engine.RunFor(0.5);
    EXPECT_EQ(GetTop(), "Alert") << "asks whether to quit";
    // Going back once more takes the question away instead of answering it with yes.
    GameUi::Get().GoBack();
    EXPECT_EQ(GetTop(), "");
    EXPECT_FALSE(engine.IsQuitting());
}

TEST_F(PopupTest, WhatFailsDoesNotHoldUpTheNext) {
    OpenPage(R"({"prefab": "ui/canvas", "name": "Screen"})");
    const Log::Capture log;
    for (const char* name : {"missing", "bare"}) Open(name);
    Open("first", "burnt");
    Open("second", "empty");
    Open("third");
    engine.RunFor(0.5);
    // The two that can't be opened leave no note. "first" and "second" are told of their closing
    // but get no callback, and "third" opens as if nothing had happened.
    EXPECT_EQ(TakeNotes(), "first(burnt) first-closed second(empty) second-closed third(hello) third-callback ");
    EXPECT_TRUE(log.Contains("nobody can read this"));
    EXPECT_TRUE(log.Contains("bare is no popup"));

    // Gone with all around it, while another one is on its way.
    Open("first");
    Open("second");
    // "third" is still open here, and the two just asked for haven't come yet. Their container
    // goes away under all of them.
    Find("Popups").Destroy();
    engine.RunFrame();
    engine.RunFor(0.5);
    // Looks for this one note, because what the other two write on the way isn't laid down here.
    EXPECT_NE(TakeNotes().find("third-closed "), std::string::npos);
    GetOpener().ClosePopupAll();
    Open("third");
    engine.RunFor(0.5);
    EXPECT_EQ(GetTop(), "third");
    EXPECT_TRUE(GetOpener().GetTopOpenPopup()->GetObject().IsActiveInTree());
}

TEST_F(PopupTest, ANewManagerClearsAwayWhatTheOldOneWasOpening) {
    OpenPage();
    Open("first");
    // Brings in a second manager before any time has passed, so "first" is still being opened by
    // the old one.
    Instantiate(engine.GetAssets().Require<Prefab>("ui/interface"));
    engine.RunFor(0.5);
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(Find("Popups").GetChildCount(), 0u);
}

TEST_F(PopupTest, OnlyTheFrontmostDimsTheScreen) {
    OpenPage();
    const auto getVeils = [this] {
        // One character for "first" and one for "second": '#' is a dark veil, '.' one that is
        // there but fainter, '-' one that is missing or inactive. So ".#" means that both are open
        // and the second dims the screen.
        std::string veils;
        engine.RunFor(0.5);
        for (const char* name : {"first", "second"}) {
            const SceneObject* veil = Find("Popups").FindPath(std::string(name) + "/Veil");
            veils += !veil || !veil->IsActiveInTree() ? '-' : veil->GetComponent<CanvasGroup>()->GetAlpha() > 0.9f ? '#' : '.';
        }
        return veils;
    };
    Open("first");
    EXPECT_EQ(getVeils(), "#-");
    Open("second");
    EXPECT_EQ(getVeils(), ".#");
    GameUi::Get().OpenAlertAsync("Maintenance", [] {});
    EXPECT_EQ(getVeils(), "..");
    Open("third");
    engine.RunFor(0.5);
    // Closes the letters but not the alert, which is why the alert is looked up and closed by
    // itself further down.
    GetOpener().ClosePopupAll();
    EXPECT_EQ(GetTop(), "Alert") << "behind which the game may stand still";
    Open("second");
    EXPECT_EQ(getVeils(), "-.") << "an alert lies in front of what is opened later";
    GetOpener().GetTopOpenPopup();
    GetOpener().FindOpenPopup([](UIPopup& popup) { return popup.GetObject().GetName() == "Alert"; })->Close();
    EXPECT_EQ(getVeils(), "-#");
    GetOpener().ClosePopupAll();
    Open("first");
    EXPECT_EQ(getVeils(), "#-");
}

TEST_F(PopupTest, AreNeverOnTheCanvasOfTheAlertsByThemselves) {
    OpenPage(R"({"prefab": "ui/canvas", "name": "Screen"})");
    // Without a container of its own the opener must fall back on the screen's safe area.
    GetOpener().SetPopupContainer(nullptr);
    EXPECT_EQ(GetOpener().GetPopupContainer(), &Find("Screen/SafeArea"));
}

TEST_F(PopupTest, OneThing) {
    OpenPage();
    // The parcel is a temporary that dies at the end of this statement, before the popup can come.
    ParcelDetail::Open(GetSpawn("letters/parcel"), *std::make_unique<Parcel>());
    engine.RunFor(0.5);
    EXPECT_EQ(GetTop(), "") << "it went before the popup came";

    Parcel parcel;
    ParcelDetail::Open(GetSpawn("letters/parcel"), parcel);
    engine.RunFor(0.5);
    EXPECT_EQ(GetTop(), "parcel");
    parcel.OnTakenEvent();
    EXPECT_EQ(TakeNotes(), "taken ") << "once, though it was refreshed while it began to listen";
}
