/*
 * Builds a pet's state machine from its own generator, and throws when none is set, since pets
 * share no fallback.
 */
#include "battle/ai/PetAI.h"

#include "battle/units/WorldPet.h"

std::unique_ptr<StateMachineT<WorldPet>> PetAI::GenerateStateMachine(WorldPet& pet) const {
    if (!_stateMachineGenerator) throw std::logic_error("PetAI :: no stateMachineGenerator: " + GetObject().GetName());
    return _stateMachineGenerator->GenerateStateMachine(pet);
}
