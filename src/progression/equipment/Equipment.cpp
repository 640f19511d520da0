/*
 * Gives weapon, necklace and ring one slot each, 0 to 2 in that order, and passes the type on as a
 * number.
 */
#include "progression/equipment/Equipment.h"

const EquipmentSlotPresetT<EEquipmentType> Equipment::EquipmentPreset{EEquipmentType::Weapon, EEquipmentType::Necklace, EEquipmentType::Ring};

Equipment::Equipment(const EquipmentData& data, int64_t amount)
    : EquippableItem(data, amount, EquipmentPreset, static_cast<int32_t>(data.GetEquipmentType())), _equipmentData(data) {}
