#pragma once

#include "engine/core/Event.h"
#include "records/state/UserRecords.h"

class UserClient;

/// What a player has reached, counted over all battles.
class UserStats {
public:
    Event<> OnHighestStageStepChangedEvent;

    explicit UserStats(UserClient& user) {}

    void LoadPersistentDataNew(const NewModels::UserStats& data) { _data = data; }
    /// Counts one more connection.
    void Activate();
    void UpdatePersistentDataNew(NewModels::UserStats& data) const { data = _data; }

    int32_t GetConnectionCount() const { return _data.connectionCount; }
    float GetTotalConnectionMinutes() const { return _data.totalConnectionMinutes; }
    float GetTodayConnectionMinutes() const { return _data.todayConnectionMinutes; }
    int64_t GetHeroPower() const { return _data.heroPower; }
    int64_t GetDeathTreePower() const { return _data.deathTreePower; }
    int32_t GetHighestStageStep() const { return _data.highestStageStep; }

    // For those above, who know when it happens. What borrowed things bring doesn't count.
    void HandleHeroPowerChanged(int64_t power);
    void HandleDeathTreePowerChanged(int64_t power);
    /// Of a normal stage; the others have no part in this.
    void HandleNormalStageCleared(int32_t step);

private:
    NewModels::UserStats _data;
    Subscription _heroPowerChanged;
};
