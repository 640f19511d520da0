/*
 * Shows the user's lucky equipment over a running lucky stage and slows the game until the popup
 * is closed. OnPopupOpen first checks that the popup is still wanted, then listens for the end of
 * a stage, draws the panel, and sets speed and sound. OnPopupClosed drops the subscription and
 * lets the game resume.
 */
#include "ui/hud/lucky/UILuckyStageStatus.h"

#include "app/ApplicationManager.h"
#include "app/IPowerSave.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "game/lucky/LuckyStage.h"
#include "game/lucky/UILuckyStageStatus_PopupArgs.h"
#include "stages/progress/StageSettings.h"
#include "ui/hud/lucky/UILuckyStageStatus_Panel.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupCloser.h"

void UILuckyStageStatus::Fields(FieldVisitor& fields) { fields("gameSpeedOnOpen", _gameSpeedOnOpen)("panel", _panel)("slotSFXRef", _slotSFXRef); }

void UILuckyStageStatus::OnPopupOpen(const UIPopupArgs& args) {
    const LuckyStage* stage = dynamic_cast<const UILuckyStageStatus_PopupArgs&>(args).RunningStage.Get();
    // It may have waited for its turn for too long, or nobody may be there to close it.
    if (!stage || stage->IsFinished() || (IPowerSave::Get() && IPowerSave::Get()->IsOn())) return UIPopup::Of(GetObject()).Close();
    // The handler ignores its arguments, so the end of any stage closes the popup.
    _onStageFinished = Stage::OnStageFinishedEvent->Add([this](bool, IStage&) { UIPopup::Of(GetObject()).Close(); });
    _panel->Setup(args.User);
    _panel->UpdateUI();
    if (UIPopupCloser* closer = GetObject().GetComponent<UIPopupCloser>()) closer->SetEnabled(stage->GetStageSettings().GetLuckyStageAutoStart());
    // While the line is cut, the game stands still and stays so.
    if (Time::GetScale() > 0.0f) ApplicationManager::GetInstance().SetGameSpeed(_gameSpeedOnOpen);
    if (_slotSFXRef) Audio::Get().Play(*_slotSFXRef);
}

void UILuckyStageStatus::OnPopupClosed() {
    _onStageFinished.Reset();
    // A scale of 0 is left alone here too, so closing the popup doesn't set a halted game going.
    if (Time::GetScale() > 0.0f) ApplicationManager::GetInstance().ResumeGame();
}
