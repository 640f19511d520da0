#include "online/WorldBossProcessor.h"

void WorldBossProcessor::Initialize(const RankRewardProcessorData& data) {
    _data = data;
    _totalDamageTaken = {};
}

double WorldBossProcessor::GetWeightedNormalizedRewardProgress() const {
    double progress = 0.0;
    FlexibleNumber previous;
    for (const RankReward& reward : _data.rewards) {
        const double share = 1.0f / static_cast<float>(_data.rewards.size());
        // Compared first, since a smaller number stays as it is when more is taken away.
        if (_totalDamageTaken > reward.goal) progress += share;
        else if (_totalDamageTaken > previous) progress += share * ((_totalDamageTaken - previous) / (reward.goal - previous));
        previous = reward.goal;
    }
    return progress;
}
