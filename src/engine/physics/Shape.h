#pragma once

#include "engine/core/Math.h"

#include <array>
#include <vector>

class Transform;

/// The pose of an object as seen from above: its place, its angle about z and its scale. What tilts it doesn't count.
class PlanePose {
public:
    explicit PlanePose(const Transform& transform);

    Vec2 ToWorld(Vec2 point) const;
    float ToWorld(float radius) const;

private:
    Vec2 _position;
    Vec2 _scale;
    /// Where its x axis points.
    Vec2 _right;
};

/// What a collider or a query covers in the x-y plane of the world: a circle, or convex pieces within one.
struct Shape {
    struct Piece {
        std::array<Vec2, 4> corners{};
        size_t count = 0;
    };

    static Shape OfCircle(Vec2 center, float radius) { return {center, radius, {}}; }
    static Shape OfBox(Vec2 center, Vec2 size, float degrees);

    bool IsCircle() const { return pieces.empty() && radius >= 0.0f; }
    /// Finds the circle around the pieces.
    void Enclose();

    bool Overlaps(const Shape& other) const;
    /// The point itself when it lies inside.
    Vec2 GetClosestPoint(Vec2 point) const;

    Vec2 center{0.0f};
    /// Less than 0: it covers nothing.
    float radius = -1.0f;
    std::vector<Piece> pieces;
};
