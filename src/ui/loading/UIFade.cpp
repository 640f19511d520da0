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
    TaskSource<> faded;
    const Task<> task = faded.GetTask();
    // Only the fade holds it from now on: should it be given up, the wait ends too.
    Fade(from, to, [faded = std::move(faded)] { faded.SetResult(); });
    co_await task;
}
