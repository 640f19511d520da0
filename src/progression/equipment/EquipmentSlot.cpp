/*
 * Opens one slot's lock because of a stored record or because something is worn there, and
 * replicates whether the slot is open.
 */
#include "progression/equipment/EquipmentSlot.h"

#include "state/GameStateReplicas.h"

EquipmentSlot::EquipmentSlot(int32_t slotIndex, int32_t targetEquipmentType, const LockSettings& lockSettings, int16_t equipmentSlotsPathId)
    : _slotIndex(slotIndex), _targetEquipmentType(targetEquipmentType), _equipmentSlotsPathId(equipmentSlotsPathId) {
    _lock.Make(lockSettings, nullptr);
}

void EquipmentSlot::Activate(bool isInUse) {
    // Reads the state when it is called, so Drop has to come first. It holds a pointer to this
    // slot, which mustn't move while the lock may still call it.
    const auto store = [this] { GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_equipmentSlotsPathId, _slotIndex), GetPersistentDataNew()); };
    if (isInUse && !IsUnlocked()) {
        _lock.Drop();
        store();
    }
    _lock.Activate(store);
}

void EquipmentSlot::LoadPersistentDataNew(const NewModels::EquipmentSlot& data) {
    // A record can open the slot but doesn't lock it again.
    if (data.isUnlocked) _lock.Drop();
}
