/*
 * Switches a canvas together with this component, and looks up the Canvas and the optional
 * CanvasGroup on the same object at each call.
 */
#include "ui/screens/UICanvasController.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"

void UICanvasController::Fields(FieldVisitor& fields) { fields("safeArea", _safeArea); }

// Needs names Canvas, so the result is dereferenced without a test.
Canvas& UICanvasController::GetCanvas() const { return *Ref<Canvas>(GetObject().GetComponent<Canvas>()); }
CanvasGroup* UICanvasController::GetCanvasGroup() const { return GetObject().GetComponent<CanvasGroup>(); }

void UICanvasController::Activate() {
    SetEnabled(true);
    GetCanvas().SetEnabled(true);
}

void UICanvasController::Deactivate() {
    SetEnabled(false);
    GetCanvas().SetEnabled(false);
}
