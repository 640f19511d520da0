/*
 * Flies at a constant velocity, which is zero until SetMoveDirection is called.
 */
#pragma once

#include "combat/projectiles/ProjectileTrajectory.h"

/// Straight on.
class StraightProjectileTrajectory final : public ProjectileTrajectory {
public:
    void SetMoveDirection(Vec2 direction) override;
    // Once set, its length is the speed, not 1.
    Vec2 GetMoveDirection() const override { return _moveVector; }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    float _speed = 10.0f;
    bool _lookAtMoveDirection = false;
    /// Units per second.
    Vec2 _moveVector{0.0f};
};
