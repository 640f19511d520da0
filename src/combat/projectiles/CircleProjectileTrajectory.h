#pragma once

#include "combat/projectiles/ProjectileTrajectory.h"

/// Around the place where it was spawned, against the clock.
class CircleProjectileTrajectory final : public ProjectileTrajectory {
public:
    void Initialize(WorldProjectile& projectile) override;
    void SetMoveDirection(Vec2 direction) override { _moveDirection = direction; }
    Vec2 GetMoveDirection() const override { return _moveDirection; }
    /// Where on its way it is.
    void SetRadian(float radian) { _radian = radian; }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    /// In radians per second.
    float _speed = 2.0f;
    float _radius = 2.0f;
    Vec2 _startPoint{0.0f};
    Vec2 _moveDirection{0.0f};
    float _radian = 0.0f;
};
