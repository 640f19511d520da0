/*
 * Makes the activator, where there is one, follow the toggle each time UpdateUI runs, after the
 * base has updated itself.
 */
#include "ui/widgets/UIAutoToggleController.h"

#include "ui/widgets/UIActivator.h"

void UIAutoToggleController::Fields(FieldVisitor& fields) {
    UIToggleController::Fields(fields);
    fields("activator", _activator);
}

void UIAutoToggleController::UpdateUI() {
    UIToggleController::UpdateUI();
    if (!_activator) return;
    if (GetToggle().IsOn()) _activator->Enable();
    else _activator->Disable();
}
