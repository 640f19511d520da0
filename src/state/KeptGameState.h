#pragma once

#include "engine/core/Event.h"
#include "state/records/GameState.h"

/// The player's state as a whole: it follows every change that is made to one of its parts. For as long as those parts
/// have no owner who could tell it.
class KeptGameState {
public:
    explicit KeptGameState(NewModels::VT_GameState state);

    const NewModels::VT_GameState& Get() const { return _state; }

private:
    NewModels::VT_GameState _state;
    Subscription _onReplicaAdded;
};
