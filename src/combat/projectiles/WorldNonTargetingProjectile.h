#pragma once

#include "combat/projectiles/WorldProjectile.h"

class IProjectileCollisionHandler;

/// Flies in a direction, and hits whom its collision handler finds on the way. Without one it hits nobody.
class WorldNonTargetingProjectile : public WorldProjectile {
public:
    using WorldProjectile::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    using WorldProjectile::Launch;
    /// Of any length.
    void Launch(Vec3 moveDirection);

    void OnCreate() override;

private:
    IProjectileCollisionHandler* _collisionHandler = nullptr;
};
