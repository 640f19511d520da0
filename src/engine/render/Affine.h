#pragma once

#include "engine/core/Math.h"

#include <cmath>

/// Where something flat is placed: the two axes of its own plane and its origin, seen from outside.
/// `outer * inner` places first by `inner`, then by `outer`.
struct Affine {
    Vec2 x{1.0f, 0.0f};
    Vec2 y{0.0f, 1.0f};
    Vec2 origin{0.0f, 0.0f};

    static Affine Move(Vec2 offset) { return {{1.0f, 0.0f}, {0.0f, 1.0f}, offset}; }
    static Affine Scale(Vec2 scale) { return {{scale.x, 0.0f}, {0.0f, scale.y}, {0.0f, 0.0f}}; }
    static Affine Turn(float degrees);

    Vec2 operator()(Vec2 point) const { return origin + x * point.x + y * point.y; }
    Affine operator*(const Affine& inner) const {
        return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, (*this)(inner.origin)};
    }
    Affine GetInverse() const;
    /// What a rectangle covers there: upright, and around it where it is turned.
    Rect GetBounds(const Rect& rect) const;

    /// How much a square unit covers.
    float GetArea() const { return std::abs(x.x * y.y - x.y * y.x); }
    /// How many times larger things become, on the average of both axes.
    float GetScale() const { return std::sqrt(GetArea()); }
    bool operator==(const Affine&) const = default;
};
