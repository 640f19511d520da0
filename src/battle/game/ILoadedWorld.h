#pragma once

#include "engine/core/Math.h"
#include "framework/entities/EntitySpawn.h"

/// Who appears, and where.
struct WorldSpawnData {
    EntitySpawn entitySpawn;
    Vec3 position{0.0f};
    Vec3 rotation{0.0f};

    void Fields(FieldVisitor& fields) { fields("entitySpawn", entitySpawn)("position", position)("rotation", rotation); }
};

/// The world that a game is played in, with the stage that comes next. The implementing object has a Lifetime.
class ILoadedWorld {
public:
    virtual ~ILoadedWorld() = default;
    virtual const WorldSpawnData& GetPlayerSpawn() const = 0;
};
