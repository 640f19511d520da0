/*
 * Builds the state machines that drive pets, one generator for each way of fighting. Each
 * GenerateStateMachine adds states for one pet to a new machine and links them with lambdas that
 * return the index of the next state, or NoTransition to stay. The lambdas read the pet's attack
 * and movement afresh at each call, and some ask a sibling state, so that state's timer or stored
 * distance steers the changes too.
 */
#include "battle/ai/pets/PetStateMachineGenerators.h"

#include "battle/movement/TeleportMovement.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/WorldPet.h"

#include <stdexcept>

// Null for a pet without a summoner; both follow states then count it as near enough. It is looked
// up once, while the machine is built, so the summoner has to be set before.
static SceneObject* GetSummonerObject(const WorldPet& pet) { return pet.GetSummoner() ? &pet.GetSummoner()->GetSummonerObject() : nullptr; }
static bool HasTarget(const WorldPet& pet) { return pet.GetAttackable()->HasTarget(); }
/// Also says that there is one.
static bool IsTargetInRange(const WorldPet& pet) { return pet.GetAttackable()->IsTargetInAttackRange(); }
static bool IsArrived(const WorldPet& pet) { return pet.GetMovement()->IsArrived(); }

void FollowPetStateMachineGenerator::Fields(FieldVisitor& fields) {
    fields("followDistance", _followDistance)("maxFollowDistance", _maxFollowDistance)("backFollowSpeed", _backFollowSpeed);
}

std::unique_ptr<StateMachineT<WorldPet>> FollowPetStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& follow = machine->AddState<PetFollowState>(pet, _followDistance, _maxFollowDistance, _backFollowSpeed, GetSummonerObject(pet));
    auto& chase = machine->AddState<PetChaseState>(pet);
    auto& attack = machine->AddState<PetAttackState>(pet);
    // The lambdas outlive this method. What they capture by reference are the states in the
    // machine, not the local names, so they hold as long as the machine does.
    follow.AddStateTransition([&](WorldPet& pet) {
        // A pet that hurries back ignores targets until it arrives, or it could turn round while
        // still too far away.
        if ((follow.IsBack() && !IsArrived(pet)) || !HasTarget(pet)) return NoTransition;
        return IsTargetInRange(pet) ? attack.GetStateIndex() : chase.GetStateIndex();
    });
    chase.AddStateTransition([&](WorldPet& pet) {
        // The distance has to be asked first: the call also stores its result, and
        // PetFollowState::EnterState reads that to decide whether to hurry. With HasTarget in
        // front, a pet without a target could go back on an outdated result.
        if (!follow.IsInMaxFollowDistance() || !HasTarget(pet)) return follow.GetStateIndex();
        return IsTargetInRange(pet) ? attack.GetStateIndex() : NoTransition;
    });
    attack.AddStateTransition([&](WorldPet& pet) {
        if (!follow.IsInMaxFollowDistance() || !HasTarget(pet)) return follow.GetStateIndex();
        return IsTargetInRange(pet) ? NoTransition : chase.GetStateIndex();
    });
    return machine;
}

void BehindFollowPetStateMachineGenerator::Fields(FieldVisitor& fields) { fields("maxFollowDistance", _maxFollowDistance)("yOffset", _yOffset); }

std::unique_ptr<StateMachineT<WorldPet>> BehindFollowPetStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& follow = machine->AddState<PetBehindFollowState>(pet, _maxFollowDistance, _yOffset);
    auto& attack = machine->AddState<PetAttackState>(pet);
    follow.SetFollowTarget(GetSummonerObject(pet));
    // It strikes from its place behind the summoner, so arrival counts here and the range to the
    // target isn't asked.
    follow.AddStateTransition([&](WorldPet& pet) { return follow.IsInMaxFollowDistance() && IsArrived(pet) && HasTarget(pet) ? attack.GetStateIndex() : NoTransition; });
    attack.AddStateTransition([&](WorldPet& pet) {
        // A strike under way is finished first, even if the summoner is too far off or the target
        // is gone.
        return pet.GetAttackable()->IsAttacking() || (follow.IsInMaxFollowDistance() && HasTarget(pet)) ? NoTransition : follow.GetStateIndex();
    });
    return machine;
}

std::unique_ptr<StateMachineT<WorldPet>> ChasePetStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& idle = machine->AddState<PetIdleState>(pet);
    auto& chase = machine->AddState<PetChaseState>(pet);
    auto& attack = machine->AddState<PetAttackState>(pet);
    idle.AddStateTransition([&](WorldPet& pet) {
        if (!HasTarget(pet)) return NoTransition;
        if (IsTargetInRange(pet)) return attack.GetStateIndex();
        return chase.IsTimeToChase() ? chase.GetStateIndex() : NoTransition;
    });
    chase.AddStateTransition([&](WorldPet& pet) {
        if (!HasTarget(pet)) return idle.GetStateIndex();
        return IsTargetInRange(pet) ? attack.GetStateIndex() : NoTransition;
    });
    attack.AddStateTransition([&](WorldPet& pet) {
        if (!HasTarget(pet)) return idle.GetStateIndex();
        // Chase sets its timer half a second ahead whenever it aims. If it aimed at 10.0 and the
        // target slips out of range at 10.2, the pet stays in attack until 10.5 instead of
        // flickering between the two states.
        return !chase.IsTimeToChase() || IsTargetInRange(pet) ? NoTransition : chase.GetStateIndex();
    });
    return machine;
}

