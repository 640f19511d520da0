#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// Marks the part of a canvas that no notch or rounded corner of a phone covers.
class UISafeArea final : public Component {};

/// Bounds for a rectangle, as shares of the screen. It only keeps them.
class UIBoundScaler final : public Component {
public:
    static constexpr float MAX_WIDTH = 1080.0f;
    static constexpr float MAX_HEIGHT = 1632.0f;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<SceneObject> _target;
    Vec2 _boundMin{0.0f, 0.15f};
    Vec2 _boundMax{1.0f, 0.85f};
};

/// Says which sides of a rectangle should be like its parent's. It only keeps that.
class UIMatchParent final : public Component {
public:
    void Fields(FieldVisitor& fields) override;

private:
    bool _matchWidth = false;
    bool _matchHeight = false;
    float _a = 0.0f;
    float _b = 0.0f;
};
