/*
 * Hangs things on the points of a unit, one to a slot. OnCreate fixes the number of slots and
 * SetupEquipmentPoints gives them their places; until then no slot is valid and Equip refuses.
 * Equip, Unequip and DeactivateSlot all let go of the held thing through Despawn.
 */
#include "battle/equipments/WorldEquipments.h"

#include "engine/scene/SceneObject.h"
#include "framework/TransformExtension.h"

#include <algorithm>

void WorldEquipments::OnCreate() { _equipmentSlots.resize(static_cast<size_t>(std::max(_maxSlotLen, 0))); }

// The points go too, so SetupEquipmentPoints has to follow, and closed slots are open again.
void WorldEquipments::Initialize(WorldUnit&) { std::fill(_equipmentSlots.begin(), _equipmentSlots.end(), WorldEquipmentSlot()); }

void WorldEquipments::SetupEquipmentPoints(const std::vector<SceneObject*>& points) {
    if (points.size() != _equipmentSlots.size()) return;
    for (size_t i = 0; i < points.size(); ++i) _equipmentSlots[i].Point = points[i];
}

bool WorldEquipments::IsValidSlot(int slotIndex) const {
    return slotIndex >= 0 && static_cast<size_t>(slotIndex) < _equipmentSlots.size() && _equipmentSlots[static_cast<size_t>(slotIndex)].IsValid();
}

void WorldEquipments::ActivateSlot(int slotIndex) {
    if (IsValidSlot(slotIndex)) GetEquipmentSlot(slotIndex).IsActivated = true;
}

void WorldEquipments::DeactivateSlot(int slotIndex) {
    if (!IsValidSlot(slotIndex)) return;
    // Closed before the despawn, so that whoever reacts to it finds Equip refusing this slot.
    GetEquipmentSlot(slotIndex).IsActivated = false;
    Despawn(GetEquipmentSlot(slotIndex));
}

bool WorldEquipments::Equip(int slotIndex, IWorldEquipment& equipment) {
    if (!IsValidSlot(slotIndex) || !GetEquipmentSlot(slotIndex).IsActivated) return false;
    WorldEquipmentSlot& slot = GetEquipmentSlot(slotIndex);
    Despawn(slot);
    // The equipment must also be a Component, or the cast throws std::bad_cast.
    SceneObject& object = dynamic_cast<Component&>(equipment).GetObject();
    TransformExtension::SetParentAndResetPosRot(object, slot.Point.Get());
    object.GetTransform().SetLocalScale(Vec3(1.0f));
    // Set before OnEquipped, so that the equipment already finds itself in its slot.
    slot.Equipment = &equipment;
    equipment.OnEquipped();
    return true;
}

void WorldEquipments::Unequip(int slotIndex) {
    if (!IsValidSlot(slotIndex) || !GetEquipmentSlot(slotIndex).Equipment) return;
    // What is replaced or knocked off doesn't get this call, just its Despawn.
    GetEquipmentSlot(slotIndex).Equipment->OnUnequipped();
    Despawn(GetEquipmentSlot(slotIndex));
}

void WorldEquipments::DespawnEquipmentAll() {
    for (WorldEquipmentSlot& slot : _equipmentSlots) Despawn(slot);
}

void WorldEquipments::Despawn(WorldEquipmentSlot& slot) {
    // Emptied first: whoever hears of the end finds the slot free.
    const Ref<IWorldEquipment> equipment = slot.Equipment;
    slot.Equipment = nullptr;
    if (equipment) equipment->Despawn(true);
}
