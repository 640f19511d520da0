#pragma once

#include "records/state/GameState.h"
#include "records/state/OldGameState.h"
#include "state/InitialGameState.h"

/// With what a new player begins.
class VT_InitialGameState final : public InitialGameStateT<NewModels::VT_GameState> {};

/// The same in the old form.
class VT_InitialData final : public InitialDataT<Models::VT_GameState> {};
