#pragma once

#include "ui/panels/UIPopupView.h"
#include "ui/panels/UITabGroup.h"

class Leaderboard;

/// Base of the popups with boards. Whenever one is opened it asks the server for them, and shows what is there by then:
/// without an answer that is what was known before.
class UIBaseRankMenu : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    /// "Rank_Leaderboard_Level_Name" for the board "level", and "…_Des", which says what it counts.
    static std::string GetNameKey(std::string name) { return GetTextKey(std::move(name), "_Name"); }
    static std::string GetDesKey(std::string name) { return GetTextKey(std::move(name), "_Des"); }

protected:
    void Listen(Subscriptions& on) override;
    /// What stands behind the tab with this index.
    virtual void ShowPage(size_t index) = 0;

    UITabGroup& GetTabGroup() const { return *_tabGroup; }

private:
    static std::string GetTextKey(std::string name, std::string_view ending);
    Routine RetrieveRoutine();

    UIPart<UITabGroup> _tabGroup{this, "Contents/Body/Tabs"};
    UIPart<SceneObject> _loadingGo{this, "Contents/Body/Waiting"};
};
