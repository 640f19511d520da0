#pragma once

#include "battle/units/TargetRef.h"
#include "combat/beams/BaseLaser.h"

/// A beam that stays on its target until that one falls.
class Laser : public BaseLaser {
public:
    void Activate() override;
    void SetTarget(IDamageable& target) override { _target = &target; }
    bool IsFinished() const override { return !GetTarget(); }
    IDamageable* GetTarget() const override;

    void Fields(FieldVisitor& fields) override;
    void OnUpdate() override;

private:
    Routine TurnOnLater();

    /// Seconds before anything is seen of it.
    float _startDelay = 0.0f;
    TargetRef _target;
};
