#pragma once

#include "engine/core/Event.h"
#include "framework/entities/WorldEntity.h"
#include "framework/ui/IStageProgress.h"

class BaseUIHealthBar;
class CanvasGroup;
class Stage;
class UIButtonController;
class UISlicedBar;

/// At the top of the screen: what is fought for, how far it has come, and how much time is left. Each stage names its
/// own in its data. It can't be seen before the stage has started.
class UIStageProgress : public WorldEntity, public IStageProgress {
public:
    static constexpr float TIMER_ROUTINE_INTERVAL = 0.05f;

    void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) override;

    void Setup(Stage& stage) override;
    void OnStageStarted() override;
    void OnStageFinished() override { _whileStarted.Reset(); }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// None when its stage is over and gone.
    Stage* GetStage() const { return _stage.Get(); }
    BaseUIHealthBar* GetBossHealthBar() const { return _bossHealthBar.Get(); }
    virtual void UpdateUI() {}
    virtual void HandleStageRecordUpdated() {}

    /// What it listens to from the stage's start to its end.
    Subscriptions _whileStarted;

private:
    Routine TimerRoutine();
    void HandleTimerStarted();

    Ref<CanvasGroup> _cg;
    // Not every stage has these.
    Ref<UISlicedBar> _timerBar;
    Ref<UIButtonController> _exitBtn;
    Ref<BaseUIHealthBar> _bossHealthBar;
    Ref<Stage> _stage;
    RoutineHandle _timerRoutine;
    Subscriptions _whileEnabled;
};
