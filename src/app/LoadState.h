#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"

#include <cstdint>

/// What the start of the program goes through, in this order.
enum class ELoadState : int32_t {
    None,
    AppStatusCheck,
    /// Services and the player himself are made.
    Initialization,
    Authentication,
    NetworkConnection,
    AssetLoading,
    /// The player's state, and then the levels that depend on it.
    DataLoading,
    GameLoading,
    /// The title waits for the player.
    LoadComplete,
    /// He plays.
    Run,
};

/// How far the start of the program has come, for those who wait for it, or behave differently until the game runs.
class LoadState {
public:
    static SharedState<Event<ELoadState>> OnLoadStateChangedEvent;

    static ELoadState Get();
    static bool IsRun() { return Get() == ELoadState::Run; }
    /// Only for the entry loader. Raises the event.
    static void Set(ELoadState state);

    /// The share that is done, from 0 to 1. It may go back; the bar of the title doesn't.
    static float GetLoadingProgressPct();
};
