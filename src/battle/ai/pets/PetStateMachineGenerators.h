#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/ai/pets/PetStates.h"

/// Stays near its summoner, and leaves him for a while to strike.
class FollowPetStateMachineGenerator final : public StateMachineGeneratorT<WorldPet> {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
    void Fields(FieldVisitor& fields) override;

private:
    float _followDistance = 0.0f;
    float _maxFollowDistance = 0.0f;
    float _backFollowSpeed = 0.0f;
};

/// Stays behind its summoner and strikes from there.
class BehindFollowPetStateMachineGenerator final : public StateMachineGeneratorT<WorldPet> {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
    void Fields(FieldVisitor& fields) override;

private:
    float _maxFollowDistance = 0.0f;
    float _yOffset = 0.0f;
};

/// Chases and strikes.
class ChasePetStateMachineGenerator final : public StateMachineGeneratorT<WorldPet> {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
};

/// Runs from target to target. It asks for one attack only, at the very beginning.
class MovePetStateMachineGenerator final : public StateMachineGeneratorT<WorldPet> {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
};

/// What wandering pets have in common: a ring about the tree.
class BaseWanderPetStateMachineGenerator : public StateMachineGeneratorT<WorldPet> {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    PetWanderState& AddWanderState(StateMachineT<WorldPet>& machine, WorldPet& pet) const;

private:
    float _wanderRandOffset = 0.5f;
    float _wanderRadius = 0.0f;
};

/// Wanders, strikes who comes near, and pauses for a moment in between.
class PetWanderStateMachineGenerator final : public BaseWanderPetStateMachineGenerator {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
};

/// The same without a pause.
class WanderPetStateMachineGenerator final : public BaseWanderPetStateMachineGenerator {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
};

/// Jumps from place to place and strikes in between. Its unit has a TeleportMovement.
class TeleportPetWanderStateMachineGenerator final : public BaseWanderPetStateMachineGenerator {
public:
    std::unique_ptr<StateMachineT<WorldPet>> GenerateStateMachine(WorldPet& pet) const override;
};
