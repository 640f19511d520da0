#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/Routine.h"

#include <memory>

class Game;
class IDamageProcessor;
class WorldProjectile;

/// Hurts all around a place. It is taken from a projectile as it is now, and goes on without it:
///
///     ProjectileExplosion::Of(projectile, radius, multiplier, true).Start(0.5f);
struct ProjectileExplosion {
    static ProjectileExplosion Of(const WorldProjectile& projectile, float radius, double damageMultiplier, bool includeEffects);
    void Start(float delay) &&;

    /// It ends with the battle.
    Ref<Game> game;
    std::shared_ptr<IDamageProcessor> damageProcessor;
    Vec2 center{0.0f};
    float radius = 0.0f;
    LayerMask targetMask;

private:
    static Routine ExplodeRoutine(ProjectileExplosion explosion, float delay);
};
