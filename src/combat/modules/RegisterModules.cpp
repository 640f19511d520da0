#include "combat/modules/RegisterModules.h"

#include "combat/modules/FriendModules.h"
#include "combat/modules/ModuleGenerators.h"
#include "combat/modules/RandomMovement.h"
#include "engine/scene/Classes.h"

void RegisterModules(Classes& classes) {
    classes.Add<BuffModuleGenerator>();
    classes.Add<DamageModuleGenerator>();
    classes.Add<HealModuleGenerator>();
    classes.Add<StatusEffectModuleGenerator>();
    classes.Add<DOSpawnModuleGenerator>();
    classes.Add<ProjectileLauncherModuleGenerator>();
    classes.Add<LaserGenModuleGenerator>();
    classes.Add<LightningGenModuleGenerator>();
    classes.Add<ShieldGenModuleGenerator>();
    classes.Add<FriendBuffModuleGenerator>();
    classes.Add<SelfHealModuleGenerator>();
    classes.Add<SelfShieldModuleGenerator>();

    classes.Add<RandomMovement>();
}
