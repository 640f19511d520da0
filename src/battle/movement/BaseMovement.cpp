/*
 * Keeps a destination, an arrival flag and a list of agents that can take over the unit's
 * movement. Adding or removing an agent leads to OnAgentChanged, which puts the one with the
 * highest order in charge or, when none is left, returns the unit to its moving or idle state.
 * MoveByAgent tells a derived class by its result whether an agent had its turn. Activate forgets
 * the destination and all agents, so they have to be added after it.
 */
#include "battle/movement/BaseMovement.h"

#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovementAgent.h"
#include "battle/units/WorldUnit.h"
#include "progression/stats/UnitStats.h"

#include <glm/gtx/norm.hpp>

void BaseMovement::Fields(FieldVisitor& fields) {
    fields("canMoveOnAttack", _canMoveOnAttack)("resetTargetOnAgentChanged", _resetTargetOnAgentChanged);
}

void BaseMovement::Initialize(WorldUnit& unit) {
    _unit = &unit;
    _unitStats = dynamic_cast<const UnitStats*>(unit.GetUnitStats());
}

void BaseMovement::Activate() {
    SetEnabled(true);
    _hasDestination = false;
    _isArrived = false;
    _isLed = false;
    _activeAgent = nullptr;
    _movementAgents.clear();
}

float BaseMovement::GetMoveSpeed() const { return _unitStats ? _unitStats->GetTotalMoveSpeed() : 0.0f; }

// ---- where it goes

bool BaseMovement::IsReached(Vec2 destination) const { return glm::distance2(destination, Vec2(GetPosition())) < SQR_REACHED_DIST; }

void BaseMovement::SetDestination(Vec3 destination) {
    _destination = destination;
    _hasDestination = true;
    _isArrived = false;
}

void BaseMovement::ResetDestination() {
    _hasDestination = false;
    _isArrived = false;
}

void BaseMovement::SetPosition(Vec3 position) {
    if (!IsRunning()) return;
    ResetDestination();
    GetTransform().SetPosition(position);
    const IAttack* attack = _unit->GetAttackable();
    const IDamageable* target = attack ? attack->GetTarget() : nullptr;
    // The unit faces its target as seen from the new place, or along positive x without one.
    _unit->UpdateForward(target ? target->GetUnit().GetTransform().GetPosition() - position : Vec3(1.0f, 0.0f, 0.0f));
}

// ---- who leads it

int BaseMovement::GetHighestMovementOrder() const { return _activeAgent ? _activeAgent->GetAgentOrder() : -1; }

void BaseMovement::AddAgent(IMovementAgent& agent) {
    _movementAgents.push_back(&agent);
    OnAgentChanged();
}

void BaseMovement::RemoveAgent(IMovementAgent& agent) {
    const auto found = std::find(_movementAgents.begin(), _movementAgents.end(), &agent);
    if (found == _movementAgents.end()) return;
    _movementAgents.erase(found);
    OnAgentChanged();
}

void BaseMovement::OnAgentChanged() {
    // Agents that are gone read as null and have to leave first, since the loop below calls each
    // one.
    std::erase_if(_movementAgents, [](const Ref<IMovementAgent>& agent) { return !agent; });
    _activeAgent = nullptr;
    // Among equals the latest.
    for (const Ref<IMovementAgent>& agent : _movementAgents) {
        // Through >= a later agent wins a tie: of the orders 1, 3, 3 the last is chosen.
        if (!_activeAgent || agent->GetAgentOrder() >= _activeAgent->GetAgentOrder()) _activeAgent = agent;
    }
    _isLed = bool(_activeAgent);
    _isArrived = false;
    if (_isLed || !_unit) return;
    _unit->GetAnimator().SetState(_hasDestination ? EAnimatorState::Move : EAnimatorState::Idle);
    if (_resetTargetOnAgentChanged && _unit->GetAttackable()) _unit->GetAttackable()->SetTarget(nullptr);
}

bool BaseMovement::MoveByAgent() {
    // _isLed stays set when the active agent vanishes without RemoveAgent, so the check below can
    // notice the loss and choose another.
    if (!_isLed) return false;
    // One that ended without a word leads nobody any more.
    if (!_activeAgent) OnAgentChanged();
    if (!_activeAgent) return false;
    _activeAgent->Move();
    return true;
}
