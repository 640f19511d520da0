/*
 * Declares a single knockback around the caster, with its radius, delay, effect and damage taken
 * from settings that the action refers to and does not copy.
 */
#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

class KnockbackEffectGenerator;

/// The caster strikes all around it, and pushes everybody away.
class KnockbackSkillAction final : public SkillAction {
public:
    struct Settings {
        float knockbackRadius = 0.0f;
        /// Seconds.
        float animDelay = 0.0f;
        // Picks the child of the caster that is the centre of the blow.
        int32_t knockbackPointChildIndex = 0;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;
        // Not owned, and must be set: MainRoutine dereferences it.
        const KnockbackEffectGenerator* knockbackGenerator = nullptr;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    KnockbackSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    const Settings& _settings;
    // Null until Bind, and used without a check by UpdateValues.
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

class KnockbackSkillActionGenerator final : public SkillActionGeneratorT<KnockbackSkillAction> {};
