#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/damage/AwakeningTables.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/DoStats.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"
#include "framework/entities/EntitySpawn.h"

/// Sends volleys of damage objects out to the sides, from where its caster stood at the cast. They may drag a trail of
/// weaker ones behind them. New casts may begin while others go on.
class BoxDamageDealer : public SkillAction {
public:
    struct Settings {
        /// Volleys of a cast, with this many seconds in between.
        int32_t spawnCount = 0;
        float spawnDelay = 0.0f;
        float horizontalOffset = 0.0f;
        /// For each volley, between which heights it comes; the last one goes for all that follow.
        std::vector<Vec2> verticalOffsets;
        /// Units per second.
        float doSpeed = 0.0f;
        /// Otherwise only to the right.
        bool bidirectionalEnabled = false;
        /// A MovableColliderDo, with a TrailSpawner where there are trails.
        EntitySpawn doSpawn;
        DoStats doStats;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;
        bool hasTrailDamageObject = false;
        DoStats trailDoStats;
        double trailDamageMultiplier = 0.0;

        void Fields(FieldVisitor& fields);
    };

    BoxDamageDealer(const SkillActionGenerator& generator, const Settings& settings) : SkillAction(generator, ERuns::Overlapping), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

    DamageObjectInitializationArgs _args;
    bool _bidirectionalEnabled = false;
    bool _hasTrailDO = false;

private:
    /// Side: 1 is right, -1 left.
    void Send(Game& game, Vec3 from, float side, Vec2 heights);
    DamageObjectInitializationArgs MakeTrailArgs() const;

    const Settings& _settings;
};

/// The same as an item: it grows with its awakening.
class SkillBoxDamageDealer final : public BoxDamageDealer {
public:
    struct LevelStats {
        void Fields(FieldVisitor&) {}
    };
    struct AwakeningStats {
        std::vector<float> damageScale;
        std::vector<bool> bidirectionalEnabled;
        std::vector<bool> hasTrailDO;

        void Fields(FieldVisitor& fields) { fields("damageScale", damageScale)("bidirectionalEnabled", bidirectionalEnabled)("hasTrailDO", hasTrailDO); }
    };
    using Settings = GrowingSettings<BoxDamageDealer::Settings, AwakeningTables<AwakeningStats, LevelStats>>;

    SkillBoxDamageDealer(const SkillActionGenerator& generator, const Settings& settings) : BoxDamageDealer(generator, settings), _settings(settings) {}

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;

private:
    const Settings& _settings;
};

class BoxDamageDealerGenerator final : public SkillActionGeneratorT<BoxDamageDealer> {};
class SkillBoxDamageDealerGenerator final : public SkillActionGeneratorT<SkillBoxDamageDealer> {};
