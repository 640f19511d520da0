#pragma once

#include <cstdint>

class WorldGameEntity;

/// Takes a part of what would hit a unit.
class IShield {
public:
    virtual ~IShield() = default;

    virtual WorldGameEntity& GetEntity() = 0;
    /// Gives what is left of the damage.
    virtual int64_t Defend(int64_t damage) = 0;
};
