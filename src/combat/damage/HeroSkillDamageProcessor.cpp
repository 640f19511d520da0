/*
 * Works out a skill's damage as a share of the hero's total skill attack damage, and has it
 * multiplied after armour for the stage, the skill damage stat and the kind of target. It reads no
 * critical rate, since HasCritical stays false here.
 */
#include "combat/damage/HeroSkillDamageProcessor.h"

#include "combat/damage/WorldDamageMultiplier.h"
#include "engine/core/Math.h"
#include "progression/skills/SkillStats.h"
#include "progression/stats/HeroStats.h"

#include <fmt/format.h>

std::unique_ptr<DamageProcessor> HeroSkillDamageProcessor::Copy() const { return std::make_unique<HeroSkillDamageProcessor>(*this); }

void HeroSkillDamageProcessor::UpdateValues() {
    const auto* stats = FindDealerStats<HeroStats>();
    if (!stats) return;
    // A skill that is no item deals his whole skill damage.
    const double share = _skillStats ? _skillStats->GetTotalPctDamage() : 1.0;
    // A share of 0.5 and a skill attack damage of 400 give 200.
    SetDamage(ToInt64(share * double(stats->GetTotalSkillAttackDamage())));
    _armorPenetration = stats->GetTotalArmorPenetration();
    _skillDamageMultiplier = stats->GetTotalSkillDamageMultiplier();
    _targetKind.Update(*stats);
}

double HeroSkillDamageProcessor::GetTotalDamageMultiplier(const IDamageable& target) const {
    // The stage's factor is read at each hit, while the other two date from the last UpdateValues.
    return WorldDamageMultiplier::Current->heroSkillDamageMultiplier * _skillDamageMultiplier * _targetKind.GetFor(target);
}

std::string HeroSkillDamageProcessor::ToString() const { return fmt::format("Damage: {0} / SkillDamageMultiplier: {1}", GetDamage(), _skillDamageMultiplier); }
