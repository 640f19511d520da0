/*
 * Declares the charge in a plain form and in one that grows with a skill's awakening. The base
 * keeps the dash limit and the trail flag as protected working values, which the subclass raises
 * after the base has reset them.
 */
#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/WorldUnit.h"
#include "combat/damage/AwakeningTables.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

class DamageObjectSpawnerGenerator;
class IDamageObject;
class IDamageObjectSpawner;
class RushEffectGenerator;

/// The caster charges from enemy to enemy, a little past each, with a damage object around it.
class Rush : public SkillAction {
public:
    struct Settings {
        /// Seconds that it lasts at most, and those after the last dash.
        float duration = 0.0f;
        float rushFinishDelay = 0.2f;
        // Dashes after the start. At 0 the charge ends as soon as the effect reports its first
        // arrival.
        int32_t maxDash = 0;
        // How far around the caster an enemy is looked for.
        float dashScanRadius = 0.0f;
        // Distance added beyond the target, along the line from the caster.
        float rushOverDist = 0.0f;
        const DamageObjectSpawnerGenerator* rushDOSpawnerGenerator = nullptr;
        const RushEffectGenerator* rushEffectGenerator = nullptr;
        bool hasTrailDO = false;
        // Share of the rush's damage that the trail deals, so 0.5 means half.
        double trailDamageMultiplier = 0.0;
        // May be null; then there is no trail, whatever the flag says.
        const DamageObjectSpawnerGenerator* trailDOSpawnerGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    Rush(const SkillActionGenerator& generator, const Settings& settings);
    ~Rush() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    void CleanUp() override;

    IDamageObjectSpawner& GetSpawner() const { return *_rushDOSpawner; }

    int32_t _maxDash = 0;
    bool _hasTrailDO = false;

private:
    void Carry(IDamageObject& object);
    Vec3 FindRushTargetPoint() const;
    // Static with a shared pointer, so that the running routine holds the action itself.
    static Routine TrailRoutine(std::shared_ptr<Rush> self);

    // A reference into the generator, which has to outlive the action.
    const Settings& _settings;
    std::unique_ptr<IDamageObjectSpawner> _rushDOSpawner;
    std::unique_ptr<IDamageObjectSpawner> _trailDOSpawner;
    double _finishTime = 0.0;
    EntityRef<WorldUnit> _rushing;
    // References that are tested before use, since a damage object may be gone before the charge
    // ends.
    std::vector<EntityRef<WorldGameEntity>> _carried;
    RoutineHandle _trailDOSpawnRoutine;
};

/// The same as an item: it grows with its awakening.
class SkillRush final : public Rush {
public:
    struct AwakeningStats {
        std::vector<int32_t> maxDash;
        std::vector<bool> hasTrailDO;

        void Fields(FieldVisitor& fields) { fields("maxDash", maxDash)("hasTrailDO", hasTrailDO); }
    };
    struct Settings : GrowingSettings<Rush::Settings, AwakeningTables<AwakeningStats>> {
        int64_t GetDamageAt(int32_t level) const;
    };

    SkillRush(const SkillActionGenerator& generator, const Settings& settings) : Rush(generator, settings), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    // The same object that the base refers to, seen here with its awakening tables.
    const Settings& _settings;
};

class RushGenerator final : public SkillActionGeneratorT<Rush> {};
class SkillRushGenerator final : public SkillActionGeneratorT<SkillRush> {};
