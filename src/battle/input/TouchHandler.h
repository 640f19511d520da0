#pragma once

#include "battle/input/IInputHandler.h"

class InputSettings;

/// Fingers. They never move the camera; the back key closes what is open.
class TouchHandler final : public IInputHandler {
public:
    explicit TouchHandler(const InputSettings& settings) : _settings(settings) {}

    void Enable() override {}
    void Disable() override {}
    void HandleInput() override;
    void SetMainCameraController(ICameraController*) override {}

private:
    const InputSettings& _settings;
};
