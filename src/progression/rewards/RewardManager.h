#pragma once

#include <cstdint>
#include <memory>

class IRewardData;
class RewardClient;

/// Makes rewards from their data.
namespace RewardManager {

/// Throws for data whose class nobody has registered.
std::shared_ptr<RewardClient> NewReward(const IRewardData& data, int64_t amount);

}
