/*
 * Gives costumes slot 0 for Body and slot 1 for Weapon, and hands their type to EquippableItem as
 * a number.
 */
#include "progression/equipment/Costume.h"

const EquipmentSlotPresetT<ECostumeType> Costume::EquipmentPreset{ECostumeType::Body, ECostumeType::Weapon};

Costume::Costume(const CostumeData& data, int64_t amount)
    : EquippableItem(data, amount, EquipmentPreset, static_cast<int32_t>(data.GetCostumeType())), _costumeData(data) {}
