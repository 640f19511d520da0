#pragma once

#include "battle/entities/WorldGameEntity.h"
#include "battle/units/IShield.h"
#include "engine/scene/LayerTable.h"
#include "framework/entities/EntitySpawn.h"

#include <memory>

class IDamageProcessor;

struct ShieldInitializationArgs : WorldGameEntityInitializationArgs {
    /// Whom its explosion hits, and how.
    LayerMask targetMask;
    std::shared_ptr<IDamageProcessor> damageProcessor;
};

/// Hangs on a unit, keeps off a part of each hit, and may strike back with all of it at its end:
///
///     damageable.AddShield(shield);
///     co_await Seconds(shield.GetDuration());
///     shield.Explode();
///     shield.Despawn(true);
class Shield final : public WorldGameEntity, public IShield {
public:
    /// Whoever puts it on a unit takes it away again.
    float GetDuration() const { return _duration; }

    WorldGameEntity& GetEntity() override { return *this; }
    int64_t Defend(int64_t damage) override;
    /// Does nothing for those that don't explode. It outlives the shield.
    void Explode();

    using WorldGameEntity::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Fields(FieldVisitor& fields) override;

private:
    /// Seconds.
    float _duration = 0.0f;
    double _defendRatio = 0.0;
    bool _hasExplosion = false;
    /// What it kept off, so many times, comes on top of its explosion.
    bool _hasDamageMirror = false;
    double _defendDamageMultiplier = 0.0;
    float _explosionDelay = 0.0f;
    float _explosionRadius = 0.0f;
    EntitySpawn _explosionVFXSpawn;

    LayerMask _targetMask;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    int64_t _totalDefendDamage = 0;
};
