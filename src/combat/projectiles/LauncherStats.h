#pragma once

#include <cstdint>
#include <vector>

class FieldVisitor;

/// How many projectiles a launcher sends, when, and what each is like.
struct LauncherStats {
    int32_t projectileCount = 1;
    /// Between two of a volley; without any they all come at once.
    float launchInterval = 0.0f;
    /// Volleys.
    int32_t repeat = 1;
    float repeatDelay = 0.0f;
    float lifeSpan = 1.0f;
    /// Only shown: the hits are those of a damage processor.
    int64_t damage = 0;
    /// Of the area that an explosion hits.
    float damageScale = 1.0f;
    float projectileScale = 1.0f;
    bool explodeOnHit = true;

    void Fields(FieldVisitor& fields);
};

/// What a skill's launcher gains with its awakening: a table of steps for each number.
struct AwakeningLauncherStats {
    std::vector<int32_t> projectileCount;
    std::vector<float> launchInterval;
    std::vector<int32_t> repeat;
    std::vector<float> repeatDelay;
    std::vector<float> lifeSpan;
    std::vector<float> projectileScale;
    std::vector<float> damageScale;
    std::vector<bool> explodeOnHit;

    void AddValueTo(LauncherStats& stats, int32_t awakening) const;

    void Fields(FieldVisitor& fields);
};
