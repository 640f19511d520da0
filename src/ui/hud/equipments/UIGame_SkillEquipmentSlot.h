#pragma once

#include "ui/hud/equipments/UIGame_EquipmentSlot.h"

class ItemSkill;
class UITextController;

/// A slot whose skill is cast by a tap, and which tells how long it has to rest.
class UIGame_SkillEquipmentSlot final : public UIGame_EquipmentSlot {
public:
    void UpdateUI() override;
    void UpdateTimerUI();
    void ActivateEquipMode() override;
    void DeactivateEquipMode() override;

    /// None while the slot is empty.
    ItemSkill* GetSkill() const;

    void Fields(FieldVisitor& fields) override;

protected:
    void HandleSlotClicked() override;

private:
    /// Without a skill there is something to tap only while one is to be put there.
    void UpdateButton();

    /// Decimals of the seconds.
    int32_t _skillDurationPoint = 0;
    Ref<Image> _cooldownBar;
    Ref<UITextController> _cooldownTxt;
};
