#pragma once

#include "battle/input/IInputHandler.h"
#include "framework/Singleton.h"

#include <memory>

class ICameraController;
class InputSettings;

/// Brings what the player does to the battle, which plays itself: he looks around, goes back, and shows that he is
/// still there.
class InputManager final : public Singleton<InputManager> {
public:
    /// Seconds since the player last touched the screen, whatever the game's speed.
    static double GetTimeFromLastInteraction();
    /// He does so now.
    static void MarkInteraction();
    /// 0 is the mouse, 1 the first finger.
    static bool IsCursorOnUI(int pointer);

    void SetMainCameraController(ICameraController* camera) { _inputHandler->SetMainCameraController(camera); }

    void Activate() override;
    void Deactivate() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override { _inputHandler->HandleInput(); }

private:
    const InputSettings* _settings = nullptr;
    std::unique_ptr<IInputHandler> _inputHandler;
};
