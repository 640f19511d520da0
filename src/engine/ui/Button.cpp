/*
 * Answers a click that counts with the sound, then the bound actions, then the event's listeners.
 */
#include "engine/ui/Button.h"

#include "engine/core/Fields.h"

void Button::Fields(FieldVisitor& fields) {
    Control::Fields(fields);
    fields("onClicked", _onClicked);
}

void Button::OnPointerClick(const PointerEvent&) {
    if (!IsReady()) return;
    PlaySound();
    RunActions(_onClicked);
    OnClickedEvent();
}
