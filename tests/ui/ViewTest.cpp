/*
 * Shows letters in rows and checks that a row stays bound to the one it shows now. Reading a
 * letter raises its event, the row listening to it updates its text, and a shared counter tells
 * how often that happened. LetterPage turns a list of letters into rows, which are used again for
 * others, so the tests look for subscriptions, held buttons and routines that outlive a change.
 * The last test runs the content check over a prefab with things missing.
 */
#include "engine/scene/Classes.h"
#include "engine/ui/Interface.h"
#include "tests/support/InterfaceTest.h"
#include "ui/RegisterScreens.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UIWidgets.h"
#include "ui/widgets/PointerButton.h"

namespace {

struct Letter : Lifetime {
    Event<> OnReadEvent;
    int reads = 0;

    void Read() {
        // Counted before the event goes out, because the rows read the number while they are being
        // told.
        ++reads;
        OnReadEvent();
    }
};

class LetterRow final : public UIRow<Letter> {
public:
    // Counts for all rows together and outlives a test, so it is set back before a count is
    // checked.
    inline static int updates = 0;

    void UpdateUI() override {
        ++updates;
        _text->SetText(std::to_string(GetThing().reads), false);
    }
    void ReadLater() { StartRoutine(ReadRoutine()); }

protected:
    void Listen(Subscriptions& on) override {
        on += GetThing().OnReadEvent.Add([this] { UpdateUI(); });
        // This event keeps coming while the button is held, so one press can read a letter several
        // times.
        on += _readBtn->OnPointerClickInRoutineEvent.Add([this] { GetThing().Read(); });
    }

private:
    Routine ReadRoutine() {
        co_await Seconds(0.1);
        // The letter is looked up after the wait, not before. If the routine went on after the row
        // was given another, it would read the wrong one.
        GetThing().Read();
    }

    // Found by the name of a child. The content check reports a prefab in which such a part is
    // missing.
    UIPart<PointerButton> _readBtn{this, "Read"};
    UIPart<UITextController> _text{this, "Text"};
};

class LetterPage final : public UIView {
public:
    UIRows<LetterRow> Rows{this, "Rows"};
};

class ViewTest : public InterfaceTest {
protected:
    ViewTest() {
        // The classes must be known before content that names them is opened.
        engine.GetClasses().Add<LetterPage>();
        engine.GetClasses().Add<LetterRow>();
        engine.GetClasses().Add<PointerButton>();
        engine.GetClasses().Add<UITextController>();
        WriteContent("letter.json", R"({"class": "Prefab", "LetterRow": {}, "children": [{"name": "Text", "Label": {}, "UITextController": {}},
            {"name": "Read", "RectTransform": {"width": 100, "height": 100}, "Image": {}, "PointerButton": {}}]})");
        Open(R"({"name": "Page", "LetterPage": {"row": "letter"}, "children": [{"name": "Rows"}]})");
        LetterRow::updates = 0;
    }
    /// What the rows say that can be seen.
    std::string GetShown() {
        std::string shown;
        for (const auto& row : Find("Page/Rows").GetChildren()) {
            // Rows that aren't needed at the moment stay among the children but are hidden.
            if (row->IsActiveInTree()) shown += row->FindPath("Text")->GetComponent<Label>()->GetText();
        }
        return shown;
    }

    void Show(const std::vector<Letter*>& shown) { Get<LetterPage>("Page").Rows.Show(shown); }

    // The rows are given pointers to these, so they live as long as the test.
    Letter a, b, c;
};

}

TEST_F(ViewTest, RowsFollowWhatTheyShow) {
    Show({&a, &b});
    EXPECT_EQ(LetterRow::updates, 2) << "once each";
    a.Read();
    EXPECT_EQ(GetShown(), "10");
    Show({&c});
    LetterRow::updates = 0;
    a.Read();
    b.Read();
    // One row has gone from a to c and the other has nothing to show. Neither may still listen to
    // a or b.
    EXPECT_EQ(LetterRow::updates, 0) << "they show others now, or nothing";
    c.Read();
    EXPECT_EQ(GetShown(), "1");
    Show({});
    LetterRow::updates = 0;
    Show({&a, &b, &c});
    // Read so far: a twice, b once and c once.
    EXPECT_EQ(GetShown(), "211");
    EXPECT_EQ(LetterRow::updates, 3) << "not of what they showed before";
}

TEST_F(ViewTest, WhatWasBegunWithOneThingIsntDoneToTheNext) {
    Show({&a});
    LetterRow& row = *Get<LetterPage>("Page").Rows.Find(a);
    // The layout has to be worked out before the button's place in pixels can be asked for.
    engine.GetInterface().Arrange();
    // Never released in this test, so the button is still held when the row goes over to b.
    Press(engine.GetInterface().GetPixels(RectTransform::Of(*row.GetObject().FindPath("Read"))).GetCenter());
    engine.RunFor(1.0);
    EXPECT_GT(a.reads, 2) << "the button is held";
    row.ReadLater();
    Show({&b});
    engine.RunFor(1.0);
    // Long enough for both the held button and the routine's 0.1 seconds. Neither may reach b.
    EXPECT_EQ(b.reads, 0);
}

TEST_F(ViewTest, WhatHappenedMeanwhileIsSeenWhenTheyComeBack) {
    Show({&a});
    Find("Page").SetActive(false);
    LetterRow::updates = 0;
    a.Read();
    Show({&a, &b});
    // The hidden rows put their update off. Once the page is active again, they show that a was
    // read in the meantime.
    EXPECT_EQ(LetterRow::updates, 0) << "nobody looks";
    Find("Page").SetActive(true);
    EXPECT_EQ(GetShown(), "10");
}

TEST_F(ViewTest, TheContentCheckFindsWhatAPrefabLacks) {
    const Log::Capture log;
    engine.GetClasses().Add<UIPanel>();
    engine.GetClasses().Add<UIPanelGroup>();
    engine.GetClasses().Add<UITabGroup>();
    // Three things are wrong here: "row" names this very page, whose root carries no LetterRow;
    // the tab group has no tabs but one page; and the row lacks its children "Text" and "Read".
    WriteContent("page.json", R"({"class": "Prefab", "name": "Page", "LetterPage": {"row": "page"}, "UITabGroup": {"panelGroup": "Panels"}, "children": [
        {"name": "Rows"}, {"name": "Row", "LetterRow": {}}, {"name": "Panels", "UIPanelGroup": {}, "children": [{"name": "Letters", "UIPanel": {}}]}]})");
    OpenContent();
    CheckScreenRules();
    std::string problems;
    // Joined into one string, so that a failed check prints all that was found.
    for (const ContentProblem& problem : engine.GetAssets().GetProblems()) problems += problem.place + ": " + problem.problem + "\n";
    EXPECT_NE(problems.find("Page/LetterPage: \"row\" is no"), std::string::npos) << problems;
    EXPECT_NE(problems.find("Page/UITabGroup: there aren't as many pages"), std::string::npos) << problems;
    EXPECT_NE(problems.find("Page/Row/LetterRow: there is no UITextController at \"Text\""), std::string::npos) << problems;
}
