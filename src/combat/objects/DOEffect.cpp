/*
 * Lets components beside a damage object react to its hits. OnCreate finds that object and throws
 * if there is none; enabling then ties Apply to its OnDamagedEvent, and disabling unties it.
 * OnCreate has to come first, since OnEnable uses what it found.
 */
#include "combat/objects/DOEffect.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/DamageObject.h"

void DOEffect::OnCreate() {
    _damageObject = GetObject().GetComponent<DamageObject>();
    if (!_damageObject) throw std::logic_error("DOEffect :: no damage object beside it: " + GetObject().GetName());
}

void HitDOEffect::OnEnable() {
    _damaged = GetDamageObject().OnDamagedEvent.Add([this] { Apply(); });
}

void IncreaseDamageDOEffect::Fields(FieldVisitor& fields) { fields("damageMultiplier", _damageMultiplier); }

void IncreaseDamageDOEffect::Apply() {
    IDamageProcessor& processor = *GetDamageObject().GetDamageProcessor();
    // The multiplier is the whole factor, and it compounds: at 1.5, a damage of 100 becomes 150
    // and then 225.
    processor.SetDamage(ToInt64(_damageMultiplier * double(processor.GetDamage())));
}

void HealDOEffect::Fields(FieldVisitor& fields) { fields("healMultiplier", _healMultiplier); }

void HealDOEffect::Apply() {
    WorldUnit* dealer = GetDamageObject().GetUnit();
    // The dealer may be gone before its damage object is.
    if (!dealer || !dealer->GetDamageable()) return;
    dealer->GetDamageable()->Heal(ToInt64(_healMultiplier * double(GetDamageObject().GetDamageProcessor()->GetFinalDamage())), true);
}
