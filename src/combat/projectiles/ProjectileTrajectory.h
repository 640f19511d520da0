#pragma once

#include "combat/projectiles/IProjectileTrajectory.h"
#include "engine/scene/Component.h"

/// What the trajectories share: they move their projectile once a frame, while it flies.
class ProjectileTrajectory : public Component, public IProjectileTrajectory {
public:
    void Initialize(WorldProjectile& projectile) override { _projectile = &projectile; }
    void Activate() override { SetEnabled(true); }
    void Deactivate() override;

    /// Where it flies, or was sent.
    virtual Vec2 GetMoveDirection() const = 0;

protected:
    WorldProjectile& GetProjectile() const { return *_projectile; }
    void LookAlong(Vec2 direction);

private:
    WorldProjectile* _projectile = nullptr;
};
