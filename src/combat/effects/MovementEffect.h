#pragma once

#include "battle/units/IMovementAgent.h"
#include "combat/effects/StatusEffect.h"
#include "engine/core/Lifetime.h"
#include "engine/core/Math.h"

enum class EAnimatorState : int;

/// Base of the effects that lead a unit in place of its own will. Only the one of the highest order does; the others
/// wait while their time runs.
class MovementEffect : public StatusEffect, public IMovementAgent, public Lifetime {
public:
    using StatusEffect::StatusEffect;

    bool Apply() override;
    void Deapply() override;

protected:
    Vec3 GetPlace() const;
    /// For this frame, in units per second.
    void MoveBy(Vec3 velocity) const;
    void Show(EAnimatorState state) const;
};
