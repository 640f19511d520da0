#include "stages/waves/StageWaveEnemy.h"

std::shared_ptr<IOverrideEnemyStats> StageWaveEnemy::NewStatsAtStep(EUnitScaleType scaleType, int32_t step) const {
    const auto choose = [&](const auto& usual, const auto& medium, const auto& large) -> std::shared_ptr<IOverrideEnemyStats> {
        switch (scaleType) {
        case EUnitScaleType::Default:
            return usual.NewAtStep(step);
        case EUnitScaleType::Medium:
            return medium.NewAtStep(step);
        case EUnitScaleType::Large:
            return large.NewAtStep(step);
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
    fields("spawn", spawn)("statType", statType)("defaultOverrideStats", defaultOverrideStats)("defaultOverrideInverseStats", defaultOverrideInverseStats);
    fields("mediumOverrideStats", mediumOverrideStats)("mediumOverrideInverseStats", mediumOverrideInverseStats);
    fields("largeOverrideStats", largeOverrideStats)("largeOverrideInverseStats", largeOverrideInverseStats);
}
