/*
 * Hands the projectile classes to the registry in two groups. RegisterProjectiles adds those in
 * use itself and gives AddSpares a function for the rest. A class belongs in one of the two lists,
 * and moves to the first when content starts to use it.
 */
#include "combat/projectiles/RegisterProjectiles.h"

#include "combat/projectiles/BoomerangProjectileTrajectory.h"
#include "combat/projectiles/CircleProjectileTrajectory.h"
#include "combat/projectiles/ExtendableWorldTargetingProjectile.h"
#include "combat/projectiles/PassingFollowProjectileTrajectory.h"
#include "combat/projectiles/ProjectileAction.h"
#include "combat/projectiles/ProjectileCollisionHandlers.h"
#include "combat/projectiles/ProjectileEffect.h"
#include "combat/projectiles/ShootingAttack.h"
#include "combat/projectiles/SkillLauncherGenerators.h"
#include "combat/projectiles/StraightProjectileTrajectory.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareProjectiles(Classes& classes) {
    classes.Add<ExtendableWorldTargetingProjectile>();
    classes.Add<FindNewTargetProjectileAction>();
    classes.Add<MoveToTargetPositionProjectileAction>();
    classes.Add<MultiTargetLauncherGenerator>();
    classes.Add<NonTargetCircularLauncherGenerator>();
    classes.Add<NonTargetForwardLauncherGenerator>();
    classes.Add<NonTargetLauncherGenerator>();
    classes.Add<ProjectileDamageExplosionAction>();
    classes.Add<ProjectileDamageObjectSpawnAction>();
    // The base itself, whose Apply does nothing; the explosion effect derived from it is in the
    // other list.
    classes.Add<ProjectileEffect>();
    classes.Add<ProjectileHitHandler>();
    classes.Add<WorldProjectile>();
    classes.Add<WorldTargetingProjectileExtensionSo>();
}

void RegisterProjectiles(Classes& classes) {
    classes.Add<WorldTargetingProjectile>();
    classes.Add<WorldNonTargetingProjectile>();

    // ProjectileTrajectory has no entry, since it is abstract and no object of it can be made; the
    // same goes for the bases of the collision handlers below.
    classes.Add<StraightProjectileTrajectory>();
    classes.Add<FollowProjectileTrajectory>();
    classes.Add<PassingFollowProjectileTrajectory>();
    classes.Add<CircleProjectileTrajectory>();
    classes.Add<BoomerangProjectileTrajectory>();

    classes.Add<ColliderProjectileCollisionHandler>();
    classes.Add<OverlapProjectileCollisionHandler>();
    classes.Add<TriggerProjectileCollisionHandler>();
    classes.Add<ProjectileExplosionEffect>();

    // Generators are listed but not launchers, as GenerateProjectileLauncher makes those directly.
    classes.Add<TargetLauncherGenerator>();
    classes.Add<AttackNonTargetLauncherGenerator>();
    classes.Add<AttackTargetLauncherGenerator>();
    classes.Add<SkillNonTargetLauncherGenerator>();
    classes.Add<SkillTargetLauncherGenerator>();
    classes.Add<CadaverConsumeSkillTargetLauncherGenerator>();
    classes.Add<ShootingAttack>();
    // Passes the function itself, not a call; Classes decides whether it runs.
    classes.AddSpares(RegisterSpareProjectiles);
}
