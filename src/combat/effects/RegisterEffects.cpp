#include "combat/effects/RegisterEffects.h"

#include "combat/effects/Effectable.h"
#include "combat/effects/ExecutionEffect.h"
#include "combat/effects/InstantEffectDamageAction.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "engine/scene/Classes.h"

void RegisterEffects(Classes& classes) {
    classes.Add<Effectable>();
    classes.Add<ExecutionEffectGenerator>();
    classes.Add<InstantEffectDamageAction>();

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
}
