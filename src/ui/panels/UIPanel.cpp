/*
 * Passes a user down to nested panels and switches a page on or off, calling its hook afterwards.
 */
#include "ui/panels/UIPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"

#include <utility>

void UIPanel::Setup(UserClient* user) {
    // Whatever it shows of the same one is up to date.
    if (std::exchange(_user, user) == user) return;
    Refresh();
    // A panel reached twice stops at the test above.
    for (UIPanel* part : GetObject().GetComponentsBelow<UIPanel>()) part->Setup(user);
}

void UIPanel::Show() {
    GetObject().SetActive(true);
    OnShown();
}

void UIPanel::Hide() {
    GetObject().SetActive(false);
    OnHidden();
}

int UIPanel::GetIndex() const { return static_cast<int>(GetObject().GetSiblingIndex()); }

CanvasGroup* UIPanel::GetCg() const { return GetObject().GetComponent<CanvasGroup>(); }

bool UIPanel::IsShown() const {
    const CanvasGroup* group = GetCg();
    return !group || group->GetAlpha() > 0.0f;
}
