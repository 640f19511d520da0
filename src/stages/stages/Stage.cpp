/*
 * Carries out what all kinds of stages share: their life from Initialize to Exit, the player's
 * records and the messages around them. Initialize and then Setup have to come first, since they
 * set the pointers that the later calls use without a check. On entering and starting, the
 * progress is brought up to date before the reward handler hears of it; on finishing, exiting and
 * skipping the handler goes first. A finish ends with the event for all listeners, when records
 * and result are already settled.
 */
#include "stages/stages/Stage.h"

#include "battle/game/Game.h"
#include "framework/ui/GameUi.h"
#include "framework/ui/IStageProgress.h"
#include "progression/hero/UserStats.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/rewards/IStageRewardHandler.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageEvents.h"
#include "stages/stages/StageManager.h"
#include "stages/stages/StageUi.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "state/UserClient.h"

#include <algorithm>

SharedState<Event<bool, IStage&>> Stage::OnStageFinishedEvent;

static std::string GetLoadedWorldName() {
    const WorldProgress* world = WorldManager::GetInstance().GetLoadedWorld();
    // Without a loaded world the name is simply empty.
    return world ? std::string(world->GetData().GetLocalizedName().strKey) : std::string();
}

EStageType Stage::GetStageType() const { return _stageData->stageType; }
uint32_t Stage::GetId() const { return _stageData->GetId(); }
bool Stage::IsStartStep() const { return _step == _stageData->startStep; }
bool Stage::IsEndStep() const { return _step == _stageData->endStep; }
UserClient* Stage::GetUser() const { return _game->GetLocalUser(); }
StageSettings& Stage::GetStageSettings() const { return GetUser()->GetStageProgresses().GetStageSettings(); }

UITextArgs Stage::GetLocalizedStageName(bool newLine) const { return {GetLoadedWorldName(), true, {{"NewLine", newLine ? "\n" : ""}}}; }

// ---- its life

void Stage::Initialize(const StageData& settings) {
    // Only the address is kept, so the settings have to outlive the stage.
    _stageData = &settings;
    _rewardHandler = settings.stageRewardGenerator->Generate();
}

void Stage::Setup(Game& game) {
    _game = &game;
    _stageProgress = GetUser()->GetStageProgresses().GetStageProgress(GetId());
    // The handler is given this stage, so its game and progress are in place before.
    _rewardHandler->Setup(*this);
}

void Stage::Enter() {
    // StartStage and FinishStage go by this: a step that was started without Enter uses up no
    // entry.
    _isEnteredStage = true;
    GetUser()->GetStageProgresses().SetCurrentStageProgress(_stageProgress.Get());
    *WorldDamageMultiplier::Current = _stageData->worldDamageMultiplier;
    _stageProgress->OnStageEnter();
    for (int32_t i = 0; i < std::ssize(_stageData->stageRecords); ++i) {
        const bool isStep = _stageData->stageRecords[static_cast<size_t>(i)].stageRecordType == EStageRecordType::Step;
        // A Step record begins at the step that is played, 7 when step 7 is entered; the others
        // begin at 0.
        _stageProgress->UpdateStageRecord(i, isStep ? _step : 0);
    }
    _rewardHandler->OnStageEnter();
    StageUi::Get().CreateStageProgress(_stageData->stageProgressSpawn, *this);
}

void Stage::StartStage() {
    _isStarted = true;
    if (_isEnteredStage && _stageData->consumeEnterOnStart) WorldManager::GetInstance().GetLoadedWorld()->ConsumeEnter();
    // Before the handler hears of the start, so that nothing it may record then is wiped again.
    _stageProgress->ResetRecordsOnStageStart();
    _rewardHandler->OnStageStarted();
    if (IStageProgress* display = StageUi::Get().GetStageProgress()) {
        display->Setup(*this);
        display->OnStageStarted();
    }
    if (_stageData->showStartMessage) ShowStartMessage();
}

