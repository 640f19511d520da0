#pragma once

#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

/// The caster heals itself a few times.
class HealSkillAction final : public SkillAction {
public:
    struct Settings {
        /// Seconds before each, and between two besides.
        float animDelay = 0.0f;
        float healInterval = 0.0f;
        int32_t healCount = 0;
        /// By this part of its maximum health.
        double healAmountToMaxHealth = 0.0;
        int32_t healPointChildIndex = 0;
        EntitySpawn healVFXSpawn;

        void Fields(FieldVisitor& fields);
    };

    HealSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    Routine MainRoutine() override;

private:
    const Settings& _settings;
};

class HealSkillActionGenerator final : public SkillActionGeneratorT<HealSkillAction> {};
