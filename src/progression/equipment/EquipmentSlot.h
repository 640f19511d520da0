#pragma once

#include "progression/locks/OwnedLock.h"
#include "records/state/HeroRecords.h"

class IEquipment;

/// One place of an Equipments, open or still locked, and what is worn there.
class EquipmentSlot {
public:
    EquipmentSlot(int32_t slotIndex, int32_t targetEquipmentType, const LockSettings& lockSettings, int16_t equipmentSlotsPathId);

    int32_t GetSlotIndex() const { return _slotIndex; }
    /// The kind of things that it takes.
    int32_t GetTargetEquipmentType() const { return _targetEquipmentType; }

    /// None while it is empty.
    IEquipment* GetEquipment() const { return _equipment; }
    bool IsEmpty() const { return !_equipment; }
    bool HasEquipment() const { return _equipment; }
    /// For the Equipments.
    void SetEquipment(IEquipment* equipment) { _equipment = equipment; }

    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }

    /// Where something is worn already, the lock came with an update, and it opens at once.
    void Activate(bool isInUse);
    /// Only whether it is open: what is worn says the active preset.
    NewModels::EquipmentSlot GetPersistentDataNew() const { return {IsUnlocked()}; }
    void LoadPersistentDataNew(const NewModels::EquipmentSlot& data);

private:
    int32_t _slotIndex;
    int32_t _targetEquipmentType;
    int16_t _equipmentSlotsPathId;
    OwnedLock _lock;
    IEquipment* _equipment = nullptr;
};
