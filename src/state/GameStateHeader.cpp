/*
 * Stamps the player's state with the program's version, either as a single changed field or inside
 * a whole state, where the old form also takes a save number and a time.
 */
#include "state/GameStateHeader.h"

#include "engine/core/SharedState.h"
#include "engine/platform/Device.h"
#include "records/state/GameState.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/state/OldGameState.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"

static SharedState<uint32_t> saveCount;

const std::string& GameStateHeader::GetVersion() { return Device::GetIdentity().version; }

std::string GameStateHeader::GetTimestamp() { return TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now()); }

void GameStateHeader::UpdateReplica() {
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Header_Version_Id, StringFieldValue(GetVersion()));
}

void GameStateHeader::UpdatePersistentDataNew(NewModels::Header& data) { data.version = GetVersion(); }

// The count is raised before it is stored, so the number already includes this save. Each call
// uses one up.
void GameStateHeader::UpdatePersistentData(Models::GameState& data) { data.header = {++*saveCount, GetVersion(), GetTimestamp()}; }
