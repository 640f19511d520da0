/*
 * Works out what a loot entry pays at a step, and how often each entry of a weighted list comes
 * out when many are picked at once.
 */
#include "stages/rewards/StageRewardKinds.h"

#include "engine/core/Math.h"

#include <algorithm>

/// A record can be any number, and each pick takes its time.
static constexpr int64_t MaxPicks = 10'000;

void LootReward::Setup(int32_t step) { _rewardAmountInCurrentStep = SaturatingMultiply(_baseAmount, step); }

std::vector<int64_t> SelectMany(const std::vector<LootReward>& loots, int64_t count) {
    std::vector<int64_t> counts(loots.size());
    const float totalWeight = LootManager::GetTotalWeight(loots);
    if (totalWeight <= 0.0f) return counts;
    const int64_t picks = std::clamp<int64_t>(count, 0, MaxPicks);
    for (int64_t i = 0; i < picks; ++i) {
        if (const int32_t index = LootManager::Select(loots, totalWeight); index >= 0) ++counts[static_cast<size_t>(index)];
    }
    const int64_t shared = std::max<int64_t>(count, 0) - picks;
    int64_t left = shared;
    for (size_t i = 0; i < loots.size(); ++i) {
        // Weights 1 and 3 with a count of 10'400 leave 400 to share, 100 and 300. The cap by left
        // keeps the shares from adding up to more than shared.
        const int64_t share = std::min(left, ToInt64(double(shared) * (loots[i].GetWeight() / totalWeight)));
        counts[i] += share;
        left -= share;
    }
    // What the shares leave over goes to the first entry, so that nothing of shared is lost.
    counts.front() += left;
    return counts;
}
