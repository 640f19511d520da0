#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Task.h"
#include "framework/entities/EntitySpawn.h"

#include <optional>

class Loading;
class SceneObject;

/// Brings the loading screen. There is one at a time, whoever asks for it and how often.
class LoadingSpawner final : public Lifetime {
public:
    /// The one that is there, or about to come. One that is on its way out counts as gone.
    Task<Ref<Loading>> SpawnLoadingAsync(EntitySpawn spawn, Ref<SceneObject> parent);

    /// Done when it covers everything.
    Task<> StartAsync(EntitySpawn spawn, Ref<SceneObject> parent);
    /// Done when it is gone; at once where there is none.
    Task<> FinishAsync();

private:
    Task<Ref<Loading>> SpawnNewAsync(EntitySpawn spawn, Ref<SceneObject> parent);

    std::optional<Task<Ref<Loading>>> _spawning;
    Ref<Loading> _loading;
};
