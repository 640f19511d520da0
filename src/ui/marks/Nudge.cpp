/*
 * Punches the scale of its object at a fixed interval in real time, from enabling until disabling.
 */
#include "ui/marks/Nudge.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

void Nudge::Fields(FieldVisitor& fields) { fields("interval", _interval)("amount", _amount); }

void Nudge::OnDisable() {
    // The loop stops first, then the running hop is completed, so the object isn't left at a scale
    // halfway.
    _hops.Stop();
    Tweens::CompleteAll(GetObject());
}

Routine Nudge::HopRoutine() {
    while (true) {
        Tweens::PunchScale(GetObject(), Vec3(_amount, _amount, 0.0f), 0.5f, 6, 0.6f).SetRealTime();
        co_await RealSeconds(_interval);
    }
}
