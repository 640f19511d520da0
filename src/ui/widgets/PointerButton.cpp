#include "ui/widgets/PointerButton.h"

#include "engine/core/Time.h"

#include <utility>

void PointerButton::OnEnable() {
    Button::OnEnable();
    EndPress();
}

void PointerButton::OnDisable() {
    Button::OnDisable();
    StopHold();
}

void PointerButton::OnPointerDown(const PointerEvent& event) {
    Button::OnPointerDown(event);
    if (_isPointerRoutineRunning || !IsReady()) return;
    _pointerRoutine = StartRoutine(HoldRoutine());
    OnPointerDownEvent();
}

Routine PointerButton::HoldRoutine() {
    _isPointerRoutineRunning = true;
    for (float wait = POINTER_ROUTINE_DELAY; IsUsable(); wait = POINTER_ROUTINE_INTERVAL) {
        _nextStep = Time::Now() + wait;
        co_await Seconds(wait);
        // Everything rests while a stage is loaded. Whoever still holds it then goes on.
        if (!IsReady()) continue;
        _loopStarted = true;
        OnPointerClickInRoutineEvent();
    }
}

void PointerButton::OnPointerUp(const PointerEvent& event) {
    Button::OnPointerUp(event);
    // Fingers are followed before routines go on: a step that is due in this very frame still counts. Like every wait,
    // it may be a microsecond short.
    if (_pointerRoutine.IsRunning() && Time::IsDue(_nextStep)) OnPointerClickInRoutineEvent();
    StopHold();
    OnPointerUpEvent();
}

void PointerButton::OnPointerExit(const PointerEvent& event) {
    Button::OnPointerExit(event);
    StopHold();
    EndPress();
    OnPointerExitEvent();
}

void PointerButton::OnPointerClick(const PointerEvent& event) {
    Button::OnPointerClick(event);
    OnPointerClickEvent();
    if (IsReady() && _isPointerRoutineRunning && !_loopStarted) OnPointerClickInRoutineEvent();
    EndPress();
}

void PointerButton::StopHold() {
    _pointerRoutine.Stop();
    _loopStarted = false;
}

void PointerButton::EndPress() {
    _isPointerRoutineRunning = false;
    if (std::exchange(_isResting, false)) SetUsable(true);
}

void PointerButton::ResetPointer() {
    if (!IsEnabled()) return;
    const bool isHeld = _isResting || (_loopStarted && IsUsable());
    SetEnabled(false);
    SetEnabled(true);
    if (!isHeld) return;
    _isResting = true;
    SetUsable(false);
}
