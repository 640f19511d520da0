/*
 * Builds the state machines of common enemies, from a single state that stands or walks to a chain
 * of wander, chase and attack. The state added first gets index 0 and is where the machine begins,
 * so the order of the AddState calls matters. Transitions capture states by reference, which holds
 * because the machine owns both.
 */
#include "battle/ai/enemies/EnemyStateMachineGenerators.h"

#include "battle/units/WorldEnemy.h"

namespace {

// UnitAI::Initialize has already refused an enemy without an attack, so the pointer isn't checked.
bool IsTargetInAttackRange(const WorldEnemy& enemy) { return enemy.GetAttackable()->IsTargetInAttackRange(); }

/// To and fro between the two, as the target comes into range and leaves it.
void ConnectChaseAndAttack(State<WorldEnemy>& chase, State<WorldEnemy>& attack) {
    chase.AddStateTransition([&attack](WorldEnemy& enemy) { return IsTargetInAttackRange(enemy) ? attack.GetStateIndex() : NoTransition; });
    // Unlike a boss, the enemy goes after a target that leaves its range without waiting for a
    // strike to end.
    attack.AddStateTransition([&chase](WorldEnemy& enemy) { return IsTargetInAttackRange(enemy) ? NoTransition : chase.GetStateIndex(); });
}

}

std::unique_ptr<StateMachineT<WorldEnemy>> IdleEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    machine->AddState<EnemyIdleState>(enemy);
    return machine;
}

void WanderOnlyEnemyStateMachineGenerator::Fields(FieldVisitor& fields) {
    fields("wanderInCircle", _wanderInCircle)("wanderInCircleBoundMin", _wanderInCircleBoundMin)("wanderInCircleBoundMax", _wanderInCircleBoundMax);
}

// Gives back the base type, which is enough to add transitions whichever kind of wandering was
// made.
State<WorldEnemy>& WanderOnlyEnemyStateMachineGenerator::AddWanderState(StateMachineT<WorldEnemy>& machine, WorldEnemy& enemy) const {
    if (_wanderInCircle) return machine.AddState<EnemyWanderInCircleState>(enemy, _wanderInCircleBoundMin, _wanderInCircleBoundMax);
    return machine.AddState<EnemyWanderState>(enemy);
}

std::unique_ptr<StateMachineT<WorldEnemy>> WanderOnlyEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    AddWanderState(*machine, enemy);
    return machine;
}

void WanderEnemyStateMachineGenerator::Fields(FieldVisitor& fields) {
    // Without this call the wander settings of the base would not be visited.
    WanderOnlyEnemyStateMachineGenerator::Fields(fields);
    fields("chaseDistance", _chaseDistance);
}

std::unique_ptr<StateMachineT<WorldEnemy>> WanderEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    State<WorldEnemy>& wander = AddWanderState(*machine, enemy);
    auto& chase = machine->AddState<EnemyChaseState>(enemy, _chaseDistance);
    auto& attack = machine->AddState<EnemyAttackState>(enemy);
    // Wander asks chase before that state was ever entered, so the check must not rest on anything
    // that EnterState sets up. No transition leads back to wander.
    wander.AddStateTransition([&chase](WorldEnemy&) { return chase.IsTargetInChaseDistance() ? chase.GetStateIndex() : NoTransition; });
    ConnectChaseAndAttack(chase, attack);
    return machine;
}

std::unique_ptr<StateMachineT<WorldEnemy>> RushEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    // No transition asks this state for its chase distance, so the enemy runs at its target from
    // anywhere.
    auto& chase = machine->AddState<EnemyChaseState>(enemy, _chaseDistance);
    ConnectChaseAndAttack(chase, machine->AddState<EnemyAttackState>(enemy));
    return machine;
}

void AvoidEnemyStateMachineGenerator::Fields(FieldVisitor& fields) {
    _path.Fields(fields);
    fields("destUpdateInterval", _destUpdateInterval);
}

std::unique_ptr<StateMachineT<WorldEnemy>> AvoidEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    machine->AddState<EnemyAvoidState>(enemy, _path, _destUpdateInterval);
    return machine;
}
