/*
 * Adds a stored velocity to the position each frame, scaled by the frame time.
 */
#include "combat/projectiles/StraightProjectileTrajectory.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

void StraightProjectileTrajectory::Fields(FieldVisitor& fields) { fields("speed", _speed)("lookAtMoveDirection", _lookAtMoveDirection); }

void StraightProjectileTrajectory::SetMoveDirection(Vec2 direction) {
    // Only the direction counts, not its length: (3, 4) at speed 10 gives (6, 8).
    _moveVector = Normalized(direction) * _speed;
    if (_lookAtMoveDirection) LookAlong(_moveVector);
}

void StraightProjectileTrajectory::OnUpdate() {
    GetTransform().SetPosition(GetTransform().GetPosition() + Vec3(_moveVector, 0.0f) * Time::Delta());
}
