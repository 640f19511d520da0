#pragma once

#include "battle/input/IInputHandler.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class InputSettings;

/// A mouse drags the field around and zooms with its wheel; Escape closes what is open.
class MouseHandler final : public IInputHandler {
public:
    explicit MouseHandler(const InputSettings& settings) : _settings(settings) {}

    /// From here on, not from where it was before.
    void Enable() override;
    void Disable() override {}
    void HandleInput() override;
    void SetMainCameraController(ICameraController* camera) override;

private:
    const InputSettings& _settings;
    Ref<ICameraController> _mainCameraController;
    bool _isCameraMoving = false;
    /// In pixels.
    Vec2 _lastMousePos{0.0f};
};
