/*
 * Names the player's entity class and reads the starting data, with the common entity fields going
 * first and the player's own after them.
 */
#include "progression/hero/PlayerData.h"

#include "framework/ClassNames.h"
#include "progression/enemies/EnemyCollectionData.h"
#include "progression/hero/BaseHeroData.h"

std::string_view PlayerData::GetEntityClassName() const { return ClassNames::Player; }

void PlayerData::Fields(FieldVisitor& fields) {
    GameEntityData::Fields(fields);
    fields("defaultHero", _defaultHero)("inventorySettings", _inventorySettings)("enemyCollectionData", _enemyCollectionData);
}
