#pragma once

#include "combat/damage/DamageProcessor.h"

/// The strokes of everyone who has plain unit stats.
class EnemyBasicAttackDamageProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::EnemyBasicAttackDamage; }

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
};
