#pragma once

#include "combat/projectiles/ProjectileInitializationArgs.h"
#include "framework/entities/EntitySpawn.h"

class IDamageable;
class IProjectileTrajectory;

/// Something that flies, hits, and ends in an explosion: on a hit, on arrival or when its time is over. How it moves is
/// the affair of its trajectory; whom it hits, of each kind of projectile.
class WorldProjectile : public WorldGameEntity {
public:
    Event<> OnInitializedEvent;
    Event<IDamageable&> OnHitEvent;

    using WorldGameEntity::Initialize;
    /// Takes nothing but ProjectileInitializationArgs. Its life begins here, not when it is launched.
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    virtual void Launch();
    /// None: nothing happens.
    void Hit(IDamageable* damageable);
    /// The end. Later calls do nothing.
    void Explode();

    IProjectileTrajectory* GetTrajectory() const { return _trajectory; }
    /// Who sent it; none once that one is gone.
    WorldUnit* GetUnit() const;
    const std::shared_ptr<IDamageProcessor>& GetDamageProcessor() const { return _damageProcessor; }
    void SetDamageProcessor(std::shared_ptr<IDamageProcessor> damageProcessor) { _damageProcessor = std::move(damageProcessor); }
    LayerMask GetTargetMask() const { return _targetMask; }
    void SetTargetMask(LayerMask mask) { _targetMask = mask; }
    bool ExplodesOnHit() const { return _explodeOnHit; }
    float GetLifeSpan() const { return _lifeSpan; }
    /// Of what its explosion covers.
    float GetDamageScale() const { return _damageScale; }
    void SetDamageScale(float scale) { _damageScale = scale; }
    /// Of itself.
    float GetScale() const { return _scale; }
    virtual void SetScale(float scale);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override;

protected:
    void TearDown() override;

private:
    static constexpr float DEFAULT_LIFE_SPAN = 1.0f;

    bool _hasGlobalGameDataLaunchVFX = false;
    EntitySpawn _explosionSpawn;
    bool _explodeOnHit = true;
    /// Its hits do no harm by themselves.
    bool _damageFree = false;

    /// On the same object, as long as this is.
    IProjectileTrajectory* _trajectory = nullptr;
    EntityRef<WorldUnit> _unit;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
    LayerMask _targetMask;
    float _lifeSpan = DEFAULT_LIFE_SPAN;
    double _despawnTime = 0.0;
    float _damageScale = 1.0f;
    float _scale = 1.0f;
};
