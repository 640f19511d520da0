/*
 * Reads the passes from their assets, checks them, and answers which rewards and which product
 * belong to a step. The lookups go through GetPassReward, which finds the row of a type, and a
 * missing row gives an empty answer.
 */
#include "content/pass/PassSettings.h"

#include "content/pass/PassGoal.h"
#include "progression/rewards/RewardManager.h"

#include <algorithm>

void PassReward::Fields(FieldVisitor& fields) { fields("rewardType", rewardType)("rewardsAtStep", rewardsAtStep)("premiumPassProductIds", premiumPassProductIds); }

// The first row of a type counts. The pointer leads into passRewards and holds as long as that
// vector isn't changed.
const PassReward* PassData::GetPassReward(EPassRewardType type) const {
    const auto found = std::ranges::find(passRewards, type, &PassReward::rewardType);
    return found == passRewards.end() ? nullptr : &*found;
}

Rewards PassData::GetRewardsAt(EPassRewardType type, int32_t step, int32_t subStep) const {
    const PassReward* reward = GetPassReward(type);
    // A step outside the row throws, even though a missing row doesn't.
    return reward ? RewardManager::NewRewardsFrom(reward->rewardsAtStep.at(static_cast<size_t>(step)), subStep) : Rewards();
}

uint32_t PassData::GetPremiumPassProductId(int32_t step) const {
    const PassReward* reward = GetPassReward(EPassRewardType::Premium);
    // This list may be shorter than maxStep, as OnFieldsRead doesn't compare it; steps beyond it
    // give 0.
    const bool isSold = reward && step >= 0 && step < std::ssize(reward->premiumPassProductIds);
    return isSold ? reward->premiumPassProductIds[static_cast<size_t>(step)].GetShortId() : 0;
}

void PassData::Fields(FieldVisitor& fields) {
    fields("id", id)("localizedName", localizedName)("maxStep", maxStep)("subStepPerStep", subStepPerStep);
    fields("passGoalGenerator", passGoalGenerator)("passRewards", passRewards);
}

// PassProgress uses the generator without asking, and GetRewardsAt needs an entry for each valid
// step, so both are settled here.
void PassData::OnFieldsRead() const {
    if (!passGoalGenerator) throw ReadError("a pass needs a passGoalGenerator");
    for (const PassReward& reward : passRewards) {
        if (std::ssize(reward.rewardsAtStep) != maxStep) throw ReadError("each step of a pass needs its rewards: rewardsAtStep should be as many as maxStep");
    }
}

void PassSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("passes", _passes);
}
