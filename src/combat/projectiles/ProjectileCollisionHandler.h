#pragma once

#include "combat/projectiles/IProjectileCollisionHandler.h"
#include "engine/scene/Component.h"

#include <unordered_set>
#include <vector>

class IDamageable;

/// What the collision handlers share: each unit is hit only once by one projectile, unless the author allows more.
class ProjectileCollisionHandler : public Component, public IProjectileCollisionHandler {
public:
    void Initialize(WorldProjectile& projectile) override;
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }

    /// Whether this unit was hit already; only known where it counts.
    bool WasCollision(int32_t instanceId) const { return _hitInstanceIds.contains(instanceId); }

    void Fields(FieldVisitor& fields) override;

protected:
    WorldProjectile& GetProjectile() const { return *_projectile; }
    /// False when it has had its hit already.
    bool Hit(IDamageable& target);

private:
    bool _allowMultipleCollision = false;
    WorldProjectile* _projectile = nullptr;
    std::unordered_set<int32_t> _hitInstanceIds;
};

/// One that looks around, at most ten times a second.
class ScanningCollisionHandler : public ProjectileCollisionHandler {
public:
    void OnFixedUpdate() final;

protected:
    /// `found` comes empty. A projectile that explodes on its first hit needs only that one, at the end.
    virtual void FindAll(std::vector<Collider*>& found) = 0;

private:
    static constexpr double COLLISION_CHECK_INTERVAL = 0.1;

    double _nextCollisionCheckTime = 0.0;
    std::vector<Collider*> _found;
};
