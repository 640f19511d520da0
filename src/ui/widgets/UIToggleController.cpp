/*
 * Keeps a picture in step with a toggle while the component is enabled, and switches its use and
 * its visibility.
 */
#include "ui/widgets/UIToggleController.h"

#include "engine/ui/Image.h"
#include "ui/widgets/UIExtension.h"

void UIToggleController::Fields(FieldVisitor& fields) { fields("img", _img)("onSpt", _onSpt)("offSpt", _offSpt); }

Toggle& UIToggleController::GetToggle() const { return *Ref<Toggle>(GetObject().GetComponent<Toggle>()); }

void UIToggleController::OnEnable() {
    // The new value is ignored and read from the toggle instead, so a change and a call by hand
    // take the same path.
    _valueChanged = GetToggle().OnValueChangedEvent.Add([this](bool) { UpdateUI(); });
}

void UIToggleController::UpdateUI() {
    if (_img) _img->SetPicture(GetToggle().IsOn() ? _onSpt : _offSpt);
}

void UIToggleController::Enable() {
    SetEnabled(true);
    GetToggle().SetUsable(true);
}

void UIToggleController::Disable() {
    SetEnabled(false);
    GetToggle().SetUsable(false);
}

void UIToggleController::Show() { UIExtension::Show(UIExtension::GetCanvasGroup(GetObject())); }
void UIToggleController::Hide() { UIExtension::Hide(UIExtension::GetCanvasGroup(GetObject())); }
