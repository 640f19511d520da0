#pragma once

#include "engine/core/Math.h"

class WorldProjectile;

/// How a projectile moves: a component on its object.
class IProjectileTrajectory {
public:
    virtual ~IProjectileTrajectory() = default;

    /// At each spawn, when the projectile has its place and size.
    virtual void Initialize(WorldProjectile& projectile) = 0;
    virtual void Destroy() {}
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    /// Of any length. Those that go after somebody don't listen.
    virtual void SetMoveDirection(Vec2 direction) = 0;
};
