#pragma once

#include <cstdint>
#include <vector>

class FieldVisitor;
struct DoStats;

/// What the damage objects of a skill gain with its awakening: a table of steps for each number.
struct AwakeningDOStats {
    std::vector<int32_t> spawnCount;
    std::vector<float> spawnInterval;
    std::vector<int32_t> repeat;
    std::vector<float> repeatDelay;
    std::vector<float> lifeSpan;
    std::vector<float> damageInterval;
    std::vector<float> damageScale;
    std::vector<double> damageMultiplier;

    void AddValueTo(DoStats& stats, int32_t awakening) const;

    void Fields(FieldVisitor& fields);
};
