/*
 * Fills in what the base class leaves open for the hero's basic attacks: the numbers, the critical
 * hit and the multiplier for the kind of target.
 */
#pragma once

#include "combat/damage/DamageProcessor.h"
#include "combat/damage/TargetKindMultiplier.h"

/// The hero's own strokes, the only hits that can be critical.
class HeroBasicAttackDamageProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::HeroBasicAttackDamage; }

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
    // This only lets Hit roll; _criticalRate still decides.
    bool HasCritical() const override { return true; }
    double GetTotalDamageMultiplier(const IDamageable& target) const override;

    // Kept from the last UpdateValues, so a copy carries it along without asking the stats again.
    double _basicAttackDamageMultiplier = 1.0;
    TargetKindMultiplier _targetKind;
};
