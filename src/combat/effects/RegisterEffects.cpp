/*
 * Registers generators rather than the status effects themselves, because the generators hold the
 * data and make the effects from it. The classes in use are added directly, the spare ones through
 * a function of their own.
 */
#include "combat/effects/RegisterEffects.h"

#include "combat/effects/Effectable.h"
#include "combat/effects/ExecutionEffect.h"
#include "combat/effects/InstantEffectDamageAction.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareEffects(Classes& classes) {
    classes.Add<InstantEffectDamageAction>();
}

void RegisterEffects(Classes& classes) {
    classes.Add<Effectable>();
    classes.Add<ExecutionEffectGenerator>();

    // Each generator class at the end of StatusEffectGenerators.h has its line here, and a new one
    // needs its own before files can name it.
    classes.Add<SlowEffectGenerator>();
    classes.Add<StunEffectGenerator>();
    classes.Add<FreezeEffectGenerator>();
    classes.Add<StolenEffectGenerator>();
    classes.Add<KnockbackEffectGenerator>();
    classes.Add<BurnEffectGenerator>();
    classes.Add<PoisonEffectGenerator>();
    classes.Add<BleedEffectGenerator>();
    classes.Add<FearEffectGenerator>();
    classes.Add<RootEffectGenerator>();
    classes.Add<BlackHoleEffectGenerator>();
    classes.Add<RushEffectGenerator>();
    classes.Add<CharmEffectGenerator>();
    classes.AddSpares(RegisterSpareEffects);
}
