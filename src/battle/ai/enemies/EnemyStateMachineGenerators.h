#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/ai/enemies/EnemyStates.h"

class IdleEnemyStateMachineGenerator final : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
};

/// Walks about and harms nobody.
class WanderOnlyEnemyStateMachineGenerator : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override;

protected:
    State<WorldEnemy>& AddWanderState(StateMachineT<WorldEnemy>& machine, WorldEnemy& enemy) const;

private:
    /// Around where it appeared, instead of everywhere.
    bool _wanderInCircle = false;
    Vec2 _wanderInCircleBoundMin{0.0f};
    Vec2 _wanderInCircleBoundMax{0.0f};
};

/// Walks about until its target comes near; from then on it chases and strikes.
class WanderEnemyStateMachineGenerator final : public WanderOnlyEnemyStateMachineGenerator {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override;

private:
    float _chaseDistance = 0.0f;
};

/// Chases and strikes.
class RushEnemyStateMachineGenerator final : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override { fields("chaseDistance", _chaseDistance); }

private:
    float _chaseDistance = 0.0f;
};

/// Keeps away, on the far side of a point.
class AvoidEnemyStateMachineGenerator final : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override;

private:
    PivotPath _path;
    float _destUpdateInterval = 0.0f;
};
