#pragma once

#include "battle/cameras/CameraLimits.h"
#include "battle/cameras/ICameraController.h"
#include "engine/render/VirtualCamera.h"

/// Leads a camera through the virtual camera on its own object, which can follow somebody; while it does, the player
/// can only zoom.
class VirtualCameraController final : public Component, public ICameraController {
public:
    using Needs = VirtualCamera;

    Camera& GetCamera() const override { return *_camera; }
    void Move(Vec3 offset) override;
    void Zoom(float change) override { SetOrthographicSize(_vCam->GetOrthographicSize() + change); }
    void SetOrthographicSize(float size) override { _vCam->SetOrthographicSize(_limits.ClampSize(size)); }
    void SetFollow(SceneObject* target) override { _vCam->SetFollow(target); }

    /// So much of the world as must be seen, on a screen of any shape.
    void UpdateRes();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;

private:
    CameraLimits _limits;
    /// Units across and up that are never cut off.
    float _widthUnitMin = 0.0f;
    float _heightUnitMin = 0.0f;
    Ref<Camera> _camera;
    Ref<VirtualCamera> _vCam;
};
