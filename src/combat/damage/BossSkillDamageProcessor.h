#pragma once

#include "combat/damage/DamageProcessor.h"

/// What the skills of enemies do: a share of their damage.
class BossSkillDamageProcessor final : public DamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::BossSkillDamage; }

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
};
