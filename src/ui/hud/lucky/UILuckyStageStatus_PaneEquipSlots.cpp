/*
 * Collects the item slots among the direct children of its container once, when it is created.
 */
#include "ui/hud/lucky/UILuckyStageStatus_PaneEquipSlots.h"

#include "engine/scene/SceneObject.h"
#include "ui/hud/slots/UIUserStatus_ItemSlot.h"

void UILuckyStageStatus_PaneEquipSlots::Fields(FieldVisitor& fields) { fields("tag", _tag)("slotContainer", _slotContainer); }

void UILuckyStageStatus_PaneEquipSlots::OnCreate() {
    for (size_t i = 0; i < _slotContainer->GetChildCount(); ++i) {
        // Children without the slot component are skipped and take up no index.
        if (auto* slot = _slotContainer->GetChild(i)->GetComponent<UIUserStatus_ItemSlot>()) _slots.emplace_back(slot);
    }
}
