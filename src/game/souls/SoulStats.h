#pragma once

#include "battle/effects/StatusEffectProcessor.h"
#include "combat/damage/AwakeningTables.h"
#include "game/souls/SoulAttack.h"

class FieldVisitor;
struct DoStats;
struct LauncherStats;

// What attacks gain with each step of soul.

struct SoulDOStats {
    int32_t spawnCount = 0;
    float lifeSpan = 0.0f;
    float damageInterval = 0.0f;
    float damageScale = 0.0f;

    void AddValueTo(DoStats& stats, int32_t soul) const;
    void Fields(FieldVisitor& fields);
};

struct SoulLauncherStats {
    int32_t projectileCount = 0;
    float lifeSpan = 0.0f;
    float projectileScale = 0.0f;
    float damageScale = 0.0f;

    void AddValueTo(LauncherStats& stats, int32_t soul) const;
    void Fields(FieldVisitor& fields);
};

struct SoulMeteorStats {
    float damageScale = 0.0f;

    void AddValueTo(DoStats& stats, int32_t soul) const;
    void Fields(FieldVisitor& fields);
};

struct SoulRushStats {
    int32_t maxDash = 0;

    void AddValueTo(int32_t& dashes, int32_t soul) const { dashes += maxDash * soul; }
    void Fields(FieldVisitor& fields);
};

// And with the pet's awakening, where the spawners and launchers of skills don't have it already.

struct AwakeningMeteorStats {
    std::vector<float> damageScale;

    void AddValueTo(DoStats& stats, int32_t awakening) const;
    void Fields(FieldVisitor& fields);
};

struct AwakeningRushStats {
    void AddValueTo(int32_t&, int32_t) const {}
    void Fields(FieldVisitor&) {}
};

/// All of it for one kind of attack, and what its hits do besides at each step of awakening.
template <class SoulStats, class AwakeningStats>
struct SoulTables {
    SoulStats soulStats;
    bool overrideAwakeningStats = true;
    AwakeningStats awakeningStats;
    bool overrideStatusEffectProcessors = false;
    std::vector<StatusEffectProcessor> awakeningStatusEffectProcessors;

    /// From the authored values each time, or they would grow with every attack. The processor may be none.
    template <class Stats>
    void Update(Stats& stats, const Stats& authored, IDamageProcessor* damageProcessor, const SoulAttack& attack) const {
        stats = authored;
        soulStats.AddValueTo(stats, attack.GetConsumedSoul());
        if (overrideAwakeningStats) awakeningStats.AddValueTo(stats, attack.GetAwakening());
        if (!damageProcessor) return;
        damageProcessor->UpdateValues();
        if (overrideStatusEffectProcessors) SetEffectProcessorAt(*damageProcessor, awakeningStatusEffectProcessors, attack.GetAwakening());
    }

    /// Skills call one of them otherwise than spawners and launchers do.
    void Fields(FieldVisitor& fields, const char* overrideProcessorsName = "overrideStatusEffectProcessors") {
        fields("soulStats", soulStats)("overrideAwakeningStats", overrideAwakeningStats)("awakeningStats", awakeningStats);
        fields(overrideProcessorsName, overrideStatusEffectProcessors)("awakeningStatusEffectProcessors", awakeningStatusEffectProcessors);
    }
};

/// The data of whatever sends things for a soul attack, and of how much these grow.
template <class Base, class SoulStats, class AwakeningStats>
class SoulGeneratorT : public Base {
public:
    using Tables = SoulTables<SoulStats, AwakeningStats>;

    const Tables& GetTables() const { return _tables; }

    void Fields(FieldVisitor& fields) override {
        Base::Fields(fields);
        _tables.Fields(fields);
    }

private:
    Tables _tables;
};
