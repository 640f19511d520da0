/*
 * Keeps what the progress displays have in common: visibility, timer bar, exit button and the
 * stage itself. Initialize hides the display, Setup hands in the stage, and OnStageStarted lets
 * the subclass draw through UpdateUI before anything is shown. Setup has to come before
 * OnStageStarted, which uses the stage unchecked.
 */
#include "ui/hud/stage/UIStageProgress.h"

#include "engine/ui/CanvasGroup.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/health/BaseUIHealthBar.h"
#include "ui/widgets/UIButtonController.h"

void UIStageProgress::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("cg", _cg)("timerBar", _timerBar)("exitBtn", _exitBtn)("bossHealthBar", _bossHealthBar);
}

void UIStageProgress::Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) {
    WorldEntity::Initialize(instanceId, args);
    _cg->SetAlpha(0.0f);
    _cg->SetUsable(false);
    _cg->SetSolid(false);
    if (_timerBar) _timerBar->SetValue(1.0f);
}

void UIStageProgress::Setup(Stage& stage) { _stage = &stage; }

void UIStageProgress::OnEnable() {
    if (_exitBtn) _whileEnabled += _exitBtn->GetButton().OnClickedEvent.Add([this] {
        // The button listens from enabling on, so a press can come while there is no stage.
        if (_stage) _stage->FinishStage(false);
    });
    _whileEnabled += StageManager::OnTimerStartedEvent->Add([this] { HandleTimerStarted(); });
    _whileEnabled += StageManager::OnTimerFinishedEvent->Add([this] { _timerRoutine.Stop(); });
}

void UIStageProgress::OnDisable() {
    _whileEnabled.Reset();
    // A display can be disabled before its stage has finished, so the stage's subscriptions end
    // here too.
    _whileStarted.Reset();
}

void UIStageProgress::OnStageStarted() {
    UpdateUI();
    _cg->SetAlpha(1.0f);
    _cg->SetUsable(true);
    _cg->SetSolid(true);
    StageProgress* progress = _stage->GetUser()->GetStageProgresses().GetCurrentStageProgress();
    if (progress) _whileStarted += progress->OnStageRecordUpdatedEvent.Add([this] { HandleStageRecordUpdated(); });
}

void UIStageProgress::HandleTimerStarted() {
    // TimerRoutine uses the bar unchecked, so it must not start without one. A timer that starts
    // again while the routine runs gets no second loop.
    if (_timerBar && !_timerRoutine.IsRunning()) _timerRoutine = StartRoutine(TimerRoutine());
}

Routine UIStageProgress::TimerRoutine() {
    // The loop has no end of its own; the handler of OnTimerFinishedEvent stops it.
    while (true) {
        _timerBar->SetValue(StageManager::GetInstance().GetTimer().GetNormalized());
        co_await Seconds(TIMER_ROUTINE_INTERVAL);
    }
}
