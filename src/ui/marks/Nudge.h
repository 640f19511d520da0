#pragma once

#include "engine/scene/Component.h"

/// Lets its object hop now and then, so that somebody looks.
class Nudge final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { _hops = StartRoutine(HopRoutine()); }
    void OnDisable() override;

private:
    Routine HopRoutine();

    /// Seconds from one time to the next.
    float _interval = 2.5f;
    /// How much larger it gets.
    float _amount = 0.35f;
    RoutineHandle _hops;
};
