#pragma once

#include "framework/entities/EntitySpawn.h"
#include "ui/menus/ranks/UIBaseRankMenu.h"
#include "ui/menus/ranks/UIRankPanel.h"

/// The player's place among all others: one tab for each board.
class UIRankMenu final : public UIBaseRankMenu {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    const std::vector<std::string>& GetDefaultLeaderboardNames() const { return _defaultLeaderboardNames; }

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void ShowPage(size_t index) override;
    void OpenRewards();
    const Leaderboard& GetBoard(size_t index) const;

    /// In the order of the tabs.
    std::vector<std::string> _defaultLeaderboardNames;
    /// Tells more of a board that brings rewards.
    EntitySpawn _recordPopupSpawn;
    UIPart<UITextController> _noticeTxt{this, "Contents/Body/Notice"};
    UIPart<UIButtonController> _rewardsBtn{this, "Contents/Body/Rewards"};
    UIPart<UIRankPanel> _rankPanel{this, "Contents/Body/Board"};
};
