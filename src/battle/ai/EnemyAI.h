#pragma once

#include "battle/ai/UnitAI.h"
#include "engine/core/SharedState.h"

class WorldEnemy;

/// The mind of an enemy. All enemies of a wave have the same, but for those who bring their own.
class EnemyAI final : public UnitAI<WorldEnemy> {
public:
    /// Set by each wave before its enemies come; those that are there keep what they have.
    inline static SharedState<const StateMachineGeneratorT<WorldEnemy>*> GlobalStateMachineGenerator;

    void Fields(FieldVisitor& fields) override { fields("stateMachineGenerator", _stateMachineGenerator); }

private:
    std::unique_ptr<StateMachineT<WorldEnemy>> GenerateStateMachine(WorldEnemy& enemy) const override;

    /// None for most.
    const StateMachineGeneratorT<WorldEnemy>* _stateMachineGenerator = nullptr;
};
