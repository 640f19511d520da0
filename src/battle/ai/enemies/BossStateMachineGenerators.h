#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/ai/enemies/BossStates.h"

/// A boss that strikes where it stands, casts its skill from time to time, and moves in between when it is time for
/// that too.
class SkillDefaultEnemyStateMachineGenerator : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override;

protected:
    struct States {
        BossAttackState& attack;
        BossMoveState& move;
        BossSkillState& skill;
    };
    States AddStates(StateMachineT<WorldEnemy>& machine, WorldEnemy& enemy) const;

private:
    float _moveTimer = 0.0f;
    float _moveTimerRand = 0.0f;
    PivotPath _path;
    float _skillTimer = 4.0f;
    float _skillTimerRand = 1.0f;
    int32_t _skillIndex = 0;
};

/// Moves after each cast, and only then.
class MoveAfterSkillEnemyStateMachineGenerator final : public SkillDefaultEnemyStateMachineGenerator {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
};

/// Never moves.
class SkillOnlyEnemyStateMachineGenerator final : public StateMachineGeneratorT<WorldEnemy> {
public:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;
    void Fields(FieldVisitor& fields) override { fields("skillTimer", _skillTimer)("skillTimerRand", _skillTimerRand)("skillIndex", _skillIndex); }

private:
    float _skillTimer = 0.0f;
    float _skillTimerRand = 0.0f;
    int32_t _skillIndex = 0;
};
