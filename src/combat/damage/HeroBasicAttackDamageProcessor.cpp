/*
 * Loads the hero's attack numbers from his stats into the fields that the base class's Hit reads,
 * and supplies the multiplier that Hit applies after armour. When the dealer's life is over,
 * UpdateValues leaves the last numbers standing.
 */
#include "combat/damage/HeroBasicAttackDamageProcessor.h"

#include "combat/damage/WorldDamageMultiplier.h"
#include "progression/stats/HeroStats.h"

std::unique_ptr<DamageProcessor> HeroBasicAttackDamageProcessor::Copy() const { return std::make_unique<HeroBasicAttackDamageProcessor>(*this); }

void HeroBasicAttackDamageProcessor::UpdateValues() {
    const auto* stats = FindDealerStats<HeroStats>();
    if (!stats) return;
    SetDamage(stats->GetTotalAttackDamage());
    _criticalRate = stats->GetTotalCriticalRate();
    _criticalMultiplier = stats->GetTotalCriticalMultiplier();
    _armorPenetration = stats->GetTotalArmorPenetration();
    _basicAttackDamageMultiplier = stats->GetTotalBasicAttackDamageMultiplier();
    _targetKind.Update(*stats);
}

double HeroBasicAttackDamageProcessor::GetTotalDamageMultiplier(const IDamageable& target) const {
    // A stage factor of 1.5, a basic attack factor of 2 and a target factor of 1.2 make 3.6. A
    // target factor of 0 makes it all 0, and Hit then raises the damage to its minimum.
    return WorldDamageMultiplier::Current->heroBasicAttackDamageMultiplier * _basicAttackDamageMultiplier * _targetKind.GetFor(target);
}
