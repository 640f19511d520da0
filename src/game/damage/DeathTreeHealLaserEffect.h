#pragma once

#include "combat/beams/ExtendableLaser.h"
#include "engine/core/Event.h"

/// The tree draws strength from each hit of a beam.
class DeathTreeHealLaserEffect final : public LaserEffect {
public:
    DeathTreeHealLaserEffect(double healMultiplier, double maxHealthShare) : _healMultiplier(healMultiplier), _maxHealthShare(maxHealthShare) {}

    void Activate() override;
    void Deactivate() override { _damaged.Reset(); }

private:
    void Apply();

    double _healMultiplier;
    double _maxHealthShare;
    Subscription _damaged;
};

class DeathTreeHealLaserEffectGenerator final : public LaserEffectGenerator {
public:
    std::unique_ptr<LaserEffect> GenerateEffect() const override { return std::make_unique<DeathTreeHealLaserEffect>(_healMultiplier, _maxHealthShare); }
    void Fields(FieldVisitor& fields) override { fields("healMultiplier", _healMultiplier)("maxHealthShare", _maxHealthShare); }

private:
    double _healMultiplier = 1.0;
    /// No hit heals more than this share of the tree's health, however hard it is.
    double _maxHealthShare = 1.0;
};
