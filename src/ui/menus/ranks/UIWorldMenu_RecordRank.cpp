/*
 * Shows one board on three pages: its previous ranks, its current ranks and its rewards.
 * OnPopupOpen takes the board from the arguments and prepares the tabs, and the base class then
 * fetches and calls ShowPage. The reward page turns the board's steps, which store only their last
 * rank, into ranges with a start and an end.
 */
#include "ui/menus/ranks/UIWorldMenu_RecordRank.h"

#include "engine/core/EnumNames.h"
#include "framework/LocalizedTextKey.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "ui/panels/UITab.h"

#include <fmt/format.h>

// ---- what it brings

void UIWorldMenu_RecordRank_RewardPanelItem::UpdateUI() {
    const RecordRankReward& reward = GetValue();
    const std::string start = std::to_string(reward.StartRank);
    // Ranks 4 to 10 read as a range, 3 to 3 as a single rank, and 11 to 0 as everything from 11
    // on.
    if (reward.EndRank > reward.StartRank) _rankTxt->SetText("Rank_UnitRange", true, {{"Start", start}, {"End", std::to_string(reward.EndRank)}});
    else _rankTxt->SetText(reward.EndRank == 0 ? "Rank_UnitUnder" : LocalizedTextKey::Rank_Unit, true, {{"Rank", start}});
    _rewardSlot->UpdateUI(RewardManager::NewRewardFrom(reward.Reward.id, reward.Reward.amount));
}

void UIWorldMenu_RecordRank_RewardPanel::Setup(const Leaderboard& leaderboard) {
    _leaderboard = &leaderboard;
    Refresh();
}

void UIWorldMenu_RecordRank_RewardPanel::UpdateUI() {
    std::vector<RecordRankReward> rewards;
    int32_t startRank = 1;
    for (const RecordRewardStep& step : _leaderboard->GetData().recordReward.rewardSteps) {
        // Steps ending at 1, 3 and 0 give 1 to 1, 2 to 3, and 4 onwards. A step without rewards
        // gets no row but still moves the start on. An open step belongs at the end, because it
        // sets the start back to 1.
        if (!step.rewards.empty()) rewards.push_back({startRank, step.endRank, step.rewards.front()});
        startRank = step.endRank + 1;
    }
    _items.Show(rewards, [](UIWorldMenu_RecordRank_RewardPanelItem& item, const RecordRankReward& reward) { item.Setup(reward); });
}

// ---- the popup

void UIWorldMenu_RecordRank::OnPopupOpen(const UIPopupArgs& args) {
    const auto& record = dynamic_cast<const UIWorldMenu_RecordRank_PopupArgs&>(args);
    // Set before any tab is activated, since ShowPage dereferences it.
    _leaderboard = record.Leaderboard;
    GetTabGroup().GetTab(PREV_RANK_PANEL_INDEX).GetObject().SetActive(_leaderboard->HasHistory());
    // Without a history there is no previous page to tell it from, so the tab carries the board's
    // own name.
    GetTabGroup().GetTab(CURRENT_RANK_PANEL_INDEX).SetName(_leaderboard->HasHistory() ? "Rank_Current" : GetNameKey(_leaderboard->GetName()), true);
    const LeaderboardRecordRewardData& rewards = _leaderboard->GetData().recordReward;
    _notifyTxt->SetText(fmt::format("Rank_RecordRewardNotify_{}{}", EnumName(rewards.rewardInterval), rewards.resetOnRewardProvide ? "Reset" : ""), true);
    GetTabGroup().ActivateTab(record.IsAboutRewards ? REWARD_RANK_PANEL_INDEX : CURRENT_RANK_PANEL_INDEX, false);
    // Comes last, because the base shows the active tab once its request ends.
    UIBaseRankMenu::OnPopupOpen(args);
}

void UIWorldMenu_RecordRank::ShowPage(size_t index) {
    // Reads the history only for this page, whose tab is hidden when the board has none.
    if (index == PREV_RANK_PANEL_INDEX) _prevPanel->Setup(_leaderboard->GetHistoryAt(0));
    if (index == CURRENT_RANK_PANEL_INDEX) _currentPanel->Setup(*_leaderboard);
    if (index == REWARD_RANK_PANEL_INDEX) _rewardPanel->Setup(*_leaderboard);
}
