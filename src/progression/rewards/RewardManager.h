#pragma once

#include "progression/rewards/Rewards.h"

#include <span>

class IRewardData;
class RewardPreset;
class RewardsPreset;
struct Reward;

/// Makes rewards from data, and from what the server sends:
///
///     const Rewards rewards = RewardManager::NewRewardsFrom(post.Rewards);
///     rewards.RewardTo(user);
///
/// What this program doesn't know is left out with a line in the log, so that the player gets all the rest.
namespace RewardManager {

/// None for data whose class nobody has registered, and for less than nothing.
std::shared_ptr<RewardClient> NewReward(const IRewardData& data, int64_t amount);
/// None for what isn't among the rewards.
std::shared_ptr<RewardClient> NewRewardFrom(uint32_t id, int64_t amount);
std::shared_ptr<RewardClient> NewRewardFrom(const Reward& reward);
/// `step` says how much of it.
std::shared_ptr<RewardClient> NewRewardFrom(const RewardPreset& rewardPreset, int32_t step);

Rewards NewRewardsFrom(std::span<const Reward> rewards);
Rewards NewRewardsFrom(const RewardsPreset& rewardsPreset, int32_t step);

}
