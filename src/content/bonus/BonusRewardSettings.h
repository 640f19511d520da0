#pragma once

#include "content/ContentSettings.h"
#include "content/shop/ProductCost.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ValueCurves.h"
#include "progression/rewards/LootManager.h"

#include <vector>

class GameEntityData;

/// PctReward is a share of what a kill in the player's highest stage pays of it.
enum class ERewardValueType { None, Flat, Incremental, PctReward };

struct MultiplierRewardPreset {
    const GameEntityData* item = nullptr;
    ERewardValueType rewardType = ERewardValueType::None;
    int64_t amount = 0;
    IncrementalValueLong incrementalAmount;
    double rewardRatio = 0.0;

    int64_t GetAmount(int32_t step) const { return rewardType == ERewardValueType::Incremental ? incrementalAmount.GetValueAt(step) : amount; }

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

/// Only the first of them counts.
struct MultiplierRewardsPreset {
    std::vector<MultiplierRewardPreset> rewards;

    void Fields(FieldVisitor& fields);
};

struct BonusRewardItem final : ILoot {
    float weight = 0.0f;
    MultiplierRewardsPreset rewards;

    float GetWeight() const override { return weight; }

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

enum class ESpecialRewardType { None, Awakening, AlreadyStageClear };

/// Something that is given once, to whoever meets a condition.
struct SpecialRewardData {
    uint32_t Id = 0;
    ESpecialRewardType Type = ESpecialRewardType::None;
    std::string TargetTag;
    std::string TargetKey;
    std::string TargetValue;
    std::vector<std::string> GoalValues;
    const GameEntityData* RewardData = nullptr;
    int64_t RewardAmount = 0;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

class BonusRewardSettings final : public ContentSettings {
public:
    /// Both in seconds: between two buttons.
    float GetBonusIntervalMin() const { return _bonusIntervalMin; }
    float GetBonusIntervalMax() const { return _bonusIntervalMax; }
    /// None: no button ever comes.
    const EntitySpawn& GetBonusSpawn() const { return _bonusSpawn; }
    const std::vector<BonusRewardItem>& GetItems() const { return _items; }
    /// Of twice as much. Nothing offers that yet.
    const ProductCost& GetDoubleRewardCost() const { return _doubleRewardCost; }
    const std::vector<SpecialRewardData>& GetSpecialRewards() const { return _specialRewards; }

    void Fields(FieldVisitor& fields) override;

private:
    float _bonusIntervalMin = 0.0f;
    float _bonusIntervalMax = 0.0f;
    EntitySpawn _bonusSpawn;
    std::vector<BonusRewardItem> _items;
    ProductCost _doubleRewardCost;
    std::vector<SpecialRewardData> _specialRewards;
};
