/*
 * Draws random numbers, yes-or-no outcomes and points from Random, whose sequence is shared by all
 * of these functions. The circle functions scale a point of the unit disc and move it to the
 * centre. GetNextRandomPointByDegree goes through angles instead, using the conversions of
 * PlaneMath. Adding, dropping or reordering a draw changes what later draws give for the same
 * seed.
 */
#include "framework/Chance.h"

#include "engine/core/Random.h"
#include "framework/PlaneMath.h"

namespace GameUtils {

// Draws from a range that is one shorter, then moves results from `except` upwards by one, so no
// second draw is needed. With 0, 5 and except 2 the draw is 0 to 3: 0 and 1 stay, 2 becomes 3 and
// 3 becomes 4. `except` must lie within the range, or a value at one of its ends is lost; the
// range needs at least two values.
int32_t GetRandomExcept(int32_t min, int32_t max, int32_t except) {
    const int32_t random = Random::Range(min, max - 1);
    return random >= except ? random + 1 : random;
}

// The strict comparison keeps a rate of 0 from succeeding even when the draw is exactly 0.
bool IsRandomTrigger(float rate) { return Random::Range(0.0f, 1.0f) < rate; }

Vec2 GetRandomPointInsideCircle(Vec2 center, float radius) { return center + Random::InUnitDisc() * radius; }
// Normalizing keeps the direction of the random point and drops its distance, so that the radius
// alone decides how far out it lies.
Vec2 GetRandomPointOnCircleEdge(Vec2 center, float radius) { return center + Normalized(Random::InUnitDisc()) * radius; }
Vec3 GetRandomPointOnCircleEdge(float radius) { return Vec3(GetRandomPointOnCircleEdge(Vec2(0.0f), radius), 0.0f); }

Vec3 GetNextRandomPointByDegree(Vec3 currentPoint, Vec3 pivotPoint, float minDegree, float maxDegree, float minDistance, float maxDistance) {
    // Only the direction from the pivot is kept, not the distance. With the pivot at (0, 0), the
    // point at (2, 0), a turn of 90 and a distance of 3, the result is (0, 3). Its z is the
    // pivot's.
    const float angle = ToAngleFromDirection(Vec2(currentPoint - pivotPoint)) + Random::Range(minDegree, maxDegree);
    return pivotPoint + Vec3(ToVectorFromAngle(angle) * Random::Range(minDistance, maxDistance), 0.0f);
}

}

Vec3 RandomUtils::RandomVector3(Vec3 min, Vec3 max) {
    Vec3 random;
    for (int i = 0; i < 3; ++i) random[i] = Random::Range(min[i], max[i]);
    return random;
}
