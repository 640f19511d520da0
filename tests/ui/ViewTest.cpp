#include "engine/scene/Classes.h"
#include "tests/support/InterfaceTest.h"
#include "ui/RegisterScreens.h"
#include "ui/panels/UIWidgets.h"

namespace {

struct Letter : Lifetime {
    Event<> OnReadEvent;
    int reads = 0;

    void Read() {
        ++reads;
        OnReadEvent();
    }
};

class LetterRow final : public UIRow<Letter> {
public:
    inline static int updates = 0;

    void UpdateUI() override {
        ++updates;
        _text->SetText(std::to_string(GetThing().reads), false);
    }

protected:
    void Listen(Subscriptions& on) override { on += GetThing().OnReadEvent.Add([this] { UpdateUI(); }); }

private:
    UIPart<UITextController> _text{this, "Text"};
};

class LetterPage final : public UIView {
public:
    UIRows<LetterRow> Rows{this, "Rows"};
};

class ViewTest : public InterfaceTest {
protected:
    ViewTest() {
        engine.GetClasses().Add<LetterPage>();
        engine.GetClasses().Add<LetterRow>();
        engine.GetClasses().Add<UITextController>();
        WriteContent("letter.json", R"({"class": "Prefab", "LetterRow": {}, "children": [{"name": "Text", "Label": {}, "UITextController": {}}]})");
        Open(R"({"name": "Page", "LetterPage": {"row": "letter"}, "children": [{"name": "Rows"}]})");
        LetterRow::updates = 0;
    }
    /// What the rows say that can be seen.
    std::string GetShown() {
        std::string shown;
        for (const auto& row : Find("Page/Rows").GetChildren()) {
            if (row->IsActiveInTree()) shown += row->FindPath("Text")->GetComponent<Label>()->GetText();
        }
        return shown;
    }

    void Show(const std::vector<Letter*>& shown) { Get<LetterPage>("Page").Rows.Show(shown); }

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
    EXPECT_EQ(LetterRow::updates, 0) << "they show others now, or nothing";
    c.Read();
    EXPECT_EQ(GetShown(), "1");
    Show({&a, &b, &c});
    EXPECT_EQ(GetShown(), "211");
}

TEST_F(ViewTest, WhatHappenedMeanwhileIsSeenWhenTheyComeBack) {
    Show({&a});
    Find("Page").SetActive(false);
    LetterRow::updates = 0;
    a.Read();
    Show({&a, &b});
    EXPECT_EQ(LetterRow::updates, 0) << "nobody looks";
    Find("Page").SetActive(true);
    EXPECT_EQ(GetShown(), "10");
}

TEST_F(ViewTest, TheContentCheckFindsWhatAPrefabLacks) {
    const Log::Capture log;
    WriteContent("page.json", R"({"class": "Prefab", "name": "Page", "LetterPage": {"row": "page"}, "children": [{"name": "Rows"}, {"name": "Row", "LetterRow": {}}]})");
    OpenContent();
    CheckScreenRules();
    std::string problems;
    for (const ContentProblem& problem : engine.GetAssets().GetProblems()) problems += problem.place + ": " + problem.problem + "\n";
    EXPECT_NE(problems.find("Page/LetterPage: \"row\" is no"), std::string::npos) << problems;
    EXPECT_NE(problems.find("Page/Row/LetterRow: there is no UITextController at \"Text\""), std::string::npos) << problems;
}
