#pragma once

#include "engine/render/Affine.h"

#include <glm/mat4x4.hpp>

/// How things lie on the screen while they are drawn: where points of the world come to, in pixels from the upper
/// left corner, and which are nearer.
struct View {
    Vec2 x{1.0f, 0.0f};
    Vec2 y{0.0f, -1.0f};
    Vec2 z{0.0f, 0.0f};
    Vec2 origin{0.0f, 0.0f};
    /// Pixels to a unit of the world that isn't seen at an angle.
    float scale = 1.0f;
    /// Away from the eye.
    Vec3 forward{0.0f, 0.0f, 1.0f};
    /// How long the units of pictures and texts are: in the world, 100 of them make one.
    float pictureUnit = 0.01f;

    bool operator==(const View&) const = default;

    Vec2 ToScreen(Vec3 point) const { return origin + TurnToScreen(point); }
    /// Greater for what is farther away, and so is drawn earlier.
    float GetDepth(Vec3 point) const { return forward.x * point.x + forward.y * point.y + forward.z * point.z; }

    /// The place of the x-y plane of an object with this matrix.
    Affine GetPlace(const glm::mat4& matrix) const {
        return {TurnToScreen(Vec3(matrix[0])), TurnToScreen(Vec3(matrix[1])), ToScreen(Vec3(matrix[3]))};
    }
    /// The same for pictures and texts that lie on it.
    Affine GetPicturePlace(const glm::mat4& matrix) const {
        const Affine place = GetPlace(matrix);
        return {place.x * pictureUnit, place.y * pictureUnit, place.origin};
    }

private:
    Vec2 TurnToScreen(Vec3 direction) const { return x * direction.x + y * direction.y + z * direction.z; }
};
