/*
 * Picks one random direction when the fear begins and runs the unit along it, facing that way,
 * whenever this effect leads.
 */
#include "combat/effects/FearEffect.h"

#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"
#include "framework/Chance.h"

bool FearEffect::Apply() {
    _moveVector = Vec3(Normalized(GameUtils::GetRandomPointInsideCircle(Vec2(0.0f), 1.0f)) * SPEED, 0.0f);
    return MovementEffect::Apply();
}

void FearEffect::Move() {
    GetTargetUnit().UpdateForward(_moveVector);
    MoveBy(_moveVector);
    Show(EAnimatorState::Move);
}
