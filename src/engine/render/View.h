#pragma once

#include "engine/render/Affine.h"

#include <glm/mat4x4.hpp>

/// How a camera sees the world in one frame: where its points lie on the screen, in pixels from the upper left
/// corner, and which are nearer.
struct View {
    Vec2 x{1.0f, 0.0f};
    Vec2 y{0.0f, -1.0f};
    Vec2 z{0.0f, 0.0f};
    Vec2 origin{0.0f, 0.0f};
    /// Away from the eye.
    Vec3 forward{0.0f, 0.0f, 1.0f};

    Vec2 ToScreen(Vec3 point) const { return origin + x * point.x + y * point.y + z * point.z; }
    /// Greater for what is farther away, and so is drawn earlier.
    float GetDepth(Vec3 point) const { return forward.x * point.x + forward.y * point.y + forward.z * point.z; }

    /// The place on the screen of an object's own x-y plane.
    Affine GetPlace(const glm::mat4& matrix) const {
        return {Turn(Vec3(matrix[0])), Turn(Vec3(matrix[1])), ToScreen(Vec3(matrix[3]))};
    }

private:
    Vec2 Turn(Vec3 direction) const { return x * direction.x + y * direction.y + z * direction.z; }
};
