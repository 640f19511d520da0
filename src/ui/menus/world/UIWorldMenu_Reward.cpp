/*
 * Shows the rewards of one goal in a popup: the opener passes a RankReward pointer, and each
 * reward in it fills a slot through RewardManager.
 */
#include "ui/menus/world/UIWorldMenu_Reward.h"

#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/protocol/RankSettingsRecords.h"

void UIWorldMenu_Reward::OnPopupOpen(const UIPopupArgs& args) {
    const RankReward& reward = *dynamic_cast<const UIWorldMenu_RewardPopupArgs&>(args).Reward;
    _rewardSlots.Show(reward.rewards, [](UIReward_PanelSlot& slot, const SerializableReward& given) {
        slot.UpdateUI(RewardManager::NewRewardFrom(given.id, given.amount));
    });
}
