/*
 * Sweeps the end of a beam along a straight line and hurts whatever its collider touches. Activate
 * resets the timers and the movement, SetTarget fixes the direction, OnUpdate moves the end and
 * OnFixedUpdate hits at an interval.
 */
#include "combat/beams/SurfaceLaser.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void SurfaceLaser::Fields(FieldVisitor& fields) {
    BaseLaser::Fields(fields);
    fields("damageInterval", _damageInterval)("laserSpeed", _laserSpeed)("duration", _duration);
    fields("startPointDistance", _startPointDistance)("damageCol", _damageCol);
}

void SurfaceLaser::Activate() {
    BaseLaser::Activate();
    _damageCol->GetObject().SetActive(true);
    // Without a direction the end stays put until SetTarget, which must therefore come after
    // Activate.
    _laserMoveDir = Vec3(0.0f);
    _finishTime = Time::Now() + _duration;
    _nextDamageTime = Time::Now();
    TurnOn();
}

void SurfaceLaser::Deactivate() {
    BaseLaser::Deactivate();
    _damageCol->GetObject().SetActive(false);
}

// The direction is taken once, so the end does not follow a target that walks away. With the
// muzzle at (0, 0), a target at (10, 0), a start distance of 2 and a speed of 4, the end begins at
// (2, 0) and is at (4, 0) half a second later.
void SurfaceLaser::SetTarget(IDamageable& target) {
    const Vec3 direction = GetDirectionTo(target.GetUnit().GetTransform().GetPosition());
    _laserMoveDir = direction * _laserSpeed;
    MoveEndTo(GetStartPoint() + direction * _startPointDistance);
}

bool SurfaceLaser::IsFinished() const { return Time::IsPast(_finishTime); }

// Moves the end and the collider together, so that the damage falls where the beam is seen to end.
void SurfaceLaser::MoveEndTo(Vec3 endPoint) {
    SetEndPoint(endPoint);
    _damageCol->GetTransform().SetPosition(endPoint);
}

void SurfaceLaser::OnUpdate() {
    if (!Time::IsDue(_finishTime)) MoveEndTo(GetEndPoint() + _laserMoveDir * Time::Delta());
}

void SurfaceLaser::OnFixedUpdate() {
    if (!Time::IsPast(_nextDamageTime)) return;
    _nextDamageTime = Time::Now() + _damageInterval;
    Physics::Get().FindAllTouching(*_damageCol, GetTargetMask(), _damageResultCols);
    for (Collider* collider : _damageResultCols) {
        auto* target = collider->GetObject().GetComponent<IDamageable>();
        if (!target) continue;
        GetDamageProcessor().ProcessDamage(*target);
        OnDamagedEvent();
    }
}
