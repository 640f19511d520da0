#include "game/damage/DeathTreeHealLaserEffect.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"

void DeathTreeHealLaserEffect::Activate() {
    _damaged = GetLaser().OnDamagedEvent.Add([this] { Apply(); });
}

void DeathTreeHealLaserEffect::Apply() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    if (tree) tree->GetDamageable().Heal(ToInt64(_healMultiplier * double(GetLaser().GetDamageProcessor().GetFinalDamage())), true);
}
