#include "ui/widgets/UIExtension.h"

#include "engine/ui/CanvasGroup.h"

static void SetVisible(CanvasGroup* group, bool isVisible) {
    if (!group) return;
    group->SetAlpha(isVisible ? 1.0f : 0.0f);
    group->SetUsable(isVisible);
    group->SetSolid(isVisible);
}

void UIExtension::Show(CanvasGroup* group) { SetVisible(group, true); }
void UIExtension::Hide(CanvasGroup* group) { SetVisible(group, false); }
