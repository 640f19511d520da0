/*
 * Keeps an item's equipped abilities in step with whether it is worn: putting it on, taking it off
 * and activating it each switch the ability handler to match the slot number.
 */
#include "progression/equipment/EquippableItem.h"

#include "progression/items/ItemData.h"

UITextArgs EquippableItem::GetDescription() const { return {GetItemData().GetLocalizedDes().strKey, true}; }

int32_t EquippableItem::GetSlotIndexFirst() const {
    const std::vector<int32_t> indexes = GetSlotIndexAll();
    return indexes.empty() ? -1 : indexes.front();
}

void EquippableItem::Activate() {
    Item::Activate();
    // LoadSlot only notes the number, so an item that was worn in the stored state gets its
    // abilities started here.
    if (IsUnlocked() && IsEquipped() && GetEquippedAbilityHandler()) GetEquippedAbilityHandler()->Activate();
}

void EquippableItem::OnEquipped(int32_t slot) {
    // Set before the event, so that listeners who ask IsEquipped get the new answer.
    _slot = slot;
    if (AbilityHandler* abilities = GetEquippedAbilityHandler()) abilities->Activate();
    OnEquipStateChangedEvent();
}

void EquippableItem::OnUnequipped() {
    _slot = -1;
    if (AbilityHandler* abilities = GetEquippedAbilityHandler()) abilities->Deactivate();
    OnEquipStateChangedEvent();
}
