/*
 * Keeps the list of entities in the battle and the queue of those that are fading away. Each
 * entity stores its own index, so that removal needs no search; list and index must change
 * together.
 */
#include "battle/entities/World.h"

#include "battle/entities/WorldGameEntity.h"
#include "engine/core/Time.h"

int32_t World::AddGameEntity(WorldGameEntity& entity) {
    if (entity._world) entity._world->RemoveGameEntity(entity);
    entity._world = this;
    entity._indexInWorld = GetGameEntityCount();
    _gameEntities.push_back(&entity);
    return entity._indexInWorld;
}

void World::RemoveGameEntity(WorldGameEntity& entity) {
    if (entity._world != this) return;
    // The last one takes its place.
    _gameEntities[static_cast<size_t>(entity._indexInWorld)] = _gameEntities.back();
    // Of A, B and C, removing A puts C at 0 and tells it so. If the removed one is itself the
    // last, both writes change nothing.
    _gameEntities.back()->_indexInWorld = entity._indexInWorld;
    _gameEntities.pop_back();
    entity._world = nullptr;
    entity._indexInWorld = -1;
}

void World::ClearGameEntity() {
    while (!_gameEntities.empty()) RemoveGameEntity(*_gameEntities.back());
}

void World::EndLater(WorldGameEntity& entity, uint32_t number, double seconds) { _departures.push_back({&entity, number, Time::Now() + seconds}); }

void World::EndDepartures(bool all) {
    // All take equally long, so that the first to leave is the first to go.
    while (!_departures.empty() && (all || Time::IsDue(_departures.front().end))) {
        const Departure departure = _departures.front();
        // Taken off before the call, whose listeners may queue further departures.
        _departures.pop_front();
        if (departure.entity) departure.entity->EndDeparture(departure.number);
    }
}
