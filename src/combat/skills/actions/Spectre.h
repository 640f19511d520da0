#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "battle/effects/VFX.h"
#include "battle/entities/EntityRef.h"
#include "combat/damage/AwakeningTables.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "combat/skills/SkillAction.h"
#include "engine/scene/LayerTable.h"

/// A ring of spectres who throw burning balls to each other; the balls hurt whoever stands in their way.
class Spectre : public SkillAction {
public:
    struct Settings {
        /// Seconds.
        float duration = 0.0f;
        int32_t spectreCount = 0;
        /// From the middle of the ring, which lies within randomRadius of the caster.
        float range = 0.0f;
        float randomRadius = 0.0f;
        /// Degrees over which they are spread.
        float maxAngle = 0.0f;
        EntitySpawn spectreSpawn;
        int32_t ballCount = 0;
        float ballSize = 0.0f;
        float ballSpeed = 0.0f;
        float damageInterval = 0.0f;
        EntitySpawn ballSpawn;
        EntitySpawn ballHitVfxSpawn;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields);
    };

    Spectre(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    void CleanUp() override;
    /// False: nothing appears. It may also lower the number of spectres.
    virtual bool ConsumeCost() { return true; }

    IDamageProcessor& GetDamageProcessor() const { return *_damageProcessor; }

    float _range = 0.0f;
    int32_t _spectreCount = 0;
    int32_t _ballCount = 0;

private:
    struct Ball {
        EntityRef<VFX> entity;
        int32_t targetIndex = 0;
        Vec3 moveVector{0.0f};
    };

    void Appear();
    void Throw(Ball& ball, int32_t targetIndex);
    void MoveBalls();
    static Routine DamageRoutine(std::shared_ptr<Spectre> self);

    const Settings& _settings;
    double _finishTime = 0.0;
    LayerMask _targetMask;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    std::vector<EntityRef<VFX>> _spectres;
    std::vector<Ball> _balls;
    RoutineHandle _damageRoutine;
};

/// The same as an item: it grows with its awakening.
class SkillSpectre : public Spectre {
public:
    struct AwakeningStats {
        std::vector<float> range;
        std::vector<int32_t> spectreCount;
        std::vector<int32_t> ballCount;

        void Fields(FieldVisitor& fields) { fields("range", range)("spectreCount", spectreCount)("ballCount", ballCount); }
    };
    using Settings = GrowingSettings<Spectre::Settings, AwakeningTables<AwakeningStats>>;

    SkillSpectre(const SkillActionGenerator& generator, const Settings& settings) : Spectre(generator, settings), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    const Settings& _settings;
};

class SpectreGenerator final : public SkillActionGeneratorT<Spectre> {};
class SkillSpectreGenerator final : public SkillActionGeneratorT<SkillSpectre> {};
