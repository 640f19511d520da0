#pragma once

#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "engine/core/Fields.h"

/// The caster shoots straight through its target to a point beyond. It hurts nobody, and ends as soon as the caster
/// attacks.
class DashSkillAction final : public SkillAction {
public:
    struct Settings {
        /// Units per second.
        float dashSpeed = 0.0f;
        /// How far beyond the target it ends.
        float passingDistance = 0.0f;

        void Fields(FieldVisitor& fields) { fields("dashSpeed", dashSpeed)("passingDistance", passingDistance); }
    };

    DashSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    Routine MainRoutine() override;

private:
    const Settings& _settings;
};

class DashSkillActionGenerator final : public SkillActionGeneratorT<DashSkillAction> {};
