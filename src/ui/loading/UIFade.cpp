#include "ui/loading/UIFade.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/SceneObject.h"

void UIFade::Fade(float from, float to, std::function<void()> onFaded) {
    CanvasGroup& group = *Ref<CanvasGroup>(GetObject().GetComponent<CanvasGroup>());
    _fade.Kill();
    group.SetAlpha(from);
    _fade = Tweens::To(group, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, to, _fadeDuration);
    _fade.SetEase(EEase::Linear).SetRealTime();
    if (onFaded) _fade.OnComplete(*this, std::move(onFaded));
}

Task<> UIFade::FadeAsync(float from, float to) {
    // Only the fade goes on holding it: should it be given up, the wait ends too.
    const TaskSource<> faded;
    Fade(from, to, [faded] { faded.SetResult(); });
    return faded.GetTask();
}
