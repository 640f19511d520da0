/*
 * Reads an enemy's stats and lets a wave replace five of them.
 */
#include "battle/units/EnemyStats.h"

#include "battle/units/OverrideEnemyStats.h"

void EnemyStats::Fields(FieldVisitor& fields) {
    UnitStats::Fields(fields);
    fields("PctSkillDamage", PctSkillDamage);
}

void EnemyStats::Override(const IOverrideEnemyStats* stats) {
    if (!stats) return;
    // Zero stands for "not given": over health 100 and armor 5, an override of 250 and 0 leaves
    // 250 and 5.
    const auto replace = [](auto& value, auto by) {
        if (by != 0) value = by;
    };
    replace(Health, stats->GetHealth());
    replace(AttackDamage, stats->GetAttackDamage());
    replace(Armor, stats->GetArmor());
    replace(MoveSpeed, stats->GetMoveSpeed());
    replace(AttackRange, stats->GetAttackRange());
}
