#include "ui/widgets/PointerButton.h"

#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"

#include <utility>

void PointerButton::OnEnable() {
    Button::OnEnable();
    _isPointerRoutineRunning = false;
    _loopStarted = false;
}

void PointerButton::OnDisable() {
    Button::OnDisable();
    StopHold();
    // A hidden button never hears that the finger is gone.
    if (!GetObject().IsActiveInTree()) Wake();
}

void PointerButton::OnPointerDown(const PointerEvent& event) {
    Button::OnPointerDown(event);
    if (_isPointerRoutineRunning || !IsReady()) return;
    _pointerRoutine = StartRoutine(HoldRoutine());
    OnPointerDownEvent();
}

Routine PointerButton::HoldRoutine() {
    _isPointerRoutineRunning = true;
    for (float wait = POINTER_ROUTINE_DELAY; IsReady(); wait = POINTER_ROUTINE_INTERVAL) {
        _nextStep = Time::Now() + wait;
        co_await Seconds(wait);
        _loopStarted = true;
        OnPointerClickInRoutineEvent();
    }
}

void PointerButton::OnPointerUp(const PointerEvent& event) {
    Button::OnPointerUp(event);
    // Fingers are followed before routines go on: a step that is due in this very frame still counts.
    if (_pointerRoutine.IsRunning() && Time::Now() >= _nextStep - 1e-6) OnPointerClickInRoutineEvent();
    StopHold();
    StartRoutine(EndPressRoutine());
    OnPointerUpEvent();
}

void PointerButton::OnPointerExit(const PointerEvent& event) {
    Button::OnPointerExit(event);
    StopHold();
    StartRoutine(EndPressRoutine());
    OnPointerExitEvent();
}

void PointerButton::OnPointerClick(const PointerEvent& event) {
    Button::OnPointerClick(event);
    OnPointerClickEvent();
    if (IsReady() && _isPointerRoutineRunning && !_loopStarted) OnPointerClickInRoutineEvent();
}

// The click of this very release comes after it, and must still find the press.
Routine PointerButton::EndPressRoutine() {
    co_await NextFrame();
    _isPointerRoutineRunning = false;
    Wake();
}

void PointerButton::StopHold() {
    _pointerRoutine.Stop();
    _loopStarted = false;
}

void PointerButton::ResetPointer() {
    if (!IsEnabled()) return;
    if (_loopStarted && IsUsable()) {
        _isResting = true;
        SetUsable(false);
    }
    SetEnabled(false);
    SetEnabled(true);
}

void PointerButton::Wake() {
    if (std::exchange(_isResting, false)) SetUsable(true);
}
