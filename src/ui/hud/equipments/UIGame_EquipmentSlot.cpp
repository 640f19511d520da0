/*
 * Draws one slot with its lock and equipment, and decides what a tap on it means. Initialize gives
 * it its place in the bar, Setup binds the player's slot, and UpdateUI draws it. The bar switches
 * equip mode on and off; while it is on, a tap goes back to the bar, otherwise it goes out as an
 * event.
 */
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"

#include "engine/ui/Image.h"
#include "progression/equipment/EquipmentSlot.h"
#include "progression/equipment/IEquipment.h"
#include "progression/items/ItemManager.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/marks/UILock.h"
#include "ui/widgets/UIButtonController.h"

void UIGame_EquipmentSlot::Fields(FieldVisitor& fields) {
    fields("frameImg", _frameImg)("iconImg", _iconImg)("btn", _btn)("equipModeRt", _equipModeRt)("lock", _lock)("unvalidGo", _unvalidGo);
}

void UIGame_EquipmentSlot::Initialize(UIGame_Equipments& bar, int32_t slot) {
    _bar = &bar;
    _slot = slot;
    // A place with -1 gets its final look here, since UpdateUI and the bar's SetupSlots pass it
    // over.
    if (IsValid()) return;
    _unvalidGo->SetActive(true);
    _frameImg->SetEnabled(false);
    _btn->Disable();
}

void UIGame_EquipmentSlot::OnEnable() {
    _clicked = _btn->GetButton().OnClickedEvent.Add([this] { HandleSlotClicked(); });
    FollowLock();
    // Draws what was bound or changed while this was disabled.
    if (_equipmentSlot) UpdateUI();
}

void UIGame_EquipmentSlot::OnDisable() {
    _clicked.Reset();
    _unlocked.Reset();
}

void UIGame_EquipmentSlot::Setup(EquipmentSlot* slot) {
    _equipmentSlot = slot;
    _lock->SetLock(slot ? slot->GetLock() : nullptr);
    FollowLock();
}

void UIGame_EquipmentSlot::FollowLock() {
    // Setup runs again after each change of equipment, so the former lock has to be let go first.
    _unlocked.Reset();
    ILock* lock = _equipmentSlot ? _equipmentSlot->GetLock() : nullptr;
    if (lock && IsRunning()) _unlocked = lock->OnUnlockedEvent.Add([this] { HandleUnlocked(); });
}

void UIGame_EquipmentSlot::HandleUnlocked() {
    // An unlocking needs to be handled once; after it the slot is drawn without a lock.
    _unlocked.Reset();
    _lock->SetLock(nullptr);
    UpdateUI();
}

IEquipment* UIGame_EquipmentSlot::GetEquipment() const { return _equipmentSlot ? _equipmentSlot->GetEquipment() : nullptr; }
bool UIGame_EquipmentSlot::IsUnlocked() const { return _equipmentSlot && _equipmentSlot->IsUnlocked(); }

void UIGame_EquipmentSlot::UpdateLock() { _lock->UpdateUI(); }

void UIGame_EquipmentSlot::UpdateUI() {
    if (!IsValid()) return;
    UpdateLock();
    ShowEquipment(GetEquipment());
}

void UIGame_EquipmentSlot::ShowEquipment(const IEquipment* equipment) {
    _iconImg->SetEnabled(equipment);
    // Without equipment the icon is switched off and keeps its old picture, while the frame falls
    // back to grade 0.
    if (equipment) _iconImg->SetPicture(equipment->GetIcon());
    // The frame is the button's own picture, which has another look while it is pressed or off.
    _btn->GetButton().SetPicture(ItemManager::GetInstance().GetFrameByGrade(equipment ? equipment->GetGrade() : 0));
}

void UIGame_EquipmentSlot::Light(bool isLit) {
    // The flag decides what a tap does and the object shows it, so both change together.
    _isEquipModeActivated = isLit;
    _equipModeRt->SetActive(isLit);
}

void UIGame_EquipmentSlot::ActivateEquipMode() {
    if (IsValid() && IsUnlocked()) Light(true);
}

void UIGame_EquipmentSlot::DeactivateEquipMode() {
    // Asks the slot bound at this moment, so the mode has to end before another slot is bound.
    if (IsValid() && IsUnlocked()) Light(false);
}

void UIGame_EquipmentSlot::HandleSlotClicked() {
    // Just the place is passed on, as the bar holds the equipment. The event isn't filtered, so
    // listeners hear of empty slots too.
    if (_isEquipModeActivated) GetBar().EquipItem(_slot);
    else OnEquipmentClickedEvent(*this);
}
