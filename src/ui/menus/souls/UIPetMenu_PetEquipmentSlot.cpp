/*
 * Extends the equipment slot with the pet's share of all pets summoned by the bar. The share is
 * worked out from every slot of the bar at each redraw, and its text is hidden while the slot is
 * locked.
 */
#include "ui/menus/souls/UIPetMenu_PetEquipmentSlot.h"

#include "engine/scene/SceneObject.h"
#include "progression/equipment/Pet.h"
#include "progression/equipment/PetData.h"
#include "records/values/StringUtils.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/texts/UITextController.h"

#include <algorithm>

void UIPetMenu_PetEquipmentSlot::Fields(FieldVisitor& fields) {
    UIGame_EquipmentSlot::Fields(fields);
    fields("spawnRateTxt", _spawnRateTxt);
}

/// How many of it rise at once.
static int32_t CountPets(const UIGame_EquipmentSlot& slot) {
    // The cast yields null for an empty slot and for equipment that is no pet, so both count as 0.
    const auto* pet = dynamic_cast<const Pet*>(slot.GetEquipment());
    return pet ? pet->GetCurrentEvolutionPreset().summonCount.baseValue : 0;
}

void UIPetMenu_PetEquipmentSlot::UpdateUI() {
    UIGame_EquipmentSlot::UpdateUI();
    _spawnRateTxt->GetObject().SetActive(IsUnlocked());
    int32_t all = 0;
    for (const Ref<UIGame_EquipmentSlot>& slot : GetBar().GetSlotAll()) all += CountPets(*slot);
    // With counts of 3, 1 and 1 the first slot shows 3 / 5, or 60 percent. The lower bound of 1
    // avoids dividing by zero when no slot holds a pet.
    _spawnRateTxt->SetText(StringUtils::ToPercentStringUntilDecimalPoint(double(CountPets(*this)) / std::max(all, 1), 0), false);
}
