#pragma once

#include "combat/spawners/DamageObjectSpawner.h"

class ScannableDamageObjectSpawnerGenerator;

/// Where enemies stand around a point, and at random where there are too few.
class ScannableDamageObjectSpawner : public DamageObjectSpawner {
public:
    explicit ScannableDamageObjectSpawner(const ScannableDamageObjectSpawnerGenerator& generator);

    void SetScanPoint(Vec3 point) { _scanPoint = point; }

protected:
    Routine SpawnOneShotRoutine(OnSpawned onSpawned) override;

private:
    std::vector<Vec3> FindPlaces() const;

    const ScannableDamageObjectSpawnerGenerator& _scanGenerator;
    Vec3 _scanPoint{0.0f};
};
