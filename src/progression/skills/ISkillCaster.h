#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <vector>

class HeroStats;
class ISkill;
class WorldUnit;

/// The side of a unit that holds skills and casts them. The implementing component has a Lifetime: whoever keeps a
/// caster keeps a Ref.
class ISkillCaster {
public:
    Event<> OnSkillCastReadyEvent;
    Event<> OnSkillCastStartedEvent;

    virtual ~ISkillCaster() = default;

    /// Seconds between the wind-up and the cast.
    virtual float GetCastDelay() const = 0;
    virtual WorldUnit& GetUnit() const = 0;
    /// None where the caster is no hero.
    virtual HeroStats* GetHeroStats() const = 0;

    /// Empty slots are none.
    virtual std::vector<ISkill*> GetSkillAll() const = 0;
    virtual void CastSkillByIndex(int index) = 0;
    /// `onFinished` hears of the end of that cast.
    virtual void CastSkillByIndex(int index, std::function<void(ISkill*)> onFinished) = 0;

    /// The routines of its skills' actions: they end when the caster is deactivated.
    virtual RoutineHandle StartRoutine(Routine routine) = 0;
};
