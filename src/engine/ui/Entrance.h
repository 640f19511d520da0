#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/CanvasGroup.h"

/// Lets its object come in whenever it is shown: it fades in, grows to its size, and may slide to its place. It does
/// so in real time, since a popup over a halted game has to come too.
class Entrance final : public Component {
public:
    using Needs = CanvasGroup;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    float _seconds = 0.2f;
    float _delay = 0.0f;
    /// More for each neighbour before it, so that a list comes in one after the other.
    float _delayEach = 0.0f;
    /// Of its size, at the begin.
    float _scale = 0.9f;
    /// From its place, at the begin.
    Vec2 _offset{0.0f};

    Tween _fade;
    Tween _growth;
    Tween _slide;
};
