/*
 * Strikes with the dealer's total attack damage as of the last UpdateValues; once that dealer's
 * life is over, the number stays as it was.
 */
#include "combat/damage/EnemyBasicAttackDamageProcessor.h"

#include "progression/stats/UnitStats.h"

std::unique_ptr<DamageProcessor> EnemyBasicAttackDamageProcessor::Copy() const { return std::make_unique<EnemyBasicAttackDamageProcessor>(*this); }

void EnemyBasicAttackDamageProcessor::UpdateValues() {
    if (const auto* stats = FindDealerStats<UnitStats>()) SetDamage(stats->GetTotalAttackDamage());
}
