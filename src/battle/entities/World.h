#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <deque>
#include <vector>

class WorldGameEntity;

/// The battlefield of a level: what is spawned stands below it, and it lists the entities that are in the battle, in
/// no order. One that is destroyed leaves by itself.
class World final : public Component {
public:
    /// Gives its index. One that is in a list already goes from there to this one.
    int32_t AddGameEntity(WorldGameEntity& entity);
    /// One that isn't in this list changes nothing.
    void RemoveGameEntity(WorldGameEntity& entity);
    void ClearGameEntity();

    int32_t GetGameEntityCount() const { return static_cast<int32_t>(_gameEntities.size()); }
    WorldGameEntity& GetGameEntity(int32_t indexInWorld) const { return *_gameEntities.at(static_cast<size_t>(indexInWorld)); }
    const std::vector<WorldGameEntity*>& GetGameEntityAll() const { return _gameEntities; }

    void OnUpdate() override { EndDepartures(false); }
    /// Nobody sees any more how they fade away.
    void OnDisable() override { EndDepartures(true); }
    void OnDestroy() override { ClearGameEntity(); }

private:
    friend class WorldGameEntity;

    /// An entity that has left the battle and is gone a moment later, also when it is hidden meanwhile.
    struct Departure {
        Ref<WorldGameEntity> entity;
        uint32_t number;
        double end;
    };
    void EndLater(WorldGameEntity& entity, uint32_t number, double seconds);
    void EndDepartures(bool all);

    std::vector<WorldGameEntity*> _gameEntities;
    std::deque<Departure> _departures;
};
