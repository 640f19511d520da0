#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

/// Keeps a part of the interface over a point of the field, on whatever canvas it lies.
class UIFollower final : public Component {
public:
    using Needs = RectTransform;

    /// None: it stays where it is.
    void SetTarget(SceneObject* target);

    void Fields(FieldVisitor& fields) override;
    /// When the units have moved.
    void OnLateUpdate() override;

private:
    /// In the world.
    Vec3 _followOffset{0.0f};
    Ref<SceneObject> _target;
};
