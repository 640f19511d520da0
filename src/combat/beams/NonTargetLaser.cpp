/*
 * Fires a beam that aims once and then holds still until its time is up, whether its target lives
 * or not.
 */
#include "combat/beams/NonTargetLaser.h"

#include "engine/core/Time.h"

void NonTargetLaser::Fields(FieldVisitor& fields) {
    BaseLaser::Fields(fields);
    fields("delay", _delay)("totalDuration", _totalDuration)("maxLen", _maxLen);
}

void NonTargetLaser::Activate() {
    BaseLaser::Activate();
    // Counted from the activation, so the delay is part of it: 2 seconds with a delay of 0.5 leave
    // 1.5 for the stretched beam.
    _finishTime = Time::Now() + _totalDuration;
    TurnOn();
    StartRoutine(BeamRoutine());
}

void NonTargetLaser::Deactivate() {
    BaseLaser::Deactivate();
    _tracer.SetTarget(nullptr);
}

bool NonTargetLaser::IsFinished() const { return Time::IsPast(_finishTime); }

Routine NonTargetLaser::BeamRoutine() {
    co_await Seconds(_delay);
    if (!_tracer.HasTrace()) co_return;
    // The target gives only the direction: from (0, 0) towards (3, 4) with a length of 10, the end
    // is (6, 8).
    SetEndPoint(GetStartPoint() + GetDirectionTo(_tracer.GetPosition()) * static_cast<float>(_maxLen));
}