void Stage::FinishStage(bool isClear) {
    // A stage that hasn't started, or is finished already, is left alone, so that result, records
    // and event come once.
    if (!IsRunning()) return;
    _isFinished = true;
    _isClear = isClear;
    // Ahead of UpdateStageProgress, so that whatever the handler still adds to a record counts.
    // That call also needs _isClear, which is set by now.
    _rewardHandler->OnStageFinished();
    if (IStageProgress* display = StageUi::Get().GetStageProgress()) display->OnStageFinished();
    UpdateStageProgress();
    if (isClear) {
        if (_isEnteredStage && _stageData->consumeEnterOnClear) WorldManager::GetInstance().GetLoadedWorld()->ConsumeEnter();
        if (_stageData->stageClearEvents) _stageData->stageClearEvents->Invoke(*this);
        // Whoever hears of the end reads it there.
        if (GetStageType() == EStageType::Normal) GetUser()->GetUserStats().HandleNormalStageCleared(_step);
    }
    (*OnStageFinishedEvent)(isClear, *this);
}

void Stage::Exit() {
    // The exchange marks the stage as exited and gives back the old value, so a second call ends
    // here and nobody hears of the exit twice.
    if (std::exchange(_isExited, true)) return;
    _rewardHandler->OnStageExit();
    _stageProgress->OnStageExit();
    if (_stageData->showExitMessage) ShowExitMessage();
}

void Stage::SkipStage() {
    _rewardHandler->OnStageSkipped();
    _stageProgress->OnStageSkipped();
}

// ---- records

void Stage::KeepRecords() {
    // While a stage runs _isClear is still false, so this leaves the highest step and the Step
    // records as they are and keeps only the other kinds.
    if (IsRunning()) UpdateStageProgress();
}

void Stage::UpdateStageProgress() {
    if (_isClear && _stageProgress->GetHighestStep() < _step) _stageProgress->SetHighestStep(_step);
    for (int32_t i = 0; i < std::ssize(_stageProgress->GetStageRecords()); ++i) {
        const StageRecord& record = _stageProgress->GetStageRecords()[static_cast<size_t>(i)];
        if (record.Data.stageRecordType == EStageRecordType::Step) {
            if (!_isClear) continue;
            // After a clear of step 7 the current record is 8, the step to come, while the highest
            // record takes the highest step that was cleared: 7, or more if an earlier run got
            // further.
            _stageProgress->UpdateStageRecord(i, int64_t{_step} + 1);
            _stageProgress->SetHighestRecord(i, ObscuredFlexibleNumber(_stageProgress->GetHighestStep()));
            continue;
        }
        // What a lost step has earned so far doesn't count as a whole one.
        const bool isIncomplete = !_isClear && record.Data.stageRecordType == EStageRecordType::Reward && record.Data.resetRecordOnStageStart;
        // A Reward record that isn't reset at each start runs on over the steps, so it counts even
        // after a loss. A tie changes nothing.
        if (!isIncomplete && record.CurrentRecord > record.HighestRecord) _stageProgress->SetHighestRecord(i, record.CurrentRecord);
    }
}

// ---- messages

void Stage::ShowStartMessage() const {
    UITextArgs text = UITextArgs::From(_stageData->startMessageText);
    text.ParameterValues["WorldName"] = GetLoadedWorldName();
    text.ParameterValues["Step"] = std::to_string(_step);
    GameUi::Get().ShowMessage(std::move(text), _stageData->startMessageSpawn);
}

void Stage::ShowExitMessage() const {
    UITextArgs text = UITextArgs::From(_isClear ? _stageData->exitMessageText : _stageData->exitFailedMessageText);
    const std::vector<StageRecord>& records = _stageProgress->GetStageRecords();
    const auto shown = std::ranges::find_if(records, [](const StageRecord& record) { return !record.Data.isHidden; });
    // The first record that isn't hidden is the one shown; if there is none, the parameter stays
    // unset.
    if (shown != records.end()) text.ParameterValues["Record"] = shown->CurrentRecord.ToString();
    const EntitySpawn message = _isClear ? _stageData->exitMessageSpawn : _stageData->exitFailedMessageSpawn;
    // Text and effect are captured as copies and the stage isn't captured at all, since the action
    // may run when it is gone.
    StageManager::RunAfterLoading(0.0f, [text, message] { GameUi::Get().ShowMessage(text, message); });
}
