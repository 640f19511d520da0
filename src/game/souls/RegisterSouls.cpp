/*
 * Makes the soul classes known to the registry that it is given: the pets' attacks with their
 * extensions, the generators of spawners and launchers, the absorb effects and the cadaver parts.
 * Classes in use are added at once, one type per call. The spare ones sit in a function of their
 * own, which is handed over at the end and not called here, so the registry is what runs it.
 */
#include "game/souls/RegisterSouls.h"

#include "engine/scene/Classes.h"
#include "game/souls/SoulAbsorb.h"
#include "game/souls/SoulExtensions.h"
#include "game/souls/SoulLauncherGenerators.h"
#include "game/souls/SoulMeleeAttack.h"
#include "game/souls/SoulSkill.h"
#include "game/souls/SoulSkillActions.h"
#include "game/souls/SoulSpawners.h"
#include "game/summoner/CadaverSkills.h"
#include "game/summoner/CadaverSummonEffects.h"

/// Ready, but no content uses them yet.
static void RegisterSpareSouls(Classes& classes) {
    // No class stands in both lists. One that content begins to use moves from here to
    // RegisterSouls.
    classes.Add<CadaverSummonDamageObjectAction>();
    classes.Add<CadaverSummonProjectileAction>();
    classes.Add<CadaverSummonProjectileEffect>();
    classes.Add<SoulAbsorbDamageAction>();
    classes.Add<SoulNonTargetCircularLauncherGenerator>();
    classes.Add<SoulNonTargetForwardLauncherGenerator>();
    classes.Add<SoulObjectSpawnAttack_Extensions_ValueMultiplier>();
    classes.Add<SoulRotationDamageObjectSpawnerGenerator>();
    classes.Add<SoulScannableDamageObjectSpawnerGenerator>();
    classes.Add<SoulShootingAttack_Extensions_ValueMultiplier>();
}

void RegisterSouls(Classes& classes) {
    classes.Add<SoulMeleeAttack>();
    classes.Add<SoulObjectSpawnAttack>();
    // This extension and the two swaps below are in use; both ValueMultiplier extensions are among
    // the spares.
    classes.Add<SoulObjectSpawnAttack_Extensions_ObjectSpawnToSummoner>();
    classes.Add<SoulShootingAttack>();
    classes.Add<SoulShootingAttack_Extensions_SwapLauncher>();
    classes.Add<SoulShootingAttack_Extensions_SwapProjectile>();
    classes.Add<SoulSkillAttack>();
    classes.Add<SoulSkillGenerator>();

    classes.Add<SoulDamageObjectSpawnerGenerator>();
    classes.Add<SoulMultiTargetLauncherGenerator>();
    classes.Add<SoulNonTargetLauncherGenerator>();
    classes.Add<SoulTargetLauncherGenerator>();
    classes.Add<SoulMeteorGenerator>();
    classes.Add<SoulRushGenerator>();

    classes.Add<SoulAbsorbEffectGenerator>();
    classes.Add<SoulAbsorbProjectileEffect>();

    classes.Add<CadaverSkillDamageObjectSpawnerGenerator>();
    classes.Add<CadaverSkillSpectreGenerator>();
    classes.Add<CadaverSummonDOEffect>();
    // Passes the function itself, so nothing in it is added by this line alone.
    classes.AddSpares(RegisterSpareSouls);
}
