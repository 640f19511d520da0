#pragma once

#include "engine/core/Math.h"

/// Geometry in the game's plane, x-y. Angles are in degrees unless a name says otherwise.
namespace GameUtils {

Vec2 RotateByRadians(Vec2 v, float radians);
/// About the z axis.
Vec3 RotateByDegrees(Vec3 v, float degrees);
/// A further turn about the rotation's own z axis.
Quat RotateZAxis(Quat rotation, float degrees);
Vec2 ToVectorFromAngle(float degrees);
/// From -180 to 180.
float ToAngleFromDirection(Vec2 direction);

}

namespace VectorExtension {
/// For each component, `min` counts first.
Vec3 Clamp(Vec3 v, Vec3 min, Vec3 max);
}
