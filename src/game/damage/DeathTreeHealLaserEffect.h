#pragma once

#include "combat/beams/ExtendableLaser.h"
#include "engine/core/Event.h"

/// The tree draws strength from each hit of a beam.
class DeathTreeHealLaserEffect final : public LaserEffect {
public:
    explicit DeathTreeHealLaserEffect(double healMultiplier) : _healMultiplier(healMultiplier) {}

    void Activate() override;
    void Deactivate() override { _damaged.Reset(); }

private:
    void Apply();

    double _healMultiplier;
    Subscription _damaged;
};

class DeathTreeHealLaserEffectGenerator final : public LaserEffectGenerator {
public:
    std::unique_ptr<LaserEffect> GenerateEffect() const override { return std::make_unique<DeathTreeHealLaserEffect>(_healMultiplier); }
    void Fields(FieldVisitor& fields) override { fields("healMultiplier", _healMultiplier); }

private:
    double _healMultiplier = 1.0;
};
