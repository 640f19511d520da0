#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/LayerTable.h"

class IDamageProcessor;
class IDamageable;

/// A beam as those see it who hit with it or add something to it.
class ILaser {
public:
    /// After each hit.
    Event<> OnDamagedEvent;

    virtual ~ILaser() = default;

    virtual IDamageProcessor& GetDamageProcessor() const = 0;
    virtual LayerMask GetTargetMask() const = 0;
    /// None when it follows nobody, or that one is dead.
    virtual IDamageable* GetTarget() const = 0;
    virtual Vec3 GetStartPoint() const = 0;
    virtual Vec3 GetEndPoint() const = 0;
};

/// A component on the beam's own object that does its hitting.
class ILaserDamageHandler {
public:
    virtual ~ILaserDamageHandler() = default;

    virtual void Initialize(ILaser& laser) = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
};
