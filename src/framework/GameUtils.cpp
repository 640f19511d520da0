/*
 * Gathers small helpers for colours, number texts, plane geometry, chance and delays. They keep no
 * state of their own, though the chance functions advance the shared Random. Several build on each
 * other: percentages go through the decimal text, and the random points through the angle
 * conversions.
 */
#include "framework/GameUtils.h"

#include "engine/core/Random.h"
#include "framework/values/StringUtils.h"

#include <glm/trigonometric.hpp>

#include <cmath>

namespace GameUtils {

Color Colors::GetColorFromHex(std::string_view hex) {
    Color color{0, 0, 0, 0};
    color.FromFieldText(hex);
    return color;
}

// Rounds to tenths first: 12.34 becomes 123.4, then 123, then 12.3. std::round takes halves away
// from zero, so -0.25 becomes -0.3.
std::string ToDecimalString(double value) { return StringUtils::ToShortestDecimals(std::round(value * 10.0) / 10.0, 1); }
// Scales before rounding, so the one decimal belongs to the percentage: 0.1234 gives 12.3, not 10.
std::string ToPercentString(double value) { return ToDecimalString(value * 100.0) + "%"; }

// Positive angles turn counterclockwise with y pointing up: (1, 0) turned by half of pi becomes
// (0, 1), apart from rounding errors.
Vec2 RotateByRadians(Vec2 v, float radians) {
    const float cos = std::cos(radians);
    const float sin = std::sin(radians);
    return {v.x * cos - v.y * sin, v.x * sin + v.y * cos};
}

// Turns x and y only and carries z over unchanged.
Vec3 RotateByDegrees(Vec3 v, float degrees) { return Vec3(RotateByRadians(Vec2(v), glm::radians(degrees)), v.z); }
Quat RotateZAxis(Quat rotation, float degrees) { return rotation * FromDegrees2D(degrees); }

Vec2 ToVectorFromAngle(float degrees) {
    const float radians = glm::radians(degrees);
    return {std::cos(radians), std::sin(radians)};
}

float ToAngleFromDirection(Vec2 direction) { return glm::degrees(std::atan2(direction.y, direction.x)); }

// With 1, 4 and except 1 the draw is 1 or 2, and both move up, giving 2 or 3.
int32_t GetRandomExcept(int32_t min, int32_t max, int32_t except) {
    const int32_t random = Random::Range(min, max - 1);
    return random >= except ? random + 1 : random;
}

bool IsRandomTrigger(float rate) { return Random::Range(0.0f, 1.0f) < rate; }

Vec2 GetRandomPointInsideCircle(Vec2 center, float radius) { return center + Random::InUnitDisc() * radius; }
Vec2 GetRandomPointOnCircleEdge(Vec2 center, float radius) { return center + Normalized(Random::InUnitDisc()) * radius; }
Vec3 GetRandomPointOnCircleEdge(float radius) { return Vec3(GetRandomPointOnCircleEdge(Vec2(0.0f), radius), 0.0f); }

Vec3 GetNextRandomPointByDegree(Vec3 currentPoint, Vec3 pivotPoint, float minDegree, float maxDegree, float minDistance, float maxDistance) {
    // The sum may pass 180 degrees, which does no harm because sine and cosine repeat every 360.
    const float angle = ToAngleFromDirection(Vec2(currentPoint - pivotPoint)) + Random::Range(minDegree, maxDegree);
    return pivotPoint + Vec3(ToVectorFromAngle(angle) * Random::Range(minDistance, maxDistance), 0.0f);
}

Routine DelayActionRoutine(float delay, std::function<void()> action) {
    co_await Seconds(delay);
    // Calling an empty std::function would throw, hence the test.
    if (action) action();
}

}

Vec3 VectorExtension::Clamp(Vec3 v, Vec3 min, Vec3 max) {
    // The lower bound is tested first, so crossed bounds give `min`: 5 between 8 and 3 becomes 8.
    for (int i = 0; i < 3; ++i) v[i] = v[i] < min[i] ? min[i] : v[i] > max[i] ? max[i] : v[i];
    return v;
}

Vec3 RandomUtils::RandomVector3(Vec3 min, Vec3 max) {
    Vec3 random;
    // Three separate draws, in the order x, y, z.
    for (int i = 0; i < 3; ++i) random[i] = Random::Range(min[i], max[i]);
    return random;
}
