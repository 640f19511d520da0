#pragma once

#include "framework/ui/TryResult.h"
#include "progression/equipment/EquipmentPresets.h"
#include "progression/equipment/EquipmentSlot.h"

#include <deque>
#include <typeinfo>

class EquipmentSlotPreset;
class EquipmentsSettings;
class UserClient;

/// The slots in which things of one class are worn: the hero's equipment, costumes, skills and pets, and the fruits of
/// the tree. They always show the active preset, and whatever changes in them is remembered there.
///
///     const TryResult result = hero.GetEquipmentEquipments().Equip(&sword, sword.GetSlotIndexFirst());
class Equipments {
public:
    /// Nobody can put anything on or off, in any set, while this is false.
    inline static SharedState<bool> IsGlobalEnabled{true};

    /// The slot, and what was put on and off there. When everything was taken off: once, for slot 0 and with neither. A
    /// change of the preset is told by the presets alone.
    Event<int32_t, IEquipment*, IEquipment*> OnEquipChangedEvent;

    /// Takes things of exactly this class.
    Equipments(const EquipmentsSettings& settings, const std::type_info& equipmentType, const EquipmentSlotPreset& slotPreset, UserClient& user,
               int16_t equipmentSlotsPathId, int16_t presetSlotsBasePathId);
    virtual ~Equipments() = default;

    int32_t GetSize() const { return std::ssize(_slots); }
    bool IsValidSlot(int32_t index) const { return index >= 0 && index < GetSize(); }
    /// None where there is no such slot.
    EquipmentSlot* GetSlot(int32_t index) { return IsValidSlot(index) ? &_slots[index] : nullptr; }
    const std::deque<EquipmentSlot>& GetSlotAll() const { return _slots; }
    /// None where nothing is worn.
    IEquipment* GetEquipment(int32_t index) const { return IsValidSlot(index) ? _slots[index].GetEquipment() : nullptr; }
    /// The first one that matches.
    EquipmentSlot* FindEquipmentSlot(const std::function<bool(const EquipmentSlot&)>& match);
    EquipmentPresets& GetPresets() { return _presets; }

    /// Whether it could be worn in some slot of this set.
    TryResult CanEquip(const IEquipment* equipment) const;
    /// Done, and nothing moves, when it is worn already, wherever that is.
    TryResult Equip(IEquipment* equipment, int32_t slot);
    TryResult Unequip(int32_t slot);
    /// Whatever is worn in the slots for this kind of things.
    void UnequipAll(int32_t slotEquipmentType);
    void UnequipAll();

    /// The player's inventory is loaded before.
    void LoadPersistentDataNew(const NewModels::Equipments& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Equipments& data) const;

private:
    bool IsOfType(const IEquipment& equipment) const;
    /// Empties the slot, for the active preset too.
    void TakeOff(EquipmentSlot& slot);
    void UnequipWhere(const std::function<bool(const EquipmentSlot&)>& match);
    void HandleActivatedPresetChanged();

    const std::type_info& _equipmentType;
    UserClient& _user;
    std::deque<EquipmentSlot> _slots;
    EquipmentPresets _presets;
    Subscription _onActivatedPresetChanged;
};
