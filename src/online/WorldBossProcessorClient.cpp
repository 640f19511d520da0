/*
 * Waits until the game reaches the Run state, then listens to the stage of the boss and reports
 * the player's highest damage record after each exit or skip.
 */
#include "online/WorldBossProcessorClient.h"

#include "app/LoadState.h"
#include "online/IRankRewardProgress.h"
#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"

void WorldBossProcessorClient::Activate() {
    _onLoad = LoadState::OnLoadStateChangedEvent->Add([this](ELoadState state) { HandleLoad(state); });
}

void WorldBossProcessorClient::HandleLoad(ELoadState state) {
    if (state != ELoadState::Run) return;
    // Run can come again, and the subscriptions of the last time would then send each record
    // twice.
    _whileRunning.Reset();
    StageProgress* stageProgress = UserClient::GetLocal()->GetStageProgresses().GetStageProgress(GetStageId());
    _stageProgress = stageProgress;
    if (!stageProgress) return;
    _whileRunning += stageProgress->OnStageSkippedEvent.Add([this] { SendRecord(); });
    _whileRunning += stageProgress->OnStageExitEvent.Add([this] { SendRecord(); });
}

void WorldBossProcessorClient::SendRecord() const {
    const int32_t record = _stageProgress->FindStageRecord(EStageRecordType::Damage);
    IRankRewardProgress* ranks = IRankRewardProgress::Get();
    if (record < 0 || !ranks) return;
    // This is the highest record, not the damage of the latest run, so the same number can go out
    // repeatedly.
    ranks->AddRankRewardProgressAsync(GetId(), _stageProgress->GetStageRecords()[static_cast<size_t>(record)].HighestRecord.ToFlexibleNumber());
}
