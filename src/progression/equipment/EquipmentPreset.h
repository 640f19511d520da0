#pragma once

#include "records/state/HeroRecords.h"

#include <functional>
#include <vector>

class IEquipment;

/// What a preset remembers for one slot.
class EquipmentPresetSlot {
public:
    EquipmentPresetSlot(int32_t slotIndex, int16_t pathId) : _slotIndex(slotIndex), _pathId(pathId) {}

    /// None while it is empty.
    IEquipment* GetObject() const { return _object; }
    bool IsEmpty() const { return !_object; }
    void SetObject(IEquipment* object);

    const NewModels::EquipmentPresetSlot& GetPersistentDataNew() const { return _saved; }
    void LoadPersistentDataNew(const NewModels::EquipmentPresetSlot& data, IEquipment* object);

private:
    int32_t _slotIndex;
    int16_t _pathId;
    IEquipment* _object = nullptr;
    /// As the server has it. That may be something else: what is only borrowed, or what this program doesn't know.
    NewModels::EquipmentPresetSlot _saved;
};

/// One way to fill all slots of an Equipments.
class EquipmentPreset {
public:
    /// By its id; none for one that isn't there.
    using FindEquipment = std::function<IEquipment*(uint32_t id)>;

    EquipmentPreset(uint32_t id, int32_t slotCount, int16_t slotsPathId);

    uint32_t GetId() const { return _id; }
    EquipmentPresetSlot& GetSlot(int32_t index) { return _slots.at(index); }
    const std::vector<EquipmentPresetSlot>& GetSlotAll() const { return _slots; }

    void UpdatePersistentDataNew(NewModels::EquipmentPreset& data) const;
    void LoadPersistentDataNew(const NewModels::EquipmentPreset& data, const FindEquipment& findEquipment);

private:
    uint32_t _id;
    std::vector<EquipmentPresetSlot> _slots;
};
