/*
 * Flies a projectile out along one arc and back along another, then makes it explode.
 * SetMoveDirection works out both arcs from the present position, so it has to come before the
 * updates that follow them. OnUpdate turns the elapsed time into an angle on the current arc.
 */
#include "combat/projectiles/BoomerangProjectileTrajectory.h"

#include "combat/projectiles/WorldProjectile.h"
#include "engine/core/Time.h"
#include "framework/PlaneMath.h"

#include <glm/trigonometric.hpp>

#include <cmath>

void BoomerangProjectileTrajectory::Fields(FieldVisitor& fields) { fields("radius", _radius)("angle", _angle)("speed", _speed); }

void BoomerangProjectileTrajectory::Initialize(WorldProjectile& projectile) {
    ProjectileTrajectory::Initialize(projectile);
    _isReached = false;
}

BoomerangProjectileTrajectory::Arc BoomerangProjectileTrajectory::MakeArc(Vec2 start, Vec2 center) const {
    return {center, glm::radians(GameUtils::ToAngleFromDirection(start - center))};
}

void BoomerangProjectileTrajectory::SetMoveDirection(Vec2 direction) {
    const float turn = glm::radians(_angle);
    const auto goFrom = [&](Vec2 point, Vec2 way, float radians) { return point + Normalized(GameUtils::RotateByRadians(way, radians)) * _radius; };
    const Vec2 start = Vec2(GetTransform().GetPosition());
    // The centre lies one radius away, turned from the direction by the angle. The way out covers
    // twice the angle: at 45 degrees and radius 2 it is a quarter circle, and its ends are about
    // 2.83 apart.
    const Vec2 center = goFrom(start, direction, turn);
    const Vec2 middle = goFrom(center, start - center, 2.0f * turn);
    _wayOut = MakeArc(start, center);
    _wayBack = MakeArc(middle, goFrom(middle, -direction, turn));

    _moveDirection = direction;
    _elapsed = 0.0f;
    _isOnWayOut = true;
    _isReached = false;
}

void BoomerangProjectileTrajectory::OnUpdate() {
    if (_isReached) return;
    _elapsed += Time::Delta();
    // The speed is in radians per second, so the radius doesn't change how long a way takes: 45
    // degrees at speed 3.14 need about half a second each way. The angle may be negative, but the
    // distance covered can't.
    if (_elapsed * _speed > glm::radians(std::abs(2.0f * _angle))) {
        if (!_isOnWayOut) {
            // Set before the explosion, so that later updates neither move the projectile nor
            // explode it again.
            _isReached = true;
            return GetProjectile().Explode();
        }
        _isOnWayOut = false;
        // Time left over from the way out is dropped, so the way back begins exactly at its start.
        _elapsed = 0.0f;
    }
    const Arc& arc = _isOnWayOut ? _wayOut : _wayBack;
    const float radian = arc.startRadian - _elapsed * _speed;
    GetTransform().SetPosition(Vec3(arc.center + _radius * Vec2(std::cos(radian), std::sin(radian)), 0.0f));
}
