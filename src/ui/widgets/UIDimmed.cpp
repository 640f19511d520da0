/*
 * Switches the veil's own object on or off, and then runs the actions bound to that change.
 */
#include "ui/widgets/UIDimmed.h"

void UIDimmed::Fields(FieldVisitor& fields) { fields("onDimmedActivated", _onDimmedActivatedEvent)("onDimmedDeactivated", _onDimmedDeactivatedEvent); }

void UIDimmed::Activate() {
    GetObject().SetActive(true);
    RunActions(_onDimmedActivatedEvent);
}

void UIDimmed::Deactivate() {
    GetObject().SetActive(false);
    RunActions(_onDimmedDeactivatedEvent);
}
