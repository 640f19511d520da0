#pragma once

#include "battle/units/OverrideEnemyStats.h"
#include "engine/assets/Asset.h"

/// Curves that the enemies of several worlds share.
class EnemyStrength final : public Asset {
public:
    std::shared_ptr<IOverrideEnemyStats> NewAtStep(int32_t step) const { return _stats.NewAtStep(step); }

    void Fields(FieldVisitor& fields) override { _stats.Fields(fields); }

private:
    OverrideEnemyStats _stats;
};
