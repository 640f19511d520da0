#pragma once

#include "stages/stages/EStageType.h"

#include <cstdint>

class Game;
class IStageRewardHandler;
struct StageData;

/// One run of a stage at one step, as the StageManager leads it: made and initialised by its generator, set up with the
/// game, entered, started, finished, exited. It is finished once.
class IStage {
public:
    virtual ~IStage() = default;

    virtual int32_t GetStep() const = 0;
    virtual EStageType GetStageType() const = 0;
    virtual IStageRewardHandler& GetRewardHandler() const = 0;

    virtual void Initialize(const StageData& settings) = 0;
    virtual void Setup(Game& game) = 0;
    virtual void Enter() = 0;
    virtual void Exit() = 0;
    virtual void StartStage() = 0;
    virtual void FinishStage(bool isClear) = 0;
    /// Instead of playing: pays what the records say. It is only set up before.
    virtual void SkipStage() = 0;
};
