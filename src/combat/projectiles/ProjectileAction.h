#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Routine.h"

class DamageObjectSpawnerGenerator;
class WorldProjectile;

/// Something that data can make a projectile do.
class ProjectileAction : public Asset {
public:
    virtual void Invoke(WorldProjectile& projectile) const = 0;
};

/// It goes on to the first whom it sees.
class FindNewTargetProjectileAction final : public ProjectileAction {
public:
    void Invoke(WorldProjectile& projectile) const override;
    void Fields(FieldVisitor& fields) override { fields("detectRange", _detectRange); }

private:
    static Routine FindRoutine(WorldProjectile* projectile, float range);

    float _detectRange = 0.0f;
};

/// It goes to where its target is now, and follows it no more.
class MoveToTargetPositionProjectileAction final : public ProjectileAction {
public:
    void Invoke(WorldProjectile& projectile) const override;
};

/// Hurts all around it, also when it is gone by then.
class ProjectileDamageExplosionAction final : public ProjectileAction {
public:
    void Invoke(WorldProjectile& projectile) const override;
    void Fields(FieldVisitor& fields) override;

private:
    float _damageDelay = 0.0f;
    float _explosionRadius = 1.0f;
    double _explosionDamageMultiplier = 1.0;
};

/// Leaves damage objects where it is.
class ProjectileDamageObjectSpawnAction final : public ProjectileAction {
public:
    void Invoke(WorldProjectile& projectile) const override;
    void Fields(FieldVisitor& fields) override;

private:
    const DamageObjectSpawnerGenerator* _damageObjectSpawnerGenerator = nullptr;
    double _damageMultiplier = 1.0;
};
