/*
 * Keeps what is worn in each slot in step with the active preset and with the items themselves.
 * Equip, Unequip and UnequipAll change slot, item and preset together and then fire
 * OnEquipChangedEvent, while a switch of presets refills the slots from the chosen one.
 * LoadPersistentDataNew belongs before Activate, which opens locks according to what the loaded
 * presets hold and begins to listen for preset changes. Slots and presets hold plain pointers, so
 * an item must live as long as it is entered there.
 */
#include "progression/equipment/Equipments.h"

#include "framework/LocalizedTextKey.h"
#include "progression/equipment/EquipmentSlotPreset.h"
#include "progression/equipment/EquipmentsSettings.h"
#include "progression/equipment/IEquipment.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"

#include <algorithm>

// Without presets in the settings there is still one, and a maximum of 0 gives one too, because
// the active preset is where worn things are recorded.
Equipments::Equipments(const EquipmentsSettings& settings, const std::type_info& equipmentType, const EquipmentSlotPreset& slotPreset, UserClient& user,
                       int16_t equipmentSlotsPathId, int16_t presetSlotsBasePathId)
    : _equipmentType(equipmentType), _user(user),
      _presets(settings.HasPreset() ? std::max(settings.GetMaxPreset(), 1) : 1, settings.GetSize(), presetSlotsBasePathId) {
    for (int32_t i = 0; i < settings.GetSize(); ++i) {
        // at throws if the layout or the lock settings have fewer entries than the settings have
        // slots.
        _slots.emplace_back(i, slotPreset.GetSlotToIntEquipmentType().at(i), settings.GetLockSettings().at(i), equipmentSlotsPathId);
    }
}

EquipmentSlot* Equipments::FindEquipmentSlot(const std::function<bool(const EquipmentSlot&)>& match) {
    const auto found = std::ranges::find_if(_slots, match);
    return found == _slots.end() ? nullptr : &*found;
}

// ---- on and off

bool Equipments::IsOfType(const IEquipment& equipment) const { return typeid(equipment) == _equipmentType; }

// Says nothing about a slot; Equip checks that itself. IsOfType compares the exact class, so even
// a class derived from the expected one is refused.
TryResult Equipments::CanEquip(const IEquipment* equipment) const {
    if (!equipment || !equipment->IsUnlocked() || !IsOfType(*equipment)) return TryResult::Refused(LocalizedTextKey::Item_EquipFailed);
    return TryResult::Done();
}

TryResult Equipments::Equip(IEquipment* equipment, int32_t slot) {
    const TryResult refused = TryResult::Refused(LocalizedTextKey::Item_EquipFailed);
    if (!*IsGlobalEnabled) return refused;
    // Something worn already counts as done, whichever slot was asked for, and it isn't moved.
    if (equipment && equipment->IsEquipped()) return TryResult::Done();
    // The order matters: CanEquip rules out null before the item is asked, and IsValidSlot guards
    // the index into _slots.
    if (!CanEquip(equipment) || !IsValidSlot(slot) || !equipment->IsEquipableSlot(slot) || !_slots[slot].IsUnlocked()) return refused;

    IEquipment* old = _slots[slot].GetEquipment();
    if (old) old->OnUnequipped();
    _slots[slot].SetEquipment(equipment);
    equipment->OnEquipped(slot);
    // Overwrites the old item's entry in the preset, so that one needs no clearing of its own.
    _presets.GetActivatedPreset().GetSlot(slot).SetObject(equipment);
    OnEquipChangedEvent(slot, equipment, old);
    return TryResult::Done();
}

TryResult Equipments::Unequip(int32_t slot) {
    IEquipment* equipment = GetEquipment(slot);
    if (!*IsGlobalEnabled || !equipment || !_slots[slot].IsUnlocked() || !equipment->IsUnlocked() || !equipment->IsEquipped()) {
        return TryResult::Refused(LocalizedTextKey::Item_UnequipFailed);
    }
    TakeOff(_slots[slot]);
    OnEquipChangedEvent(slot, nullptr, equipment);
    return TryResult::Done();
}

