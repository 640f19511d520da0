/*
 * Passes the clicks of the Button beside it on to its own listeners, with itself as the argument.
 * It listens from OnEnable to OnDisable, where the subscription is dropped. Enable and Disable
 * switch the component and the button together, and move the veil only if there is one and
 * dimmedOnDisable is set.
 */
#include "ui/widgets/UIButtonController.h"

#include "engine/scene/SceneObject.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIDimmed.h"
#include "ui/widgets/UIExtension.h"

void UIButtonController::Fields(FieldVisitor& fields) { fields("txt", _txt)("dimmedOnDisable", _dimmedOnDisable)("dimmed", _dimmed); }

Button& UIButtonController::GetButton() const { return *Ref<Button>(GetObject().GetComponent<Button>()); }
// The first call adds a group to an object that has none, so even asking can change the object.
CanvasGroup& UIButtonController::GetCanvasGroup() const { return UIExtension::GetCanvasGroup(GetObject()); }

void UIButtonController::OnEnable() {
    _clicked = GetButton().OnClickedEvent.Add([this] { HandleButtonClicked(); });
}

void UIButtonController::OnDisable() { _clicked.Reset(); }

void UIButtonController::HandleButtonClicked() { OnClickedEvent(*this); }

void UIButtonController::Enable() {
    SetEnabled(true);
    GetButton().SetUsable(true);
    if (_dimmedOnDisable && _dimmed) _dimmed->Deactivate();
}

void UIButtonController::Disable() {
    SetEnabled(false);
    GetButton().SetUsable(false);
    if (_dimmedOnDisable && _dimmed) _dimmed->Activate();
}

void UIButtonController::Show() { UIExtension::Show(GetCanvasGroup()); }
void UIButtonController::Hide() { UIExtension::Hide(GetCanvasGroup()); }
