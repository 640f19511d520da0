#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class WorldProjectile;

/// Stands beside a projectile and adds something to what it does.
class ProjectileEffect : public Component {
public:
    virtual void Apply() {}

    void OnCreate() override;

protected:
    WorldProjectile& GetProjectile() const { return *_projectile; }

private:
    WorldProjectile* _projectile = nullptr;
};

/// Each hit also hurts all around it, whom it hit included.
class ProjectileExplosionEffect final : public ProjectileEffect {
public:
    void Apply() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _hit.Reset(); }

private:
    float _explosionRadius = 0.0f;
    double _damageMultiplier = 1.0;
    Subscription _hit;
};
