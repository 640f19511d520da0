#pragma once

#include "progression/abilities/AbilitySettings.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemCostPreset.h"

/// Data of a thing that grows: by levels, awakenings and potentials, each with its price and its abilities.
class ItemData : public InventoryItemData {
public:
    bool HasLevel() const { return _hasLevel; }
    int32_t GetMaxLevel() const { return _maxLevel; }
    /// By the level that it has.
    const ItemCostPreset& GetLevelUpCost() const { return _levelUpCost; }
    /// A red dot says when the next level can be paid.
    bool HasLevelNotification() const { return _hasLevelNotification; }
    const AbilitySettings& GetOwnedAbilities() const { return _ownedAbilities; }
    const AbilitySettings& GetEquippedAbilities() const { return _equippedAbilities; }

    bool HasAwakening() const { return _hasAwakening; }
    int32_t GetMaxAwakening() const { return _maxAwakening; }
    const ItemCostPreset& GetAwakeningUpCost() const { return _awakeningUpCost; }
    const AbilitySettings& GetAwakeningAbilities() const { return _awakeningAbilities; }

    /// The level that each potential needs.
    const std::vector<int32_t>& GetPotentialUpRequiredLevels() const { return _potentialUpRequiredLevels; }
    /// All of them are paid for each potential.
    const std::vector<ItemCostPreset>& GetPotentialUpCosts() const { return _potentialUpCosts; }
    /// One for each potential.
    const AbilitySettings& GetPotentialAbilities() const { return _potentialAbilities; }

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

protected:
    std::string_view GetUsualRewardClassName() const override;

private:
    bool _hasLevel = false;
    int32_t _maxLevel = 0;
    ItemCostPreset _levelUpCost;
    bool _hasLevelNotification = true;
    AbilitySettings _ownedAbilities;
    AbilitySettings _equippedAbilities;
    bool _hasAwakening = false;
    int32_t _maxAwakening = 0;
    ItemCostPreset _awakeningUpCost;
    AbilitySettings _awakeningAbilities;
    std::vector<int32_t> _potentialUpRequiredLevels;
    std::vector<ItemCostPreset> _potentialUpCosts;
    AbilitySettings _potentialAbilities;
};

/// Has no thing of its own in the inventory; it can only be named as a reward.
class RelicData final : public ItemData {
public:
    std::string_view GetEntityClassName() const override;
};
