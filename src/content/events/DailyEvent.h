#pragma once

#include "content/events/EventProgress.h"
#include "content/events/GameEvent.h"
#include "progression/locks/Notification.h"

#include <optional>

class DailyEventProgress;

/// Gives something on each day that a player comes, until he has had all of it.
class DailyEvent final : public GameEvent {
public:
    explicit DailyEvent(const EventData& data) : GameEvent(data) {}

    /// Counted from 1.
    const EventReward& GetRewardAtDay(int32_t day) const { return _data.RewardsAtDay.at(static_cast<size_t>(day - 1)); }
    int32_t GetTotalDay() const { return static_cast<int32_t>(_data.RewardsAtDay.size()); }

    bool CanReceiveDailyReward(const DailyEventProgress& progress) const;
    /// What was given; none when there is nothing for him today.
    std::optional<Rewards> RewardTo(DailyEventProgress& progress) const;
};

class DailyEventProgress final : public EventProgress {
public:
    DailyEventProgress(GameEvent& event, UserClient& user) : EventProgress(event, user) {}

    /// 0 before the first. Days are counted by what he has taken, not by the calendar.
    int32_t GetLastReceivedDay() const { return _lastReceivedDay; }
    DateTime GetLastReceivedTime() const { return _lastReceivedTime; }
    void OnReceived(int32_t receivedDay, DateTime time);

    void Activate() override;
    INotification* GetNotification() override { return &_notification; }
    NewModels::EventProgress GetPersistentDataNew() const override;
    void LoadPersistentDataNew(const NewModels::EventProgress& data) override;

private:
    void HandleDayChanged();
    void UpdateNotification();

    int32_t _lastReceivedDay = 0;
    DateTime _lastReceivedTime;
    Notification _notification;
    Subscriptions _whileActive;
};