// Expects a filled slot, since the item is used unchecked. It fires no event; the callers do that,
// so that a batch needs just one.
void Equipments::TakeOff(EquipmentSlot& slot) {
    IEquipment* equipment = slot.GetEquipment();
    slot.SetEquipment(nullptr);
    equipment->OnUnequipped();
    _presets.GetActivatedPreset().GetSlot(slot.GetSlotIndex()).SetObject(nullptr);
}

void Equipments::UnequipAll(int32_t slotEquipmentType) {
    UnequipWhere([=](const EquipmentSlot& slot) { return slot.GetTargetEquipmentType() == slotEquipmentType; });
}

void Equipments::UnequipAll() {
    UnequipWhere([](const EquipmentSlot&) { return true; });
}

void Equipments::UnequipWhere(const std::function<bool(const EquipmentSlot&)>& match) {
    if (!*IsGlobalEnabled) return;
    for (EquipmentSlot& slot : _slots) {
        if (slot.HasEquipment() && match(slot)) TakeOff(slot);
    }
    // One event for the whole batch, with slot 0 and two nulls in place of details, even if
    // nothing was taken off.
    OnEquipChangedEvent(0, nullptr, nullptr);
}

void Equipments::HandleActivatedPresetChanged() {
    // Everything comes off before anything goes on. In a single loop, an item that moves from slot
    // 1 in the old preset to slot 0 in the new one would be put on and then taken off again.
    for (EquipmentSlot& slot : _slots) {
        if (slot.HasEquipment()) slot.GetEquipment()->OnUnequipped();
    }
    for (EquipmentSlot& slot : _slots) {
        slot.SetEquipment(_presets.GetActivatedPreset().GetSlot(slot.GetSlotIndex()).GetObject());
        if (slot.HasEquipment()) slot.GetEquipment()->OnEquipped(slot.GetSlotIndex());
    }
}

// ---- the stored state

void Equipments::LoadPersistentDataNew(const NewModels::Equipments& data) {
    for (const auto& [index, record] : data.slots) {
        if (index < _slots.size()) _slots[index].LoadPersistentDataNew(record);
    }
    _presets.LoadPersistentDataNew(data.presets, [this](uint32_t id) {
        // dynamic_cast gives null for an item that isn't an IEquipment, and one of another type is
        // turned down as well. The preset slot keeps its stored record all the same.
        auto* equipment = dynamic_cast<IEquipment*>(_user.GetInventory().GetItemById(id));
        return equipment && IsOfType(*equipment) ? equipment : nullptr;
    });
    for (EquipmentSlot& slot : _slots) {
        slot.SetEquipment(_presets.GetActivatedPreset().GetSlot(slot.GetSlotIndex()).GetObject());
        if (slot.HasEquipment()) slot.GetEquipment()->LoadSlot(slot.GetSlotIndex());
    }
}

void Equipments::Activate() {
    _onActivatedPresetChanged = _presets.OnActivatedPresetChangedEvent.Add([this] { HandleActivatedPresetChanged(); });
    for (EquipmentSlot& slot : _slots) {
        const auto isUsedBy = [&](const EquipmentPreset& preset) { return !preset.GetSlotAll().at(slot.GetSlotIndex()).IsEmpty(); };
        // Each preset counts, not just the active one: a slot that is filled in an inactive preset
        // is opened too.
        slot.Activate(std::ranges::any_of(_presets.GetPresetAll(), isUsedBy));
    }
}

void Equipments::UpdatePersistentDataNew(NewModels::Equipments& data) const {
    for (const EquipmentSlot& slot : _slots) data.slots[slot.GetSlotIndex()] = slot.GetPersistentDataNew();
    _presets.UpdatePersistentDataNew(data.presets);
}
