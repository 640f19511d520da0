/*
 * Rotates vectors and converts between angles and directions, working in radians inside because
 * the standard functions expect them. ToVectorFromAngle and ToAngleFromDirection undo each other,
 * except that length is lost and angles come back within one turn: 270 returns as -90.
 */
#include "framework/PlaneMath.h"

#include <glm/trigonometric.hpp>

#include <cmath>

namespace GameUtils {

Vec2 RotateByRadians(Vec2 v, float radians) {
    const float cos = std::cos(radians);
    const float sin = std::sin(radians);
    return {v.x * cos - v.y * sin, v.x * sin + v.y * cos};
}

Vec3 RotateByDegrees(Vec3 v, float degrees) { return Vec3(RotateByRadians(Vec2(v), glm::radians(degrees)), v.z); }
// The order of the product matters: with the new turn on the left, it would be about the outer z
// axis.
Quat RotateZAxis(Quat rotation, float degrees) { return rotation * FromDegrees2D(degrees); }

Vec2 ToVectorFromAngle(float degrees) {
    const float radians = glm::radians(degrees);
    return {std::cos(radians), std::sin(radians)};
}

// atan2 uses both signs, so (-1, -1) gives -135, where y / x alone would give 45.
float ToAngleFromDirection(Vec2 direction) { return glm::degrees(std::atan2(direction.y, direction.x)); }

}

Vec3 VectorExtension::Clamp(Vec3 v, Vec3 min, Vec3 max) {
    for (int i = 0; i < 3; ++i) v[i] = v[i] < min[i] ? min[i] : v[i] > max[i] ? max[i] : v[i];
    return v;
}
