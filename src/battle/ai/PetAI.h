#pragma once

#include "battle/ai/UnitAI.h"

class WorldPet;

/// The mind of a pet, each kind with its own.
class PetAI final : public UnitAI<WorldPet> {
public:
    void Fields(FieldVisitor& fields) override { fields("stateMachineGenerator", _stateMachineGenerator); }

private:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;

    const StateMachineGeneratorT<WorldPet>* _stateMachineGenerator = nullptr;
};
