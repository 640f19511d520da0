/*
 * Declares a mine that is both an entity and a damage object, so that whoever keeps it as the
 * latter still reaches the entity through GetEntity. It takes mask, processor and unit from its
 * arguments, and ends on the first contact or when its timing is over.
 */
#pragma once

#include "combat/objects/AreaTiming.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/IDamageObject.h"
#include "framework/entities/EntitySpawn.h"

/// Lies there until somebody steps on it.
class CircleMine final : public WorldGameEntity, public IDamageObject {
public:
    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    WorldGameEntity& GetEntity() override { return *this; }
    WorldUnit* GetUnit() const { return _unit.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnFixedUpdate() override;
    void OnTriggerEnter(Collider& other) override;

private:
    /// Whatever its size.
    float _explosionRadius = 0.0f;
    EntitySpawn _explosionVFXSpawn;
    LayerMask _damageMask;
    float _duration = 0.0f;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
    EntityRef<WorldUnit> _unit;
    AreaTiming _timing;
};
