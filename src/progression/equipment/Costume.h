/*
 * Ties an owned, equippable item to its costume data and to the layout of the costume slots.
 */
#pragma once

#include "progression/equipment/CostumeData.h"
#include "progression/equipment/EquippableItem.h"

/// A look that the player owns.
class Costume final : public EquippableItem {
public:
    static const EquipmentSlotPresetT<ECostumeType> EquipmentPreset;

    Costume(const CostumeData& data, int64_t amount);

    const CostumeData& GetCostumeData() const { return _costumeData; }
    ECostumeType GetCostumeType() const { return _costumeData.GetCostumeType(); }

private:
    // Referred to, not copied: the data has to outlive the costume.
    const CostumeData& _costumeData;
};
