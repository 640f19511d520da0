#pragma once

#include "engine/scene/Routine.h"
#include "stages/stages/DungeonWaveStage.h"
#include "stages/stages/StageData.h"

class LuckyStageEquipmentsCollection;
class WaveGenerator;

/// One step of a lucky run: the player fights with things that chance has put on him, against enemies of another stage.
/// Each clear leads to the next step, and to other things. The run has one end, whichever way that comes: the player
/// wears what he wore before it, and is paid for the steps that he has cleared.
class LuckyStage : public DungeonWaveStage {
public:
    using DungeonWaveStage::DungeonWaveStage;

    /// What the player wears in this run; none outside one.
    static const LuckyStageEquipmentsCollection* GetLuckyEquipmentsCollection();
    /// That in which the program was killed, with the first battle of the next start.
    static void PayBrokenRun(Game& game);

    void Setup(Game& game) override;
    void StartStage() override;
    void FinishStage(bool isClear) override;
    void Exit() override;

private:
    static Routine StartStageRoutine(Ref<LuckyStage> stage);
    static const WaveGenerator* FindWaveGenerator(uint32_t stageId, int32_t difficulty);
    /// Chance puts on the player what it likes.
    void SwapEquipments();
    /// He has his own things again. False when he had them already.
    bool RevertEquipments();
    void Begin(const StageData::LuckyStageSpawn& target);
    void MakeWave(const StageData::LuckyStageSpawn& target);
    void ShowLuck();
    void LoadNextStep();

    /// The load that comes is that of the next step.
    bool _leadsOn = false;
};
