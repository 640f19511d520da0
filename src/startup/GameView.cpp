/*
 * Passes each setting on to the part of the game that carries it out. The first four are global
 * switches and need no level; the two for the camera look up the current one at each call and do
 * nothing without it.
 */
#include "startup/GameView.h"

#include "battle/cameras/Cameras.h"
#include "battle/cameras/CameraShaker.h"
#include "battle/cameras/ICameraController.h"
#include "battle/effects/VFX.h"
#include "battle/game/GameManager.h"
#include "battle/units/IPlayerGo.h"
#include "game/field/VT_Game.h"
#include "game/field/WorldDeathTree.h"
#include "ui/hud/UIGame.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"

void GameView::SetVFXEnabled(bool isEnabled) { VFX::SetGlobalEnabled(isEnabled); }
void GameView::SetFloatingPopupEnabled(bool isEnabled) { UIFloatingPopupGenerator::SetGlobalEnabled(isEnabled); }
void GameView::SetDisplayAcquiredEnabled(bool isEnabled) { UIGame::SetDisplayAcquiredEnabled(isEnabled); }
void GameView::SetCameraShakerEnabled(bool isEnabled) { *CameraShaker::GlobalEnabled = isEnabled; }

// Null without active cameras, so each caller checks the result.
static ICameraController* GetCamera() {
    const Cameras* cameras = Cameras::GetActiveLevelCameras();
    return cameras ? cameras->GetCameraController() : nullptr;
}

void GameView::SetCameraSize(float orthographicSize) {
    if (ICameraController* camera = GetCamera()) camera->SetOrthographicSize(orthographicSize);
}

// Mode 0 follows the local player, mode 1 the death tree. With another mode, or if the target
// isn't there, the camera keeps what it follows.
void GameView::SetCameraFollowMode(int32_t mode) {
    ICameraController* camera = GetCamera();
    // HasInstance is asked first, since a setting may arrive before there is a game manager. The
    // cast also gives null without a game or for one of another kind.
    const auto* game = GameManager::HasInstance() ? dynamic_cast<const VT_Game*>(GameManager::GetInstance().GetGame()) : nullptr;
    if (!camera || !game) return;
    if (mode == 0 && game->GetLocalPlayer()) camera->SetFollow(&game->GetLocalPlayer()->GetUnitObject());
    if (mode == 1 && game->GetDeathTree()) camera->SetFollow(&game->GetDeathTree()->GetObject());
}
