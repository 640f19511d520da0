#pragma once

#include "ui/hud/equipments/UIGame_EquipmentSlot.h"

class UITextController;

/// A slot for a pet that also tells its share of all pets that rise.
class UIPetMenu_PetEquipmentSlot final : public UIGame_EquipmentSlot {
public:
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

private:
    Ref<UITextController> _spawnRateTxt;
};
