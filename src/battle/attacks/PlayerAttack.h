#pragma once

#include "battle/attacks/MeleeAttack.h"

/// A blow that shakes the camera, whether it hits or not. It has no motion of its own.
class PlayerAttack final : public MeleeAttack {
protected:
    void HandleBegun() override {}
    void HandleStruck() override;
};
