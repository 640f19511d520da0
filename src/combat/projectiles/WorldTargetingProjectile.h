#pragma once

#include "battle/units/TargetRef.h"
#include "combat/projectiles/WorldProjectile.h"

class IFollow;

/// Goes after one target and hits it on arrival. When the target is gone, it ends where that one was last.
class WorldTargetingProjectile : public WorldProjectile {
public:
    using WorldProjectile::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    using WorldProjectile::Launch;
    void Launch(Vec3 targetPoint);
    void Launch(IDamageable& target);

    IDamageable* GetTarget() const { return _target.Get(); }
    /// Also in flight. None: it goes on to where it was going.
    void SetTarget(IDamageable* target);

    /// It has arrived when it is nearer than this.
    float GetRadius() const { return _radius * GetScale(); }
    /// None where its trajectory follows nobody.
    IFollow* GetFollowTrajectory() const { return _followTrajectory; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    void Watch(IDamageable& target);
    void HandleReached();

    bool _explodeOnReached = true;
    float _radius = 0.5f;

    IFollow* _followTrajectory = nullptr;
    TargetRef _target;
    Subscription _targetDisabled;
    Subscription _reached;
};
