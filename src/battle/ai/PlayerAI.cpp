/*
 * Builds a player's state machine from its own generator, and throws when none is set.
 */
#include "battle/ai/PlayerAI.h"

#include "battle/units/WorldHero.h"

std::unique_ptr<StateMachineT<WorldPlayer>> PlayerAI::GenerateStateMachine(WorldPlayer& player) const {
    if (!_stateMachineGenerator) throw std::logic_error("PlayerAI :: no stateMachineGenerator: " + GetObject().GetName());
    return _stateMachineGenerator->GenerateStateMachine(player);
}
