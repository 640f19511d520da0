/*
 * Counts kills up to a goal and finishes the stage once the goal is reached and the stage mode is
 * Next. Both a despawn and a change of mode lead to this check, so a player who farms can go on at
 * once.
 */
#include "stages/waves/NormalWanderWave.h"

#include "stages/progress/StageSettings.h"
#include "stages/stages/Stage.h"

void NormalWanderWave::StartWave() {
    Wave::StartWave();
    _stageModeChanged = GetStage().GetStageSettings().OnStageModeChangedEvent.Add([this] { ClearIfWanted(); });
}

void NormalWanderWave::FinishWave(bool despawn) {
    Wave::FinishWave(despawn);
    _stageModeChanged.Reset();
}

void NormalWanderWave::OnUnitDespawned(SubWave& subWave, WorldEnemy& unit) {
    Wave::OnUnitDespawned(subWave, unit);
    // The count stops at the goal, and so does the event.
    if (_killCount < _goalKillCount) {
        ++_killCount;
        OnProgressChangedEvent();
    }
    ClearIfWanted();
}

void NormalWanderWave::ClearIfWanted() {
    if (_killCount >= _goalKillCount && GetStage().GetStageSettings().GetStageMode() == EStageMode::Next) GetStage().FinishStage(true);
}
