#pragma once

#include "progression/rewards/LootManager.h"
#include "stages/rewards/StageRewardData.h"

// What the entries of a stage's rewards come to at one of its steps.

class InstantReward {
public:
    explicit InstantReward(const InstantRewardData& data) : RewardItem(*data.rewardItem), _rewardAmount(data.rewardAmount) {}

    const RewardData& RewardItem;

    void Setup(int32_t step) { _rewardAmountInCurrentStep = _rewardAmount.GetValueAt(step); }
    int64_t GetRewardAmount() const { return _rewardAmountInCurrentStep; }

private:
    const IncrementalValueLong& _rewardAmount;
    int64_t _rewardAmountInCurrentStep = 0;
};

class PercentInstantReward {
public:
    explicit PercentInstantReward(const PercentInstantRewardData& data) : RewardItem(*data.rewardItem) {}

    const RewardData& RewardItem;

    /// Nothing says how a percentage becomes an amount.
    int64_t GetRewardAmount() const { return 0; }
};

class BossDamageReward {
public:
    explicit BossDamageReward(const BossDamageRewardData& data) : RewardItem(*data.rewardItem), _rewardAmount(data.rewardAmount) {}

    const RewardData& RewardItem;

    int64_t GetRewardAmount(int32_t damageStep) const { return _rewardAmount.GetValueAt(damageStep); }

private:
    const IncrementalValueLong& _rewardAmount;
};

class LootReward final : public ILoot {
public:
    explicit LootReward(const LootRewardData& data) : RewardItem(*data.rewardItem), _baseAmount(data.rewardAmount), _weight(data.weight) {}

    const RewardData& RewardItem;

    void Setup(int32_t step);
    int64_t GetRewardAmount() const { return _rewardAmountInCurrentStep; }
    float GetWeight() const override { return _weight; }

private:
    int64_t _baseAmount;
    int64_t _rewardAmountInCurrentStep = 0;
    float _weight;
};

class DropReward final : public ILoot {
public:
    explicit DropReward(const DropRewardData& data) : RewardItem(data.rewardItem), _rewardAmount(data.rewardAmount), _weight(data.weight) {}

    /// None: nothing falls.
    const InventoryItemData* RewardItem;

    bool IsEmpty() const { return !RewardItem; }
    int64_t GetRewardAmount() const { return _rewardAmount; }
    float GetWeight() const override { return _weight; }

private:
    int64_t _rewardAmount;
    float _weight;
};

/// So many picks by weight: how often each came out. Chance decides as many of them as can be afforded at once; what
/// goes beyond is shared out by the weights.
std::vector<int64_t> SelectMany(const std::vector<LootReward>& loots, int64_t count);
