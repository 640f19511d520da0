#pragma once

#include "combat/projectiles/ProjectileCollisionHandler.h"
#include "engine/scene/LayerTable.h"

/// Hits whatever the projectile's own collider touches.
class ColliderProjectileCollisionHandler final : public ScanningCollisionHandler {
public:
    void Fields(FieldVisitor& fields) override;

private:
    void FindAll(std::vector<Collider*>& found) override;

    Ref<Collider> _col;
};

/// Hits all around it, the farther the larger the projectile.
class OverlapProjectileCollisionHandler final : public ScanningCollisionHandler {
public:
    void Fields(FieldVisitor& fields) override;

private:
    void FindAll(std::vector<Collider*>& found) override;

    float _radius = 0.5f;
};

/// Hits whoever comes into its trigger, at once. The layers say who that can be. It may bounce off.
class TriggerProjectileCollisionHandler final : public ProjectileCollisionHandler {
public:
    void Fields(FieldVisitor& fields) override;
    void OnTriggerEnter(Collider& other) override;

private:
    bool _bounceOnCollision = false;
};

/// Marks what belongs to a projectile's hits.
class ProjectileHitHandler final : public Component {};
