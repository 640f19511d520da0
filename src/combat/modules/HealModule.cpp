/*
 * Each round heals the target, if there is a living one, and replaces the effect shown on the
 * unit.
 */
#include "combat/modules/HealModule.h"

#include "battle/units/IDamageable.h"

Routine HealModule::ActRoutine() {
    IDamageable* target = GetTarget();
    if (!target || target->IsDead()) co_return;
    target->Heal(GetHealthRegen(), true);
    End(_healVfx);
    _healVfx = ShowOn(GetUnit(), _settings.vfxSpawn);
}
