#include "engine/physics/PolygonCollider.h"

#include "engine/physics/Shape.h"

#include <algorithm>
#include <utility>

// Twice the area of a triangle, positive when it goes around counterclockwise.
static float GetArea(Vec2 a, Vec2 b, Vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

static bool IsInside(Vec2 point, Vec2 a, Vec2 b, Vec2 c) {
    return GetArea(a, b, point) >= 0.0f && GetArea(b, c, point) >= 0.0f && GetArea(c, a, point) >= 0.0f;
}

// Cuts off one corner after the other that sticks out and has no other corner behind it.
static std::vector<std::array<Vec2, 3>> Triangulate(std::vector<Vec2> rest) {
    std::vector<std::array<Vec2, 3>> triangles;
    float area = 0.0f;
    for (size_t i = 2; i < rest.size(); ++i) area += GetArea(rest[0], rest[i - 1], rest[i]);
    if (area < 0.0f) std::reverse(rest.begin(), rest.end());

    while (rest.size() >= 3) {
        const size_t count = rest.size();
        size_t ear = 0;
        for (; ear < count; ++ear) {
            const Vec2 a = rest[(ear + count - 1) % count];
            const Vec2 b = rest[ear];
            const Vec2 c = rest[(ear + 1) % count];
            if (GetArea(a, b, c) < 0.0f) continue;
            const bool isFree = std::none_of(rest.begin(), rest.end(), [&](Vec2 p) { return p != a && p != b && p != c && IsInside(p, a, b, c); });
            if (!isFree) continue;
            if (GetArea(a, b, c) > 0.0f) triangles.push_back({a, b, c});
            break;
        }
        // An outline that crosses itself may leave none; what was found so far has to do.
        if (ear == count) break;
        rest.erase(rest.begin() + static_cast<ptrdiff_t>(ear));
    }
    return triangles;
}

void PolygonCollider::Fields(FieldVisitor& fields) {
    Collider::Fields(fields);
    fields("points", _points);
}

void PolygonCollider::OnFieldsRead() { _triangles = Triangulate(_points); }

void PolygonCollider::SetPoints(std::vector<Vec2> points) {
    _points = std::move(points);
    _triangles = Triangulate(_points);
    Refresh();
}

void PolygonCollider::MakeShape(Shape& shape) const {
    const PlanePose pose(GetTransform());
    for (const auto& [a, b, c] : _triangles) {
        shape.pieces.push_back({{pose.ToWorld(GetOffset() + a), pose.ToWorld(GetOffset() + b), pose.ToWorld(GetOffset() + c)}, 3});
    }
    shape.Enclose();
}
