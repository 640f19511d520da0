/*
 * Holds the data a player starts from: a hero, the inventory's settings and the enemy collection.
 * Fields fills it, and the getters only read it afterwards.
 */
#pragma once

#include "progression/items/GameEntityData.h"
#include "progression/items/InventorySettings.h"

class BaseHeroData;
class EnemyCollectionData;

/// What every player begins with.
class PlayerData : public GameEntityData {
public:
    const BaseHeroData* GetDefaultHero() const { return _defaultHero; }
    const InventorySettings& GetInventorySettings() const { return _inventorySettings; }
    const EnemyCollectionData* GetEnemyCollectionData() const { return _enemyCollectionData; }

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;

private:
    // Null until Fields has run, and afterwards too where the data names no hero.
    const BaseHeroData* _defaultHero = nullptr;
    InventorySettings _inventorySettings;
    const EnemyCollectionData* _enemyCollectionData = nullptr;
};
