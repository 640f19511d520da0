/*
 * Turns ids, server records and presets into RewardClient objects. The single-reward functions all
 * lead to NewReward, which has the ObjectFactory make an object by class name and then initializes
 * it. A failure comes back as null, and the list functions rely on AddReward to drop it.
 */
#include "progression/rewards/RewardManager.h"

#include "engine/core/Log.h"
#include "progression/items/Collections.h"
#include "progression/items/GameEntityData.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardsPreset.h"
#include "records/protocol/GiftRecords.h"
#include "records/values/ObjectFactory.h"

std::shared_ptr<RewardClient> RewardManager::NewReward(const IRewardData& data, int64_t amount) {
    // Together with others of its kind it would take something away.
    if (amount < 0) {
        // An amount of 0 passes and makes a reward like any other.
        Log::Error("RewardManager :: a reward of " + std::to_string(amount) + " is none");
        return nullptr;
    }
    // The new object has no data yet, so nothing may ask for its id or icon before Initialize.
    std::shared_ptr<RewardClient> reward = ObjectFactory::NewObject<RewardClient>(data.GetRewardClassName());
    if (reward) reward->Initialize(data, amount);
    else Log::Error("RewardManager :: there is no kind of reward called " + std::string(data.GetRewardClassName()));
    return reward;
}

std::shared_ptr<RewardClient> RewardManager::NewRewardFrom(uint32_t id, int64_t amount) {
    if (const IRewardData* data = Collections::GetInstance().RewardCollection.Get(id)) return NewReward(*data, amount);
    Log::Error("RewardManager :: the game knows no reward with the id " + std::to_string(id));
    return nullptr;
}

std::shared_ptr<RewardClient> RewardManager::NewRewardFrom(const Reward& reward) { return NewRewardFrom(reward.Id, reward.Amount); }

std::shared_ptr<RewardClient> RewardManager::NewRewardFrom(const RewardPreset& rewardPreset, int32_t step) {
    // A random amount is rolled here, once, and stays with the reward, so what is shown is also
    // what is given.
    if (const auto* data = dynamic_cast<const IRewardData*>(rewardPreset.GetItem())) return NewReward(*data, rewardPreset.GetAmount(step));
    // The item can be used without a check, since RewardPreset::OnFieldsRead throws where there is
    // none.
    Log::Error("RewardManager :: this can't be given: " + rewardPreset.GetItem()->GetLocalizedName().str);
    return nullptr;
}

Rewards RewardManager::NewRewardsFrom(std::span<const Reward> rewards) {
    Rewards made;
    // Two records with the same id stay two rewards, since AddReward doesn't merge.
    for (const Reward& reward : rewards) made.AddReward(NewRewardFrom(reward));
    return made;
}

Rewards RewardManager::NewRewardsFrom(const RewardsPreset& rewardsPreset, int32_t step) {
    Rewards made;
    for (const RewardPreset& reward : rewardsPreset.GetRewards()) made.AddReward(NewRewardFrom(reward, step));
    return made;
}
