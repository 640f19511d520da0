#pragma once

#include "engine/core/Lifetime.h"
#include "records/state/ContentRecords.h"
#include "records/values/DateTime.h"
#include "stages/rewards/StageRewards.h"

class UserClient;

/// What an absence has brought.
struct SimulationResult {
    bool CanReceiveReward = false;
    int32_t TotalMinute = 0;
    /// The longest absence that counts.
    int32_t MaxHour = 0;
    StageRewards Rewards;
};

/// Since when a player hasn't been there.
class OfflineRewardProgresses : public Lifetime {
public:
    explicit OfflineRewardProgresses(UserClient&) {}

    /// Of the absence before this start. Until it is taken, the state remembers when it began, not what it was worth.
    SimulationResult Result;

    /// Of the one that he hasn't been paid for yet, or else when he was last seen.
    DateTime GetAbsenceStart() const { return _hasRewardSimulationTime ? _rewardSimulationTime : _lastTracedTime; }
    /// One that was begun by a wrong clock, long after today, would keep all others from paying until then.
    void DropImpossibleAbsence();

    void UpdateSimulationTime(DateTime start);
    void UpdateLastTracedTime();
    void OnRewardReceived();

    /// For a new player the trace begins now.
    void LoadPersistentDataNew(const NewModels::OfflineRewardProgresses& data);
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::OfflineRewardProgresses& data) const;

private:
    bool _hasRewardSimulationTime = false;
    DateTime _rewardSimulationTime;
    int32_t _rewardReceivedCount = 0;
    DateTime _lastRewardReceivedTime;
    DateTime _lastTracedTime;
};
