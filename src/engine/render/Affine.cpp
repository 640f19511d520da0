/*
 * Builds turns, undoes placements and finds the upright rectangle around a placed one.
 */
#include "engine/render/Affine.h"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

Affine Affine::Turn(float degrees) {
    const float angle = glm::radians(degrees);
    const float sin = std::sin(angle);
    const float cos = std::cos(angle);
    return {{cos, sin}, {-sin, cos}, {0.0f, 0.0f}};
}

Affine Affine::GetInverse() const {
    const float area = x.x * y.y - x.y * y.x;
    // Axes that lie on one line can't be undone. The zero result sends every point to (0, 0).
    if (area == 0.0f) return {{0.0f, 0.0f}, {0.0f, 0.0f}, {0.0f, 0.0f}};
    Affine inverse{Vec2(y.y, -x.y) / area, Vec2(-y.x, x.x) / area, Vec2(0.0f)};
    // The inverse still has no origin here, so it only turns and scales the old one; negated, that
    // cancels it.
    inverse.origin = -inverse(origin);
    return inverse;
}

Rect Affine::GetBounds(const Rect& rect) const {
    const Vec2 corner = (*this)(rect.position);
    const Vec2 right = x * rect.size.x;
    const Vec2 up = y * rect.size.y;
    const Vec2 zero(0.0f);
    // Negative parts of each axis push the low corner out, positive ones the high corner, so
    // turned and mirrored axes need no case of their own.
    const Vec2 low = corner + glm::min(right, zero) + glm::min(up, zero);
    return {low, corner + glm::max(right, zero) + glm::max(up, zero) - low};
}
