#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <functional>

/// The one clock that bosses and dungeons are fought against. It runs on the stage manager, in game time.
class StageTimer {
public:
    /// Ignored while it runs.
    void Start(Component& owner, float seconds, std::function<void()> action);
    /// What happens when the time is over.
    void SetAction(std::function<void()> action) { _action = std::move(action); }
    /// Without its action.
    void Finish();

    bool IsRunning() const { return _routine.IsRunning(); }
    /// Those of the last one, when none runs.
    float GetSeconds() const { return _seconds; }
    double GetStartTime() const { return _startTime; }
    /// From 1 to 0.
    float GetNormalized() const;

private:
    static Routine RunRoutine(StageTimer* timer, float seconds);

    RoutineHandle _routine;
    std::function<void()> _action;
    float _seconds = 0.0f;
    double _startTime = 0.0;
};
