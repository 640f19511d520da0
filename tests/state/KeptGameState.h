#pragma once

#include "engine/core/Event.h"
#include "records/state/GameState.h"

/// The player's state as a whole: it follows every change that is made to one of its parts, as
/// those do who own them in the game.
class KeptGameState {
public:
    explicit KeptGameState(NewModels::VT_GameState state);

    const NewModels::VT_GameState& Get() const { return _state; }

private:
    NewModels::VT_GameState _state;
    Subscription _onReplicaAdded;
};
