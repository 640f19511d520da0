/*
 * Brings points and radii of an object into the world's x-y plane, and tells there whether two
 * shapes overlap and which point of one is nearest to a given point. A shape without pieces is a
 * circle; one with pieces also carries a circle around them. Enclose has to set that circle before
 * Overlaps is asked, which compares the circles first and leaves only near pairs to Box2D's
 * b2Distance.
 */
#include "engine/physics/Shape.h"

#include "engine/scene/Transform.h"

#include <box2d/b2_distance.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

// ---- poses

PlanePose::PlanePose(const Transform& transform) : _position(transform.GetPosition()), _scale(transform.GetScale()) {
    // In the matrix of Ry · Rx · Rz, the row of y is cos(x) times the sine and cosine of z, whatever y is.
    const Quat q = transform.GetRotation();
    const Vec2 row(2.0f * (q.x * q.y + q.w * q.z), 1.0f - 2.0f * (q.x * q.x + q.z * q.z));
    const float length = glm::length(row);
    // The length is the size of cos(x), so dividing by it leaves sine and cosine of z, swapped
    // into the direction of the x axis. A turn of 90 degrees about z gives the row (1, 0) and the
    // direction (0, 1). Near length 0 the row holds no usable angle, and dividing would fail.
    _right = length < 0.001f ? Vec2(1.0f, 0.0f) : Vec2(row.y, row.x) / length;
}

static Vec2 Turn(Vec2 point, Vec2 right) { return {right.x * point.x - right.y * point.y, right.y * point.x + right.x * point.y}; }

// Scaled before it is turned, so that the scale works along the object's own axes.
Vec2 PlanePose::ToWorld(Vec2 point) const { return _position + Turn(point * _scale, _right); }
// A circle stays a circle under an uneven scale: radius 1 with scale (2, -3) becomes 3.
float PlanePose::ToWorld(float radius) const { return radius * std::max(std::abs(_scale.x), std::abs(_scale.y)); }

// ---- shapes

// What rounding may leave between two areas that touch.
static constexpr float Touching = 1e-6f;

Shape Shape::OfBox(Vec2 center, Vec2 size, float degrees) {
    const Vec2 right(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)));
    const Vec2 half = size * 0.5f;
    Shape shape;
    shape.pieces.push_back({{center + Turn(-half, right), center + Turn({half.x, -half.y}, right), center + Turn(half, right), center + Turn({-half.x, half.y}, right)}, 4});
    shape.Enclose();
    return shape;
}

// The center is the mean of all corners, so one that two pieces share counts twice; the radius
// then reaches the farthest corner. A box of 2 by 2 gets about 1.41. Without corners the radius
// stays -1, and the shape covers nothing.
void Shape::Enclose() {
    center = Vec2(0.0f);
    size_t count = 0;
    for (const Piece& piece : pieces) {
        for (size_t i = 0; i < piece.count; ++i) center += piece.corners[i];
        count += piece.count;
    }
    if (count > 0) center /= static_cast<float>(count);
    radius = -1.0f;
    for (const Piece& piece : pieces) {
        for (size_t i = 0; i < piece.count; ++i) radius = std::max(radius, glm::distance(center, piece.corners[i]));
    }
}

namespace {

struct Closest {
    Vec2 point;
    float distance;
};

/// The point of the first convex area that is nearest to the second, and how far they are apart.
Closest FindClosest(std::span<const Vec2> a, std::span<const Vec2> b) {
    const auto copy = [](std::span<const Vec2> from, std::array<b2Vec2, 4>& to) {
        for (size_t i = 0; i < from.size(); ++i) to[i] = {from[i].x, from[i].y};
    };
    std::array<b2Vec2, 4> cornersA;
    std::array<b2Vec2, 4> cornersB;
    copy(a, cornersA);
    copy(b, cornersB);

    b2DistanceInput input;
    // The proxy keeps a pointer to the corners, so both arrays must live until b2Distance has run.
    // They hold four corners at most.
    input.proxyA.Set(cornersA.data(), static_cast<int32>(a.size()), 0.0f);
    input.proxyB.Set(cornersB.data(), static_cast<int32>(b.size()), 0.0f);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return {{output.pointA.x, output.pointA.y}, output.distance};
}

std::span<const Vec2> GetCorners(const Shape::Piece& piece) { return std::span(piece.corners).first(piece.count); }

}

bool Shape::Overlaps(const Shape& other) const {
    const Vec2 apart = other.center - center;
    const float reach = radius + other.radius;
    // Squares spare the root. Circles that just touch pass: 3 apart with radii 1 and 2 compares 9
    // with 9. For two circles this is the whole answer.
    if (radius < 0.0f || other.radius < 0.0f || glm::dot(apart, apart) > reach * reach) return false;
    if (pieces.empty() && other.pieces.empty()) return true;
    // Swapped, so that the loop below has pieces on its left side; the second call can't come back
    // here.
    if (pieces.empty()) return other.Overlaps(*this);

    for (const Piece& piece : pieces) {
        if (other.pieces.empty()) {
            if (FindClosest(GetCorners(piece), {&other.center, 1}).distance <= other.radius + Touching) return true;
        }
        for (const Piece& otherPiece : other.pieces) {
            if (FindClosest(GetCorners(piece), GetCorners(otherPiece)).distance <= Touching) return true;
        }
    }
    return false;
}

Vec2 Shape::GetClosestPoint(Vec2 point) const {
    if (pieces.empty()) {
        if (radius <= 0.0f) return center;
        const float distance = glm::distance(center, point);
        // From center (0, 0) with radius 2, the point (5, 0) is drawn in by 2/5 to (2, 0).
        return distance <= radius ? point : center + (point - center) * (radius / distance);
    }
    Closest closest{center, std::numeric_limits<float>::max()};
    for (const Piece& piece : pieces) {
        const Closest found = FindClosest(GetCorners(piece), {&point, 1});
        if (found.distance < closest.distance) closest = found;
    }
    return closest.distance <= Touching ? point : closest.point;
}
