/*
 * Steers a projectile towards a unit or a point by way of its following trajectory. The trajectory
 * reports the arrival, and HandleReached turns that into a hit and an explosion. If the target is
 * disabled on the way, its last position becomes the destination, so the flight still ends
 * somewhere.
 */
#include "combat/projectiles/WorldTargetingProjectile.h"

#include "combat/projectiles/IFollow.h"
#include "engine/core/Log.h"

#include <stdexcept>

void WorldTargetingProjectile::Fields(FieldVisitor& fields) {
    WorldProjectile::Fields(fields);
    fields("explodeOnReached", _explodeOnReached)("radius", _radius);
}

void WorldTargetingProjectile::OnCreate() {
    // Needed before the base's OnCreate, as in the base class.
    _followTrajectory = GetObject().GetComponent<IFollow>();
    WorldProjectile::OnCreate();
}

void WorldTargetingProjectile::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    if (!_followTrajectory) throw std::logic_error("This projectile needs a trajectory that follows: " + GetObject().GetName());
    WorldProjectile::Initialize(instanceId, game, args);
    _target = nullptr;
}

void WorldTargetingProjectile::Activate() {
    WorldProjectile::Activate();
    // SetTarget subscribes only while the projectile is running, so a target that was set earlier
    // gets its watch here.
    if (IDamageable* target = GetTarget()) Watch(*target);
    _reached = _followTrajectory->OnReachedEvent.Add([this] { HandleReached(); });
}

void WorldTargetingProjectile::Deactivate() {
    WorldProjectile::Deactivate();
    _targetDisabled.Reset();
    _reached.Reset();
}

void WorldTargetingProjectile::Launch(Vec3 targetPoint) {
    _followTrajectory->SetDestination(targetPoint);
    Launch();
}

void WorldTargetingProjectile::Launch(IDamageable& target) {
    SetTarget(&target);
    Launch();
}

void WorldTargetingProjectile::SetTarget(IDamageable* target) {
    // Drops the watch on the former target first; otherwise its end would redirect a flight that
    // now goes elsewhere.
    _targetDisabled.Reset();
    _target = target;
    if (target && target->IsDead()) Log::Error("SetTarget :: Target Is Dead!!!");
    else _followTrajectory->SetFollowTarget(target ? &target->GetUnit().GetObject() : nullptr);
    if (target && IsRunning()) Watch(*target);
}

void WorldTargetingProjectile::Watch(IDamageable& target) {
    _targetDisabled = target.OnDisableEvent.Add([this](IDamageable& gone) {
        _followTrajectory->SetFollowTarget(nullptr);
        _followTrajectory->SetDestination(gone.GetUnit().GetTransform().GetPosition());
        _target = nullptr;
        _targetDisabled.Reset();
    });
}

void WorldTargetingProjectile::HandleReached() {
    const int32_t life = GetInstanceId();
    // Without a target this does nothing, and only the explosion is left. With one, the hit may
    // already have exploded the projectile, hence the check of its life below.
    Hit(GetTarget());
    if (_explodeOnReached && IsAlive(life)) Explode();
}