std::unique_ptr<StateMachineT<WorldPet>> MovePetStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    // No transition leads back to this state, so the strike in its ExitState comes once. Its own
    // transition answers with a real state either way, so the first check leaves it.
    auto& exitAttack = machine->AddState<PetExitAttackState>(pet);
    auto& idle = machine->AddState<PetIdleState>(pet);
    auto& chase = machine->AddState<PetChaseState>(pet);
    idle.AddStateTransition([&](WorldPet& pet) { return HasTarget(pet) ? chase.GetStateIndex() : NoTransition; });
    chase.AddStateTransition([&](WorldPet& pet) { return HasTarget(pet) ? NoTransition : idle.GetStateIndex(); });
    exitAttack.AddStateTransition([&](WorldPet& pet) { return HasTarget(pet) ? chase.GetStateIndex() : idle.GetStateIndex(); });
    return machine;
}

// ---- those that wander

void BaseWanderPetStateMachineGenerator::Fields(FieldVisitor& fields) { fields("wanderRandOffset", _wanderRandOffset)("wanderRadius", _wanderRadius); }

PetWanderState& BaseWanderPetStateMachineGenerator::AddWanderState(StateMachineT<WorldPet>& machine, WorldPet& pet) const {
    return machine.AddState<PetWanderState>(pet, _wanderRadius, _wanderRandOffset);
}

std::unique_ptr<StateMachineT<WorldPet>> PetWanderStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& idle = machine->AddState<PetIdleState>(pet);
    auto& wander = AddWanderState(*machine, pet);
    auto& attack = machine->AddState<PetAttackState>(pet);
    idle.AddStateTransition([&](WorldPet& pet) {
        // Attack leads here as soon as the target is out of range, maybe in mid-strike; idle holds
        // the pet until that strike has ended.
        if (pet.GetAttackable()->IsAttacking()) return NoTransition;
        return IsTargetInRange(pet) ? attack.GetStateIndex() : wander.GetStateIndex();
    });
    wander.AddStateTransition([&](WorldPet& pet) { return IsTargetInRange(pet) ? attack.GetStateIndex() : NoTransition; });
    attack.AddStateTransition([&](WorldPet& pet) { return IsTargetInRange(pet) ? NoTransition : idle.GetStateIndex(); });
    return machine;
}

std::unique_ptr<StateMachineT<WorldPet>> WanderPetStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& wander = AddWanderState(*machine, pet);
    auto& attack = machine->AddState<PetAttackState>(pet);
    wander.AddStateTransition([&](WorldPet& pet) { return IsTargetInRange(pet) ? attack.GetStateIndex() : NoTransition; });
    attack.AddStateTransition([&](WorldPet& pet) { return IsTargetInRange(pet) ? NoTransition : wander.GetStateIndex(); });
    machine->ChangeState(wander.GetStateIndex());
    return machine;
}

std::unique_ptr<StateMachineT<WorldPet>> TeleportPetWanderStateMachineGenerator::GenerateStateMachine(WorldPet& pet) const {
    const auto* movement = dynamic_cast<const TeleportMovement*>(pet.GetMovement());
    // The transitions need the teleport's own timing, so any other movement is refused before a
    // machine is built.
    if (!movement) throw std::logic_error("TeleportPetWanderStateMachineGenerator :: it can't teleport: " + pet.GetObject().GetName());
    auto machine = std::make_unique<StateMachineT<WorldPet>>();
    auto& idle = machine->AddState<PetIdleState>(pet);
    auto& wander = AddWanderState(*machine, pet);
    auto& attack = machine->AddState<PetAttackState>(pet);
    // The pointer is a local variable, so it is captured by value; a reference to it would dangle
    // once this method returns.
    idle.AddStateTransition([&, movement](WorldPet& pet) {
        // A due jump comes before a target in range. Attack doesn't ask about jumps, so there one
        // waits until the target is out of range.
        if (movement->IsTimeToTeleport()) return wander.GetStateIndex();
        return IsTargetInRange(pet) ? attack.GetStateIndex() : NoTransition;
    });
    wander.AddStateTransition([&, movement](WorldPet&) { return movement->IsTeleporting() ? NoTransition : idle.GetStateIndex(); });
    attack.AddStateTransition([&](WorldPet& pet) { return IsTargetInRange(pet) ? NoTransition : idle.GetStateIndex(); });
    return machine;
}
