#pragma once

#include "progression/stats/UnitStats.h"

class IOverrideEnemyStats;

/// The stat block of an enemy.
class EnemyStats : public UnitStats {
public:
    /// Of its attack damage; what its skills deal.
    double PctSkillDamage = 0.0;

    double GetTotalPctSkillDamage() const { return PctSkillDamage; }

    /// Takes what a wave says of its enemies; its zeros change nothing. Only before the block is initialised.
    virtual void Override(const IOverrideEnemyStats* stats);

    void Fields(FieldVisitor& fields);
};
