/*
 * Picks the places for a whole round at its start, then puts one object on each. With scanning on,
 * places come from colliders around the scan point that match the target mask, and random points
 * fill up the rest. The scan point is the origin until it is set.
 */
#include "combat/spawners/ScannableDamageObjectSpawner.h"

#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/Chance.h"

#include <algorithm>

ScannableDamageObjectSpawner::ScannableDamageObjectSpawner(const ScannableDamageObjectSpawnerGenerator& generator)
    : DamageObjectSpawner(generator), _scanGenerator(generator) {}

std::vector<Vec3> ScannableDamageObjectSpawner::FindPlaces() const {
    std::vector<Vec3> places;
    // A negative count would turn into a huge size_t, so it becomes 0 and the round stays empty.
    const size_t count = static_cast<size_t>(std::max(_args->doStats->spawnCount, 0));
    if (_scanGenerator.IsScanEnabled()) {
        std::vector<Collider*> found(count);
        // Shrinks to what was found: with a count of 3 and one enemy, one place is the enemy's and
        // two are random.
        found.resize(Physics::Get().FindAllInCircle(Vec2(_scanPoint), _scanGenerator.GetScanRadius(), _args->targetMask, found));
        for (const Collider* collider : found) places.push_back(collider->GetTransform().GetPosition());
    }
    while (places.size() < count) places.push_back(Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(_scanPoint), _scanGenerator.GetRandomPointRadius()), 0.0f));
    return places;
}

Routine ScannableDamageObjectSpawner::SpawnOneShotRoutine(OnSpawned onSpawned) {
    if (_scanGenerator.IsScanEnabled()) co_await NextFixedStep();
    // Taken once, so objects that come after a wait don't follow enemies that have moved.
    const std::vector<Vec3> places = FindPlaces();
    for (size_t i = 0; i < places.size(); ++i) {
        if (const float wait = GetWaitBefore(static_cast<int>(i)); wait > 0.0f) co_await Seconds(wait);
        Spawn(GetObjectSpawn(), places[i], GetSpawnRotation(), *_args, onSpawned);
    }
}
