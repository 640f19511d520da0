/*
 * Makes the generators of the fruit modules known to Classes, most of them directly and two
 * through a function that is handed over for spares.
 */
#include "game/fruits/modules/RegisterFruitModules.h"

#include "engine/scene/Classes.h"
#include "game/fruits/modules/CadaverSummonModule.h"
#include "game/fruits/modules/FruitBranchBeamModules.h"
#include "game/fruits/modules/FruitBranchDOSpawnModule.h"
#include "game/fruits/modules/FruitBranchProjectileLauncherModule.h"
#include "game/fruits/modules/FruitBuffModule.h"
#include "game/fruits/modules/FruitHealModule.h"
#include "game/fruits/modules/SoulRegenModule.h"

/// Ready, but no content uses them yet.
static void RegisterSpareFruitModules(Classes& classes) {
    // The plain kinds; the ones bound to a fruit are in the main list below.
    classes.Add<CadaverSummonModuleGenerator>();
    classes.Add<SoulRegenModuleGenerator>();
}

// A new generator needs its own line here.
void RegisterFruitModules(Classes& classes) {
    classes.Add<FruitBranchProjectileLauncherModuleGenerator>();
    classes.Add<FruitBranchLaserGenModuleGenerator>();
    classes.Add<FruitBranchLightningGenModuleGenerator>();
    classes.Add<FruitBranchShieldGenModuleGenerator>();
    // Works for any unit, though it stands among those of the fruits.
    classes.Add<DeathTreeTargetLaserGenModuleGenerator>();
    classes.Add<FruitBranchDOSpawnModuleGenerator>();
    classes.Add<FruitHealModuleGenerator>();
    classes.Add<FruitBuffModuleGenerator>();
    classes.Add<FruitCadaverSummonModuleGenerator>();
    classes.Add<FruitSoulRegenModuleGenerator>();
    // Hands the function over without calling it.
    classes.AddSpares(RegisterSpareFruitModules);
}
