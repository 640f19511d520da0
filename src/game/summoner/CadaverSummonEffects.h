#pragma once

#include "combat/actions/DamageActions.h"
#include "combat/objects/DOEffect.h"
#include "combat/projectiles/ProjectileAction.h"
#include "combat/projectiles/ProjectileEffect.h"
#include "engine/core/Math.h"

class WorldUnit;

/// When something that the hero sends leaves cadavers, and how many.
struct CadaverSummoning {
    static constexpr float RAND_POINT_MAX_DIST = 5.0f;

    bool summonOnInitialized = false;
    bool summonOnDamaged = false;
    /// In one life. It also counts those for which there was no room.
    int32_t maxDamageCount = 0;
    /// Somewhere around it.
    bool summonOnRandomPoint = false;
    int32_t totalSummonCount = 0;

    void Summon(const WorldUnit* owner, Vec3 place);

    void Fields(FieldVisitor& fields);
};

/// Stands beside a damage object that leaves cadavers.
class CadaverSummonDOEffect final : public DOEffect {
public:
    void Apply() override;

    void Fields(FieldVisitor& fields) override { _summoning.Fields(fields); }
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    CadaverSummoning _summoning;
    Subscriptions _whileEnabled;
};

/// Stands beside a projectile that leaves cadavers.
class CadaverSummonProjectileEffect final : public ProjectileEffect {
public:
    void Apply() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    CadaverSummoning _summoning;
    Subscriptions _whileEnabled;
};

// Files may name these; they do nothing by themselves.

class CadaverSummonDamageObjectAction final : public DamageObjectAction {
public:
    void Fields(FieldVisitor& fields) override { fields("maxDamageCount", _maxDamageCount); }

private:
    int32_t _maxDamageCount = 0;
};

class CadaverSummonProjectileAction final : public ProjectileAction {
public:
    void Invoke(WorldProjectile&) const override {}
    void Fields(FieldVisitor& fields) override { fields("maxHit", _maxHit); }

private:
    int32_t _maxHit = 0;
};
