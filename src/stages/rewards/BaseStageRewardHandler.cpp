/*
 * Shows what the current stage has brought in a popup when the stage is left, if the data asks for
 * it. Setup has to come first, because the user and his progress are reached through the stage.
 */
#include "stages/rewards/BaseStageRewardHandler.h"

#include "framework/ui/GameUi.h"
#include "stages/progress/StageProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"

BaseStageRewardHandler::~BaseStageRewardHandler() = default;

void BaseStageRewardHandler::Setup(Stage& stage) { _stage = &stage; }

void BaseStageRewardHandler::OnStageExit() {
    if (_data.showAcquiredRewards) ShowAcquiredRewards();
}

void BaseStageRewardHandler::ShowAcquiredRewards() const {
    const StageProgress* progress = _stage->GetUser()->GetStageProgresses().GetCurrentStageProgress();
    if (!progress) return;
    std::vector<std::shared_ptr<const IReward>> shown = progress->GetAcquiredStageRewards().GetShownRewards();
    if (shown.empty()) return;
    // The callback owns the list and doesn't capture the handler, which may be gone by the time
    // the popup opens.
    StageManager::RunAfterLoading(0.5f, [shown = std::move(shown)] { GameUi::Get().OpenRewardPopup(shown); });
}
