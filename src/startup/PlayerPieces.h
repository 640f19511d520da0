#pragma once

#include "state/Pieces.h"

class UserClient;
namespace NewModels {
struct VT_GameState;
}

/// All that a player of this game has, and where in his state it is kept.
void AddPlayerPieces(Pieces<NewModels::VT_GameState>& pieces, UserClient& user);
