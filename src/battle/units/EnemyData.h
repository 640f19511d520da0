#pragma once

#include "battle/units/EnemyStats.h"
#include "progression/items/GameEntityData.h"

/// What an enemy is by itself, before a wave changes it. The player's collection counts enemies by its id.
class EnemyData final : public GameEntityData {
public:
    const EnemyStats& GetBaseStats() const { return _baseStats; }

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;

private:
    EnemyStats _baseStats;
};
