/*
 * Chases a target, flies on past it, and scans for another at the end of that way. The arrival
 * test of the base class drives the phases through HandleArrival, and SetFollowTarget starts the
 * cycle again.
 */
#include "combat/projectiles/PassingFollowProjectileTrajectory.h"

#include "combat/projectiles/WorldTargetingProjectile.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void PassingFollowProjectileTrajectory::Fields(FieldVisitor& fields) {
    FollowProjectileTrajectory::Fields(fields);
    fields("scanRadius", _scanRadius)("passingDistance", _passingDistance);
}

void PassingFollowProjectileTrajectory::SetFollowTarget(const SceneObject* target) {
    FollowProjectileTrajectory::SetFollowTarget(target);
    _phase = EPhase::Chasing;
}

void PassingFollowProjectileTrajectory::OnUpdate() {
    // Without the arrival test, so no second scan starts while one is waiting.
    if (_phase == EPhase::Scanning) GetTransform().SetPosition(GetTransform().GetPosition() + GetMoveVector() * Time::Delta());
    else FollowProjectileTrajectory::OnUpdate();
}

// Doesn't call the base version, whose flag would stop the updates. While leaving, it comes here
// again as long as it is within the radius of its destination, and scans anew.
void PassingFollowProjectileTrajectory::HandleArrival() {
    if (_phase != EPhase::Chasing) {
        _phase = EPhase::Scanning;
        StartRoutine(ScanRoutine());
        return;
    }
    _phase = EPhase::Passing;
    SetDestination(GetDestination() + Normalized(GetMoveVector()) * _passingDistance);
    OnReachedEvent();
}

Routine PassingFollowProjectileTrajectory::ScanRoutine() {
    co_await NextFixedStep();
    // Set before the search, so that a SetFollowTarget that comes of it isn't undone.
    _phase = EPhase::Leaving;
    const Collider* found = Physics::Get().FindInCircle(Vec2(GetTransform().GetPosition()), _scanRadius, GetProjectile().GetTargetMask());
    if (!found) co_return;
    IDamageable* target = found->GetObject().GetComponent<IDamageable>();
    if (target) dynamic_cast<WorldTargetingProjectile&>(GetProjectile()).SetTarget(target);
    else GetProjectile().Explode();
}
