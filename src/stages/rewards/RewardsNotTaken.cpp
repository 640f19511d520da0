/*
 * Gathers rewards in one shared list and opens a single popup for them once a stage is current and
 * has finished loading.
 */
#include "stages/rewards/RewardsNotTaken.h"

#include "engine/core/SharedState.h"
#include "framework/ui/GameUi.h"
#include "stages/stages/StageManager.h"

#include <utility>

static SharedState<std::vector<std::shared_ptr<const IReward>>> waiting;

static Routine ShowRoutine() {
    co_await Until([] { return StageManager::GetInstance().GetCurrentStage() && !StageManager::GetInstance().IsStageLoading(); });
    GameUi::Get().OpenRewardPopup(std::exchange(*waiting, {}), "Reward_NotTaken");
}

void ShowRewardsNotTaken(std::vector<std::shared_ptr<const IReward>> rewards) {
    if (rewards.empty() || !StageManager::HasInstance()) return;
    // A list with something in it means that a routine is already waiting, so later calls only
    // append to it.
    const bool isAwaited = !waiting->empty();
    waiting->insert(waiting->end(), rewards.begin(), rewards.end());
    if (!isAwaited) StageManager::GetInstance().StartRoutine(ShowRoutine());
}
