/*
 * Moves a projectile round a fixed centre by turning an angle with the frame time and placing it
 * afresh from that angle.
 */
#include "combat/projectiles/CircleProjectileTrajectory.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

void CircleProjectileTrajectory::Fields(FieldVisitor& fields) { fields("speed", _speed)("radius", _radius); }

void CircleProjectileTrajectory::Initialize(WorldProjectile& projectile) {
    ProjectileTrajectory::Initialize(projectile);
    _startPoint = Vec2(GetTransform().GetPosition());
}

void CircleProjectileTrajectory::OnUpdate() {
    // At 2 radians per second a full turn takes about 3.14 seconds.
    _radian += Time::Delta() * _speed;
    GetTransform().SetPosition(Vec3(_startPoint + _radius * Vec2(std::cos(_radian), std::sin(_radian)), 0.0f));
}
