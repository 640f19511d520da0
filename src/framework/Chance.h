#pragma once

#include "engine/core/Math.h"

#include <cstdint>

/// Chance in numbers and places. All of it comes from Random, so that the same seed gives the same battle.
namespace GameUtils {

/// From `min` up to but not including `max`, evenly, and never `except`.
int32_t GetRandomExcept(int32_t min, int32_t max, int32_t except);
/// True with this chance: never for 0, always for more than 1.
bool IsRandomTrigger(float rate);
Vec2 GetRandomPointInsideCircle(Vec2 center, float radius);
Vec2 GetRandomPointOnCircleEdge(Vec2 center, float radius);
Vec3 GetRandomPointOnCircleEdge(float radius);
/// Around the pivot: its angle is that of the current point turned by a random one, its distance is random.
Vec3 GetNextRandomPointByDegree(Vec3 currentPoint, Vec3 pivotPoint, float minDegree, float maxDegree, float minDistance, float maxDistance);

}

namespace RandomUtils {
/// Each component by itself.
Vec3 RandomVector3(Vec3 min, Vec3 max);
}
