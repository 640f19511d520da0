#include "progression/enemies/EnemyCollectionData.h"

#include "engine/render/Picture.h"
#include "progression/items/InventoryItemData.h"

void EnemyLevelUpCost::Fields(FieldVisitor& fields) { fields("item", item)("amount", amount); }

void EnemyCollectionItemData::Fields(FieldVisitor& fields) {
    fields("itemId", itemId)("localizedName", localizedName)("localizedDes", localizedDes)("icon", icon)("maxLevel", maxLevel);
    fields("defaultLevelUpCost", defaultLevelUpCost)("immediateLevelUpCost", immediateLevelUpCost)("abilitySettings", abilitySettings);
}
