/*
 * Raises the unit's base attack damage each time its melee attack reports damage, so the growth
 * builds on itself.
 */
#include "battle/attacks/DamageIncreaseAttackExtension.h"

#include "battle/attacks/ExtendableMeleeAttack.h"
#include "engine/scene/SceneObject.h"
#include "progression/stats/IUnitStats.h"
#include "progression/stats/UnitStatCollection.h"
#include "progression/stats/UnitStatNames.h"

void DamageIncreaseAttackExtension::Fields(FieldVisitor& fields) {
    fields("damageIncreaseMultiplier", _damageIncreaseMultiplier)("maxHealthIncreaseMultiplier", _maxHealthIncreaseMultiplier);
}

void DamageIncreaseAttackExtension::OnEnable() {
    if (auto* attack = GetObject().GetComponent<ExtendableMeleeAttack>()) _hit = attack->OnDamageEvent.Add([this] { IncreaseDamage(); });
}

// With multipliers 1.5 and 0.1, a base of 10 and a target of 50 maximum health give 15 + 5 = 20;
// the next hit starts from 20 and gives 35. Without a target only the first part counts. The sum
// stops at the integer limit instead of wrapping round.
void DamageIncreaseAttackExtension::IncreaseDamage() {
    const auto& attack = *GetObject().GetComponent<ExtendableMeleeAttack>();
    UnitStat* stat = attack.GetUnit().GetUnitStats()->GetStatCollection().GetStatByName(UnitStatNames::AttackDamage);
    if (!stat) return;
    int64_t damage = ToInt64(stat->GetBaseValue() * _damageIncreaseMultiplier);
    if (const IDamageable* target = attack.GetTarget()) damage = SaturatingAdd(damage, ToInt64(_maxHealthIncreaseMultiplier * double(target->GetMaxHealth())));
    stat->SetBaseValue(double(damage));
}
