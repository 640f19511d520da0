#pragma once

#include "engine/scene/Routine.h"
#include "ui/hud/equipments/UIGame_Equipments.h"

class ISkillCaster;
class SkillEquipments;

/// The bar of the hero's skills, which a tap casts.
class UIGame_SkillEquipments final : public UIGame_Equipments {
public:
    /// Seconds.
    static constexpr float TIMER_UPDATE_INTERVAL = 0.05f;

    /// None: nobody can cast them now.
    void Setup(SkillEquipments& equipments, ISkillCaster* caster);
    ISkillCaster* GetSkillCaster() const { return _skillCaster.Get(); }

    void OnEnable() override;
    void OnDisable() override;

private:
    Routine UpdateTimerUIRoutine();

    Ref<ISkillCaster> _skillCaster;
    RoutineHandle _updateTimerUIRoutine;
};
