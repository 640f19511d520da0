#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "engine/core/SharedState.h"
#include "framework/ui/UITextArgs.h"
#include "stages/stages/IStage.h"

#include <memory>

class StageProgress;
class StageSettings;
class UserClient;
class WorldEnemy;

/// What all stages have in common: they keep the player's records, have their rewards paid, and tell everybody how they
/// ended. What is fought, and what comes next, says each kind.
class Stage : public Lifetime, public IStage {
public:
    /// Of every stage, whether it was cleared or not.
    static SharedState<Event<bool, IStage&>> OnStageFinishedEvent;

    explicit Stage(int32_t step) : _step(step) {}

    int32_t GetStep() const override { return _step; }
    EStageType GetStageType() const override;
    IStageRewardHandler& GetRewardHandler() const override { return *_rewardHandler; }
    const StageData& GetStageData() const { return *_stageData; }
    uint32_t GetId() const;
    bool IsStartStep() const;
    bool IsEndStep() const;

    Game& GetGame() const { return *_game; }
    UserClient* GetUser() const;
    /// How the player wants his stages to go.
    StageSettings& GetStageSettings() const;
    /// The one to watch: his health, and what hurting him pays. Only some dungeons have one.
    virtual WorldEnemy* GetBoss() const { return nullptr; }

    bool IsStarted() const { return _isStarted; }
    bool IsFinished() const { return _isFinished; }
    bool IsClear() const { return _isClear; }
    /// Not the later steps of a dungeon, which begin where the first was entered.
    bool IsEnteredStage() const { return _isEnteredStage; }

    void Initialize(const StageData& settings) override;
    void Setup(Game& game) override;
    void Enter() override;
    void Exit() override;
    void StartStage() override;
    void FinishStage(bool isClear) override;
    void SkipStage() override;
    /// As they are now, should the program end before the stage does.
    void KeepRecords();
    /// For a stage that has ended without another one in its place, since that was refused or couldn't be loaded: asks
    /// for what nobody refuses. An idle game never stops by itself.
    virtual void GoOn() = 0;

    /// The name of the world, with a parameter that breaks the line or doesn't.
    UITextArgs GetLocalizedStageName(bool newLine) const;

protected:
    bool IsRunning() const { return _isStarted && !_isFinished; }
    StageProgress& GetProgress() const { return *_stageProgress; }

private:
    void UpdateStageProgress();
    void ShowStartMessage() const;
    void ShowExitMessage() const;

    int32_t _step;
    const StageData* _stageData = nullptr;
    std::shared_ptr<IStageRewardHandler> _rewardHandler;
    Ref<Game> _game;
    Ref<StageProgress> _stageProgress;
    bool _isStarted = false;
    bool _isFinished = false;
    bool _isClear = false;
    bool _isEnteredStage = false;
    bool _isExited = false;
};
