#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/Routine.h"
#include "framework/entities/EntitySpawn.h"

#include <memory>

class Game;
class IDamageProcessor;
class WorldProjectile;

/// Hurts all around a place. Whoever sends it may be gone by then, so that it holds everything itself:
///
///     Explosion::Of(projectile, radius, multiplier, true).Start(0.5f);
struct Explosion {
    /// Of a projectile as it is now.
    static Explosion Of(const WorldProjectile& projectile, float radius, double damageMultiplier, bool includeEffects);
    void Start(float delay) &&;

    /// It ends with the battle.
    Ref<Game> game;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    Vec3 center{0.0f};
    float radius = 0.0f;
    LayerMask targetMask;
    /// None: the sender shows it.
    EntitySpawn vfxSpawn;

private:
    static Routine ExplodeRoutine(Explosion explosion, float delay);
};
