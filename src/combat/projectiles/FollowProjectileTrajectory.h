#pragma once

#include "combat/projectiles/IFollow.h"
#include "combat/projectiles/ProjectileTrajectory.h"

/// Flies after a target wherever it goes, or to a place, and tells once when it is there. Only for targeting projectiles.
class FollowProjectileTrajectory : public ProjectileTrajectory, public IFollow {
public:
    void Initialize(WorldProjectile& projectile) override;
    void Activate() override { ProjectileTrajectory::Activate(); }
    void Deactivate() override { ProjectileTrajectory::Deactivate(); }
    void SetMoveDirection(Vec2) override {}
    Vec2 GetMoveDirection() const override { return _moveVector; }

    void SetFollowTarget(const SceneObject* target) override;
    void SetDestination(Vec3 destination) override;
    /// It stands where it has arrived.
    bool IsReached() const { return _isReached; }

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

protected:
    /// It is near enough to its destination.
    virtual void HandleArrival();
    /// Otherwise its target may go where it likes.
    virtual bool IsFollowing() const { return true; }
    /// Otherwise it flies past its destination.
    virtual bool StopsAtDestination() const { return true; }

    Vec3 GetDestination() const { return _dest; }
    Vec3 GetMoveVector() const { return _moveVector; }

private:
    float _speed = 10.0f;
    bool _lookAtMoveDirection = false;

    float _sqrRadius = 0.0f;
    Ref<const SceneObject> _target;
    Vec3 _dest{0.0f};
    /// Units per second.
    Vec3 _moveVector{0.0f};
    bool _isReached = false;
};
