#pragma once

#include "engine/core/Math.h"
#include "framework/SettingsSingleton.h"
#include "progression/items/ItemManagerSettings.h"

#include <string>

class InventoryItem;
class InventoryItemData;

/// Makes the things that a player can own, and knows how their grades are called and look.
class ItemManager final : public SettingsSingleton<ItemManager, ItemManagerSettings> {
public:
    explicit ItemManager(const ItemManagerSettings& settings) : SettingsSingleton(settings) {}

    /// None for data that isn't made into a thing, such as relics.
    static std::unique_ptr<InventoryItem> CreateItem(const InventoryItemData& data, int64_t amount);
    /// One of each kind that the loaded data knows, with nothing of it yet.
    static std::vector<std::unique_ptr<InventoryItem>> CreateItemAllFromAllCollection();

    /// "Item_Grade003"
    static std::string GetGradeKey(int32_t grade);
    /// Beyond the last colour all grades have that.
    static Color GetGradeColor(int32_t grade);
    /// For words on a dark ground.
    static Color GetGradeTextColor(int32_t grade);

    int32_t GetMaxGrade() const { return _settings.GetMaxGrade(); }
    const Picture* GetDefaultFrame() const { return GetFrameByGrade(0); }
    const Picture* GetFrameByGrade(int32_t grade) const;
    /// What lies on the field where something was dropped.
    const EntitySpawn& GetItemSpawn(const InventoryItemData& item) const { return _settings.GetItemSpawn(item); }
};
