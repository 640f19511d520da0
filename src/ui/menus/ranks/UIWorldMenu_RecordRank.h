#pragma once

#include "ui/menus/ranks/UIBaseRankMenu.h"
#include "ui/menus/ranks/UIRankPanel.h"
#include "ui/rewards/UIRewardSlot.h"

struct UIWorldMenu_RecordRank_PopupArgs : UIPopupArgs {
    const ::Leaderboard* Leaderboard = nullptr;
    /// Opens at the rewards, not at the ranks.
    bool IsAboutRewards = false;
};

/// What some ranks of a board are paid.
struct RecordRankReward {
    int32_t StartRank = 0;
    /// 0: all that follow.
    int32_t EndRank = 0;
    SerializableReward Reward;
};

class UIWorldMenu_RecordRank_RewardPanelItem final : public UIValueRow<RecordRankReward> {
public:
    void UpdateUI() override;

private:
    UIPart<UITextController> _rankTxt{this, "Rank"};
    UIPart<UIRewardSlot> _rewardSlot{this, "Reward"};
};

/// What the ranks of a board bring when its period ends.
class UIWorldMenu_RecordRank_RewardPanel final : public UIPanel {
public:
    using UIPanel::Setup;
    void Setup(const Leaderboard& leaderboard);
    void UpdateUI() override;

protected:
    bool IsEmpty() const override { return !_leaderboard; }

private:
    UIRows<UIWorldMenu_RecordRank_RewardPanelItem> _items{this, "List/Content"};
    const Leaderboard* _leaderboard = nullptr;
};

/// The board of a world that is played for a record: last time's, today's, and what it brings.
class UIWorldMenu_RecordRank final : public UIBaseRankMenu {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

private:
    enum EPage { PREV_RANK_PANEL_INDEX, CURRENT_RANK_PANEL_INDEX, REWARD_RANK_PANEL_INDEX };

    void ShowPage(size_t index) override;

    UIPart<UITextController> _notifyTxt{this, "Contents/Body/Notice"};
    UIPart<UIRankPanel> _prevPanel{this, "Contents/Body/Pages/Previous"};
    UIPart<UIRankPanel> _currentPanel{this, "Contents/Body/Pages/Current"};
    UIPart<UIWorldMenu_RecordRank_RewardPanel> _rewardPanel{this, "Contents/Body/Pages/Rewards"};
    const Leaderboard* _leaderboard = nullptr;
};
