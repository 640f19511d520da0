#pragma once

#include "battle/units/IUnitPart.h"
#include "engine/scene/Component.h"
#include "progression/skills/ISkillCaster.h"

#include <cstdint>

/// What all casters share: they cast for one unit, by themselves if they may, and what their skills do runs on them, so
/// that it ends with them. Subclasses say which skills they have, and what a cast is.
class BaseSkillCaster : public Component, public ISkillCaster, public IUnitPart {
public:
    void Initialize(WorldUnit& unit) override { _unit = &unit; }
    void Activate() override { SetEnabled(true); }
    /// Subclasses finish their skills afterwards.
    void Deactivate() override;

    float GetCastDelay() const override { return _castDelay; }
    WorldUnit& GetUnit() const override { return *_unit; }
    HeroStats* GetHeroStats() const override;
    /// Its skills are cast as soon as they are ready.
    virtual bool IsAutoCast() const = 0;

    /// The first of this id, if there is any.
    void CastSkill(uint32_t id);

    RoutineHandle StartRoutine(Routine routine) override { return Component::StartRoutine(std::move(routine)); }

    void Fields(FieldVisitor& fields) override { fields("castDelay", _castDelay); }

protected:
    static constexpr double AUTO_CAST_ROUTINE_INTERVAL = 0.1;

    Routine AutoSkillCastRoutine();
    /// Those that nobody needs to ask for. They come only where there is no delay between two casts.
    virtual void CastInitialSkills() {}

private:
    float _castDelay = 0.0f;
    WorldUnit* _unit = nullptr;
};
