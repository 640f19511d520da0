#pragma once

#include "battle/units/OverrideEnemyStats.h"
#include "battle/units/WorldUnit.h"
#include "framework/entities/EntitySpawn.h"

/// By which kind of curve the stats of an enemy grow.
enum class EOverrideEnemyStatType { None, Default, Inverse };

class EnemyStrength;

/// An enemy that the waves of a stage may send, and how strong it is at each step, by its size.
struct StageWaveEnemy {
    EntitySpawn spawn;
    /// For the stats that its own curves leave out.
    const EnemyStrength* strength = nullptr;
    EOverrideEnemyStatType statType = EOverrideEnemyStatType::None;
    OverrideEnemyStats defaultOverrideStats;
    OverrideEnemyInverseStats defaultOverrideInverseStats;
    OverrideEnemyStats mediumOverrideStats;
    OverrideEnemyInverseStats mediumOverrideInverseStats;
    OverrideEnemyStats largeOverrideStats;
    OverrideEnemyInverseStats largeOverrideInverseStats;

    /// None leaves an enemy as its own data says.
    std::shared_ptr<IOverrideEnemyStats> NewStatsAtStep(EUnitScaleType scaleType, int32_t step) const;

    void Fields(FieldVisitor& fields);

private:
    std::shared_ptr<IOverrideEnemyStats> NewOwnStatsAtStep(EUnitScaleType scaleType, int32_t step) const;
};

/// One kind of enemy in a sub-wave.
struct StageWaveSpawn {
    EUnitScaleType unitType = EUnitScaleType::None;
    /// Units in a group; both can come out.
    int32_t minSpawnAmount = 1;
    int32_t maxSpawnAmount = 1;
    EntitySpawn spawn;
    /// Those of its step, once the sub-wave is set up.
    std::shared_ptr<IOverrideEnemyStats> OverrideStats;

    void Fields(FieldVisitor& fields) { fields("unitType", unitType)("minSpawnAmount", minSpawnAmount)("maxSpawnAmount", maxSpawnAmount)("spawn", spawn); }
};
