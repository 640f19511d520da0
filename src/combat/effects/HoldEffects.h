#pragma once

#include "combat/effects/MovementEffect.h"

/// Holds a unit where it is.
class HoldEffect : public MovementEffect {
public:
    using MovementEffect::MovementEffect;

    int GetAgentOrder() const override { return 2; }
    void Move() override;
};

/// It can't strike either.
class StunEffect final : public HoldEffect {
public:
    static constexpr int ID = 2;
    using HoldEffect::HoldEffect;
    int GetEffectId() const override { return ID; }
};

/// It can't strike either.
class FreezeEffect final : public HoldEffect {
public:
    static constexpr int ID = 3;
    using HoldEffect::HoldEffect;
    int GetEffectId() const override { return ID; }
};

/// It strikes whom it reaches.
class RootEffect final : public HoldEffect {
public:
    static constexpr int ID = 10;
    using HoldEffect::HoldEffect;
    int GetEffectId() const override { return ID; }
};
