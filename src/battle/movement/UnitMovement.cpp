/*
 * Walks a unit in a straight line, one step per update unless an agent moves it, and keeps the
 * animator in line with setting out, stopping and arriving.
 */
#include "battle/movement/UnitMovement.h"

#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

#include <glm/geometric.hpp>

void UnitMovement::SetDestination(Vec3 destination) {
    BaseMovement::SetDestination(destination);
    GetUnit().GetAnimator().SetState(EAnimatorState::Move);
}

void UnitMovement::ResetDestination() {
    BaseMovement::ResetDestination();
    GetUnit().GetAnimator().SetState(EAnimatorState::Idle);
}

void UnitMovement::Arrived() {
    BaseMovement::Arrived();
    GetUnit().GetAnimator().SetState(EAnimatorState::Idle);
}

bool UnitMovement::CanMove() const {
    if (!IsRunning()) return false;
    const IAttack* attack = GetUnit().GetAttackable();
    // An attack only pauses the walk: the destination stays, and the unit goes on afterwards
    // unless _canMoveOnAttack lets it walk throughout.
    return _canMoveOnAttack || !attack || !attack->IsAttacking();
}

void UnitMovement::OnUpdate() {
    if (!MoveByAgent()) HandleMove();
}

void UnitMovement::HandleMove() {
    if (!HasDestination() || IsArrived() || !CanMove()) return;
    if (IsReached(GetDestination())) Arrived();
    else Move(GetDestination() - GetPosition());
}

void UnitMovement::Move(Vec3 way) {
    const Vec3 direction = Normalized(way);
    GetUnit().UpdateForward(direction);
    // Capped at the way left: at speed 3 and a frame of 0.1 the step is 0.3, but with 0.2 to go it
    // is 0.2.
    const float step = std::min(GetMoveSpeed() * Time::Delta(), glm::length(way));
    GetTransform().SetPosition(GetPosition() + direction * step);
}
