/*
 * Runs one list of actions when a ready button is pressed, another on each frame of the press and
 * a third at its end.
 */
#include "ui/widgets/PointerDownUpHandler.h"

void PointerDownUpHandler::Fields(FieldVisitor& fields) {
    fields("onPointerDown", _onPointerDown)("onPointerUp", _onPointerUp)("whilePointerPressed", _whilePointerPressed);
}

Button& PointerDownUpHandler::GetButton() const { return *Ref<Button>(GetObject().GetComponent<Button>()); }

void PointerDownUpHandler::OnPointerDown(const PointerEvent&) {
    if (!GetButton().IsReady()) return;
    // A new press replaces the routine of the last one, so that only one repeats at a time.
    StopAllRoutines();
    StartRoutine(PressedRoutine());
    RunActions(_onPointerDown);
}

Routine PointerDownUpHandler::PressedRoutine() {
    while (true) {
        RunActions(_whilePointerPressed);
        co_await NextFrame();
    }
}

void PointerDownUpHandler::End() {
    StopAllRoutines();
    RunActions(_onPointerUp);
}
