#include "state/GameStateHeader.h"

#include "engine/core/SharedState.h"
#include "framework/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/records/GameState.h"
#include "state/records/GameStateFieldPathIds.h"
#include "state/records/OldGameState.h"

static SharedState<std::string> applicationVersion;
static SharedState<uint32_t> saveCount;

void GameStateHeader::SetVersion(std::string version) { *applicationVersion = std::move(version); }
const std::string& GameStateHeader::GetVersion() { return *applicationVersion; }

std::string GameStateHeader::GetTimestamp() { return TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now()); }

void GameStateHeader::UpdateReplica() {
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Header_Version_Id, StringFieldValue(GetVersion()));
}

void GameStateHeader::UpdatePersistentDataNew(NewModels::Header& data) { data.version = GetVersion(); }

void GameStateHeader::UpdatePersistentData(Models::GameState& data) { data.header = {++*saveCount, GetVersion(), GetTimestamp()}; }
