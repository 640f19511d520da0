#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class SkeletonAnimation;

/// Parts of a figure that hide the ground around this place. They fade while the hero or a boss stands there.
class FadingCover final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;

private:
    Routine WatchRoutine();
    bool IsSomebodyBehind() const;
    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha);

    Ref<SkeletonAnimation> _figure;
    std::vector<std::string> _parts;
    Vec2 _size{0.0f};
    float _fadedAlpha = 0.5f;

    float _alpha = 1.0f;
    Tween _fading;
};
