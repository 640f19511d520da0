#pragma once

#include "stages/stages/Stage.h"

class Wave;

/// One step of a dungeon. A clear leads to the next step at once, in the same game and under the same timer; the way
/// out leads back to the normal stage that the player came from.
class DungeonWaveStage : public Stage {
public:
    using Stage::Stage;

    /// None before it is set up.
    Wave* GetWave() const { return _wave.get(); }
    bool IsDungeonWave() const;
    bool IsDungeonBossWave() const;
    WorldEnemy* GetBoss() const override;

    void Setup(Game& game) override;
    void StartStage() override;
    void FinishStage(bool isClear) override;
    void GoOn() override;

protected:
    void SetWave(std::shared_ptr<Wave> wave);

private:
    void StartNextStep();

    std::shared_ptr<Wave> _wave;
};
