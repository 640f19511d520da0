#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Task.h"
#include "engine/scene/Component.h"
#include "engine/ui/CanvasGroup.h"

#include <functional>

/// A picture over everything that comes and goes.
class UIFade final : public Component {
public:
    using Needs = CanvasGroup;

    /// Until nothing behind it can be seen; then it calls.
    void FadeIn(std::function<void()> onFaded = {}) { Fade(0.0f, 1.0f, std::move(onFaded)); }
    void FadeOut(std::function<void()> onFaded = {}) { Fade(1.0f, 0.0f, std::move(onFaded)); }
    Task<> FadeInAsync() { return FadeAsync(0.0f, 1.0f); }
    Task<> FadeOutAsync() { return FadeAsync(1.0f, 0.0f); }

    void Fields(FieldVisitor& fields) override { fields("fadeDuration", _fadeDuration); }

private:
    void Fade(float from, float to, std::function<void()> onFaded);
    Task<> FadeAsync(float from, float to);

    /// Seconds.
    float _fadeDuration = 0.3f;
    Tween _fade;
};
