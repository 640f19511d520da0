/*
 * Subscribes to the laser's damage event while active, and heals the current tree on each event by
 * a capped multiple of the final damage.
 */
#include "game/damage/DeathTreeHealLaserEffect.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"

#include <algorithm>

void DeathTreeHealLaserEffect::Activate() {
    _damaged = GetLaser().OnDamagedEvent.Add([this] { Apply(); });
}

void DeathTreeHealLaserEffect::Apply() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    if (!tree) return;
    IDamageable& damageable = tree->GetDamageable();
    const double amount = _healMultiplier * double(GetLaser().GetDamageProcessor().GetFinalDamage());
    // With a share of 0.1 and a maximum health of 1000, an amount of 500 is cut to 100.
    damageable.Heal(ToInt64(std::min(amount, _maxHealthShare * double(damageable.GetMaxHealth()))), true);
}
