#pragma once

#include "framework/ValueCurves.h"
#include "engine/core/Fields.h"

class InventoryItemData;
class RewardData;

/// For what a stage pays: each kill, so much damage to a boss, every few kills, what falls to the ground, or the first
/// clear of a step.
enum class EStageRewardType { None, Instant, PercentInstant, BossDamage, Loot, Drop, Clear };

struct InstantRewardData {
    const RewardData* rewardItem = nullptr;
    /// By step.
    IncrementalValueLong rewardAmount;

    void Fields(FieldVisitor& fields);
};

/// Pays by its record when the stage is swept; for a kill it has no amount yet.
struct PercentInstantRewardData {
    const RewardData* rewardItem = nullptr;
    double pctRewardAmount = 0.0;

    void Fields(FieldVisitor& fields);
};

struct BossDamageRewardData {
    const RewardData* rewardItem = nullptr;
    /// By step of damage.
    IncrementalValueLong rewardAmount;

    void Fields(FieldVisitor& fields);
};

struct LootRewardData {
    const RewardData* rewardItem = nullptr;
    /// Times the stage's step: how often the first of them lets chance pick.
    int64_t rewardAmount = 0;
    float weight = 0.0f;

    void Fields(FieldVisitor& fields);
};

struct DropRewardData {
    /// None: nothing falls.
    const InventoryItemData* rewardItem = nullptr;
    int64_t rewardAmount = 0;
    float weight = 0.0f;

    void Fields(FieldVisitor& fields);
};

struct ClearRewardData {
    const RewardData* rewardItem = nullptr;
    int64_t rewardAmount = 0;

    void Fields(FieldVisitor& fields);
};

/// One entry of what a stage pays. Only the record of its type counts.
struct StageRewardData {
    EStageRewardType stageRewardType = EStageRewardType::None;
    InstantRewardData instantReward;
    PercentInstantRewardData percentInstantReward;
    BossDamageRewardData bossDamageReward;
    LootRewardData lootReward;
    DropRewardData dropReward;
    ClearRewardData clearReward;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};
