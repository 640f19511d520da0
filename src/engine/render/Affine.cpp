#include "engine/render/Affine.h"

#include <glm/trigonometric.hpp>

Affine Affine::Turn(float degrees) {
    const float angle = glm::radians(degrees);
    const float sin = std::sin(angle);
    const float cos = std::cos(angle);
    return {{cos, sin}, {-sin, cos}, {0.0f, 0.0f}};
}

Affine Affine::GetInverse() const {
    const float area = x.x * y.y - x.y * y.x;
    if (area == 0.0f) return {{0.0f, 0.0f}, {0.0f, 0.0f}, {0.0f, 0.0f}};
    Affine inverse{Vec2(y.y, -x.y) / area, Vec2(-y.x, x.x) / area, Vec2(0.0f)};
    inverse.origin = -inverse(origin);
    return inverse;
}
