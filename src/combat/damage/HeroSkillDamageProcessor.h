/*
 * Joins the common way of a hit with the numbers of one skill, which come in through SetSkillStats
 * and are used at the next UpdateValues.
 */
#pragma once

#include "combat/damage/DamageProcessor.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "combat/damage/TargetKindMultiplier.h"

#include <string>

/// What the hero's skills do: a share of his skill damage.
class HeroSkillDamageProcessor final : public DamageProcessor, public ISkillDamageProcessor {
public:
    using DamageProcessor::DamageProcessor;

    // The stats aren't owned, and Copy takes the bare pointer along, so they must outlive this
    // processor and its copies for as long as UpdateValues is called.
    void SetSkillStats(const SkillStats* stats) override { _skillStats = stats; }
    void UpdateValues() override;
    EDamageType GetDamageType() const override { return EDamageType::HeroSkillDamage; }
    std::string ToString() const;

private:
    std::unique_ptr<DamageProcessor> Copy() const override;
    double GetTotalDamageMultiplier(const IDamageable& target) const override;

    const SkillStats* _skillStats = nullptr;
    double _skillDamageMultiplier = 1.0;
    TargetKindMultiplier _targetKind;
};
