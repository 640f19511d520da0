#pragma once

#include "engine/core/Fields.h"

/// When, how often and how large the damage objects of a spawner come. The spawner and what it sent share one.
struct DoStats {
    float damageDelay = 0.0f;
    int32_t spawnCount = 1;
    float spawnInterval = 0.0f;
    int32_t repeat = 1;
    float repeatDelay = 0.0f;
    /// Without any, they stay until their owner ends them.
    float lifeSpan = 3.0f;
    /// Only shown: the hits are those of a damage processor.
    int64_t damage = 0;
    /// Without any, each hits once.
    float damageInterval = 0.0f;
    float damageScale = 1.0f;
    /// 0: off.
    double damageMultiplier = 0.0;

    void Fields(FieldVisitor& fields) {
        fields("damageDelay", damageDelay)("spawnCount", spawnCount)("spawnInterval", spawnInterval)("repeat", repeat);
        fields("repeatDelay", repeatDelay)("lifeSpan", lifeSpan)("damage", damage)("damageInterval", damageInterval);
        fields("damageScale", damageScale)("damageMultiplier", damageMultiplier);
    }
};
