#pragma once

class WorldProjectile;

/// Finds whom a projectile hits: a component on its object.
class IProjectileCollisionHandler {
public:
    virtual ~IProjectileCollisionHandler() = default;

    /// At each spawn, when the projectile knows its size and its targets.
    virtual void Initialize(WorldProjectile& projectile) = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};
