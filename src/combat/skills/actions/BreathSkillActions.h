/*
 * Declares two breath actions over a common base that owns the spawner and does the launching. The
 * subclasses supply only settings and a MainRoutine, which hands delay and point index to
 * BreatheRoutine. Settings are kept by reference, so they have to outlive the action, and their
 * spawner generator is needed as early as the constructor.
 */
#pragma once

#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "engine/core/Fields.h"
#include "framework/entities/EntitySpawn.h"

class DamageObjectSpawnerGenerator;
class IDamageObjectSpawner;
class KnockbackEffectGenerator;

/// Bosses breathe a damage object at their target, or straight ahead where they have none.
class BaseBreath : public SkillAction {
public:
    ~BaseBreath() override;

protected:
    // The spawner is made here, before the subclass has set its own _settings, which is why the
    // generator is passed in separately.
    BaseBreath(const SkillActionGenerator& generator, const DamageObjectSpawnerGenerator& spawnerGenerator);

    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    /// The breath comes from this child of the caster's graphic.
    Routine BreatheRoutine(float launchDelay, int32_t pointChildIndex);

private:
    // Sets the spawner's position and rotation, so it has to run before each SpawnRoutine.
    void Aim(int32_t pointChildIndex);

    std::unique_ptr<IDamageObjectSpawner> _damageObjectSpawner;
};

class BreathSkillAction final : public BaseBreath {
public:
    struct Settings {
        /// Seconds.
        float launchDelay = 0.0f;
        int32_t launchPointChildIndex = 0;
        // Must not be null: the constructor dereferences it.
        const DamageObjectSpawnerGenerator* damageObjectSpawnerGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    BreathSkillAction(const SkillActionGenerator& generator, const Settings& settings) : BaseBreath(generator, *settings.damageObjectSpawnerGenerator), _settings(settings) {}

protected:
    // Passes on the base's routine as it is, with no steps of its own.
    Routine MainRoutine() override { return BreatheRoutine(_settings.launchDelay, _settings.launchPointChildIndex); }

private:
    const Settings& _settings;
};

/// Afterwards the caster lands, and pushes everybody near away.
class UltimateBreathSkillAction final : public BaseBreath {
public:
    struct Settings {
        int32_t breathPointChildIndex = 0;
        /// Seconds.
        float breathLaunchDelay = 0.0f;
        const DamageObjectSpawnerGenerator* damageObjectSpawnerGenerator = nullptr;
        float knockbackRadius = 0.0f;
        // A child index like breathPointChildIndex, looked up only when the knockback happens.
        int32_t landingPointChildIndex = 0;
        // Seconds, counted from the end of the breath's life span rather than from its launch.
        float knockbackDelay = 0.0f;
        EntitySpawn landingVFXSpawn;
        // Must be set before the cast, since MainRoutine dereferences it.
        const KnockbackEffectGenerator* knockbackGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    UltimateBreathSkillAction(const SkillActionGenerator& generator, const Settings& settings)
        : BaseBreath(generator, *settings.damageObjectSpawnerGenerator), _settings(settings) {}

protected:
    Routine MainRoutine() override;

private:
    const Settings& _settings;
};

class BreathSkillActionGenerator final : public SkillActionGeneratorT<BreathSkillAction> {};
class UltimateBreathSkillActionGenerator final : public SkillActionGeneratorT<UltimateBreathSkillAction> {};
