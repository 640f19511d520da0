#pragma once

#include "stages/stages/Stage.h"

class Wave;

/// One step on the way through the worlds: either enemies that wander about, or a rush with a boss against time. When
/// it ends it finds the next one by itself, so that the game plays on without its player.
class NormalWaveStage : public Stage {
public:
    /// Of each difficulty; the next one goes on counting.
    static constexpr int32_t TOTAL_STAGE_STEP = 3000;

    using Stage::Stage;

    Wave& GetWave() const { return *_wave; }
    bool IsWanderWave() const;
    bool IsRushWave() const;

    void Setup(Game& game) override;
    void StartStage() override;
    void FinishStage(bool isClear) override;
    /// The same step again.
    void GoOn() override;

private:
    struct Target {
        uint32_t worldId;
        int32_t difficulty;
        int32_t step;
    };

    void HandleBossSpawned();
    /// Why it was lost, and what helps.
    static void ShowReason();
    Target FindNextTarget() const;
    /// Where nothing leads on: the boss is gone, so back to what was before him.
    int32_t GetRepeatedStep() const;

    std::shared_ptr<Wave> _wave;
    Subscription _bossSpawned;
};
