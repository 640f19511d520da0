/*
 * Declares a component that drops an authored object at a fixed interval between Activate and
 * Deactivate.
 */
#pragma once

#include "combat/objects/DamageObjectInitializationArgs.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"

class Game;

/// Leaves a trail of damage objects behind what moves.
class TrailSpawner final : public Component {
public:
    void Initialize(const DamageObjectInitializationArgs& args, Game& game);
    void Activate();
    void Deactivate();

    void Fields(FieldVisitor& fields) override { fields("interval", _interval)("trailDoSpawn", _trailDoSpawn); }

private:
    Routine TrailRoutine();

    /// Seconds.
    float _interval = 0.1f;
    EntitySpawn _trailDoSpawn;
    // A member rather than a local, because each spawn is given its address.
    DamageObjectInitializationArgs _trailDoInitializationArgs;
    Ref<Game> _game;
};
