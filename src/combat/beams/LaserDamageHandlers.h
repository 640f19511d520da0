#pragma once

#include "combat/beams/ILaser.h"
#include "engine/scene/Component.h"

#include <vector>

/// Hits whom its laser follows, at an interval that runs from each activation. Others know other victims.
class LaserDamageHandler : public Component, public ILaserDamageHandler {
public:
    void Initialize(ILaser& laser) override { _laser = &laser; }
    void Activate() override;
    void Deactivate() override { SetEnabled(false); }

    void Fields(FieldVisitor& fields) override { fields("damageInterval", _damageInterval); }
    void OnFixedUpdate() override;

protected:
    virtual void Strike();
    /// Seconds from the activation.
    virtual float GetFirstDelay() const { return _damageInterval; }
    /// Seconds; none: that was all.
    virtual float GetNextDelay() const { return _damageInterval; }

    ILaser& GetLaser() const { return *_laser; }
    float GetDamageInterval() const { return _damageInterval; }
    void Hit(IDamageable& target);

private:
    float _damageInterval = 0.1f;

    ILaser* _laser = nullptr;
    double _nextDamageTime = 0.0;
};

/// Hits everybody in a box between the ends of the beam. It turns with the beam, but keeps its size.
class LaserBoxAreaDamageHandler final : public LaserDamageHandler {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    void Strike() override;
    float GetFirstDelay() const override { return _damageDelay; }
    float GetNextDelay() const override;

private:
    float _damageDelay = 0.1f;
    Vec2 _boxSize{0.0f};
};

/// The longer it burns, the more it hurts.
class LaserIncreaseDamageHandler final : public LaserDamageHandler {
public:
    void Activate() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Strike() override;

private:
    /// Of the first damage, with each hit.
    double _damageMultiplierIncrease = 0.0;
    double _maxDamageMultiplier = 0.0;

    double _oldDamage = 0.0;
    double _currentDamageMultiplier = 1.0;
};
