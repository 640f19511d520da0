/*
 * Checks that a group of tabs and its group of pages move together. OpenTabs() builds both from
 * JSON, with three tabs called a, b and c, and counts the changes that the tab group reports.
 * GetState() packs the active tab and the visible pages into one string, which the tests compare
 * after taps and direct calls.
 */
#include "tests/ui/GameUiTest.h"

#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"

namespace {

class TabTest : public GameUiTest {
protected:
    // The fields are put behind a comma inside the tab group, so they must hold at least one JSON
    // member. The tabs are always three: another page count makes the two groups disagree.
    void OpenTabs(const std::string& fields, int pageCount = 3) {
        std::string pages;
        for (int i = 0; i < pageCount; ++i) pages += (i ? ", " : "") + std::string(R"({"name": "Page", "UIPanel": {}})");
        OpenPage(R"({"name": "Pages", "UIPanelGroup": {}, "children": [)" + pages + R"(]},
            {"name": "Tabs", "RectTransform": {"bottom": 0, "height": 100}, "HorizontalLayout": {"fillsWidth": true}, "UITabGroup": {"panelGroup": "Pages", )" + fields +
                 R"(}, "children": [{"prefab": "ui/tab", "name": "a"}, {"prefab": "ui/tab", "name": "b"}, {"prefab": "ui/tab", "name": "c"}]})");
        // Subscribed after the page is open, so the tab that is activated on awake isn't counted.
        changed = GetGroup().OnActivatedTabChangedEvent.Add([this] { ++changes; });
    }
    UITabGroup& GetGroup() { return Get<UITabGroup>("Tabs"); }

    /// "b:010" is tab b with only the second page shown.
    std::string GetState() {
        std::string state = GetGroup().GetActivatedTab() ? GetGroup().GetActivatedTab()->GetObject().GetName() : "-";
        state += ':';
        for (const Ref<UIPanel>& panel : GetGroup().GetPanelGroup()->GetPanels()) state += panel->GetObject().IsActive() ? '1' : '0';
        return state;
    }

    int changes = 0;
    Subscription changed;
};

}

TEST_F(TabTest, ShowTheirPages) {
    OpenTabs(R"("activateOnAwake": true, "activateIndexOnAwake": 2)");
    EXPECT_EQ(GetState(), "c:001");
    Tap("Tabs/b");
    EXPECT_EQ(GetState(), "b:010");
    EXPECT_FALSE(Find("Tabs/c/On").IsActive());
    EXPECT_TRUE(GetGroup().IsActivatedPanel(GetGroup().GetPanelGroup()->GetPanel(1)));
    Tap("Tabs/b");
    GetGroup().ActivateTab(-1);
    // A tap on the active tab and indices on either side of 0 to 2 do nothing. The single change
    // is the tap on b.
    GetGroup().ActivateTab(3);
    EXPECT_EQ(changes, 1);
    // The false keeps the switch to a from being reported.
    GetGroup().ActivateTab(0, false);
    EXPECT_EQ(changes, 1);
    GetGroup().Clear();
    // Clearing drops the tab but leaves its page on show, and it counts as a change.
    EXPECT_EQ(GetState(), "-:100");
    EXPECT_EQ(changes, 2);
}

TEST_F(TabTest, ASecondTapCanEndIt) {
    OpenTabs(R"("activateOnAwake": true, "deactivateOnActivatedClick": true)");
    Tap("Tabs/a");
    // Unlike Clear(), a second tap hides the page as well.
    EXPECT_EQ(GetState(), "-:000");
    EXPECT_EQ(changes, 1);
    Tap("Tabs/a");
    EXPECT_EQ(GetState(), "a:100");
}

TEST_F(TabTest, AsManyPagesAsTabs) {
    const Log::Capture log;
    OpenTabs(R"("activateOnAwake": true)", 2);
    EXPECT_TRUE(log.Contains("Panel Count Is NOT Valid!!!"));
    // Two pages for three tabs: no tab becomes active, although the fields ask for one on awake.
    EXPECT_EQ(GetGroup().GetActivatedTab(), nullptr);
}
