#pragma once

#include "engine/core/Event.h"

class ISkill;
class ISkillCaster;

/// One thing that a skill does when it is cast. Its skill holds it by a shared_ptr, since what it does may end the
/// battle, and with it the skill, while its own routine still runs.
class ISkillAction {
public:
    /// At the end of its work, and whenever it is finished from outside.
    Event<> OnFinishedEvent;

    virtual ~ISkillAction() = default;

    /// Once, right after it was made.
    virtual void SetSkill(ISkill* skill) = 0;
    /// May come again, also with the same caster.
    virtual void SetCaster(ISkillCaster* caster) = 0;
    /// Begins, and returns at once.
    virtual void Invoke() = 0;
    virtual void Finish() = 0;
};
