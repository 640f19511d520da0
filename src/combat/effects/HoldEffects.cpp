/*
 * Holding a unit takes no more than showing it idle: nothing here changes its position.
 */
#include "combat/effects/HoldEffects.h"

#include "battle/units/IAnimator.h"

void HoldEffect::Move() { Show(EAnimatorState::Idle); }
