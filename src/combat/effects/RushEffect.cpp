/*
 * Steers a unit straight at its target point and lets it idle once it is less than 0.5 units away.
 * Arrival doesn't end the effect.
 */
#include "combat/effects/RushEffect.h"

#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

#include <glm/gtx/norm.hpp>

void RushEffect::SetTargetPoint(Vec3 point) {
    _targetPoint = point;
    // Cleared at once, so that nobody takes the arrival at the old point for one at the new.
    _isArrived = false;
}

bool RushEffect::IsNear() const { return glm::distance2(Vec2(GetPlace()), Vec2(_targetPoint)) < ARRIVAL_DISTANCE * ARRIVAL_DISTANCE; }

bool RushEffect::Apply() {
    // A rush that begins near its point counts as arrived before its first Move.
    _isArrived = IsNear();
    return MovementEffect::Apply();
}

void RushEffect::Move() {
    _isArrived = IsNear();
    if (!_isArrived) {
        const Vec3 way = _targetPoint - GetPlace();
        const Vec3 direction = Normalized(way);
        GetTargetUnit().UpdateForward(direction);
        // Never beyond it: at a low frame rate it would rush to and fro.
        GetTargetUnit().GetTransform().SetPosition(GetPlace() + direction * std::min(_rushSpeed * Time::Delta(), glm::length(way)));
    }
    Show(_isArrived ? EAnimatorState::Idle : EAnimatorState::Move);
}
