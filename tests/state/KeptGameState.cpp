/*
 * Keeps a state up to date by applying each added replica; the handler captures `this`, so the
 * object must stay where it was constructed.
 */
#include "tests/state/KeptGameState.h"

#include "state/GameStateReplicas.h"

KeptGameState::KeptGameState(NewModels::VT_GameState state) : _state(std::move(state)) {
    _onReplicaAdded = GameStateReplicas::OnReplicaAddedEvent->Add([this](const ReplicaFieldPath& path, const IReplicaFieldValue& value) { ApplyReplica(path, value, _state); });
}
