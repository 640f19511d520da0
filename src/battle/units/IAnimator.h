#pragma once

#include "battle/units/IUnitPart.h"

#include <string_view>

enum class EAnimatorState : int {
    Idle = 0,
    Move = 1,
    Attack = 2,
    Appear = 3,
    Disappear = 4,
    Skill = 5,
    Dead = 6,
    Revival = 7,
};

/// Shows what a unit does.
class IAnimator : public IUnitPart {
public:
    virtual EAnimatorState GetState() const = 0;
    virtual void SetState(EAnimatorState state) = 0;
    /// A switch of the animation that stays until it is turned off.
    virtual void SetLoop(std::string_view name, bool isLooping) = 0;
};
