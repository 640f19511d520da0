#include "combat/effects/BlackHoleEffect.h"

#include "battle/units/IAnimator.h"
#include "framework/Chance.h"

void BlackHoleEffect::Move() {
    // Another place in each frame, or all would lie on one another.
    const Vec2 goal = GameUtils::GetRandomPointInsideCircle(_holePoint, _holeOffset);
    MoveBy(Normalized(Vec3(goal, _holePoint.z) - GetPlace()) * _blackHoleSpeed);
    Show(EAnimatorState::Idle);
}
