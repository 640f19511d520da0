/*
 * Works out pet damage from the pet's own share and the hero stats of its summoner. UpdateValues
 * takes these over, and GetTotalDamageMultiplier adds the factors for stage and target at the hit.
 */
#include "game/damage/PetBasicAttackDamageProcessor.h"

#include "battle/tree/ISummoner.h"
#include "battle/units/WorldPet.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "engine/core/Math.h"
#include "progression/equipment/PetStats.h"
#include "progression/stats/HeroStats.h"

std::unique_ptr<DamageProcessor> PetBasicAttackDamageProcessor::Copy() const { return std::make_unique<PetBasicAttackDamageProcessor>(*this); }

void PetBasicAttackDamageProcessor::UpdateValues() {
    const auto* petStats = FindDealerStats<PetStats>();
    const auto* pet = dynamic_cast<const WorldPet*>(GetDealer());
    // Here and below, a missing link in the chain from pet to hero stats ends the update before
    // anything is changed.
    if (!petStats || !pet || !pet->GetSummoner()) return;
    // The summoner is known only as an interface, so its stats are reached through the WorldUnit
    // on its scene object.
    const auto* summoner = pet->GetSummoner()->GetSummonerObject().GetComponent<WorldUnit>();
    const auto* heroStats = summoner ? dynamic_cast<const HeroStats*>(summoner->GetUnitStats()) : nullptr;
    if (!heroStats) return;
    // A share of 0.2 and a pet damage of 500 give 100.
    SetDamage(ToInt64(petStats->PctDamage * static_cast<double>(heroStats->GetTotalPetAttackDamage())));
    _armorPenetration = heroStats->GetTotalArmorPenetration();
    _petDamageMultiplier = heroStats->GetTotalPetDamageMultiplier();
    _targetKind.Update(*heroStats);
}

double PetBasicAttackDamageProcessor::GetTotalDamageMultiplier(const IDamageable& target) const {
    return WorldDamageMultiplier::Current->petBasicAttackDamageMultiplier * _petDamageMultiplier * _targetKind.GetFor(target);
}
