/*
 * Gathers rewards by id, one growing amount for each, then pays them to a user and books them on a
 * stage's progress. A payment goes through all entries, raises each amount if asked to, pays it
 * and books it, and fires one event after the last. Nothing here sets the amounts back afterwards,
 * so ResetRewardAmount or Clear has to come before the next round.
 */
#include "stages/rewards/StageRewards.h"

#include "engine/core/Math.h"
#include "progression/hero/Hero.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"

SharedState<Event<const StageRewards&>> StageRewards::OnRewardedEvent;

void StageRewards::AddReward(const IRewardData& data, int64_t amount) {
    // The sum saturates instead of wrapping round. An unknown id gets an entry only if the manager
    // makes a reward for it; otherwise the amount is dropped.
    if (const auto* reward = _idToReward.Find(data.GetId())) (*reward)->SetAmount(SaturatingAdd((*reward)->GetAmount(), amount));
    else if (std::shared_ptr<RewardClient> made = RewardManager::NewReward(data, amount)) _idToReward[data.GetId()] = std::move(made);
}

void StageRewards::ResetRewardAmount() {
    for (const auto& [id, reward] : _idToReward) reward->SetAmount(0);
}

const RewardClient* StageRewards::GetReward(uint32_t rewardId) const {
    const auto* reward = _idToReward.Find(rewardId);
    return reward ? reward->get() : nullptr;
}

std::vector<std::shared_ptr<RewardClient>> StageRewards::GetRewardAll() const {
    std::vector<std::shared_ptr<RewardClient>> rewards;
    // The same objects as in the map: a later change of an amount shows in them too.
    for (const auto& [id, reward] : _idToReward) rewards.push_back(reward);
    return rewards;
}

std::vector<std::shared_ptr<const IReward>> StageRewards::GetShownRewards() const {
    std::vector<std::shared_ptr<const IReward>> rewards;
    for (const auto& [id, reward] : _idToReward) {
        if (reward->GetAmount() > 0) rewards.push_back(RewardManager::NewReward(reward->GetData(), reward->GetAmount()));
    }
    return rewards;
}

void StageRewards::RewardTo(UserClient& user, bool applyRewardMultiplier, std::string_view rewardTag) {
    RewardTo(user, user.GetStageProgresses().GetCurrentStageProgress(), applyRewardMultiplier, rewardTag);
}

void StageRewards::RewardTo(UserClient& user, StageProgress* stageProgress, bool applyRewardMultiplier, std::string_view rewardTag) {
    for (const auto& [id, reward] : _idToReward) {
        // The product replaces the stored amount, so the raised one is booked and announced.
        // Paying twice without a reset raises it twice: 100 at 1.5 becomes 150, then 225.
        if (applyRewardMultiplier) reward->SetAmount(ToInt64(user.GetHero().GetRewardStats().GetTotalRewardMultiplier(id, rewardTag) * double(reward->GetAmount())));
        reward->RewardTo(user);
        // Without a progress the user is paid all the same, and just the booking is left out.
        if (stageProgress) stageProgress->AddAcquiredReward(reward->GetData(), reward->GetAmount());
    }
    (*OnRewardedEvent)(*this);
}
