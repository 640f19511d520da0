#pragma once

#include "engine/core/Math.h"

class Camera;
class SceneObject;

/// Moves the camera of a level, within its bounds.
class ICameraController {
public:
    virtual ~ICameraController() = default;

    virtual Camera& GetCamera() const = 0;
    virtual void Move(Vec3 offset) = 0;
    virtual void Zoom(float change) = 0;
    virtual void SetOrthographicSize(float size) = 0;
    /// None: it stays where it is.
    virtual void SetFollow(SceneObject* target) = 0;
};
