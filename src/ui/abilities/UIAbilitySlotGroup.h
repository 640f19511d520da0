#pragma once

#include "engine/scene/Component.h"

#include <vector>

class IAbility;
class UIAbilitySlot;

/// Shows the abilities of one thing in the slots that its container has.
class UIAbilitySlotGroup final : public Component {
public:
    /// Slots that are left over are emptied.
    void Setup(const std::vector<IAbility*>& abilities);
    void UpdateUI();
    UIAbilitySlot* GetAbilitySlotByIndex(size_t index) const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    Ref<SceneObject> _abilityContainer;
    std::vector<Ref<UIAbilitySlot>> _abilitySlots;
};
