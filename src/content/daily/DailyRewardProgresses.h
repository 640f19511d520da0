#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "progression/locks/Notification.h"
#include "records/state/ContentRecords.h"
#include "records/values/DateTime.h"

class UserClient;

/// How far a player has come in the cycle of daily rewards, and when he was last given something.
class DailyRewardProgresses : public Lifetime {
public:
    Event<> OnDailyRewardReceivedEvent;

    explicit DailyRewardProgresses(UserClient& user) : _user(user) {}

    /// 0 before the first.
    int32_t GetLastDailyRewardReceivedDay() const { return _lastDailyRewardReceivedDay; }
    DateTime GetLastDailyRewardReceivedTime() const { return _lastDailyRewardReceivedTime; }
    DateTime GetLastFixedDailyRewardReceivedTime() const { return _lastFixedDailyRewardReceivedTime; }
    /// Today's reward waits.
    Notification& GetNotification() { return _notification; }

    // ---- for the DailyRewardContent
    void OnDailyRewardReceived(int32_t receivedDay);
    void OnFixedDailyRewardReceived();

    void LoadPersistentDataNew(const NewModels::DailyRewardProgresses& data);
    /// Gives what comes by itself, now and at each midnight.
    void Activate();
    void UpdatePersistentDataNew(NewModels::DailyRewardProgresses& data) const;

private:
    void HandleDayChanged();
    void UpdateNotification();
    void UpdateRewardReceivedReplica() const;

    UserClient& _user;
    int32_t _totalDailyRewardReceivedDay = 0;
    int32_t _lastDailyRewardReceivedDay = 0;
    DateTime _lastDailyRewardReceivedTime;
    DateTime _lastFixedDailyRewardReceivedTime;
    Notification _notification;
    Subscription _onDayChanged;
};
