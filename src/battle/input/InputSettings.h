#pragma once

#include "engine/assets/Asset.h"

/// What the player can do on the field.
class InputSettings final : public Asset {
public:
    /// It waits until a stage has begun.
    bool IsInitialDisable() const { return _initialDisable; }
    bool IsEscapeEnabled() const { return _escapeEnabled; }
    bool IsCameraMoveEnabled() const { return _cameraMoveEnabled; }
    bool IsCameraZoomEnabled() const { return _cameraZoomEnabled; }
    /// Units of the world for a pixel.
    float GetCameraMoveSensitivity() const { return _cameraMoveSensitivity; }
    /// Of the camera's size, for a step of the wheel.
    float GetCameraZoomSensitivity() const { return _cameraZoomSensitivity; }

    void Fields(FieldVisitor& fields) override;

private:
    bool _initialDisable = false;
    bool _escapeEnabled = true;
    bool _cameraMoveEnabled = false;
    bool _cameraZoomEnabled = false;
    float _cameraMoveSensitivity = 0.01f;
    float _cameraZoomSensitivity = 1.0f;
};
