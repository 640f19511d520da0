#pragma once

#include "engine/core/Math.h"
#include "engine/render/View.h"

class RectTransform;
class SceneObject;

/// What can be seen and hit of an object of the interface, which follows from all above it: faded and frozen groups,
/// canvases that are off, clipping rectangles. Whoever goes through the tree begins with the window.
class Sight {
public:
    Sight(const View& view, Vec2 windowSize) : _view(view), _clip{Vec2(0.0f), windowSize}, _pixelsPerUnit(view.scale) {}

    /// Of an active child of the present object, or of the first object.
    Sight Enter(const SceneObject& object) const;
    /// Of an object somewhere below `top`, which is the first. Takes as long as the way there.
    Sight EnterFrom(const SceneObject& top, const SceneObject& object) const;

    bool operator==(const Sight&) const = default;

    float GetAlpha() const { return _alpha; }
    /// Pictures and texts of the object itself are drawn.
    bool IsDrawn() const { return _isDrawn && _alpha > 0.0f; }
    bool StopsPointers() const { return _isSolid; }
    /// In pixels.
    const Rect& GetClip() const { return _clip; }
    bool IsClipping() const { return _isClipping; }
    /// What is seen of the object's own rectangle, in pixels; it may be empty.
    Rect GetArea(const RectTransform& rect) const;
    /// From the object's own units to pixels.
    const Affine& GetPlace() const { return _place; }
    /// How many pixels a unit has while nothing is animated.
    float GetPixelsPerUnit() const { return _pixelsPerUnit; }

private:
    View _view;
    Affine _place;
    Rect _clip;
    float _pixelsPerUnit;
    float _alpha = 1.0f;
    bool _isDrawn = true;
    bool _isSolid = true;
    bool _isClipping = false;
};
