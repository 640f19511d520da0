/*
 * Heals the current tree by a multiple of the final damage that the damage object's processor
 * reports; without a tree nothing happens.
 */
#include "game/damage/DeathTreeHealDOEffect.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"
#include "combat/objects/DamageObject.h"

void DeathTreeHealDOEffect::Fields(FieldVisitor& fields) { fields("healMultiplier", _healMultiplier); }

void DeathTreeHealDOEffect::Apply() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    // With a multiplier of 0.5, a final damage of 200 heals 100.
    if (tree) tree->GetDamageable().Heal(ToInt64(_healMultiplier * double(GetDamageObject().GetDamageProcessor()->GetFinalDamage())), true);
}
