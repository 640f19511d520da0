/*
 * Gives rewards for reaching stages and for minutes played on numbered days of an event.
 * SpecialDrawEvent holds the rules, SpecialDrawEventProgress the player's flags, day and minute
 * count. A stage reward depends on the player's highest stage alone, while a time reward is first
 * marked as achieved by the minute counter and can then be received. Both kinds end in Process,
 * which marks and gives them. A reward's flag is the bit of its place in the data, so reordering a
 * list changes what stored flags mean.
 */
#include "content/events/SpecialDrawEvent.h"

#include "app/ApplicationManager.h"
#include "progression/hero/UserStats.h"
#include "progression/items/InventoryItemData.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/TimeUtils.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"
#include "state/UserClient.h"

#include <algorithm>
#include <limits>

// The first match decides the bit: index 0 gives 1, index 3 gives 8. Without a match the result is
// 0, which sets no bit.
template <class Reward, class Match>
static int64_t GetFlag(const std::vector<Reward>& rewards, const Match& match) {
    const auto found = std::ranges::find_if(rewards, match);
    return found == rewards.end() ? 0 : int64_t{1} << (found - rewards.begin());
}

// The pointers lead into the given vector. Here that is the event's data, which outlives the
// event, so they stay valid after the return.
template <class Reward>
static std::vector<const Reward*> GetPointers(const std::vector<Reward>& rewards) {
    std::vector<const Reward*> pointers;
    for (const Reward& reward : rewards) pointers.push_back(&reward);
    return pointers;
}

// Serves stage and time rewards alike; the type of Reward picks the overloads of CanReceive and
// HandleReceived. What can't be received is skipped, and the rest is merged and given at once. The
// result is empty when the event is over or nothing could be taken.
template <class Reward>
std::optional<Rewards> SpecialDrawEvent::Process(SpecialDrawEventProgress& progress, const std::vector<const Reward*>& rewards) const {
    if (IsExpired()) return std::nullopt;
    Rewards taken;
    for (const Reward* reward : rewards) {
        if (!CanReceive(progress, *reward)) continue;
        // Marked before anything is given, so that code reacting to the reward can't take it a
        // second time.
        HandleReceived(progress, *reward);
        taken.MergeReward(RewardManager::NewReward(*reward->RewardItem, reward->RewardAmount));
    }
    if (taken.GetRewardCount() == 0) return std::nullopt;
    taken.RewardTo(progress.GetUser());
    return taken;
}

// ---- stages

int64_t SpecialDrawEvent::GetStageRewardFlag(int32_t stage) const {
    return GetFlag(_data.StageEventRewards, [=](const StageReward& reward) { return reward.Stage == stage; });
}

bool SpecialDrawEvent::CanReceiveStageReward(const SpecialDrawEventProgress& progress, int32_t stage) { return progress.GetHighestStageStep() >= stage; }

bool SpecialDrawEvent::CanReceive(const SpecialDrawEventProgress& progress, const StageReward& reward) const {
    return CanReceiveStageReward(progress, reward.Stage) && !progress.IsStageRewardReceived(GetStageRewardFlag(reward.Stage));
}
void SpecialDrawEvent::HandleReceived(SpecialDrawEventProgress& progress, const StageReward& reward) const { progress.OnStageRewardReceived(GetStageRewardFlag(reward.Stage)); }

std::optional<Rewards> SpecialDrawEvent::ProcessStageReward(SpecialDrawEventProgress& progress, const StageReward& reward) const {
    return Process(progress, std::vector{&reward});
}
std::optional<Rewards> SpecialDrawEvent::ProcessStageRewardAll(SpecialDrawEventProgress& progress) const {
    return Process(progress, GetPointers(_data.StageEventRewards));
}

// ---- minutes

std::vector<const SpecialDrawEvent::TimeReward*> SpecialDrawEvent::GetTimeRewardsAt(int32_t day) const {
    std::vector<const TimeReward*> rewards = GetPointers(_data.TimeEventRewards);
    std::erase_if(rewards, [=](const TimeReward* reward) { return reward->Day != day; });
    return rewards;
}

