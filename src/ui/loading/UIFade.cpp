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

Task<> UIFade::FadeInAsync() {
    TaskSource<> faded;
    const Task<> task = faded.GetTask();
    // Nobody else holds it: a fade that is given up ends the wait.
    FadeIn([faded = std::move(faded)] { faded.SetResult(); });
    co_await task;
}

Task<> UIFade::FadeOutAsync() {
    TaskSource<> faded;
    const Task<> task = faded.GetTask();
    // Nobody else holds it: a fade that is given up ends the wait.
    FadeOut([faded = std::move(faded)] { faded.SetResult(); });
    co_await task;
}
