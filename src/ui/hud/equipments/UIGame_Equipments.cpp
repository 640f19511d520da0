/*
 * Shows a stretch of the player's Equipments as a row of slots, with preset tabs where there are
 * any. Setup and OnEnable bind the slots and subscribe; each change of equipment or preset then
 * ends equip mode, binds the slots again and redraws. For putting something on, ActivateEquipMode
 * stores it and lights the fitting slots, and a tapped slot comes back through EquipItem.
 */
#include "ui/hud/equipments/UIGame_Equipments.h"

#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/items/ItemProcessorClient.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"

void UIGame_Equipments::Fields(FieldVisitor& fields) {
    fields("slotContainer", _slotContainer)("presetTabGroup", _presetTabGroup)("slotStartIndex", _slotStartIndex)("slotEndIndex", _slotEndIndex);
}

void UIGame_Equipments::OnCreate() {
    int32_t index = _slotStartIndex;
    for (UIGame_EquipmentSlot* slot : _slotContainer->GetComponentsOfChildren<UIGame_EquipmentSlot>()) {
        _slots.push_back(slot);
        // Both ends belong to the stretch: from 4 to 6 with five children gives 4, 5, 6, -1 and
        // -1.
        slot->Initialize(*this, index <= _slotEndIndex ? index : -1);
        ++index;
    }
}

void UIGame_Equipments::OnEnable() {
    Follow();
    SetupSlots();
}

void UIGame_Equipments::OnDisable() { _whileEnabled.Reset(); }

void UIGame_Equipments::Setup(Equipments* equipments) {
    _equipments = equipments;
    SetupSlots();
    Follow();
}

void UIGame_Equipments::Follow() {
    _whileEnabled.Reset();
    // A Setup while disabled subscribes to nothing; OnEnable makes up for it.
    if (!IsRunning()) return;
    if (_presetTabGroup) _whileEnabled += _presetTabGroup->OnActivatedTabChangedEvent.Add([this] { HandlePresetTabChanged(); });
    if (!_equipments) return;
    _whileEnabled += _equipments->OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { HandleEquipmentsChanged(); });
    _whileEnabled += _equipments->GetPresets().OnActivatedPresetChangedEvent.Add([this] { HandleEquipmentsChanged(); });
}

void UIGame_Equipments::SetupSlots() {
    for (const Ref<UIGame_EquipmentSlot>& slot : _slots) {
        // -1 is no place to ask the Equipments for. Without Equipments the valid slots are
        // cleared, so none keeps a pointer to a former one.
        if (slot->IsValid()) slot->Setup(_equipments ? _equipments->GetSlot(slot->GetSlot()) : nullptr);
    }
}

void UIGame_Equipments::UpdateUI() {
    for (const Ref<UIGame_EquipmentSlot>& slot : _slots) slot->UpdateUI();
    // The preset's id serves as the tab's index, here and in HandlePresetTabChanged, so the tabs
    // must stand in the order of the ids.
    if (_equipments && _presetTabGroup) _presetTabGroup->ActivateTab(int(_equipments->GetPresets().GetActivatedPresetId()), false);
}

void UIGame_Equipments::HandleEquipmentsChanged() {
    // Has to come before SetupSlots: a slot puts out its light only while it is bound to an
    // unlocked one, so one newly bound to a locked slot would stay lit.
    DeactivateEquipMode();
    SetupSlots();
    UpdateUI();
}

void UIGame_Equipments::HandlePresetTabChanged() {
    const UITab* tab = _presetTabGroup->GetActivatedTab();
    if (!_equipments || !tab) return;
    EquipmentPresets& presets = _equipments->GetPresets();
    // The slots aren't redrawn here but by the handler of OnActivatedPresetChangedEvent. While
    // presets are off, the tab jumps back to the active one.
    if (*EquipmentPresets::IsGlobalEnabled) presets.ActivatePreset(uint32_t(tab->GetIndex()));
    else _presetTabGroup->ActivateTab(int(presets.GetActivatedPresetId()), false);
}

void UIGame_Equipments::ActivateEquipMode(IEquipment* equipment) {
    // Null clears the selection and lights nothing; DeactivateEquipMode is what puts lights out.
    _selectedEquipment = equipment;
    if (!equipment) return;
    for (const Ref<UIGame_EquipmentSlot>& slot : _slots) {
        // Places with -1 are asked about too, but the slot itself ignores the call when it is
        // invalid or locked.
        if (equipment->IsEquipableSlot(slot->GetSlot())) slot->ActivateEquipMode();
    }
}

void UIGame_Equipments::DeactivateEquipMode() {
    _selectedEquipment = nullptr;
    for (const Ref<UIGame_EquipmentSlot>& slot : _slots) slot->DeactivateEquipMode();
}

void UIGame_Equipments::EquipItem(int32_t slot) {
    if (!_equipments) return;
    // Equip mode isn't ended here; the handler of OnEquipChangedEvent does that. After a refusal
    // the selection stays, so another lit slot can still be tapped.
    const TryResult result = ItemProcessorClient::ProcessEquip(*_equipments, _selectedEquipment.Get(), slot);
    if (!result) GameUi::Get().ShowMessage(result.Text);
}
