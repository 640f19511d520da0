#pragma once

class Stage;

/// The part of the screen that shows how the running stage goes. The implementing object has a Lifetime.
class IStageProgress {
public:
    virtual ~IStageProgress() = default;

    /// Also for each further step of a dungeon.
    virtual void Setup(Stage& stage) = 0;
    virtual void OnStageStarted() = 0;
    virtual void OnStageFinished() = 0;
};
