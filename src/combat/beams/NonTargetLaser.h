#pragma once

#include "combat/beams/BaseLaser.h"
#include "combat/projectiles/TargetTracer.h"

/// A beam that stretches once, to where its target is then or was last, and stays there.
class NonTargetLaser final : public BaseLaser {
public:
    void Activate() override;
    void Deactivate() override;
    void SetTarget(IDamageable& target) override { _tracer.SetTarget(&target); }
    bool IsFinished() const override;

    void Fields(FieldVisitor& fields) override;

private:
    Routine BeamRoutine();

    /// Seconds before it stretches.
    float _delay = 0.5f;
    float _totalDuration = 0.0f;
    /// How far, whatever stands in its way.
    int32_t _maxLen = 0;

    TargetTracer _tracer;
    double _finishTime = 0.0;
};
