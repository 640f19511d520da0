/*
 * Holds the step that the start-up has reached, tells the subscribers of each new one, and turns
 * it into a share for a progress bar.
 */
#include "app/LoadState.h"

#include "framework/addressables/AddressablesManager.h"

#include <algorithm>

SharedState<Event<ELoadState>> LoadState::OnLoadStateChangedEvent;
static SharedState<ELoadState> currentState{ELoadState::None};

ELoadState LoadState::Get() { return *currentState; }

// The state is stored before the event is raised, so a handler that calls Get already sees the new
// one.
void LoadState::Set(ELoadState state) {
    *currentState = state;
    (*OnLoadStateChangedEvent)(state);
}

float LoadState::GetLoadingProgressPct() {
    static constexpr float NearlyDone = 0.9f;
    switch (Get()) {
    case ELoadState::AppStatusCheck:
    case ELoadState::Authentication: return 0.0f;
    case ELoadState::AssetLoading:
        // Capped because data and levels still have to load afterwards: 0.5 stays 0.5, but 1.0
        // becomes 0.9.
        return AddressablesManager::HasInstance() ? std::min(AddressablesManager::GetInstance().GetLoadTotalPercentComplete(), NearlyDone) : 0.0f;
    case ELoadState::LoadComplete:
    case ELoadState::Run: return 1.0f;
    // Initialization ends up here too, so the value falls from 0.9 to 0 when Authentication
    // follows.
    default: return NearlyDone;
    }
}
