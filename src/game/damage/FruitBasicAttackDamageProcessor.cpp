/*
 * Works out fruit damage from three sources: the fruit's share, the stats of its tree and those of
 * the hero. UpdateValues takes them over into the processor, and the hit then multiplies by what
 * depends on stage and target. The fixed kind shares UpdateValues but has a Hit of its own.
 */
#include "game/damage/FruitBasicAttackDamageProcessor.h"

#include "battle/units/IDamageable.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "engine/core/Math.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "game/fruits/FruitStats.h"
#include "game/fruits/WorldFruit.h"
#include "game/stats/DeathTreeStats.h"
#include "progression/stats/HeroStats.h"

std::unique_ptr<DamageProcessor> FruitBasicAttackDamageProcessor::Copy() const { return std::make_unique<FruitBasicAttackDamageProcessor>(*this); }

void FruitBasicAttackDamageProcessor::UpdateValues() {
    const auto* fruitStats = FindDealerStats<FruitStats>();
    const auto* fruit = dynamic_cast<const WorldFruit*>(GetDealer());
    // If a source is missing, the values from before stay in place.
    if (!fruitStats || !fruit || !fruit->GetDeathTree()) return;
    const DeathTreeStats& treeStats = fruit->GetDeathTree()->GetDeathTreeStats();
    // A share of 0.5 and a tree damage of 300 give 150.
    SetDamage(ToInt64(fruitStats->PctDamage * static_cast<double>(treeStats.GetTotalFruitAttackDamage())));
    _fruitDamageMultiplier = treeStats.FruitDamageMultiplier;
    // A tree without a hero still does damage; armor penetration and target factors then keep
    // their former values.
    if (const VT_WorldPlayer* hero = fruit->GetHero()) {
        _armorPenetration = hero->GetHeroStats().GetTotalArmorPenetration();
        _targetKind.Update(hero->GetHeroStats());
    }
}

double FruitBasicAttackDamageProcessor::GetTotalDamageMultiplier(const IDamageable& target) const {
    return WorldDamageMultiplier::Current->fruitBasicAttackDamageMultiplier * _fruitDamageMultiplier * _targetKind.GetFor(target);
}

// ---- fixed

std::unique_ptr<DamageProcessor> FruitFixedAttackDamageProcessor::Copy() const { return std::make_unique<FruitFixedAttackDamageProcessor>(*this); }

// Leaves out GetTotalDamageMultiplier, and with it the stage and target factors. Damage 100 with a
// fruit multiplier of 1.5 takes 150, and an immune target takes MIN_DAMAGE.
void FruitFixedAttackDamageProcessor::Hit(IDamageable& target) {
    _finalDamage = target.IsImmune(GetDamageType()) ? MIN_DAMAGE : ToInt64(_fruitDamageMultiplier * static_cast<double>(GetDamage()));
    target.TakeDamage(_finalDamage);
}
