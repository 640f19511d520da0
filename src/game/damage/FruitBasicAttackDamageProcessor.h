#pragma once

#include "combat/damage/DamageProcessor.h"
#include "combat/damage/DamageProcessorGenerators.h"
#include "combat/damage/TargetKindMultiplier.h"

/// What fruits do: a share of the fruit damage of their tree. The hero's strength against armour and bosses counts too.
class FruitBasicAttackDamageProcessor : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::FruitBasicAttackDamage; }

protected:
    std::unique_ptr<DamageProcessor> Copy() const override;
    double GetTotalDamageMultiplier(const IDamageable& target) const override;

    double _fruitDamageMultiplier = 1.0;

private:
    TargetKindMultiplier _targetKind;
};

/// One that neither armour nor anything else of the target changes, nor the stage. It may even come to nothing.
class FruitFixedAttackDamageProcessor final : public FruitBasicAttackDamageProcessor {
public:
    using FruitBasicAttackDamageProcessor::FruitBasicAttackDamageProcessor;

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
    void Hit(IDamageable& target) override;
};

class FruitBasicAttackDamageProcessorGenerator final : public DamageProcessorGeneratorT<FruitBasicAttackDamageProcessor> {};
class FruitFixedAttackDamageProcessorGenerator final : public DamageProcessorGeneratorT<FruitFixedAttackDamageProcessor> {};
