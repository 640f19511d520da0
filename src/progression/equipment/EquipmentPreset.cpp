/*
 * Remembers for each slot of a preset both the object in use and the record that is saved and
 * replicated. The two may differ: SetObject leaves the record alone while replication is off, and
 * loading keeps a record whose object isn't found, so that saving writes it back unchanged.
 */
#include "progression/equipment/EquipmentPreset.h"

#include "progression/equipment/EquipmentPresets.h"
#include "progression/equipment/IEquipment.h"
#include "state/GameStateReplicas.h"

void EquipmentPresetSlot::SetObject(IEquipment* object) {
    _object = object;
    if (!*EquipmentPresets::IsReplicationEnabled) return;
    // An object with the id 7 gives {false, 7}, none gives {true, 0}.
    _saved = {!object, object ? object->GetId() : 0};
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_pathId, _slotIndex), _saved);
}

void EquipmentPresetSlot::LoadPersistentDataNew(const NewModels::EquipmentPresetSlot& data, IEquipment* object) {
    _saved = data;
    _object = object;
}

EquipmentPreset::EquipmentPreset(uint32_t id, int32_t slotCount, int16_t slotsPathId) : _id(id) {
    for (int32_t i = 0; i < slotCount; ++i) _slots.emplace_back(i, slotsPathId);
}

void EquipmentPreset::UpdatePersistentDataNew(NewModels::EquipmentPreset& data) const {
    for (size_t i = 0; i < _slots.size(); ++i) data.slots[i] = _slots[i].GetPersistentDataNew();
}

void EquipmentPreset::LoadPersistentDataNew(const NewModels::EquipmentPreset& data, const FindEquipment& findEquipment) {
    for (const auto& [index, slot] : data.slots) {
        // A record beyond the slots that exist is skipped, and a slot without a record stays as it
        // was.
        if (index < _slots.size()) _slots[index].LoadPersistentDataNew(slot, slot.isEmpty ? nullptr : findEquipment(slot.equipmentId));
    }
}
