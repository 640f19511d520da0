/*
 * Names the authored values of a spawner for the visitor; the wandering kind passes on the common
 * ones first and then adds its two distances.
 */
#include "stages/waves/SubWaveData.h"

void SubWaveData::Fields(FieldVisitor& fields) {
    fields("delay", delay)("interval", interval)("minSpawnCount", minSpawnCount)("maxSpawnCount", maxSpawnCount)("spawnPoint", spawnPoint);
    fields("wavePointDistance", wavePointDistance)("wavePointRandOffset", wavePointRandOffset)("units", units);
}

void WanderSubWaveData::Fields(FieldVisitor& fields) {
    SubWaveData::Fields(fields);
    fields("wavePointMinDistance", wavePointMinDistance)("wavePointMaxDistance", wavePointMaxDistance);
}
