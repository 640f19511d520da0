/*
 * Two assets that shake the cameras, one as a plain event and one with a hit, whose processor and
 * target it ignores.
 */
#pragma once

#include "battle/cameras/CameraShaker.h"
#include "combat/actions/DamageActions.h"

class WorldUnit;

/// Shakes every camera.
class CameraShakerEvent final : public InvokableEvent {
public:
    void Invoke() const override { CameraShaker::Shake(); }
};

class CameraShakerAction final : public DamageActionT<WorldUnit> {
public:
    void Invoke(IDamageProcessor*, IDamageable*) const override { CameraShaker::Shake(); }
};
