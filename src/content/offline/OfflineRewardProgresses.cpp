/*
 * Keeps the times from which an absence is measured, in memory as DateTime and in the saved data
 * and replicas as text. A start marked as unpaid goes before the last traced time; paying clears
 * the mark and moves the trace to now. Changes after loading send the fields they touch to
 * GameStateReplicas, while UpdatePersistentDataNew writes the whole state.
 */
#include "content/offline/OfflineRewardProgresses.h"

#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/StoredTime.h"

using namespace GameStateFieldPathIds;

void OfflineRewardProgresses::DropImpossibleAbsence() {
    if (!StoredTime::IsAhead(GetAbsenceStart())) return;
    // The start may have come from either time, so both are dealt with: clearing the mark alone
    // would bring up a last traced time that may be just as far ahead.
    _hasRewardSimulationTime = false;
    GameStateReplicas::AddReplica(Contents_OfflineRewards_HasRewardSimulationTime_Id, BoolFieldValue(false));
    UpdateLastTracedTime();
}

void OfflineRewardProgresses::UpdateSimulationTime(DateTime start) {
    _hasRewardSimulationTime = true;
    _rewardSimulationTime = start;
    GameStateReplicas::AddReplica(Contents_OfflineRewards_HasRewardSimulationTime_Id, BoolFieldValue(true));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_RewardSimulationTime_Id, StringFieldValue(StoredTime::Write(start)));
}

void OfflineRewardProgresses::UpdateLastTracedTime() {
    _lastTracedTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(Contents_OfflineRewards_LastTracedTime_Id, StringFieldValue(StoredTime::Write(_lastTracedTime)));
}

void OfflineRewardProgresses::OnRewardReceived() {
    _hasRewardSimulationTime = false;
    ++_rewardReceivedCount;
    _lastRewardReceivedTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(Contents_OfflineRewards_HasRewardSimulationTime_Id, BoolFieldValue(false));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_RewardReceivedCount_Id, IntFieldValue(_rewardReceivedCount));
    GameStateReplicas::AddReplica(Contents_OfflineRewards_LastRewardReceivedTime_Id, StringFieldValue(StoredTime::Write(_lastRewardReceivedTime)));
    // With the mark gone, GetAbsenceStart returns the last traced time. Unless that moves to now,
    // the time just paid would count again.
    UpdateLastTracedTime();
}

void OfflineRewardProgresses::LoadPersistentDataNew(const NewModels::OfflineRewardProgresses& data) {
    static constexpr std::string_view Owner = "OfflineRewardProgresses";
    _rewardSimulationTime = StoredTime::Read(data.rewardSimulationTime, Owner);
    // Uses the time read above, so the order matters. A mark without a time is dropped, or the
    // absence would start at the default DateTime.
    _hasRewardSimulationTime = data.hasRewardSimulationTime && _rewardSimulationTime != DateTime();
    _rewardReceivedCount = data.rewardReceivedCount;
    _lastRewardReceivedTime = StoredTime::Read(data.lastRewardReceivedTime, Owner);
    _lastTracedTime = StoredTime::Read(data.lastTracedTime, Owner);
    if (_lastTracedTime == DateTime()) _lastTracedTime = TimeUtils::Now();
}

void OfflineRewardProgresses::UpdatePersistentDataNew(NewModels::OfflineRewardProgresses& data) const {
    data.hasRewardSimulationTime = _hasRewardSimulationTime;
    data.rewardSimulationTime = StoredTime::Write(_rewardSimulationTime);
    data.rewardReceivedCount = _rewardReceivedCount;
    data.lastRewardReceivedTime = StoredTime::Write(_lastRewardReceivedTime);
    data.lastTracedTime = StoredTime::Write(_lastTracedTime);
}
