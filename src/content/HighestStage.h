#pragma once

#include <cstdint>
#include <optional>

class StageRewardGenerator;
class UserClient;

/// The highest normal stage that a player has cleared, by which he is paid for what he doesn't play himself.
struct HighestStage {
    int32_t Step;
    const StageRewardGenerator& Rewards;

    /// None before his first clear, or where no world has the step any more.
    static std::optional<HighestStage> Find(UserClient& user);
    /// What his hero's multiplier for normal stages makes of such a reward.
    static double GetMultiplier(UserClient& user, uint32_t rewardId);
};
