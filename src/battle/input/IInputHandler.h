#pragma once

class ICameraController;

/// Understands one kind of device, such as a mouse or fingers.
class IInputHandler {
public:
    virtual ~IInputHandler() = default;

    virtual void Enable() = 0;
    virtual void Disable() = 0;
    /// Once a frame.
    virtual void HandleInput() = 0;
    virtual void SetMainCameraController(ICameraController* camera) = 0;
};