int64_t SpecialDrawEvent::GetTimeRewardFlag(int32_t day, float minute) const {
    // Comparing floats for equality works because the minute passed in comes from the same data,
    // not from a calculation.
    return GetFlag(_data.TimeEventRewards, [=](const TimeReward& reward) { return reward.Day == day && reward.TimeMinute == minute; });
}

// Only rewards of the current day can be achieved, but the flag outlasts the day, so one that was
// earned can still be received later. With rewards at 10 and 30 minutes, a count of 10 marks the
// first only.
void SpecialDrawEvent::UpdateTimeRewardAchieved(SpecialDrawEventProgress& progress) const {
    for (const TimeReward* reward : GetTimeRewardsAt(progress.GetCurrentTimeRewardDay())) {
        const int64_t flag = GetTimeRewardFlag(reward->Day, reward->TimeMinute);
        if (reward->TimeMinute <= progress.GetConnectionMinute() && !progress.IsTimeRewardAchieved(flag)) progress.OnTimeRewardAchieved(flag);
    }
}

bool SpecialDrawEvent::CanReceive(const SpecialDrawEventProgress& progress, const TimeReward& reward) const {
    const int64_t flag = GetTimeRewardFlag(reward.Day, reward.TimeMinute);
    return progress.IsTimeRewardAchieved(flag) && !progress.IsTimeRewardReceived(flag);
}
void SpecialDrawEvent::HandleReceived(SpecialDrawEventProgress& progress, const TimeReward& reward) const {
    progress.OnTimeRewardReceived(GetTimeRewardFlag(reward.Day, reward.TimeMinute));
}

std::optional<Rewards> SpecialDrawEvent::ProcessTimeReward(SpecialDrawEventProgress& progress, const TimeReward& reward) const {
    return Process(progress, std::vector{&reward});
}
std::optional<Rewards> SpecialDrawEvent::ProcessTimeRewardAll(SpecialDrawEventProgress& progress) const {
    return Process(progress, GetPointers(_data.TimeEventRewards));
}

// ---- the player

SpecialDrawEventProgress::SpecialDrawEventProgress(GameEvent& event, UserClient& user) : EventProgress(event, user) {}

const SpecialDrawEvent& SpecialDrawEventProgress::GetSpecialDraw() const { return static_cast<const SpecialDrawEvent&>(GetEvent()); }
int32_t SpecialDrawEventProgress::GetHighestStageStep() const { return GetUser().GetUserStats().GetHighestStageStep(); }
// The day counter moves one past the last day to show the end: with 7 as the last day, 8 is over.
bool SpecialDrawEventProgress::IsOver() const { return _currentTimeRewardDay > GetSpecialDraw().GetTimeRewardLastDay(); }

void SpecialDrawEventProgress::OnStageRewardReceived(int64_t stepFlag) {
    _stageRewardReceivedFlags |= stepFlag;
    UpdateReplica();
}
void SpecialDrawEventProgress::OnTimeRewardAchieved(int64_t dayMinuteFlag) {
    _achievedTimeRewardFlags |= dayMinuteFlag;
    UpdateReplica();
}
void SpecialDrawEventProgress::OnTimeRewardReceived(int64_t dayMinuteFlag) {
    _receivedTimeRewardFlags |= dayMinuteFlag;
    UpdateReplica();
}

void SpecialDrawEventProgress::Activate() {
    // Today is the first day. Unless that is stored, every day would be the first.
    if (_currentTimeRewardDayTime == DateTime()) {
        _currentTimeRewardDayTime = TimeUtils::Now();
        UpdateReplica();
    }
    if (IsOver()) return;
    // Has to come before StartCounting: on a new day it clears the minutes, and a count still full
    // from the day before would keep the routine from starting.
    Refresh();
    StartCounting();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] {
        Refresh();
        StartCounting();
    });
}

