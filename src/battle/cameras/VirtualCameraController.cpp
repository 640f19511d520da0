/*
 * Moves its own object and zooms through the virtual camera on it, starting from the zoom that the
 * player has chosen in the settings.
 */
#include "battle/cameras/VirtualCameraController.h"

#include "app/settings/GameSettings.h"
#include "app/settings/SettingManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Interface.h"
#include "state/UserClient.h"

#include <algorithm>

void VirtualCameraController::Fields(FieldVisitor& fields) {
    _limits.Fields(fields);
    fields("widthUnitMin", _widthUnitMin)("heightUnitMin", _heightUnitMin)("camera", _camera);
}

void VirtualCameraController::OnCreate() { _vCam = GetObject().GetComponent<VirtualCamera>(); }

void VirtualCameraController::OnEnable() {
    // Without an active local user or the settings, the size stays as it is.
    if (!UserClient::IsLocalActive() || !SettingManager::HasInstance()) return;
    SetOrthographicSize(SettingManager::GetInstance().GetCameraZoomAt(UserClient::GetLocal()->GetGameSettings().GetCameraZoomMode()));
}

void VirtualCameraController::Move(Vec3 offset) { GetTransform().SetPosition(_limits.Clamp(GetTransform().GetPosition() + offset)); }

void VirtualCameraController::UpdateRes() {
    const Vec2 screen = Interface::GetSize();
    // The size is half the visible height. For 10 units across and 12 up on a 1000 by 2000 screen,
    // the width needs 10 and the height 6, so 10 wins.
    _vCam->SetOrthographicSize(std::max(_widthUnitMin * screen.y / screen.x * 0.5f, _heightUnitMin * 0.5f));
}
