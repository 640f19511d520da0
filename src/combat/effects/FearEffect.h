/*
 * Declares a movement effect of order 1, the lowest here, so that a hold, a knockback or a rush
 * leads the unit instead.
 */
#pragma once

#include "combat/effects/MovementEffect.h"

/// Its target runs away, anywhere.
class FearEffect final : public MovementEffect {
public:
    static constexpr int ID = 9;
    static constexpr float SPEED = 2.0f;

    using MovementEffect::MovementEffect;

    int GetEffectId() const override { return ID; }
    int GetAgentOrder() const override { return 1; }
    bool Apply() override;
    void Move() override;

private:
    Vec3 _moveVector{0.0f};
};
