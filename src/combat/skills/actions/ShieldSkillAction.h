/*
 * Declares a skill action that keeps one spawned shield at a time, along with the arguments it is
 * spawned from.
 */
#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "battle/entities/EntityRef.h"
#include "combat/objects/Shield.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

/// The caster shields itself. Its health has to be an ExtendableDamageable.
class ShieldSkillAction final : public SkillAction {
public:
    struct Settings {
        EntitySpawn shieldSpawn;
        /// Seconds, before the shield comes and before it explodes.
        float shieldStartDelay = 0.0f;
        // Runs after the shield's duration is over and the animation loop has been switched off.
        float shieldFinishDelay = 0.0f;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields);
    };

    ShieldSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    void CleanUp() override;

private:
    const Settings& _settings;
    // Passed by address at each spawn, so it is a member and not a local of the routine.
    ShieldInitializationArgs _args;
    // Set while a shield is out, so that CleanUp can find it.
    EntityRef<Shield> _shield;
};

class ShieldSkillActionGenerator final : public SkillActionGeneratorT<ShieldSkillAction> {};
