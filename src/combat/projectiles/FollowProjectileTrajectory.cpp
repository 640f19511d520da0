/*
 * Steers a projectile to a point at constant speed, taking that point anew from its target on each
 * update while it follows one. Once it arrives, updates do nothing until SetFollowTarget clears
 * the flag; SetDestination alone doesn't wake it.
 */
#include "combat/projectiles/FollowProjectileTrajectory.h"

#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/core/Time.h"

#include <glm/gtx/norm.hpp>

void FollowProjectileTrajectory::Fields(FieldVisitor& fields) { fields("speed", _speed)("lookAtMoveDirection", _lookAtMoveDirection); }

void FollowProjectileTrajectory::Initialize(WorldProjectile& projectile) {
    ProjectileTrajectory::Initialize(projectile);
    const float radius = dynamic_cast<WorldTargetingProjectile&>(projectile).GetRadius();
    // Squared once here, so that the arrival test needs no root.
    _sqrRadius = radius * radius;
    SetFollowTarget(nullptr);
}

void FollowProjectileTrajectory::SetFollowTarget(const SceneObject* target) {
    _target = target;
    _isReached = false;
}

void FollowProjectileTrajectory::SetDestination(Vec3 destination) {
    _dest = destination;
    _moveVector = Normalized(_dest - GetTransform().GetPosition()) * _speed;
}

void FollowProjectileTrajectory::OnUpdate() {
    if (_isReached) return;
    if (_target && IsFollowing()) SetDestination(_target->GetTransform().GetPosition());

    Vec3 position = GetTransform().GetPosition();
    const Vec3 step = _moveVector * Time::Delta();
    // At a low frame rate a fast one would jump over its target.
    const bool isThere = StopsAtDestination() && glm::length2(step) >= glm::distance2(position, _dest);
    // At speed 10 a frame of 0.1 seconds makes a step of 1; a destination 0.6 away is landed on
    // instead of passed.
    position = isThere ? _dest : position + step;
    GetTransform().SetPosition(position);
    if (_lookAtMoveDirection) LookAlong(_moveVector);

    // The height doesn't count.
    if (glm::distance2(Vec2(position), Vec2(_dest)) < _sqrRadius) HandleArrival();
}

void FollowProjectileTrajectory::HandleArrival() {
    // Set before the event, so that a handler that gives it a new target isn't overruled
    // afterwards.
    _isReached = true;
    OnReachedEvent();
}
