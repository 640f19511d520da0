/*
 * Runs a projectile's life from initialization to explosion. OnCreate finds the trajectory,
 * Initialize copies the launch arguments and fixes the end time, and OnUpdate explodes the
 * projectile once that time is past. Hit deals the damage, raises its event and may bring the
 * explosion earlier. Both ways end in Explode, which despawns it.
 */
#include "combat/projectiles/WorldProjectile.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/VFX.h"
#include "battle/game/Game.h"
#include "battle/game/GlobalGameData.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/IProjectileTrajectory.h"
#include "engine/core/Time.h"

#include <stdexcept>

void WorldProjectile::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("hasGlobalGameDataLaunchVFX", _hasGlobalGameDataLaunchVFX)("explosionSpawn", _explosionSpawn);
    fields("explodeOnHit", _explodeOnHit)("damageFree", _damageFree);
}

void WorldProjectile::OnCreate() {
    // Before the base puts it to sleep.
    _trajectory = GetObject().GetComponent<IProjectileTrajectory>();
    WorldGameEntity::OnCreate();
}

void WorldProjectile::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    if (!_trajectory) throw std::logic_error("A projectile needs a trajectory: " + GetObject().GetName());
    // Arguments of another type throw std::bad_cast here, before any member has changed. The
    // pointer itself must not be null.
    const auto& own = dynamic_cast<const ProjectileInitializationArgs&>(*args);
    _targetMask = own.targetMask;
    _damageProcessor = own.damageProcessor;
    _unit = own.unit;
    if (own.launcherStats) {
        _damageScale = own.launcherStats->damageScale;
        _lifeSpan = own.launcherStats->lifeSpan;
        _explodeOnHit = own.launcherStats->explodeOnHit;
    } else {
        _lifeSpan = DEFAULT_LIFE_SPAN;
    }
    SetScale(own.launcherStats ? own.launcherStats->projectileScale : 1.0f);
    _trajectory->Initialize(*this);
    // Fixed once: initialized at 12.0 with the default span of 1.0, it explodes in the first
    // update after 13.0, launched or not.
    _despawnTime = Time::Now() + _lifeSpan;
    WorldGameEntity::Initialize(instanceId, game, args);
    OnInitializedEvent();
}

void WorldProjectile::Activate() {
    WorldGameEntity::Activate();
    _trajectory->Activate();
}

void WorldProjectile::Deactivate() {
    WorldGameEntity::Deactivate();
    // The base's OnCreate can bring us here before Initialize has checked that there is a
    // trajectory.
    if (_trajectory) _trajectory->Deactivate();
}

void WorldProjectile::TearDown() {
    WorldGameEntity::TearDown();
    if (_trajectory) _trajectory->Destroy();
}

WorldUnit* WorldProjectile::GetUnit() const { return _unit.Get(); }

void WorldProjectile::SetScale(float scale) {
    _scale = scale;
    GetTransform().SetLocalScale(Vec3(scale));
}

void WorldProjectile::Launch() {
    if (!_hasGlobalGameDataLaunchVFX) return;
    if (const GlobalGameData* data = Game::GetGlobalGameData()) VFX::SpawnAsync(data->GetProjectileLaunchVFXSpawn(), GetTransform().GetPosition());
}

void WorldProjectile::OnUpdate() {
    if (Time::IsPast(_despawnTime)) Explode();
}

void WorldProjectile::Hit(IDamageable* damageable) {
    if (!damageable) return;
    const int32_t life = GetInstanceId();
    if (!_damageFree && _damageProcessor) {
        // This copy keeps the processor alive through the call, even if the damage ends this
        // projectile or SetDamageProcessor replaces the member meanwhile.
        const std::shared_ptr<IDamageProcessor> damageProcessor = _damageProcessor;
        damageProcessor->ProcessDamage(*damageable);
        // That may have been the end of the battle.
        if (!IsAlive(life)) return;
    }
    OnHitEvent(*damageable);
    // Checked again, because a listener of the event may have ended this life as well.
    if (_explodeOnHit && IsAlive(life)) Explode();
}

void WorldProjectile::Explode() {
    if (IsDespawned()) return;
    // The explosion grows with the damage scale, not with the projectile's own scale.
    if (const Ref<VFX> explosion = VFX::Spawn(_explosionSpawn, GetTransform().GetPosition())) {
        explosion->GetTransform().SetLocalScale(Vec3(_damageScale));
    }
    Despawn(true);
}
