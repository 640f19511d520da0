#pragma once

#include "battle/units/PlayerController.h"

/// The hero stands still until he is told what to do.
class TestPlayerController final : public PlayerController {
public:
    void OnUpdate() override {}
};
