#pragma once

#include "battle/ai/UnitStates.h"

class WorldPet;

using PetIdleState = UnitIdleState<WorldPet>;
using PetAttackState = UnitAttackState<WorldPet>;

/// Strikes once, when it leaves.
class PetExitAttackState final : public UnitState<WorldPet> {
public:
    using UnitState::UnitState;
    void ExitState() override { GetAttack().Attack(); }
};

/// Runs after whoever was its target at the beginning, and aims anew when it is there, but not all the time.
class PetChaseState final : public UnitWalkState<WorldPet> {
public:
    using UnitWalkState::UnitWalkState;

    bool IsTimeToChase() const;

    void EnterState() override;
    void UpdateDestination() override;

private:
    double _nextUpdateTime = 0.0;
    Ref<SceneObject> _targetT;
};

/// Stays near somebody. One that was left behind hurries until it is back.
class PetFollowState final : public UnitWalkState<WorldPet> {
public:
    PetFollowState(WorldPet& pet, float followDistance, float maxFollowDistance, float backFollowSpeed, SceneObject* followTarget);

    bool IsInMaxFollowDistance();
    /// It hurries.
    bool IsBack() const { return _isBack; }

    void EnterState() override;
    void Tick() override;
    void ExitState() override;
    void UpdateDestination() override;

private:
    void SetBack(bool isBack);

    float _followDistance;
    float _maxFollowDistanceSqr;
    float _backFollowSpeed;
    /// Its own, while it hurries.
    double _oldBaseSpeed = 0.0;
    Ref<SceneObject> _followTarget;
    bool _isFirstEnter = true;
    /// What the last look has said.
    bool _isInMaxFollowDistance = false;
    bool _isBack = false;
};

/// Stays behind somebody's back.
class PetBehindFollowState final : public UnitWalkState<WorldPet> {
public:
    PetBehindFollowState(WorldPet& pet, float maxFollowDistance, float yOffset)
        : UnitWalkState(pet), _maxFollowDistanceSqr(maxFollowDistance * maxFollowDistance), _yOffset(yOffset) {}

    void SetFollowTarget(SceneObject* target) { _followTarget = target; }
    bool IsInMaxFollowDistance() const;
    void UpdateDestination() override;

private:
    float _maxFollowDistanceSqr;
    float _yOffset;
    Ref<SceneObject> _followTarget;
};

/// Walks in a ring about the tree, or about the middle of the world where none stands.
class PetWanderState final : public UnitWalkState<WorldPet> {
public:
    PetWanderState(WorldPet& pet, float wanderRadius, float randOffset) : UnitWalkState(pet), _wanderRadius(wanderRadius), _randOffset(randOffset) {}
    void UpdateDestination() override;

private:
    float _wanderRadius;
    float _randOffset;
};
