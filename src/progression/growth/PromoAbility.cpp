/*
 * Makes a dice ability from its stored id, and gives null if the id has no row or the ability
 * can't be created.
 */
#include "progression/growth/PromoAbility.h"

#include "progression/abilities/Ability.h"
#include "progression/growth/Promo.h"
#include "progression/growth/PromoSettings.h"

std::shared_ptr<PromoAbility> PromoAbility::NewInstance(const PromoSettings& settings, uint32_t abilityId, Promo& promo) {
    if (abilityId < 1 || abilityId > settings.GetDiceAbilities().size()) return nullptr;
    // Ids count from 1, so id 1 reads row 0.
    const DiceAbilityData& row = settings.GetDiceAbilities()[abilityId - 1];
    std::shared_ptr<::Ability> ability = ::Ability::NewInstance(row.ability, 1, promo);
    return ability ? std::make_shared<PromoAbility>(abilityId, row.grade, std::move(ability)) : nullptr;
}
