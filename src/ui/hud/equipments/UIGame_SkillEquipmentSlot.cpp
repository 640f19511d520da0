/*
 * Draws one skill slot and decides what a tap on it does. UpdateUI redraws lock, picture, button
 * and cooldown together, while UpdateTimerUI refreshes the cooldown alone, so the bar can call it
 * many times a second. A tap goes to the base class while equip mode is on or the bar sits in a
 * popup, and otherwise to the bar's caster with the number of the slot.
 */
#include "ui/hud/equipments/UIGame_SkillEquipmentSlot.h"

#include "engine/ui/Image.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/skills/ItemSkill.h"
#include "records/values/TimeUtils.h"
#include "ui/hud/equipments/UIGame_SkillEquipments.h"
#include "ui/popups/UIPopup.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UIGame_SkillEquipmentSlot::Fields(FieldVisitor& fields) {
    UIGame_EquipmentSlot::Fields(fields);
    fields("skillDurationPoint", _skillDurationPoint)("cooldownBar", _cooldownBar)("cooldownTxt", _cooldownTxt);
}

ItemSkill* UIGame_SkillEquipmentSlot::GetSkill() const { return dynamic_cast<ItemSkill*>(GetEquipment()); }

void UIGame_SkillEquipmentSlot::ActivateEquipMode() {
    if (!IsUnlocked()) return;
    Light(true);
    UpdateButton();
}

void UIGame_SkillEquipmentSlot::DeactivateEquipMode() {
    if (!IsUnlocked()) return;
    Light(false);
    UpdateButton();
}

void UIGame_SkillEquipmentSlot::UpdateButton() {
    if (GetSkill() || IsEquipModeActivated()) GetBtn().Enable();
    else GetBtn().Disable();
}

void UIGame_SkillEquipmentSlot::UpdateUI() {
    if (!IsValid()) return;
    UpdateLock();
    ShowEquipment(GetSkill());
    UpdateButton();
    _cooldownBar->SetEnabled(GetSkill());
    // UpdateTimerUI returns at once without a skill, so the seconds of a skill that was taken off
    // have to be cleared here.
    if (GetSkill()) UpdateTimerUI();
    else _cooldownTxt->SetText("", false);
}

void UIGame_SkillEquipmentSlot::UpdateTimerUI() {
    const ItemSkill* skill = GetSkill();
    if (!skill) return;
    const float timeLeft = skill->IsCasting() || !skill->IsReady() ? skill->GetTimeLeftUntilNextCasting() : 0.0f;
    // Between two stages nobody can cast it, though it has rested.
    const bool isResting = timeLeft > 0.0f;
    // The fill is the share still to wait: 3 seconds left of a cooldown of 12 give 0.25, and it
    // runs down to 0.
    _cooldownBar->SetFill(isResting ? timeLeft / skill->GetCooldownTime() : 0.0f);
    _cooldownTxt->SetText(isResting ? TimeUtils::GetSecondsStrUntil(timeLeft, _skillDurationPoint) : "", false);
}

void UIGame_SkillEquipmentSlot::HandleSlotClicked() {
    // In a menu that has borrowed the bar, it tells about the skill like any other.
    if (IsEquipModeActivated() || GetObject().GetComponentAbove<UIPopup>()) return UIGame_EquipmentSlot::HandleSlotClicked();
    // The cast to a reference throws if the slot stands on another kind of bar. Without a caster
    // the tap does nothing.
    ISkillCaster* caster = dynamic_cast<const UIGame_SkillEquipments&>(GetBar()).GetSkillCaster();
    if (caster) caster->CastSkillByIndex(GetSlot());
}
