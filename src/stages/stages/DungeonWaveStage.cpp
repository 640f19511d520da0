/*
 * Plays one step of a dungeon with a wave that is made at setup. The stage timer fails the step
 * when it runs out. A clear that leads on keeps the timer going and starts a new stage for the
 * next step at once; any other end finishes the timer and asks for the way back to the normal
 * stage.
 */
#include "stages/stages/DungeonWaveStage.h"

#include "battle/game/Game.h"
#include "stages/progress/WorldProgress.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/DungeonBossWave.h"
#include "stages/waves/DungeonWave.h"
#include "stages/waves/WaveGenerator.h"
#include "stages/worlds/WorldManager.h"

bool DungeonWaveStage::IsDungeonWave() const { return dynamic_cast<DungeonWave*>(_wave.get()) != nullptr; }
bool DungeonWaveStage::IsDungeonBossWave() const { return dynamic_cast<DungeonBossWave*>(_wave.get()) != nullptr; }

WorldEnemy* DungeonWaveStage::GetBoss() const {
    if (const auto* bosses = dynamic_cast<DungeonBossWave*>(_wave.get())) return bosses->GetBoss();
    auto* crowd = dynamic_cast<DungeonWave*>(_wave.get());
    return crowd ? crowd->GetBoss() : nullptr;
}

void DungeonWaveStage::SetWave(std::shared_ptr<Wave> wave) {
    _wave = std::move(wave);
    _wave->SetStage(*this);
}

void DungeonWaveStage::Setup(Game& game) {
    Stage::Setup(game);
    SetWave(GetStageData().waveGenerator->GenerateWave(GetStep()));
}

void DungeonWaveStage::StartStage() {
    StageManager& manager = StageManager::GetInstance();
    const auto fail = [this] { FinishStage(false); };
    // After a step that led on the timer still runs. It keeps its time, but its action belongs to
    // the stage before and has to be turned to this one.
    if (manager.TimerIsRunning()) manager.SetTimerAction(fail);
    else manager.StartTimer(GetStageData().timer, fail);
    _wave->StartWave();
    Stage::StartStage();
}

void DungeonWaveStage::FinishStage(bool isClear) {
    if (!IsRunning()) return;
    // With an endStep of 10, a clear of step 9 leads on to 10, and a clear of 10 ends the run.
    const bool leadsOn = isClear && !GetStageData().exitStageOnClear && !IsEndStep();
    if (!leadsOn) StageManager::GetInstance().FinishTimer();
    _wave->FinishWave(true);
    Stage::FinishStage(isClear);
    if (leadsOn) StartNextStep();
    else GoOn();
}

void DungeonWaveStage::StartNextStep() {
    StageManager& manager = StageManager::GetInstance();
    const WorldProgress& world = *WorldManager::GetInstance().GetLoadedWorld();
    manager.Setup(GetGame(), *world.GetStageGenerator(world.FindDifficulty(GetId())), GetStep() + 1);
    manager.GetCurrentStage()->StartStage();
}

void DungeonWaveStage::GoOn() { StageManager::GetInstance().ReturnToNormalStageAsync(); }
