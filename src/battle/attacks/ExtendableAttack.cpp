/*
 * Runs each attack through its own StrikeRoutine or, while an agent is set, through the agent's
 * routine, and takes range and next attack time from the agent in that case. InvokeOnDamageEvent
 * runs the authored actions first, then the subscribers in code.
 */
#include "battle/attacks/ExtendableAttack.h"

#include "battle/attacks/AttackAction.h"
#include "battle/attacks/AttackAgent.h"
#include "engine/core/Time.h"

#include <algorithm>

void ExtendableAttack::Fields(FieldVisitor& fields) {
    BaseAttack::Fields(fields);
    fields("onDamageEvent", _onDamageEvent)("extensions", _extensions)("delayBeforeAttackFinish", _delayBeforeAttackFinish);
}

void ExtendableAttack::Initialize(WorldUnit& unit) {
    BaseAttack::Initialize(unit);
    // A unit that is initialized again starts without an agent from before.
    _attackAgent = {};
}

void ExtendableAttack::Deactivate() {
    BaseAttack::Deactivate();
    _agentRoutine.Stop();
}

void ExtendableAttack::SetAttackAgent(AttackAgent* attackAgent) {
    // Only an attack led by an agent is cut short; a strike of its own runs on when an agent
    // arrives.
    if (_attackAgent && IsAttacking()) {
        StopAttack();
        _agentRoutine.Stop();
    }
    _attackAgent = attackAgent;
    if (attackAgent) attackAgent->SetAttack(*this);
}

AttackAgent* ExtendableAttack::GetAttackAgent() const { return _attackAgent.Get(); }

void ExtendableAttack::InvokeOnDamageEvent() {
    RunActions(_onDamageEvent);
    OnDamageEvent();
}

float ExtendableAttack::GetSqrAttackRange() const {
    const AttackAgent* agent = _attackAgent.Get();
    return agent ? agent->GetSqrAttackRange() : BaseAttack::GetSqrAttackRange();
}

Routine ExtendableAttack::AttackRoutine() {
    if (_attackAgent) {
        // It runs on the agent, since it mustn't outlive it.
        _agentRoutine = _attackAgent->StartRoutine(_attackAgent->AttackRoutine());
        co_await _agentRoutine;
        // The agent may have gone while its routine ran, so it is checked again.
        if (_attackAgent) _nextAttackTime = _attackAgent->GetNextAttackTime();
    } else {
        co_await StrikeRoutine();
        // Waits no longer than until the next attack: with 0.05 seconds left and a delay of 0.1,
        // it waits 0.05.
        co_await Seconds(std::min(GetNextAttackTime() - Time::Now(), double(_delayBeforeAttackFinish)));
    }
}
