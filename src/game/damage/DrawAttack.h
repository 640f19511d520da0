#pragma once

#include "battle/attacks/BaseAttack.h"

/// Only looks as if it struck: its unit is busy for a moment, and nothing comes of it.
class DrawAttack final : public BaseAttack {
protected:
    Routine AttackRoutine() override { co_await NextFrame(); }
};
