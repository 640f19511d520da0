/*
 * Works out which stats an enemy gets at a step. NewOwnStatsAtStep picks one of its own curves by
 * stat type and size, and NewStatsAtStep fills the gaps from the shared strength, where there is
 * one.
 */
#include "stages/waves/StageWaveEnemy.h"

#include "stages/waves/EnemyStrength.h"

std::shared_ptr<IOverrideEnemyStats> StageWaveEnemy::NewStatsAtStep(EUnitScaleType scaleType, int32_t step) const {
    std::shared_ptr<IOverrideEnemyStats> stats = NewOwnStatsAtStep(scaleType, step);
    if (!strength) return stats;
    std::shared_ptr<IOverrideEnemyStats> shared = strength->NewAtStep(step);
    if (!stats) return shared;
    // A 0 counts as left out. Own health 500 and armor 0, with shared health 300 and armor 20,
    // give health 500 and armor 20.
    if (stats->GetHealth() == 0) stats->SetHealth(shared->GetHealth());
    if (stats->GetAttackDamage() == 0) stats->SetAttackDamage(shared->GetAttackDamage());
    if (stats->GetArmor() == 0) stats->SetArmor(shared->GetArmor());
    return stats;
}

std::shared_ptr<IOverrideEnemyStats> StageWaveEnemy::NewOwnStatsAtStep(EUnitScaleType scaleType, int32_t step) const {
    // It takes any type of curve, since the default and inverse ones differ in type but give the
    // same interface.
    const auto choose = [&](const auto& usual, const auto& medium, const auto& large) -> std::shared_ptr<IOverrideEnemyStats> {
        switch (scaleType) {
        case EUnitScaleType::Default:
            return usual.NewAtStep(step);
        case EUnitScaleType::Medium:
            return medium.NewAtStep(step);
        case EUnitScaleType::Large:
            return large.NewAtStep(step);
        // A size without a curve gives no stats of its own, whatever the stat type; the shared
        // ones can still apply.
        default:
            return nullptr;
        }
    };
    switch (statType) {
    case EOverrideEnemyStatType::Default:
        return choose(defaultOverrideStats, mediumOverrideStats, largeOverrideStats);
    case EOverrideEnemyStatType::Inverse:
        return choose(defaultOverrideInverseStats, mediumOverrideInverseStats, largeOverrideInverseStats);
    default:
        return nullptr;
    }
}

void StageWaveEnemy::Fields(FieldVisitor& fields) {
    fields("spawn", spawn)("strength", strength)("statType", statType)("defaultOverrideStats", defaultOverrideStats)("defaultOverrideInverseStats", defaultOverrideInverseStats);
    fields("mediumOverrideStats", mediumOverrideStats)("mediumOverrideInverseStats", mediumOverrideInverseStats);
    fields("largeOverrideStats", largeOverrideStats)("largeOverrideInverseStats", largeOverrideInverseStats);
}
