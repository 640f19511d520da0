/*
 * Declares the damage processor of pets and its generator. The processor keeps its own copies of
 * the summoner's multipliers, so a change in his stats counts from the next UpdateValues on.
 */
#pragma once

#include "combat/damage/DamageProcessor.h"
#include "combat/damage/DamageProcessorGenerators.h"
#include "combat/damage/TargetKindMultiplier.h"

/// What pets do: a share of the pet damage of whoever called them up.
class PetBasicAttackDamageProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::PetBasicAttackDamage; }

private:
    // Copies the whole object, so the multipliers taken over so far go along.
    std::unique_ptr<DamageProcessor> Copy() const override;
    double GetTotalDamageMultiplier(const IDamageable& target) const override;

    double _petDamageMultiplier = 1.0;
    TargetKindMultiplier _targetKind;
};

class PetBasicAttackDamageProcessorGenerator final : public DamageProcessorGeneratorT<PetBasicAttackDamageProcessor> {};
