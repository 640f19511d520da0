/*
 * Keeps one player's place in the daily reward cycle and the times of his last cycle reward and
 * last fixed reward. Loading only fills the fields; Activate then runs the day's work once and
 * registers it for every further day, so it has to come after loading. DailyRewardContent decides
 * what is given and calls back here to record it, and each record is sent on as replicas. The
 * notification is worked out from the same fields, so it is refreshed after they change.
 */
#include "content/daily/DailyRewardProgresses.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/daily/DailyRewardContent.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

using namespace GameStateFieldPathIds;

void DailyRewardProgresses::Activate() {
    // Run at once as well, because the registered task only covers the days that change while the
    // player is active.
    HandleDayChanged();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { HandleDayChanged(); });
}

void DailyRewardProgresses::HandleDayChanged() {
    // Both times are corrected before anything compares them with today: the fixed reward reads
    // one, the notification the other.
    _lastDailyRewardReceivedTime = PlayedDays::Correct(_lastDailyRewardReceivedTime);
    _lastFixedDailyRewardReceivedTime = PlayedDays::Correct(_lastFixedDailyRewardReceivedTime);
    // Without the content no fixed reward is given, but the notification is still brought up to
    // date. RewardDailyFixed refuses by itself when today's was given, so calling this again on
    // the same day does no harm.
    if (const auto* content = ContentManager::Find<DailyRewardContent>()) content->RewardDailyFixed(_user);
    UpdateNotification();
}

void DailyRewardProgresses::UpdateNotification() { _notification.SetNotified(DailyRewardContent::CanReceiveDailyReward(*this)); }

void DailyRewardProgresses::OnDailyRewardReceived(int32_t receivedDay) {
    // The total goes on counting while the day wraps: after 9 rewards in a cycle of 7 the total is
    // 9 and the day is 2.
    ++_totalDailyRewardReceivedDay;
    _lastDailyRewardReceivedDay = receivedDay;
    _lastDailyRewardReceivedTime = TimeUtils::Now();
    // Only after the new time is set, since the notification is decided by it; before that it
    // would still say that a reward waits.
    UpdateNotification();
    UpdateRewardReceivedReplica();
}

void DailyRewardProgresses::OnFixedDailyRewardReceived() {
    _lastFixedDailyRewardReceivedTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(Contents_DailyRewards_LastFixedDailyRewardReceivedTime_Id, StringFieldValue(StoredTime::Write(_lastFixedDailyRewardReceivedTime)));
}

void DailyRewardProgresses::UpdateRewardReceivedReplica() const {
    GameStateReplicas::AddReplica(Contents_DailyRewards_TotalDailyRewardReceivedDay_Id, IntFieldValue(_totalDailyRewardReceivedDay));
    GameStateReplicas::AddReplica(Contents_DailyRewards_LastDailyRewardReceivedDay_Id, IntFieldValue(_lastDailyRewardReceivedDay));
    GameStateReplicas::AddReplica(Contents_DailyRewards_LastDailyRewardReceivedTime_Id, StringFieldValue(StoredTime::Write(_lastDailyRewardReceivedTime)));
}

void DailyRewardProgresses::LoadPersistentDataNew(const NewModels::DailyRewardProgresses& data) {
    _totalDailyRewardReceivedDay = data.totalDailyRewardReceivedDay;
    _lastDailyRewardReceivedDay = data.lastDailyRewardReceivedDay;
    _lastDailyRewardReceivedTime = StoredTime::Read(data.lastDailyRewardReceivedTime, "DailyRewardProgresses");
    _lastFixedDailyRewardReceivedTime = StoredTime::Read(data.lastFixedDailyRewardReceivedTime, "DailyRewardProgresses");
}

void DailyRewardProgresses::UpdatePersistentDataNew(NewModels::DailyRewardProgresses& data) const {
    data.totalDailyRewardReceivedDay = _totalDailyRewardReceivedDay;
    data.lastDailyRewardReceivedDay = _lastDailyRewardReceivedDay;
    data.lastDailyRewardReceivedTime = StoredTime::Write(_lastDailyRewardReceivedTime);
    data.lastFixedDailyRewardReceivedTime = StoredTime::Write(_lastFixedDailyRewardReceivedTime);
}
