/*
 * Carries a unit along a thrown arc. SetDestination works out the launch once, in a frame whose
 * first axis is the straight way; HandleMove then adds one turned step per frame until the
 * flight's time is used up. A new destination starts the arc afresh.
 */
#include "battle/movement/UnitCircularMovement.h"

#include "engine/core/Time.h"
#include "framework/PlaneMath.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

void UnitCircularMovement::Fields(FieldVisitor& fields) {
    BaseMovement::Fields(fields);
    fields("privateRotation", _privateRotation)("dragDown", _dragDown)("passingDistance", _passingDistance)("rotationTr", _rotationTr);
}

void UnitCircularMovement::SetDestination(Vec3 destination) {
    BaseMovement::SetDestination(destination + Normalized(destination - GetPosition()) * _passingDistance);
    const Vec3 way = GetDestination() - GetPosition();
    const float distance = glm::length(way);
    const float angle = glm::radians(_privateRotation);
    // The range formula of a throw, solved for speed. With a distance of 10, a pull of 10 and 45
    // degrees, speed is 10, _vx about 7.07 and the flight about 1.41 long.
    const float speed = std::sqrt(distance * _dragDown / std::sin(2.0f * angle));
    _rotationRad = std::atan2(way.y, way.x);
    _vx = std::cos(angle) * speed;
    _vy = std::sin(angle) * speed;
    _flightDuration = distance / _vx;
    _elapseTime = 0.0f;
    // Nowhere to go, or an arc that leads nowhere.
    if (!std::isfinite(_flightDuration) || _flightDuration <= 0.0f) Arrived();
}

void UnitCircularMovement::OnUpdate() {
    if (!MoveByAgent()) HandleMove();
}

void UnitCircularMovement::HandleMove() {
    if (!HasDestination() || IsArrived()) return;
    // The last step is cut to the time left, so a long frame can't overshoot the end.
    const float step = std::min(Time::Delta() * GetMoveSpeed(), _flightDuration - _elapseTime);
    // The mean speed of the step, so that the arc ends in the same place at any frame rate.
    const Vec2 way = GameUtils::RotateByRadians({step * _vx, step * (_vy - (_elapseTime + step * 0.5f) * _dragDown)}, _rotationRad);
    _elapseTime += step;
    GetTransform().SetPosition(GetPosition() + Vec3(way, 0.0f));
    // A step of zero has no direction to turn to.
    if (_rotationTr && step > 0.0f) _rotationTr->GetTransform().SetAngles({0.0f, 0.0f, GameUtils::ToAngleFromDirection(way) - 90.0f});
    if (_elapseTime >= _flightDuration) Arrived();
}
