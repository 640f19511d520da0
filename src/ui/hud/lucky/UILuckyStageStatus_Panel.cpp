/*
 * Fills each pane with the equipment of the lucky run. The pane's tag finds an entry in the
 * collection, and that entry names an Equipments and the slot where its stretch begins. Slots with
 * nothing to show are disabled.
 */
#include "ui/hud/lucky/UILuckyStageStatus_Panel.h"

#include "game/lucky/LuckyStage.h"
#include "game/lucky/LuckyStageEquipmentsCollection.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/equipment/Equipments.h"
#include "ui/hud/lucky/UILuckyStageStatus_PaneEquipSlots.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"

void UILuckyStageStatus_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("slots", _slots);
}

void UILuckyStageStatus_Panel::UpdateUI() {
    UIPanel::UpdateUI();
    const LuckyStageEquipmentsCollection* collection = LuckyStage::GetLuckyEquipmentsCollection();
    for (const Ref<UILuckyStageStatus_PaneEquipSlots>& pane : _slots) {
        const auto* lucky = collection ? collection->GetLuckyEquipments().Find(pane->GetTag()) : nullptr;
        for (int32_t i = 0; i < pane->GetSlotSize(); ++i) {
            // With a StartSlotIndex of 4, the pane's slots 0, 1 and 2 show the worn slots 4, 5 and
            // 6.
            const IEquipment* worn = lucky ? lucky->TargetEquipments->GetEquipment(lucky->StartSlotIndex + i) : nullptr;
            UIUserStatus_ItemSlot& slot = pane->GetSlot(i);
            // The cast gives null for an empty slot as well as for equipment of another type, so
            // both are disabled below.
            if (const auto* item = dynamic_cast<const EquippableItem*>(worn)) {
                slot.Enable();
                slot.UpdateUI(item->GetIcon(), item->GetLevel(), item->GetGrade(), item->GetPotential());
            } else {
                slot.Disable();
            }
        }
    }
}
