#include "combat/damage/TargetKindMultiplier.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "framework/GameTags.h"
#include "progression/stats/HeroStats.h"

void TargetKindMultiplier::Update(const HeroStats& stats) {
    normalEnemy = stats.GetTotalNormalEnemyDamageMultiplier();
    boss = stats.GetTotalBossDamageMultiplier();
}

double TargetKindMultiplier::GetFor(const IDamageable& target) const {
    const std::string& tag = target.GetUnit().GetObject().GetTag();
    if (tag == GameUtils::Tags::Enemy) return normalEnemy;
    if (tag == GameUtils::Tags::Boss) return boss;
    // Stolen pets strike it; with their full strength the first blow would fell it.
    if (tag == GameUtils::Tags::DeathTree) return 0.0;
    return 1.0;
}
