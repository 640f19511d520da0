#include "game/fruits/modules/RegisterFruitModules.h"

#include "engine/scene/Classes.h"
#include "game/fruits/modules/CadaverSummonModule.h"
#include "game/fruits/modules/FruitBranchBeamModules.h"
#include "game/fruits/modules/FruitBranchDOSpawnModule.h"
#include "game/fruits/modules/FruitBranchProjectileLauncherModule.h"
#include "game/fruits/modules/FruitBuffModule.h"
#include "game/fruits/modules/FruitHealModule.h"
#include "game/fruits/modules/SoulRegenModule.h"

void RegisterFruitModules(Classes& classes) {
    classes.Add<FruitBranchProjectileLauncherModuleGenerator>();
    classes.Add<FruitBranchLaserGenModuleGenerator>();
    classes.Add<FruitBranchLightningGenModuleGenerator>();
    classes.Add<FruitBranchShieldGenModuleGenerator>();
    classes.Add<DeathTreeTargetLaserGenModuleGenerator>();
    classes.Add<FruitBranchDOSpawnModuleGenerator>();
    classes.Add<FruitHealModuleGenerator>();
    classes.Add<FruitBuffModuleGenerator>();
    classes.Add<CadaverSummonModuleGenerator>();
    classes.Add<FruitCadaverSummonModuleGenerator>();
    classes.Add<SoulRegenModuleGenerator>();
    classes.Add<FruitSoulRegenModuleGenerator>();
}
