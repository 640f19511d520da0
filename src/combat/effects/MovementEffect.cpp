/*
 * Enters the effect among the agents of its target's movement while it is applied, and gives
 * subclasses the means to move and pose the unit.
 */
#include "combat/effects/MovementEffect.h"

#include "battle/effects/IEffectable.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

bool MovementEffect::Apply() {
    UpdateTimer();
    // A unit without movement still takes the effect and its time, but is not led by it.
    if (IMovement* movement = GetTarget().GetMovement()) movement->AddAgent(*this);
    return true;
}

void MovementEffect::Deapply() {
    if (IMovement* movement = GetTarget().GetMovement()) movement->RemoveAgent(*this);
}

Vec3 MovementEffect::GetPlace() const { return GetTargetUnit().GetTransform().GetPosition(); }
// The velocity is scaled by the frame time: 8 units per second over 0.02 seconds make a step of
// 0.16.
void MovementEffect::MoveBy(Vec3 velocity) const { GetTargetUnit().GetTransform().SetPosition(GetPlace() + velocity * Time::Delta()); }

void MovementEffect::Show(EAnimatorState state) const {
    IAnimator& animator = GetTargetUnit().GetAnimator();
    if (animator.GetState() != state) animator.SetState(state);
}
