/*
 * Keeps the player's choices for how stages run. Each toggle sets its value first and then, if
 * asked to, reports it for storing; loading does neither that nor raise the event.
 */
#include "stages/progress/StageSettings.h"

#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

void StageSettings::ToggleStageMode(bool isOn, bool notify, bool replica) {
    // Off means Repeat; None is never set from here.
    _stageMode = isOn ? EStageMode::Next : EStageMode::Repeat;
    if (replica) GameStateReplicas::AddReplica(GameStateFieldPathIds::Stages_Settings_StageMode_Id, ByteFieldValue(static_cast<uint8_t>(_stageMode)));
    // Comes last, so listeners already read the new mode.
    if (notify) OnStageModeChangedEvent();
}

void StageSettings::ToggleLuckyStageUISkip(bool isOn, bool replica) {
    _luckyStageUISkip = isOn;
    if (replica) GameStateReplicas::AddReplica(GameStateFieldPathIds::Stages_Settings_LuckyStageUISkip_Id, BoolFieldValue(isOn));
}

void StageSettings::ToggleLuckyStageAutoStart(bool isOn, bool replica) {
    _luckyStageAutoStart = isOn;
    if (replica) GameStateReplicas::AddReplica(GameStateFieldPathIds::Stages_Settings_LuckyStageAutoStart_Id, BoolFieldValue(isOn));
}

void StageSettings::LoadPersistentDataNew(const NewModels::StageSettings& data) {
    // Stored as a plain number, so the order of the values in EStageMode must not change.
    _stageMode = static_cast<EStageMode>(data.stageMode);
    _luckyStageUISkip = data.luckyStageUISkip;
    _luckyStageAutoStart = data.luckyStageAutoStart;
}

void StageSettings::UpdatePersistentDataNew(NewModels::StageSettings& data) const {
    data.stageMode = static_cast<uint8_t>(_stageMode);
    data.luckyStageUISkip = _luckyStageUISkip;
    data.luckyStageAutoStart = _luckyStageAutoStart;
}
