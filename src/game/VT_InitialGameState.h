#pragma once

#include "state/InitialGameState.h"
#include "state/records/GameState.h"
#include "state/records/OldGameState.h"

/// With what a new player begins.
class VT_InitialGameState final : public InitialGameStateT<NewModels::VT_GameState> {};

/// The same in the old form.
class VT_InitialData final : public InitialDataT<Models::VT_GameState> {};
