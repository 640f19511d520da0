/*
 * Gives the skill bar its caster and keeps the cooldowns of its slots moving. A routine started in
 * OnEnable and stopped in OnDisable wakes about 20 times a second and has each slot redraw its
 * timer.
 */
#include "ui/hud/equipments/UIGame_SkillEquipments.h"

#include "progression/skills/ISkillCaster.h"
#include "progression/skills/SkillEquipments.h"
#include "ui/hud/equipments/UIGame_SkillEquipmentSlot.h"

void UIGame_SkillEquipments::Setup(SkillEquipments& equipments, ISkillCaster* caster) {
    // Stored first, so the caster is already there for whatever the base Setup sets off.
    _skillCaster = caster;
    UIGame_Equipments::Setup(&equipments);
}

void UIGame_SkillEquipments::OnEnable() {
    UIGame_Equipments::OnEnable();
    if (!_updateTimerUIRoutine.IsRunning()) _updateTimerUIRoutine = StartRoutine(UpdateTimerUIRoutine());
}

void UIGame_SkillEquipments::OnDisable() {
    UIGame_Equipments::OnDisable();
    _updateTimerUIRoutine.Stop();
}

Routine UIGame_SkillEquipments::UpdateTimerUIRoutine() {
    while (true) {
        co_await Seconds(TIMER_UPDATE_INTERVAL);
        for (const Ref<UIGame_EquipmentSlot>& slot : GetSlotAll()) dynamic_cast<UIGame_SkillEquipmentSlot&>(*slot).UpdateTimerUI();
    }
}
