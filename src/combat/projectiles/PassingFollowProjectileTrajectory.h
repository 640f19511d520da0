#pragma once

#include "combat/projectiles/FollowProjectileTrajectory.h"

/// Flies through its target and some way on, and looks for the next one there. Where nobody is, it goes straight on.
class PassingFollowProjectileTrajectory final : public FollowProjectileTrajectory {
public:
    void SetFollowTarget(const SceneObject* target) override;

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    enum class EPhase {
        Chasing,
        /// It has hit its target.
        Passing,
        /// For one fixed step it flies on as it is.
        Scanning,
        /// Nobody was there.
        Leaving,
    };

    void HandleArrival() override;
    bool IsFollowing() const override { return _phase == EPhase::Chasing; }
    bool StopsAtDestination() const override { return _phase != EPhase::Leaving; }
    Routine ScanRoutine();

    float _scanRadius = 0.0f;
    float _passingDistance = 0.0f;
    EPhase _phase = EPhase::Chasing;
};
