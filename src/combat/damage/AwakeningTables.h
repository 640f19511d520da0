#pragma once

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/StatusEffectProcessor.h"
#include "framework/ValueCurves.h"

#include <memory>
#include <vector>

/// What a table says for one step of awakening; nothing past its end.
template <class T>
T GetAtAwakening(const std::vector<T>& table, int32_t awakening) {
    return awakening >= 0 && size_t(awakening) < table.size() ? table[size_t(awakening)] : T{};
}

/// Gives the hits the effects that a table says for one step. False past its end: they keep those that they have.
template <class Processor>
bool SetEffectProcessorAt(IDamageProcessor& damageProcessor, const std::vector<Processor>& table, int32_t awakening) {
    if (awakening < 0 || size_t(awakening) >= table.size()) return false;
    damageProcessor.SetEffectProcessor(std::make_shared<Processor>(table[size_t(awakening)]));
    return true;
}

/// What the hits of a skill gain with its level.
struct LevelDamageStats {
    IncrementalValueLong damage;

    void Fields(FieldVisitor& fields) { fields("damage", damage); }
};

/// What every hit that comes from a skill gains with the skill's level and awakening.
template <class AwakeningStats, class LevelStats = LevelDamageStats>
struct AwakeningTables {
    LevelStats levelStats;
    bool overrideAwakeningStats = true;
    AwakeningStats awakeningStats;
    bool overrideAwakeningStatusEffectProcessors = false;
    std::vector<StatusEffectProcessor> awakeningStatusEffectProcessors;

    template <class Stats>
    void AddValueTo(Stats& stats, int32_t awakening) const {
        if (overrideAwakeningStats) awakeningStats.AddValueTo(stats, awakening);
    }

    void SetEffectProcessor(IDamageProcessor& damageProcessor, int32_t awakening) const {
        if (overrideAwakeningStatusEffectProcessors) SetEffectProcessorAt(damageProcessor, awakeningStatusEffectProcessors, awakening);
    }

    void Fields(FieldVisitor& fields) {
        fields("levelStats", levelStats)("overrideAwakeningStats", overrideAwakeningStats)("awakeningStats", awakeningStats);
        fields("overrideAwakeningStatusEffectProcessors", overrideAwakeningStatusEffectProcessors);
        fields("awakeningStatusEffectProcessors", awakeningStatusEffectProcessors);
    }
};

/// The settings of a skill action that grows: those of the plain one, and by how much.
template <class Settings, class Tables>
struct GrowingSettings : Settings {
    Tables tables;

    void Fields(FieldVisitor& fields) {
        Settings::Fields(fields);
        tables.Fields(fields);
    }
};
