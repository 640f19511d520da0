#pragma once

#include "engine/core/OrderedMap.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// Where rewards come from; each kind of stage has a tag of its own.
namespace RewardTags {
/// Counts for every other tag too.
inline constexpr std::string_view AllStage = "AllStage";
inline constexpr std::string_view NormalStage = "NormalStage";
inline constexpr std::string_view TicketStage = "TicketStage";
}

/// Makes more of what comes from one source. Asked each time, since what it reads may have grown.
struct RewardAcquireMultiplier {
    std::string RewardTag;
    std::function<double()> GetMultiplier;
};

/// All multipliers for one kind of reward.
class RewardStat {
public:
    void Add(RewardAcquireMultiplier multiplier) { _multipliers.push_back(std::move(multiplier)); }
    /// The product of those that count for the tag.
    double GetTotalMultiplier(std::string_view rewardTag) const;

private:
    std::vector<RewardAcquireMultiplier> _multipliers;
};

/// How much more the hero brings home of what, by the id of the reward.
class RewardStats {
public:
    void Add(uint32_t id, RewardAcquireMultiplier multiplier) { _idToRewardStat[id].Add(std::move(multiplier)); }
    /// None for what nothing multiplies.
    const RewardStat* GetRewardStat(uint32_t id) const { return _idToRewardStat.Find(id); }
    double GetTotalRewardMultiplier(uint32_t id, std::string_view rewardTag) const;

private:
    OrderedMap<uint32_t, RewardStat> _idToRewardStat;
};
