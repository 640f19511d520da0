/*
 * Keeps a player's record of progress and hands changes to GameStateReplicas. Load the stored
 * record before Activate, since loading replaces all of it and would undo the connection just
 * counted. Powers and stage steps then come in through the handlers, which drop values that change
 * nothing.
 */
#include "progression/hero/UserStats.h"

#include "progression/equipment/EquipmentPresets.h"
#include "progression/stats/HeroPowerTracer.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

void UserStats::Activate() {
    ++_data.connectionCount;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_ConnectionCount_Id, LongFieldValue(_data.connectionCount));
    _heroPowerChanged = HeroPowerTracer::OnPowerChangedEvent->Add([this](int64_t power) { HandleHeroPowerChanged(power); });
}

void UserStats::HandleHeroPowerChanged(int64_t power) {
    // With replication off the power isn't even kept, so GetHeroPower goes on returning the old
    // one.
    if (!*EquipmentPresets::IsReplicationEnabled || power == _data.heroPower) return;
    _data.heroPower = power;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_HeroPower_Id, LongFieldValue(power));
}

void UserStats::HandleDeathTreePowerChanged(int64_t power) {
    if (!*EquipmentPresets::IsReplicationEnabled || power == _data.deathTreePower) return;
    _data.deathTreePower = power;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_DeathTreePower_Id, LongFieldValue(power));
}

void UserStats::HandleNormalStageCleared(int32_t step) {
    // Only a new record counts: with 12 reached, clearing 12 or 7 ends here, while 13 goes on.
    if (step <= _data.highestStageStep) return;
    _data.highestStageStep = step;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_HighestStageStep_Id, IntFieldValue(step));
    OnHighestStageStepChangedEvent();
}
