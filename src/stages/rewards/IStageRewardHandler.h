#pragma once

class Stage;

/// Pays what a stage is worth. Its stage makes one for itself and tells it what happens.
class IStageRewardHandler {
public:
    virtual ~IStageRewardHandler() = default;

    virtual void Setup(Stage& stage) = 0;
    virtual void OnStageEnter() = 0;
    virtual void OnStageExit() = 0;
    virtual void OnStageStarted() = 0;
    /// Before the step counts as cleared.
    virtual void OnStageFinished() = 0;
    /// Instead of being played.
    virtual void OnStageSkipped() = 0;
};
