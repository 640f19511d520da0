/*
 * Deals a list of abilities out to the slots found once under the container, in the order in which
 * they were found.
 */
#include "ui/abilities/UIAbilitySlotGroup.h"

#include "engine/scene/SceneObject.h"
#include "ui/abilities/UIAbilitySlot.h"

void UIAbilitySlotGroup::Fields(FieldVisitor& fields) { fields("abilityContainer", _abilityContainer); }

void UIAbilitySlotGroup::OnCreate() {
    if (!_abilityContainer) return;
    for (UIAbilitySlot* slot : _abilityContainer->GetComponentsOfChildren<UIAbilitySlot>()) _abilitySlots.push_back(slot);
}

void UIAbilitySlotGroup::Setup(const std::vector<IAbility*>& abilities) {
    // With five slots and three abilities, slots 3 and 4 get null. Abilities beyond the last slot
    // are not shown. Before OnCreate there are no slots, so this does nothing.
    for (size_t i = 0; i < _abilitySlots.size(); ++i) _abilitySlots[i]->Setup(i < abilities.size() ? abilities[i] : nullptr);
}

void UIAbilitySlotGroup::UpdateUI() {
    for (const Ref<UIAbilitySlot>& slot : _abilitySlots) {
        // Slots that are switched off are passed over.
        if (slot->GetObject().IsActive()) slot->UpdateUI();
    }
}

UIAbilitySlot* UIAbilitySlotGroup::GetAbilitySlotByIndex(size_t index) const { return index < _abilitySlots.size() ? _abilitySlots[index].Get() : nullptr; }
