/*
 * Reads a whole stored state from JSON text through ReadStateJson.
 */
#include "records/state/GameState.h"

#include "records/state/StateJson.h"

NewModels::VT_GameState NewModels::VT_GameState::FromJson(std::string_view text) { return ReadStateJson<VT_GameState>(text); }
