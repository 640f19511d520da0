/*
 * Ties an owned, equippable item to its equipment data and to the layout of the equipment slots.
 */
#pragma once

#include "progression/equipment/EquipmentData.h"
#include "progression/equipment/EquippableItem.h"

/// A weapon, necklace or ring that the player owns.
class Equipment final : public EquippableItem {
public:
    static const EquipmentSlotPresetT<EEquipmentType> EquipmentPreset;

    Equipment(const EquipmentData& data, int64_t amount);

    const EquipmentData& GetEquipmentData() const { return _equipmentData; }
    EEquipmentType GetEquipmentType() const { return _equipmentData.GetEquipmentType(); }

private:
    // Referred to, not copied: the data has to outlive the item.
    const EquipmentData& _equipmentData;
};
