#include "progression/items/ItemData.h"

#include "framework/ClassNames.h"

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
