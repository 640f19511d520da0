#pragma once

#include "engine/core/Math.h"

/// How everything that stands on the battlefield is turned, so that the camera, which is tilted alike, sees it upright.
inline const Vec3 DefaultEulerAngles{-45.0f, 0.0f, 0.0f};
inline const Quat DefaultRotation = FromDegrees(DefaultEulerAngles);
