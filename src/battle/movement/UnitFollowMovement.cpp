/*
 * Keeps a unit's destination on a moving target by renewing it before each walking step.
 */
#include "battle/movement/UnitFollowMovement.h"

void UnitFollowMovement::Activate() {
    UnitMovement::Activate();
    _followTarget = nullptr;
}

void UnitFollowMovement::SetFollowTarget(SceneObject* target) {
    _followTarget = target;
    if (target) SetDestination(target->GetTransform().GetPosition());
    else ResetDestination();
}

void UnitFollowMovement::HandleMove() {
    if (_followTarget) {
        // The base step returns early once arrived, so the flag is cleared each time.
        _isArrived = false;
        _destination = _followTarget->GetTransform().GetPosition();
    }
    UnitMovement::HandleMove();
}
