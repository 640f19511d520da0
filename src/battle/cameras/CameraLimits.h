#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Math.h"

/// How far the player may move and zoom the camera of a level.
struct CameraLimits {
    Vec3 boundMin{0.0f};
    Vec3 boundMax{0.0f};
    float zoomMinSize = 4.0f;
    float zoomMaxSize = 12.0f;

    /// Each axis by itself.
    Vec3 Clamp(Vec3 position) const { return glm::max(boundMin, glm::min(position, boundMax)); }
    float ClampSize(float size) const { return glm::max(zoomMinSize, glm::min(size, zoomMaxSize)); }

    void Fields(FieldVisitor& fields) {
        fields("boundMin", boundMin)("boundMax", boundMax)("zoomMinSize", zoomMinSize)("zoomMaxSize", zoomMaxSize);
    }
};
