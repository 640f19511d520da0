/*
 * Hides and shows widgets through their CanvasGroup, without switching the object off, and moves
 * an image's fill with a tween.
 */
#include "ui/widgets/UIExtension.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

CanvasGroup& UIExtension::GetCanvasGroup(SceneObject& object) {
    CanvasGroup* group = object.GetComponent<CanvasGroup>();
    return group ? *group : object.AddComponent<CanvasGroup>();
}

static void SetVisible(CanvasGroup& group, bool isVisible) {
    // All three change together: with alpha 0 alone, a widget that can't be seen would still be
    // usable.
    group.SetAlpha(isVisible ? 1.0f : 0.0f);
    group.SetUsable(isVisible);
    group.SetSolid(isVisible);
}

void UIExtension::Show(CanvasGroup& group) { SetVisible(group, true); }
void UIExtension::Hide(CanvasGroup& group) { SetVisible(group, false); }

Tween UIExtension::DOFillAmount(Image& image, float fill, float duration) { return Tweens::To(image, &Image::GetFill, &Image::SetFill, fill, duration); }
