/*
 * Sets the damage of an enemy's skill to its total attack damage times PctSkillDamage: 200 at 1.5
 * gives 300.
 */
#include "combat/damage/BossSkillDamageProcessor.h"

#include "battle/units/EnemyStats.h"
#include "engine/core/Math.h"

std::unique_ptr<DamageProcessor> BossSkillDamageProcessor::Copy() const { return std::make_unique<BossSkillDamageProcessor>(*this); }

void BossSkillDamageProcessor::UpdateValues() {
    // Without EnemyStats the damage stays as it was.
    if (const auto* stats = FindDealerStats<EnemyStats>()) SetDamage(ToInt64(stats->PctSkillDamage * static_cast<double>(stats->GetTotalAttackDamage())));
}
