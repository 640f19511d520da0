/*
 * Scales damage by two multipliers that are set from outside and do not come from the dealer's
 * stats.
 */
#include "game/damage/DeathTreeSkillDamageProcessor.h"

#include <fmt/format.h>

std::unique_ptr<DamageProcessor> DeathTreeSkillDamageProcessor::Copy() const { return std::make_unique<DeathTreeSkillDamageProcessor>(*this); }

void DeathTreeSkillDamageProcessor::SetMultipliers(double skillDamage, TargetKindMultiplier targetKind) {
    _skillDamageMultiplier = skillDamage;
    _targetKind = targetKind;
}

// A skill multiplier of 2.0 and a target factor of 1.5 give 3.0. The target factor is looked up
// per target, so one cast can differ between targets.
double DeathTreeSkillDamageProcessor::GetTotalDamageMultiplier(const IDamageable& target) const { return _skillDamageMultiplier * _targetKind.GetFor(target); }

std::string DeathTreeSkillDamageProcessor::ToString() const { return fmt::format("Damage: {0} / SkillDamageMultiplier: {1}", GetDamage(), _skillDamageMultiplier); }
