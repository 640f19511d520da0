/*
 * Carries out single effects on a projectile: it looks for another target, heads for the place of
 * its present one, explodes, or spawns damage objects. The search runs as a routine of the
 * projectile, while a spawner's routine is run by the game manager and doesn't need the projectile
 * any more.
 */
#include "combat/projectiles/ProjectileAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/GameManager.h"
#include "combat/damage/Explosion.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/projectiles/IFollow.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void FindNewTargetProjectileAction::Invoke(WorldProjectile& projectile) const { projectile.StartRoutine(FindRoutine(&projectile, _detectRange)); }

// With nobody in range the projectile goes on as before. A hit that can't be damaged despawns it.
// Otherwise a targeting one gets the new target, and a non-targeting one is launched again towards
// it.
Routine FindNewTargetProjectileAction::FindRoutine(WorldProjectile* projectile, float range) {
    co_await NextFixedStep();
    // Read after the wait, so that the search starts from where the projectile is by then.
    const Vec3 place = projectile->GetTransform().GetPosition();
    const Collider* found = Physics::Get().FindInCircle(Vec2(place), range, projectile->GetTargetMask());
    if (!found) co_return;
    IDamageable* target = found->GetObject().GetComponent<IDamageable>();
    if (!target) projectile->Despawn(true);
    else if (auto* targeting = dynamic_cast<WorldTargetingProjectile*>(projectile)) targeting->SetTarget(target);
    else if (auto* flying = dynamic_cast<WorldNonTargetingProjectile*>(projectile)) flying->Launch(found->GetTransform().GetPosition() - place);
}

void MoveToTargetPositionProjectileAction::Invoke(WorldProjectile& projectile) const {
    // Throws std::bad_cast for a projectile of another type.
    auto& targeting = dynamic_cast<WorldTargetingProjectile&>(projectile);
    const IDamageable* target = targeting.GetTarget();
    if (!target) return;
    // The place is read while there is still a target. Clearing the target afterwards leaves the
    // projectile on its way to where that stood, as FollowProjectileTrajectory keeps its
    // destination when the target is null.
    targeting.GetFollowTrajectory()->SetDestination(target->GetUnit().GetTransform().GetPosition());
    targeting.SetTarget(nullptr);
}

void ProjectileDamageExplosionAction::Fields(FieldVisitor& fields) {
    fields("damageDelay", _damageDelay)("explosionRadius", _explosionRadius)("explosionDamageMultiplier", _explosionDamageMultiplier);
}

void ProjectileDamageExplosionAction::Invoke(WorldProjectile& projectile) const {
    Explosion::Of(projectile, _explosionRadius, _explosionDamageMultiplier, false).Start(_damageDelay);
}

void ProjectileDamageObjectSpawnAction::Fields(FieldVisitor& fields) {
    fields("damageObjectSpawnerGenerator", _damageObjectSpawnerGenerator)("damageMultiplier", _damageMultiplier);
}

/// Keeps the spawner until it is done.
static Routine SpawnRoutine(std::unique_ptr<IDamageObjectSpawner> spawner) { co_await spawner->SpawnRoutine(); }

void ProjectileDamageObjectSpawnAction::Invoke(WorldProjectile& projectile) const {
    WorldUnit* unit = projectile.GetUnit();
    // Without a unit or a damage processor the generator isn't even asked, and nothing spawns.
    auto spawner = unit && projectile.GetDamageProcessor() ? _damageObjectSpawnerGenerator->GenerateDamageObjectSpawner() : nullptr;
    if (!spawner) return;
    spawner->SetUnit(*unit);
    const std::shared_ptr<IDamageProcessor> damageProcessor = projectile.GetDamageProcessor()->Clone(false);
    // Scales the clone, so that the projectile keeps its own damage: 200 with a multiplier of 0.5
    // gives the spawned objects 100.
    damageProcessor->SetDamage(ToInt64(double(damageProcessor->GetDamage()) * _damageMultiplier));
    spawner->GetDOInitializationArgs().damageProcessor = damageProcessor;
    spawner->SetSpawnPosition(projectile.GetTransform().GetPosition());
    // No turn, whichever way the projectile faces.
    spawner->SetSpawnRotation(FromDegrees(Vec3(0.0f)));
    // The routine takes over the spawner and keeps it alive after this call. Whatever the spawner
    // needs has to be set before, as the local pointer is empty after the move.
    GameManager::GetInstance().StartRoutine(SpawnRoutine(std::move(spawner)));
}
