/*
 * Turns Escape, the wheel and the mouse button into going back, zooming and dragging the camera,
 * in this order, with at most one of them in a frame. A drag begins with a press off the
 * interface, lasts until the release, and moves the camera by the way since the last stored
 * position.
 */
#include "battle/input/MouseHandler.h"

#include "battle/cameras/ICameraController.h"
#include "battle/input/InputManager.h"
#include "battle/input/InputSettings.h"
#include "engine/input/Input.h"
#include "framework/ui/GameUi.h"

void MouseHandler::SetMainCameraController(ICameraController* camera) { _mainCameraController = camera; }

void MouseHandler::Enable() { _lastMousePos = Input::Get().GetPointers().front().position; }

void MouseHandler::HandleInput() {
    const Input& input = Input::Get();
    const Input::Pointer& mouse = input.GetPointers().front();
    // Whatever else there is to do: after a release that was missed, the next press on the interface would drag.
    if (mouse.wentUp) _isCameraMoving = false;

    if (_settings.IsEscapeEnabled() && input.WasPressed(EKey::Escape)) {
        GameUi::Get().GoBack();
        return;
    }
    if (_settings.IsCameraZoomEnabled() && input.GetWheel() != 0.0f) {
        if (_mainCameraController) _mainCameraController->Zoom(_settings.GetCameraZoomSensitivity() * -input.GetWheel());
        // The stored position stays as it was, so the next frame of a drag also covers this one's
        // way.
        return;
    }
    if (mouse.wentDown) {
        InputManager::MarkInteraction();
        if (InputManager::IsCursorOnUI(mouse.id)) return;
        _isCameraMoving = _settings.IsCameraMoveEnabled() && mouse.isDown;
    } else if (_isCameraMoving && _mainCameraController) {
        // Pixels count downwards.
        const Vec2 way = _lastMousePos - mouse.position;
        // At 0.01, a mouse that went 100 pixels to the right moves the camera by -1, so the field
        // follows the hand.
        _mainCameraController->Move(_settings.GetCameraMoveSensitivity() * Vec3(way.x, -way.y, 0.0f));
    }
    _lastMousePos = mouse.position;
}
