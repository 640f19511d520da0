#pragma once

#include "engine/core/Lifetime.h"

#include <cstdint>

/// Something of the player's that lives as long as the game runs and is described by data: an item, the hero, the
/// death tree.
class GameEntity : public Lifetime {
public:
    /// That of its data.
    virtual uint32_t GetId() const = 0;
};