// Moves on by one day however long the player was away: after day 2 and three days' absence it is
// day 3, not 5. Minutes start from 0 again, while the flags stay.
void SpecialDrawEventProgress::Refresh() {
    if (IsOver() || !PlayedDays::IsNewDaySince(_currentTimeRewardDayTime)) return;
    _currentTimeRewardDayTime = TimeUtils::Now();
    ++_currentTimeRewardDay;
    _connectionMinute = 0.0f;
    // A routine that is still running after midnight simply goes on with the new day's count,
    // unless that was the last day.
    if (IsOver()) _connectionCheckRoutine.Stop();
    UpdateReplica();
}

void SpecialDrawEventProgress::StartCounting() {
    // Does nothing when the days are over, when a routine already runs, which would otherwise
    // count each minute twice, or when today's minutes are used up.
    if (IsOver() || _connectionCheckRoutine.IsRunning() || _connectionMinute >= GetSpecialDraw().GetTimeRewardMaxTime()) return;
    if (ApplicationManager::HasInstance()) _connectionCheckRoutine = ApplicationManager::GetInstance().StartRoutine(ConnectionCheckRoutine());
}

// Counts a minute only after 60 full seconds, so a shorter rest is lost when the game closes.
// Testing the limit at the end is enough, since StartCounting tested it before the start.
Routine SpecialDrawEventProgress::ConnectionCheckRoutine() {
    // The routine can wake after this object is gone, so the reference is tested before any member
    // is touched.
    const Ref<SpecialDrawEventProgress> self = this;
    do {
        co_await Seconds(60.0);
        // The player goes before the program does.
        if (!self) co_return;
        CountMinute();
    } while (_connectionMinute < GetSpecialDraw().GetTimeRewardMaxTime());
}

void SpecialDrawEventProgress::CountMinute() {
    ++_connectionMinute;
    // Runs after the count went up, so a reward at 10 minutes is achieved in the tenth minute and
    // not one later.
    GetSpecialDraw().UpdateTimeRewardAchieved(*this);
    UpdateReplica();
}

// Counts a minute without the wait and stops the routine at the limit, as its own loop would.
// Without a running routine nothing is counted.
void SpecialDrawEventProgress::Test() {
    if (!_connectionCheckRoutine.IsRunning()) return;
    CountMinute();
    if (_connectionMinute >= GetSpecialDraw().GetTimeRewardMaxTime()) _connectionCheckRoutine.Stop();
}

NewModels::EventProgress SpecialDrawEventProgress::GetPersistentDataNew() const {
    NewModels::SpecialDrawEventProgress data;
    data.stageRewardReceivedFlags = _stageRewardReceivedFlags;
    // Only the date is kept, without the time of day.
    data.currentTimeRewardDayTime = TimeUtils::ToStringYMDFrom(_currentTimeRewardDayTime);
    // Cut to the range of the stored types rather than wrapped: a day above 255 is stored as 255,
    // minutes above 32767 as 32767.
    data.currentTimeRewardDay = static_cast<uint8_t>(std::min<int32_t>(_currentTimeRewardDay, std::numeric_limits<uint8_t>::max()));
    data.connectionMinute = static_cast<int16_t>(std::min<float>(_connectionMinute, std::numeric_limits<int16_t>::max()));
    data.achievedTimeRewardFlags = _achievedTimeRewardFlags;
    data.receivedTimeRewardFlags = _receivedTimeRewardFlags;
    return {data};
}

// Sets the fields and nothing more. Activate afterwards moves to a new day if one has come, and
// starts the counting.
void SpecialDrawEventProgress::LoadPersistentDataNew(const NewModels::EventProgress& data) {
    const auto* stored = std::get_if<NewModels::SpecialDrawEventProgress>(&data.progress);
    if (!stored) return;
    _stageRewardReceivedFlags = stored->stageRewardReceivedFlags;
    _currentTimeRewardDayTime = StoredTime::Read(stored->currentTimeRewardDayTime, "SpecialDrawEventProgress");
    _currentTimeRewardDay = stored->currentTimeRewardDay;
    _connectionMinute = stored->connectionMinute;
    _achievedTimeRewardFlags = stored->achievedTimeRewardFlags;
    _receivedTimeRewardFlags = stored->receivedTimeRewardFlags;
}
