#pragma once

#include "engine/assets/Asset.h"
#include "framework/ValueCurves.h"
#include "progression/abilities/AbilitySettings.h"

class InventoryItemData;
class Picture;

/// What a level of a collected enemy costs.
struct EnemyLevelUpCost {
    const InventoryItemData* item = nullptr;
    /// By level.
    IncrementalValueInt amount;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

/// An enemy that can be collected, and what he is good for.
struct EnemyCollectionItemData {
    /// Of the enemy's data.
    uint32_t itemId = 0;
    LocalizedString localizedName;
    LocalizedString localizedDes;
    const Picture* icon = nullptr;
    int32_t maxLevel = 0;
    EnemyLevelUpCost defaultLevelUpCost;
    /// Without having defeated enough of them.
    EnemyLevelUpCost immediateLevelUpCost;
    AbilitySettings abilitySettings;

    void Fields(FieldVisitor& fields);
};

/// All enemies that can be collected.
class EnemyCollectionData final : public Asset {
public:
    const std::vector<EnemyCollectionItemData>& GetItems() const { return _items; }

    void Fields(FieldVisitor& fields) override { fields("items", _items); }
    void OnFieldsRead() override;

private:
    std::vector<EnemyCollectionItemData> _items;
};
