/*
 * Owns the progress of the stages and looks after it from loading to storing. Loading first makes
 * an empty progress for the stages of the worlds, then fills in what was stored and evens out the
 * normal stages. After that, Activate starts the daily round, which pays rewards still open before
 * it sets a stage back.
 */
#include "stages/progress/StageProgresses.h"

#include "app/ApplicationManager.h"
#include "stages/rewards/RewardsNotTaken.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"

#include <algorithm>
#include <vector>

StageProgress* StageProgresses::GetStageProgress(uint32_t id) const {
    const auto* progress = _idToStageProgress.Find(id);
    return progress ? progress->get() : nullptr;
}

void StageProgresses::AddStageProgress(std::unique_ptr<StageProgress> progress) {
    const uint32_t id = progress->GetId();
    // The id was read beforehand because the move empties the pointer. A progress with the same id
    // is destroyed, and pointers to it with it.
    _idToStageProgress[id] = std::move(progress);
}

void StageProgresses::LoadPersistentDataNew(const NewModels::StageProgresses& data) {
    if (WorldManager::HasInstance()) {
        for (const WorldData* world : WorldManager::GetInstance().GetSettings().GetWorlds()) {
            // A world with a single difficulty gets one progress, however many generators it has.
            const size_t count = world->GetStageDifficultyMode() == EStageDifficultyMode::Single ? 1 : world->GetStageGenerators().size();
            for (size_t difficulty = 0; difficulty < count; ++difficulty) {
                if (const BaseStageGenerator* generator = world->GetStageGenerator(static_cast<int32_t>(difficulty)))
                    AddStageProgress(std::make_unique<StageProgress>(generator->GetStageData()));
            }
        }
    }
    _stageSettings.LoadPersistentDataNew(data.settings);
    for (const auto& [id, stage] : data.stages) {
        // What was stored for a stage that no world has any more is passed over.
        if (StageProgress* progress = GetStageProgress(id)) progress->LoadPersistentDataNew(stage);
    }
    LoadReachedSteps();
}

// Takes the highest step of all normal stages and deals it out again. If the best is 130, a stage
// with steps 1 to 100 gets 100 and one with 101 to 200 gets 130.
void StageProgresses::LoadReachedSteps() {
    int32_t reached = 0;
    std::vector<StageProgress*> normal;
    for (const auto& [id, progress] : _idToStageProgress) {
        if (progress->GetStageData().stageType != EStageType::Normal) continue;
        normal.push_back(progress.get());
        reached = std::max(reached, progress->GetHighestStep());
    }
    for (StageProgress* progress : normal) progress->LoadReachedStep(reached);
}

void StageProgresses::Activate() {
    // Once at the start, as days may have gone by since the state was stored.
    HandleDayChanged();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { HandleDayChanged(); });
}

void StageProgresses::HandleDayChanged() {
    for (const auto& [id, progress] : _idToStageProgress) {
        // Has to come before Refresh, which clears the steps and records that the payment goes by.
        if (progress->IsRefreshDue()) PayWhatIsLeft(*progress);
        progress->Refresh();
    }
}

void StageProgresses::PayWhatIsLeft(StageProgress& progress) {
    const StageRewardGenerator* generator = progress.GetStageData().stageRewardGenerator;
    const auto rewards = generator ? generator->ReceiveManualStageRewardsLeft(_user, progress) : nullptr;
    if (rewards) ShowRewardsNotTaken(rewards->GetShownRewards());
}

void StageProgresses::UpdatePersistentDataNew(NewModels::StageProgresses& data) const {
    _stageSettings.UpdatePersistentDataNew(data.settings);
    for (const auto& [id, progress] : _idToStageProgress) data.stages[id] = progress->GetPersistentDataNew();
}
