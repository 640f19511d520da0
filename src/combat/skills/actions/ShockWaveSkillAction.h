/*
 * Declares a skill action that launches a single wave per run. It holds no reference to the wave,
 * because the wave is left to itself once launched.
 */
#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

/// A ring of force runs out from the caster.
class ShockWaveSkillAction final : public SkillAction {
public:
    struct Settings {
        /// Seconds.
        float launchDelay = 0.0f;
        // Counts the children of the caster's graphic. A negative index, or one with no child,
        // means the graphic itself.
        int32_t launchPointChildIndex = 0;
        /// A ShockWave.
        EntitySpawn shockWaveSpawn;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields);
    };

    ShockWaveSkillAction(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    const Settings& _settings;
    // Made once in Bind, refreshed by UpdateValues and handed to the wave at launch.
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

class ShockWaveSkillActionGenerator final : public SkillActionGeneratorT<ShockWaveSkillAction> {};
