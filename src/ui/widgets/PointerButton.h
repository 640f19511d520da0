#pragma once

#include "engine/ui/Button.h"

/// A button that can be held down, to buy or level up again and again.
class PointerButton final : public Button {
public:
    /// Seconds until the first repetition, and from one to the next.
    static constexpr float POINTER_ROUTINE_DELAY = 0.5f;
    static constexpr float POINTER_ROUTINE_INTERVAL = 0.05f;

    Event<> OnPointerDownEvent;
    Event<> OnPointerUpEvent;
    Event<> OnPointerExitEvent;
    Event<> OnPointerClickEvent;
    /// What the button is for, once each time: a tap is one step, a hold one for every repetition and one at its end.
    Event<> OnPointerClickInRoutineEvent;

    /// Ends a hold before the finger does, because a step was refused or must not follow. The button rests until the
    /// finger is gone.
    void ResetPointer();

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Routine HoldRoutine();
    void StopHold();
    void EndPress();

    /// From the press to its click.
    bool _isPointerRoutineRunning = false;
    /// It has begun to repeat.
    bool _loopStarted = false;
    bool _isResting = false;
    double _nextStep = 0.0;
    RoutineHandle _pointerRoutine;
};
