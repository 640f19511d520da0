/*
 * Chooses where an enemy's state machine comes from: its own generator first, then the one shared
 * by all enemies, and failing both a machine with a lone idle state.
 */
#include "battle/ai/EnemyAI.h"

#include "battle/ai/enemies/EnemyStates.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Log.h"

std::unique_ptr<StateMachineT<WorldEnemy>> EnemyAI::GenerateStateMachine(WorldEnemy& enemy) const {
    if (_stateMachineGenerator) return _stateMachineGenerator->GenerateStateMachine(enemy);
    if (const auto* generator = *GlobalStateMachineGenerator) return generator->GenerateStateMachine(enemy);
    Log::Warning("EnemyAI :: no wave has set how enemies behave: " + GetObject().GetName() + " stands");
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    // Activate enters state 0 and would throw on a machine without any.
    machine->AddState<EnemyIdleState>(enemy);
    return machine;
}
