#pragma once

#include "combat/projectiles/ProjectileTrajectory.h"

/// Out in one arc and back in another, both with the clock; there it explodes.
class BoomerangProjectileTrajectory final : public ProjectileTrajectory {
public:
    void Initialize(WorldProjectile& projectile) override;
    /// Lays out the way from where it is.
    void SetMoveDirection(Vec2 direction) override;
    Vec2 GetMoveDirection() const override { return _moveDirection; }
    bool IsReached() const { return _isReached; }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    struct Arc {
        Vec2 center{0.0f};
        float startRadian = 0.0f;
    };

    Arc MakeArc(Vec2 start, Vec2 center) const;

    float _radius = 0.0f;
    /// In degrees, below 0. Each arc is twice as long.
    float _angle = 0.0f;
    /// In radians per second.
    float _speed = 0.0f;

    Vec2 _moveDirection{0.0f};
    Arc _wayOut;
    Arc _wayBack;
    bool _isOnWayOut = false;
    /// On the current arc.
    float _elapsed = 0.0f;
    bool _isReached = false;
};
