/*
 * Works straight on the Camera beside it, and passes each move and zoom through _limits.
 */
#pragma once

#include "battle/cameras/CameraLimits.h"
#include "battle/cameras/ICameraController.h"
#include "engine/render/Camera.h"

/// Leads the camera on its own object, which follows nobody.
class CameraController final : public Component, public ICameraController {
public:
    using Needs = Camera;

    Camera& GetCamera() const override { return *_camera; }
    void Move(Vec3 offset) override;
    // The sum is clamped, not the change: with a maximum of 12, adding 3 to 10 gives 12.
    void Zoom(float change) override { SetOrthographicSize(_camera->GetOrthographicSize() + change); }
    void SetOrthographicSize(float size) override { _camera->SetOrthographicSize(_limits.ClampSize(size)); }
    void SetFollow(SceneObject*) override {}

    void Fields(FieldVisitor& fields) override { _limits.Fields(fields); }
    void OnCreate() override;

private:
    CameraLimits _limits;
    // Found in OnCreate; zooming and GetCamera need it.
    Ref<Camera> _camera;
};
