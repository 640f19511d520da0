/*
 * Ties the authored keys to their members and instantiates the template for both curve types; a
 * further curve needs its own line here.
 */
#include "battle/units/OverrideEnemyStats.h"

#include "engine/core/Fields.h"

template <class Curve>
void OverrideEnemyStatsT<Curve>::Fields(FieldVisitor& fields) {
    fields("MoveSpeed", _moveSpeed)("AttackRange", _attackRange);
    fields("stepHealth", _stepHealth)("stepAttackDamage", _stepAttackDamage)("stepArmor", _stepArmor);
}

template class OverrideEnemyStatsT<IncrementalValueDouble>;
template class OverrideEnemyStatsT<InverseValueDouble>;
