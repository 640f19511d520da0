/*
 * Makes the module generators and the wandering component known to the class registry. Those in
 * use are added directly, the spare ones through a function of their own that is handed to the
 * registry.
 */
#include "combat/modules/RegisterModules.h"

#include "combat/modules/FriendModules.h"
#include "combat/modules/ModuleGenerators.h"
#include "combat/modules/RandomMovement.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareModules(Classes& classes) {
    classes.Add<BuffModuleGenerator>();
    classes.Add<HealModuleGenerator>();
    classes.Add<RandomMovement>();
    classes.Add<ShieldGenModuleGenerator>();
}

void RegisterModules(Classes& classes) {
    // Including a generator's header doesn't register it; each needs a line here or among the
    // spares.
    classes.Add<DamageModuleGenerator>();
    classes.Add<StatusEffectModuleGenerator>();
    classes.Add<DOSpawnModuleGenerator>();
    classes.Add<ProjectileLauncherModuleGenerator>();
    classes.Add<LaserGenModuleGenerator>();
    classes.Add<LightningGenModuleGenerator>();
    classes.Add<FriendBuffModuleGenerator>();
    classes.Add<SelfHealModuleGenerator>();
    classes.Add<SelfShieldModuleGenerator>();

    // Passed, not called: nothing here adds the spares itself.
    classes.AddSpares(RegisterSpareModules);
}
