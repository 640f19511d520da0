/*
 * Works out what a player earns while the program is closed or the machine sleeps, and pays it. At
 * the start CountAbsence measures from the stored start of the absence; afterwards CountSleep
 * looks for gaps since _lastMinute, at every tick and before a payment. Both leave the outcome in
 * the Result of the progress, from which RewardTo pays. SimulateOfflineRewards or StartTrace has
 * to set _lastMinute before CountSleep runs, since from its initial 0 the gap would reach back to
 * 1970.
 */
#include "content/offline/OfflineRewardContent.h"

#include "app/ApplicationManager.h"
#include "content/ContentProgresses.h"
#include "content/HighestStage.h"
#include "content/offline/OfflineRewardProgresses.h"
#include "engine/core/Time.h"
#include "framework/TestSwitches.h"
#include "framework/ui/GameUi.h"
#include "framework/ui/UIPopupArgs.h"
#include "progression/items/InventoryItemData.h"
#include "progression/rewards/RewardClient.h"
#include "records/values/TimeUtils.h"
#include "stages/rewards/KillRewards.h"
#include "state/UserClient.h"

#include <algorithm>
#include <cmath>
#include <utility>

void OfflineRewardSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("offlineRewardPopupSpawn", _offlineRewardPopupSpawn)("minTime", _minTime)("maxTime", _maxTime);
    fields("killsPerMinute", _killsPerMinute)("pctReward", _pctReward)("doubleCost", _doubleCost);
}

static OfflineRewardProgresses& GetProgresses(const UserClient& user) { return user.GetContentProgresses().Get<OfflineRewardProgresses>(); }

void OfflineRewardContent::SimulateOfflineRewards(UserClient& user) {
    OfflineRewardProgresses& progresses = GetProgresses(user);
    _lastMinute = Time::GetUnixMilliseconds();
    progresses.DropImpossibleAbsence();
    // The switch replaces the start itself, so the normal count below runs on it: 90.7 minutes are
    // floored to 90 and put the start 5400 seconds back.
    if (const TestSwitches& test = TestSwitches::Get(); test.simulateOfflineReward)
        progresses.UpdateSimulationTime(TimeUtils::Now().AddSeconds(-60.0 * std::floor(test.minute)));
    if (CountAbsence(user)) OpenOfflineReward(user);
}

bool OfflineRewardContent::CountAbsence(UserClient& user) const {
    OfflineRewardProgresses& progresses = GetProgresses(user);
    const DateTime start = progresses.GetAbsenceStart();
    const double seconds = TimeUtils::Now() - start;
    progresses.Result = seconds < _settings->GetMinTime() ? SimulationResult() : Simulate(user, seconds);
    // Storing the start keeps an unpaid absence open: GetAbsenceStart returns it until the reward
    // is taken, however often the last traced time moves on.
    if (progresses.Result.CanReceiveReward) progresses.UpdateSimulationTime(start);
    return progresses.Result.CanReceiveReward;
}

bool OfflineRewardContent::CountSleep(UserClient& user) {
    const int64_t now = Time::GetUnixMilliseconds();
    // The mark moves on with each call, so no gap is measured twice. The minimum time must exceed
    // the minute between two ticks, or ordinary play would pass for sleep.
    const double seconds = double(now - std::exchange(_lastMinute, now)) / 1000.0;
    if (seconds < _settings->GetMinTime()) return false;
    SimulationResult& waiting = GetProgresses(user).Result;
    if (!waiting.CanReceiveReward) return CountAbsence(user);
    // Only the sleep: he may have played since what waits from before.
    const SimulationResult more = Simulate(user, std::min(seconds, double(_settings->GetMaxTime()) - 60.0 * waiting.TotalMinute));
    // The cap covers old and new together: with a maximum of 7200 seconds and 90 minutes waiting,
    // 1800 seconds are left, so an hour of sleep adds 30 minutes.
    waiting.TotalMinute += more.TotalMinute;
    for (const auto& reward : more.Rewards.GetRewardAll()) waiting.Rewards.AddReward(reward->GetData(), reward->GetAmount());
    return true;
}

SimulationResult OfflineRewardContent::Simulate(UserClient& user, double seconds) const {
    SimulationResult result;
    const std::optional<HighestStage> stage = HighestStage::Find(user);
    if (!stage) return result;
    result.CanReceiveReward = true;
    result.TotalMinute = static_cast<int32_t>(std::min(seconds, double(_settings->GetMaxTime())) / 60.0);
    result.MaxHour = static_cast<int32_t>(_settings->GetMaxTime() / 3600.0f);

    KillRewards rewards(stage->Rewards);
    rewards.Setup(stage->Step);
    // 90 minutes at 2 kills per minute make 180 kills. With a share of 0.5 that is 90 picks from
    // the drops, and an instant reward of 10 comes to 900 before the multiplier.
    const int32_t kills = static_cast<int32_t>(_settings->GetKillsPerMinute() * static_cast<float>(result.TotalMinute));
    for (const InstantReward& reward : rewards.GetInstantRewards()) {
        const double share = _settings->GetPctReward() * double(SaturatingMultiply(kills, reward.GetRewardAmount()));
        result.Rewards.AddReward(reward.RewardItem, ToInt64(HighestStage::GetMultiplier(user, reward.RewardItem.GetId()) * share));
    }
    const std::vector<DropReward>& drops = rewards.GetDropRewards();
    const float totalWeight = LootManager::GetTotalWeight(drops);
    const int64_t picks = ToInt64(_settings->GetPctReward() * kills);
    for (int64_t i = 0; i < picks; ++i) {
        const int32_t index = LootManager::Select(drops, totalWeight);
        // Without drops, or weights, there is nothing to pick.
        if (index < 0) break;
        const DropReward& drop = drops[static_cast<size_t>(index)];
        // An empty drop uses up its pick and brings nothing.
        if (!drop.IsEmpty()) result.Rewards.AddReward(*drop.RewardItem, drop.GetRewardAmount());
    }
    return result;
}

void OfflineRewardContent::OpenOfflineReward(UserClient& user) const {
    auto args = std::make_unique<UIPopupArgs>();
    args->User = &user;
    GameUi::Get().OpenPopup(_settings->GetOfflineRewardPopupSpawn(), std::move(args));
}

void OfflineRewardContent::StartTrace(UserClient& user) {
    _lastMinute = Time::GetUnixMilliseconds();
    // The task holds this object and the user without owning them, so both must outlive it.
    _trace = ApplicationManager::RegisterEveryMinuteTask([this, &user] {
        // Must run before UpdateLastTracedTime: with nothing waiting, CountSleep goes through
        // CountAbsence, which measures from the last traced time and would find no absence once
        // that is now.
        if (CountSleep(user)) OpenOfflineReward(user);
        GetProgresses(user).UpdateLastTracedTime();
    });
}

bool OfflineRewardContent::RewardTo(UserClient& user) {
    OfflineRewardProgresses& progresses = GetProgresses(user);
    if (!progresses.Result.CanReceiveReward) return false;
    // The machine may have woken within this minute.
    CountSleep(user);
    // Cleared after CountSleep, which adds to the waiting rewards while the flag is set; without
    // the flag it would replace them through CountAbsence.
    progresses.Result.CanReceiveReward = false;
    progresses.Result.Rewards.RewardTo(user, false, "");
    progresses.OnRewardReceived();
    return true;
}
