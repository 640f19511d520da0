#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstdint>
#include <string>
#include <string_view>

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Quat = glm::quat;

/// A rotation from angles in degrees about x, y and z, applied as Ry · Rx · Rz.
Quat FromDegrees(Vec3 degrees);
/// The angles of a rotation, each from 0 up to 360.
Vec3 ToDegrees(Quat rotation);
/// A rotation in the x-y plane.
Quat FromDegrees2D(float degrees);

/// The direction of a vector; zero for one shorter than 0.00001.
Vec3 Normalized(Vec3 vector);
Vec2 Normalized(Vec2 vector);

/// Truncates and saturates; what is not a number gives 0. Never cast a double to an integer otherwise.
int64_t ToInt64(double value);
int32_t ToInt32(double value);

/// Integer sums that stop at the largest and smallest value.
int64_t SaturatingAdd(int64_t a, int64_t b);
int64_t SaturatingMultiply(int64_t a, int64_t b);

/// An RGBA colour; written "#RRGGBB" or "#RRGGBBAA" in files.
struct Color {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    uint8_t a = 255;

    bool operator==(const Color&) const = default;
    Color WithAlpha(float alpha) const;

    std::string ToFieldText() const;
    bool FromFieldText(std::string_view text);
};

/// An axis-parallel rectangle from its lower left corner.
struct Rect {
    Vec2 position{0.0f};
    Vec2 size{0.0f};

    Vec2 GetCenter() const { return position + size * 0.5f; }
    Vec2 GetMax() const { return position + size; }
    bool Contains(Vec2 point) const {
        return point.x >= position.x && point.y >= position.y && point.x < position.x + size.x && point.y < position.y + size.y;
    }
    bool IsEmpty() const { return size.x <= 0.0f || size.y <= 0.0f; }
    Rect Intersect(const Rect& other) const;
    bool operator==(const Rect&) const = default;
};
