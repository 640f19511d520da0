#pragma once

#include "combat/effects/MovementEffect.h"

/// Its target follows the caster, and once that one is gone it goes where it saw it last.
class CharmEffect final : public MovementEffect {
public:
    static constexpr int ID = 13;
    static constexpr float SPEED = 2.0f;
    /// It comes no nearer.
    static constexpr float DISTANCE = 1.0f;

    using MovementEffect::MovementEffect;

    int GetEffectId() const override { return ID; }
    int GetAgentOrder() const override { return 2; }
    void SetTarget(IEffectable& target) override;
    void Move() override;

private:
    void UpdateTargetPoint();

    Vec2 _targetPoint{0.0f};
};
