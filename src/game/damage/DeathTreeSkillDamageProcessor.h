/*
 * Declares a damage processor whose strength is pushed in through SetMultipliers, and the
 * generator that makes it. The multipliers should be set before the processor is used for a hit.
 */
#pragma once

#include "combat/damage/DamageProcessor.h"
#include "combat/damage/DamageProcessorGenerators.h"
#include "combat/damage/TargetKindMultiplier.h"

#include <string>

/// What the skills of the tree do. Whoever casts one says how strong it is.
class DeathTreeSkillDamageProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void SetMultipliers(double skillDamage, TargetKindMultiplier targetKind);
    // Empty on purpose of the design: there are no dealer stats to read, so the multipliers stay
    // as they were set.
    void UpdateValues() override {}
    EDamageType GetDamageType() const override { return EDamageType::DeathTreeSkillDamage; }
    std::string ToString() const;

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
    double GetTotalDamageMultiplier(const IDamageable& target) const override;

    // Until SetMultipliers is called, 1.0 leaves the damage unscaled.
    double _skillDamageMultiplier = 1.0;
    TargetKindMultiplier _targetKind;
};

class DeathTreeSkillDamageProcessorGenerator final : public DamageProcessorGeneratorT<DeathTreeSkillDamageProcessor> {};
