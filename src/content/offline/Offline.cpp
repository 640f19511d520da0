/*
 * Pays a player for time away: the start of the absence gives elapsed seconds, these give whole
 * minutes, and those give kills that are turned into rewards of the highest stage step.
 * SimulateOfflineRewards puts the outcome in the Result of the progress and opens the popup;
 * RewardTo hands it out. In between, the progress keeps the start of the unpaid absence, so a
 * later run can count again from there. StartTrace moves the last traced time on every minute.
 */
#include "content/offline/Offline.h"

#include "app/ApplicationManager.h"
#include "content/ContentProgresses.h"
#include "engine/core/Log.h"
#include "framework/ui/GameUi.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/InventoryItemData.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "stages/rewards/KillRewards.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

using namespace GameStateFieldPathIds;

// An empty text and one that throws ReadError both give the default DateTime, which the callers
// below take as no time at all. The second is also logged.
static DateTime Parse(const std::string& text) {
    try {
        if (!text.empty()) return TimeUtils::ToDateTimeFrom(text);
    } catch (const ReadError&) {
        Log::CaughtError("OfflineRewardProgresses");
    }
    return {};
}

void OfflineRewardContent::SimulateOfflineRewards(UserClient& user) {
    auto& progress = user.GetContentProgresses().Get<OfflineRewardProgresses>();
    // Cleared before the early returns, so that RewardTo finds nothing to give when the absence is
    // too short or no stage is found.
    progress.Result = {};
    const DateTime base = progress.GetBase();
    double elapsed = double(TimeUtils::Now().GetTicks() - base.GetTicks()) / double(DateTime::TicksPerSecond);
    const int32_t step = user.GetUserStats().GetHighestStageStep();
    if (elapsed < _settings->minTime || step <= 0) return;
    // Where step divides by 3000 without remainder, the difficulty is one lower, but not below 0:
    // a highest difficulty of 2 gives 1 at step 6000 and 2 at step 6001.
    const int32_t difficulty = std::max(0, StageManager::GetHighestNormalStageDifficulty(user) - (step % 3000 == 0));
    const BaseStageGenerator* generator = StageManager::GetStageGeneratorByStep(user, EStageType::Normal, difficulty, step);
    if (!generator) return;
    // The start is stored, not the capped time: until the reward is taken, GetBase returns it and
    // the next run counts from there.
    progress.UpdateSimulationTime(base);
    elapsed = std::min(elapsed, double(_settings->maxTime));
    SimulationResult& result = progress.Result;
    result.CanReceiveReward = true;
    // Fractions are cut off: 5430 seconds, if maxTime allows them, make 90 minutes, split into 1
    // hour and 30 minutes.
    result.TotalMinute = int32_t(elapsed / 60.0);
    result.TotalHour = result.TotalMinute / 60;
    result.Minutes = result.TotalMinute % 60;
    result.MaxHour = int32_t(_settings->maxTime / 3600.0f);
    const StageRewardGenerator& rewards = *generator->GetStageData().stageRewardGenerator;
    KillRewards kill(rewards);
    kill.Setup(step);
    // With 2.5 kills per minute, 90 minutes make 225 kills. At a pctReward of 0.5, an instant
    // reward of 10 then comes to 1125 before its multiplier, and the drops get 112 picks.
    const int32_t kills = int32_t(_settings->killsPerMinute * float(result.TotalMinute));
    for (const InstantReward& reward : kill.GetInstantRewards()) {
        const double multiplier = user.GetHero().GetRewardStats().GetTotalRewardMultiplier(reward.RewardItem.GetId(), "NormalStage");
        result.Rewards.AddReward(reward.RewardItem, ToInt64(multiplier * (_settings->pctReward * double(kills * reward.GetRewardAmount()))));
    }
    const int32_t picks = int32_t(_settings->pctReward * kills);
    for (int32_t i = 0; i < picks; ++i) {
        const int32_t index = LootManager::Select(kill.GetDropRewards());
        if (index < 0 || kill.GetDropRewards()[size_t(index)].IsEmpty()) continue;
        result.Rewards.AddReward(*kill.GetDropRewards()[size_t(index)].RewardItem, kill.GetDropRewards()[size_t(index)].GetRewardAmount());
    }
    auto args = std::make_unique<UIPopupArgs>();
    args->User = &user;
    GameUi::Get().OpenPopup(_settings->offlineRewardPopupSpawn, std::move(args));
}

void OfflineRewardContent::StartTrace(UserClient& user) {
    _trace = ApplicationManager::RegisterEveryMinuteTask([&user] { user.GetContentProgresses().Get<OfflineRewardProgresses>().UpdateLastTracedTime(); });
}

bool OfflineRewardContent::RewardTo(UserClient& user) {
    auto& progress = user.GetContentProgresses().Get<OfflineRewardProgresses>();
    // Reads the flag and clears it before anything is given, so a second call gives nothing.
    if (!std::exchange(progress.Result.CanReceiveReward, false)) return false;
    progress.Result.Rewards.RewardTo(user, false, "");
    progress.OnRewardReceived();
    return true;
}

void OfflineRewardProgresses::LoadPersistentDataNew(const NewModels::OfflineRewardProgresses& data) {
    _data = data;
    // Without a usable time the absence begins now; otherwise it would seem to reach back to the
    // default DateTime.
    if (Parse(_data.lastTracedTime) == DateTime()) _data.lastTracedTime = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now());
}
DateTime OfflineRewardProgresses::GetBase() const {
    const DateTime waiting = _data.hasRewardSimulationTime ? Parse(_data.rewardSimulationTime) : DateTime();
    // The start of an unpaid absence goes before the last traced time. If its text can't be read,
    // the last traced time serves instead.
    return waiting == DateTime() ? Parse(_data.lastTracedTime) : waiting;
}
void OfflineRewardProgresses::UpdateSimulationTime(DateTime base) {
    _data.hasRewardSimulationTime = true;
    _data.rewardSimulationTime = TimeUtils::ToStringYMDHMSFrom(base);
    GameStateReplicas::AddReplica(Contents_OfflineRewards_HasRewardSimulationTime_Id, BoolFieldValue(true));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_RewardSimulationTime_Id, StringFieldValue(_data.rewardSimulationTime));
}
void OfflineRewardProgresses::UpdateLastTracedTime() {
    _data.lastTracedTime = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now());
    GameStateReplicas::AddReplica(Contents_OfflineRewards_LastTracedTime_Id, StringFieldValue(_data.lastTracedTime));
}
void OfflineRewardProgresses::OnRewardReceived() {
    _data.hasRewardSimulationTime = false;
    ++_data.rewardReceivedCount;
    // With the flag cleared, GetBase falls back to lastTracedTime, so that must move to now or the
    // paid time would count again.
    _data.lastRewardReceivedTime = _data.lastTracedTime = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now());
    GameStateReplicas::AddReplica(Contents_OfflineRewards_HasRewardSimulationTime_Id, BoolFieldValue(false));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_RewardReceivedCount_Id, IntFieldValue(_data.rewardReceivedCount));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_LastRewardReceivedTime_Id, StringFieldValue(_data.lastRewardReceivedTime));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_LastTracedTime_Id, StringFieldValue(_data.lastTracedTime));
}
