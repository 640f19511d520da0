/*
 * Builds the state machines of bosses out of attack, move and skill states joined by transitions.
 * Each call makes new states for one enemy and leaves the generator unchanged, so one generator
 * can serve many. The transitions hold references to the states; these stay good because the
 * machine owns each state through a unique_ptr, so its address doesn't change when the list grows
 * or the machine is handed on.
 */
#include "battle/ai/enemies/BossStateMachineGenerators.h"

#include "battle/units/WorldEnemy.h"

void SkillDefaultEnemyStateMachineGenerator::Fields(FieldVisitor& fields) {
    fields("moveTimer", _moveTimer)("moveTimerRand", _moveTimerRand);
    _path.Fields(fields);
    fields("skillTimer", _skillTimer)("skillTimerRand", _skillTimerRand)("skillIndex", _skillIndex);
}

SkillDefaultEnemyStateMachineGenerator::States SkillDefaultEnemyStateMachineGenerator::AddStates(StateMachineT<WorldEnemy>& machine, WorldEnemy& enemy) const {
    // Braces are evaluated from left to right, so attack gets index 0, where Activate begins, then
    // move 1 and skill 2.
    return {
        machine.AddState<BossAttackState>(enemy),
        machine.AddState<BossMoveState>(enemy, BossTimer(_moveTimer, _moveTimerRand), _path),
        machine.AddState<BossSkillState>(enemy, BossTimer(_skillTimer, _skillTimerRand), _skillIndex),
    };
}

std::unique_ptr<StateMachineT<WorldEnemy>> SkillDefaultEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    const auto [attack, move, skill] = AddStates(*machine, enemy);
    move.AddStateTransition([&attack, &skill](WorldEnemy& enemy) {
        // The move is finished first, even when the skill's time has come.
        if (!enemy.GetMovement()->IsArrived()) return NoTransition;
        return skill.IsSkillReady() ? skill.GetStateIndex() : attack.GetStateIndex();
    });
    attack.AddStateTransition([&move, &skill](WorldEnemy& enemy) {
        // A strike under way isn't broken off; after it, a ready skill goes before a ready move.
        if (enemy.GetAttackable()->IsAttacking()) return NoTransition;
        if (skill.IsSkillReady()) return skill.GetStateIndex();
        return move.IsMoveReady() ? move.GetStateIndex() : NoTransition;
    });
    skill.AddStateTransition([&attack, &move, &skill](WorldEnemy&) {
        if (!skill.IsSkillCasted()) return NoTransition;
        // The move timer runs on during a cast, so a move may follow at once.
        return move.IsMoveReady() ? move.GetStateIndex() : attack.GetStateIndex();
    });
    return machine;
}

std::unique_ptr<StateMachineT<WorldEnemy>> MoveAfterSkillEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    const auto [attack, move, skill] = AddStates(*machine, enemy);
    // Arrival leads to attack even when the skill is ready, so attack gets at least one tick
    // before the next cast.
    move.AddStateTransition([&attack](WorldEnemy& enemy) { return enemy.GetMovement()->IsArrived() ? attack.GetStateIndex() : NoTransition; });
    attack.AddStateTransition([&skill](WorldEnemy& enemy) {
        return !enemy.GetAttackable()->IsAttacking() && skill.IsSkillReady() ? skill.GetStateIndex() : NoTransition;
    });
    // The end of the cast alone decides here, whatever the move timer says.
    skill.AddStateTransition([&move, &skill](WorldEnemy&) { return skill.IsSkillCasted() ? move.GetStateIndex() : NoTransition; });
    return machine;
}

std::unique_ptr<StateMachineT<WorldEnemy>> SkillOnlyEnemyStateMachineGenerator::GenerateStateMachine(WorldEnemy& enemy) const {
    auto machine = std::make_unique<StateMachineT<WorldEnemy>>();
    auto& attack = machine->AddState<BossAttackState>(enemy);
    auto& skill = machine->AddState<BossSkillState>(enemy, BossTimer(_skillTimer, _skillTimerRand), _skillIndex);
    attack.AddStateTransition([&skill](WorldEnemy& enemy) {
        return !enemy.GetAttackable()->IsAttacking() && skill.IsSkillReady() ? skill.GetStateIndex() : NoTransition;
    });
    skill.AddStateTransition([&attack, &skill](WorldEnemy&) { return skill.IsSkillCasted() ? attack.GetStateIndex() : NoTransition; });
    return machine;
}
