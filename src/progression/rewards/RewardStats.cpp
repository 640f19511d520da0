/*
 * Multiplies what counts for a tag, starting from 1, so that a reward without multipliers keeps
 * its amount.
 */
#include "progression/rewards/RewardStats.h"

double RewardStat::GetTotalMultiplier(std::string_view rewardTag) const {
    double total = 1.0;
    for (const RewardAcquireMultiplier& multiplier : _multipliers) {
        // With 1.5 for AllStage and 2 for NormalStage, NormalStage gets 3 and TicketStage 1.5.
        if (multiplier.RewardTag == RewardTags::AllStage || multiplier.RewardTag == rewardTag) total *= multiplier.GetMultiplier();
    }
    return total;
}

double RewardStats::GetTotalRewardMultiplier(uint32_t id, std::string_view rewardTag) const {
    const RewardStat* stat = GetRewardStat(id);
    return stat ? stat->GetTotalMultiplier(rewardTag) : 1.0;
}
