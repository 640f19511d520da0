/*
 * Checks that no HeroStatAbility names a stat that only the death tree has, since such an ability
 * would load without complaint and change nothing.
 */
#include "progression/abilities/AbilitySettings.h"

#include "framework/ClassNames.h"
#include "framework/ContentRules.h"
#include "progression/stats/UnitStatData.h"
#include "progression/stats/UnitStatNames.h"

void AbilitySettings::CheckStats(const Asset& asset, std::string_view place) const {
    for (const AbilityData& ability : _abilities) {
        // Other classes are not judged here, and without a stat there is no name to compare.
        if (ability.GetClassName() != ClassNames::HeroStatAbility || !ability.GetAttributeData()) continue;
        const std::string& name = ability.GetAttributeData()->GetName();
        const bool isTreeStat = name == UnitStatNames::Health || name == UnitStatNames::Armor || name == UnitStatNames::DamageReduction;
        ContentRules::Require(asset, !isTreeStat, place, "would do nothing: the hero has no " + name + ", the death tree has");
    }
}
