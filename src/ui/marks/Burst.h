#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/CanvasGroup.h"

/// A flash and sparks that fly apart and fade, where something has just grown. It begins anew each time it is shown.
class Burst final : public Component {
public:
    using Needs = CanvasGroup;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    void Show(float share);

    /// One child for each spark.
    Ref<SceneObject> _sparks;
    float _seconds = 0.6f;
    /// How far they get, across and up.
    Vec2 _distance{200.0f, 200.0f};
    double _begin = 0.0;
};
