/*
 * Gives the rewards of an event one at a time, at most one per calendar day, to a player who asks.
 * DailyEvent holds the rules and no player state; DailyEventProgress holds the last day taken and
 * its time, and passes each change to the notification and the replica. The notification asks the
 * same CanReceiveDailyReward that guards RewardTo, so both agree.
 */
#include "content/events/DailyEvent.h"

#include "app/ApplicationManager.h"
#include "records/values/TimeUtils.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

bool DailyEvent::CanReceiveDailyReward(const DailyEventProgress& progress) const {
    return !IsExpired() && progress.GetLastReceivedDay() < GetTotalDay() && TimeUtils::GetTotalDayFromNowDate(progress.GetLastReceivedTime()) > 0;
}

std::optional<Rewards> DailyEvent::RewardTo(DailyEventProgress& progress) const {
    if (!CanReceiveDailyReward(progress)) return std::nullopt;
    // The check above leaves day at most GetTotalDay(), so the lookup stays in range. With 7
    // rewards, 2 taken leads to day 3 at index 2, and 7 taken is refused for good.
    const int32_t day = progress.GetLastReceivedDay() + 1;
    Rewards rewards = GetRewardAtDay(day).NewRewards();
    progress.OnReceived(day, TimeUtils::Now());
    rewards.RewardTo(progress.GetUser());
    return rewards;
}

// ---- the player

void DailyEventProgress::Activate() {
    HandleDayChanged();
    _whileActive += ApplicationManager::RegisterEveryDayTask([this] { HandleDayChanged(); });
    // The end of the event changes what CanReceiveDailyReward answers, so the notification is
    // worked out again.
    _whileActive += GetEvent().OnExpiredEvent.Add([this] { UpdateNotification(); });
}

void DailyEventProgress::HandleDayChanged() {
    _lastReceivedTime = PlayedDays::Correct(_lastReceivedTime);
    UpdateNotification();
}

void DailyEventProgress::OnReceived(int32_t receivedDay, DateTime time) {
    _lastReceivedDay = receivedDay;
    _lastReceivedTime = time;
    UpdateNotification();
    UpdateReplica();
}

void DailyEventProgress::UpdateNotification() { _notification.SetNotified(static_cast<DailyEvent&>(GetEvent()).CanReceiveDailyReward(*this)); }

NewModels::EventProgress DailyEventProgress::GetPersistentDataNew() const {
    // The day fits into 8 bits because EventData refuses lists of more than 63 rewards.
    return {NewModels::DailyEventProgress{static_cast<uint8_t>(_lastReceivedDay), StoredTime::Write(_lastReceivedTime)}};
}

void DailyEventProgress::LoadPersistentDataNew(const NewModels::EventProgress& data) {
    const auto* stored = std::get_if<NewModels::DailyEventProgress>(&data.progress);
    if (!stored) return;
    _lastReceivedDay = stored->lastReceivedDay;
    _lastReceivedTime = StoredTime::Read(stored->lastReceivedTime, "DailyEventProgress");
}
