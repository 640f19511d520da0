#pragma once

#include "battle/ai/UnitAI.h"

class WorldPlayer;

/// The mind of a player whom nobody leads; PlayerController is the other kind.
class PlayerAI final : public UnitAI<WorldPlayer> {
public:
    void Fields(FieldVisitor& fields) override { fields("stateMachineGenerator", _stateMachineGenerator); }

private:
    std::unique_ptr<StateMachineT<WorldPlayer>> GenerateStateMachine(WorldPlayer& player) const override;

    const StateMachineGeneratorT<WorldPlayer>* _stateMachineGenerator = nullptr;
};
