#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <vector>

class SceneObject;
class SkillData;
class SkillEquipments;

/// Gives the player some skills and a button for each slot, so that they can be tried out on a field.
class SkillBar final : public Component {
public:
    /// The hero casts by himself, or no longer.
    void ToggleAuto();
    /// The same skills in another order.
    void NextPreset();

    void Fields(FieldVisitor& fields) override;
    void OnStart() override { StartRoutine(BeginRoutine()); }
    void OnUpdate() override;

private:
    Routine BeginRoutine();

    std::vector<const SkillData*> _skills;
    /// One child for each slot; none where the screen over the battle has its own.
    Ref<SceneObject> _slots;
    SkillEquipments* _equipments = nullptr;
    Subscriptions _clicks;
};
