/*
 * Names the fields that enemy collection data is read from, and rejects content that levelling
 * couldn't work with: a price without its item, a MinStep above zero, or two rows for one enemy.
 */
#include "progression/enemies/EnemyCollectionData.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "progression/items/InventoryItemData.h"

#include <set>

void EnemyLevelUpCost::Fields(FieldVisitor& fields) { fields("item", item)("amount", amount); }

void EnemyLevelUpCost::OnFieldsRead() const {
    if (!item) throw ReadError("a price needs the item that it is paid in");
    if (amount.MinStep > 0) throw ReadError("the first levels would be free: MinStep should be 0");
}

void EnemyCollectionItemData::Fields(FieldVisitor& fields) {
    fields("itemId", itemId)("localizedName", localizedName)("localizedDes", localizedDes)("icon", icon)("maxLevel", maxLevel);
    fields("defaultLevelUpCost", defaultLevelUpCost)("immediateLevelUpCost", immediateLevelUpCost)("abilitySettings", abilitySettings);
}

void EnemyCollectionData::OnFieldsRead() {
    std::set<uint32_t> ids;
    for (size_t i = 0; i < _items.size(); ++i) {
        // insert gives false in second when the id was there already: with the ids 7, 9, 7 it is
        // the third row that fails, reported as items/2/itemId.
        ContentRules::Require(*this, ids.insert(_items[i].itemId).second, "items/" + std::to_string(i) + "/itemId", "the same enemy as in a row before");
    }
}
