/*
 * Passes the projectile's initialization, activation and deactivation on to its collision handler,
 * each after the base has done its part.
 */
#include "combat/projectiles/WorldNonTargetingProjectile.h"

#include "combat/projectiles/IProjectileCollisionHandler.h"
#include "combat/projectiles/IProjectileTrajectory.h"

void WorldNonTargetingProjectile::OnCreate() {
    // Looked up before the base's OnCreate, since that puts the projectile to sleep and Deactivate
    // already uses the handler.
    _collisionHandler = GetObject().GetComponent<IProjectileCollisionHandler>();
    WorldProjectile::OnCreate();
}

void WorldNonTargetingProjectile::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    WorldProjectile::Initialize(instanceId, game, args);
    if (_collisionHandler) _collisionHandler->Initialize(*this);
}

void WorldNonTargetingProjectile::Activate() {
    WorldProjectile::Activate();
    if (_collisionHandler) _collisionHandler->Activate();
}

void WorldNonTargetingProjectile::Deactivate() {
    WorldProjectile::Deactivate();
    if (_collisionHandler) _collisionHandler->Deactivate();
}

void WorldNonTargetingProjectile::Launch(Vec3 moveDirection) {
    // Set first, so that the trajectory has its direction when Launch runs.
    GetTrajectory()->SetMoveDirection(Vec2(moveDirection));
    Launch();
}
