/*
 * Spawns an object at its own position again and again while active. Initialize has to come before
 * Activate: without a game the routine ends at once.
 */
#include "combat/spawners/TrailSpawner.h"

#include "battle/game/Game.h"

void TrailSpawner::Initialize(const DamageObjectInitializationArgs& args, Game& game) {
    _trailDoInitializationArgs = args;
    _game = &game;
}

void TrailSpawner::Activate() {
    SetEnabled(true);
    StartRoutine(TrailRoutine());
}

void TrailSpawner::Deactivate() {
    SetEnabled(false);
    StopAllRoutines();
}

Routine TrailSpawner::TrailRoutine() {
    while (_game) {
        _game->SpawnGameEntity(_trailDoSpawn, GetTransform().GetPosition(), &_trailDoInitializationArgs);
        co_await Seconds(_interval);
    }
}
