/*
 * Plays one step of a normal world and then loads the stage that follows, chosen by the result,
 * the player's stage mode and the worlds that are unlocked. In a rush wave the timer starts when
 * the boss appears, and fails the stage when it runs out. Finishing ends the timer and the wave,
 * lets the base class update records and tell its listeners, and only then looks for the next
 * target.
 */
#include "stages/stages/NormalWaveStage.h"

#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"
#include "framework/ui/GameUi.h"
#include "stages/progress/StageSettings.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/NormalRushWave.h"
#include "stages/waves/NormalWanderWave.h"
#include "stages/waves/WaveGenerator.h"
#include "stages/worlds/WorldManager.h"
#include "state/UserClient.h"

#include <algorithm>

bool NormalWaveStage::IsWanderWave() const { return dynamic_cast<NormalWanderWave*>(_wave.get()) != nullptr; }
bool NormalWaveStage::IsRushWave() const { return dynamic_cast<NormalRushWave*>(_wave.get()) != nullptr; }

void NormalWaveStage::Setup(Game& game) {
    Stage::Setup(game);
    _wave = GetStageData().waveGenerator->GenerateWave(GetStep());
    _wave->SetStage(*this);
}

void NormalWaveStage::StartStage() {
    // Added before the wave starts, so that a boss who appears during StartWave isn't missed.
    if (auto* rush = dynamic_cast<NormalRushWave*>(_wave.get())) _bossSpawned = rush->OnBossSpawnedEvent.Add([this] { HandleBossSpawned(); });
    _wave->StartWave();
    Stage::StartStage();
}

void NormalWaveStage::HandleBossSpawned() {
    StageManager::GetInstance().StartTimer(GetStageData().timer, [this] { FinishStage(false); });
}

void NormalWaveStage::FinishStage(bool isClear) {
    if (!IsRunning()) return;
    StageManager& manager = StageManager::GetInstance();
    // From here on a boss who appears late can't start the timer for a stage that is over.
    _bossSpawned.Reset();
    if (IsRushWave() && manager.TimerIsRunning()) manager.FinishTimer();
    _wave->FinishWave(true);
    Stage::FinishStage(isClear);
    // A load has ended it, and knows where it leads.
    if (manager.IsStageLoading()) return;
    // The latest toast lies on top.
    if (!isClear) ShowReason();
    GameUi::Get().ShowMessage({isClear ? "Stage_Clear" : "Stage_Failed", true}, isClear ? GetStageData().stageClearSpawn : GetStageData().stageFailSpawn);
    // Only now: the clear may have opened the next world.
    const Target next = FindNextTarget();
    manager.LoadStageAsync(*GetUser(), next.worldId, next.difficulty, next.step);
}

void NormalWaveStage::ShowReason() {
    const StageManager& manager = StageManager::GetInstance();
    const Ref<IDeathTree> tree = IDeathTree::Get();
    // Without a tree, or with one that still stands, the loss is put down to the time.
    if (tree && tree->GetDamageable().IsDead()) GameUi::Get().ShowMessage({"Stage_TreeFallen", true}, manager.GetTreeFallenMessage());
    else GameUi::Get().ShowMessage({"Stage_TimeIsUp", true}, manager.GetTimeIsUpMessage());
}

void NormalWaveStage::GoOn() { StageManager::GetInstance().RepeatStageAsync(); }

// A rush lost at step 10 goes back to 9, though not below startStep; any other wave repeats its
// own step.
int32_t NormalWaveStage::GetRepeatedStep() const { return IsRushWave() ? std::max(GetStep() - 1, GetStageData().startStep) : GetStep(); }

NormalWaveStage::Target NormalWaveStage::FindNextTarget() const {
    const WorldProgress& world = *WorldManager::GetInstance().GetLoadedWorld();
    const int32_t difficulty = world.FindDifficulty(GetId());
    const Target repeated{world.GetId(), difficulty, GetRepeatedStep()};
    if (!IsClear() || GetStageSettings().GetStageMode() == EStageMode::Repeat) return repeated;
    // Neither Repeat nor Next: a cleared step is played again as it is, so a rush at step 10 stays
    // at 10 and doesn't fall back to 9.
    if (GetStageSettings().GetStageMode() != EStageMode::Next) return {world.GetId(), difficulty, GetStep()};
    if (!IsEndStep()) return {world.GetId(), difficulty, GetStep() + 1};

    const WorldProgresses& worlds = GetUser()->GetWorldProgresses();
    if (const WorldProgress* next = worlds.GetNextOrderWorldProgress(world)) {
        // The next world is entered at its own startStep in the same difficulty, and only once it
        // is unlocked there.
        if (!next->IsUnlockedAt(difficulty)) return repeated;
        return {next->GetId(), difficulty, next->GetStageGenerator(difficulty)->GetStageData().startStep};
    }
    // All worlds are behind him: once more from the first, and harder.
    if (difficulty > 0) return repeated;
    const WorldProgress* first = worlds.GetFirstOrderWorldProgress(EStageType::Normal);
    // Here the step counts on instead of beginning at a startStep: step 3000 as the last one of
    // difficulty 0 leads to 3001 in the first world at difficulty 1.
    return {first->GetId(), difficulty + 1, GetStep() + 1};
}
