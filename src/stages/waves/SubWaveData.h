#pragma once

#include "stages/waves/StageWaveEnemy.h"

/// A spawner of a wave, as authors write it: which groups of enemies come, around which point, and at what rhythm.
struct SubWaveData {
    // Seconds. With an interval of 0 they come as fast as there is room.
    float delay = 0.0f;
    float interval = 0.0f;
    /// Groups in each call, without the largest number.
    int32_t minSpawnCount = 4;
    int32_t maxSpawnCount = 6;
    Vec3 spawnPoint{0.0f};
    /// From there to each group, and how far its units stand apart.
    float wavePointDistance = 0.0f;
    float wavePointRandOffset = 0.0f;
    std::vector<StageWaveSpawn> units;

    void Fields(FieldVisitor& fields);
};

/// Its groups are spread over a ring.
struct WanderSubWaveData : SubWaveData {
    float wavePointMinDistance = 3.0f;
    float wavePointMaxDistance = 10.0f;

    void Fields(FieldVisitor& fields);
};
