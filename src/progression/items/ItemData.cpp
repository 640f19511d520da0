/*
 * Reads the growth part of an item's data and checks that it fits together: what can grow needs an
 * end and a price, and each potential ability must open with its own step. The base class reads
 * and checks its fields first in both methods. The class names given here are the keys by which
 * the matching objects are made.
 */
#include "progression/items/ItemData.h"

#include "framework/ClassNames.h"
#include "framework/ContentRules.h"

std::string_view ItemData::GetEntityClassName() const { return ClassNames::Item; }
std::string_view ItemData::GetUsualRewardClassName() const { return ClassNames::ItemReward; }
std::string_view RelicData::GetEntityClassName() const { return ClassNames::Relic; }

void ItemData::Fields(FieldVisitor& fields) {
    InventoryItemData::Fields(fields);
    fields("hasLevel", _hasLevel)("maxLevel", _maxLevel)("levelUpCost", _levelUpCost)("hasLevelNotification", _hasLevelNotification);
    fields("ownedAbilities", _ownedAbilities)("equippedAbilities", _equippedAbilities);
    fields("hasAwakening", _hasAwakening)("maxAwakening", _maxAwakening)("awakeningUpCost", _awakeningUpCost)("awakeningAbilities", _awakeningAbilities);
    fields("potentialUpRequiredLevels", _potentialUpRequiredLevels)("potentialUpCosts", _potentialUpCosts)("potentialAbilities", _potentialAbilities);
}

void ItemData::OnFieldsRead() {
    InventoryItemData::OnFieldsRead();
    ContentRules::Require(*this, !_hasLevel || _maxLevel > 0, "maxLevel", "nobody could level it up");
    ContentRules::Require(*this, !_hasLevel || _levelUpCost.item, "levelUpCost", "its levels would be free");
    ContentRules::Require(*this, !_hasAwakening || _awakeningUpCost.item, "awakeningUpCost", "its awakenings would be free");

    const std::vector<AbilityData>& potentials = _potentialAbilities.GetAbilities();
    // More levels than abilities are accepted; fewer would leave a potential without its required
    // level.
    ContentRules::Require(*this, _potentialUpRequiredLevels.size() >= potentials.size(), "potentialUpRequiredLevels", "there should be one for each ability");
    // One price is enough for any number of potentials, because the whole list is due at each
    // step.
    ContentRules::Require(*this, potentials.empty() || !_potentialUpCosts.empty(), "potentialUpCosts", "its potentials would be free");
    for (size_t i = 0; i < potentials.size(); ++i) {
        const LockSettings& lock = potentials[i].GetLockSettings();
        // Potentials count from 1 and the list from 0, so abilities 0, 1 and 2 need the goals 1, 2
        // and 3. The check for empty goals has to come before front().
        const bool isRight = lock.GetLockType() == ELockType::ItemPotential && !lock.GetGoals().empty() && lock.GetGoals().front() == int64_t(i) + 1;
        ContentRules::Require(*this, isRight, "potentialAbilities/abilities/" + std::to_string(i), "it should open with its own potential: an ItemPotential lock with the goal " + std::to_string(i + 1));
    }
}
