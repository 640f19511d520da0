/*
 * Reads a whole game state from JSON through the shared reader.
 */
#include "state/records/GameState.h"

#include "state/records/StateJson.h"

NewModels::VT_GameState NewModels::VT_GameState::FromJson(std::string_view text) { return ReadStateJson<VT_GameState>(text); }
