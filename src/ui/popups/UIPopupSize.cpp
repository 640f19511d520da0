/*
 * Switches a popup's content between the size it had at the start and that of a full-screen
 * rectangle, as its toggle says.
 */
#include "ui/popups/UIPopupSize.h"

#include "engine/ui/RectTransform.h"
#include "ui/widgets/UIToggleController.h"

void UIPopupSize::Fields(FieldVisitor& fields) {
    fields("contentRt", _contentRt)("fullScreenRt", _fullScreenRt)("fullScreenToggle", _fullScreenToggle);
}

// Read once: turning the toggle off goes back to this size, whatever the content measured just
// before it went on.
void UIPopupSize::OnStart() { _oldSize = _contentRt->GetSize(); }

void UIPopupSize::OnEnable() {
    _toggled = _fullScreenToggle->GetToggle().OnValueChangedEvent.Add([this](bool isOn) { Resize(isOn); });
}

void UIPopupSize::Resize(bool isFullScreen) { _contentRt->SetSize(isFullScreen ? _fullScreenRt->GetSize() : _oldSize); }
