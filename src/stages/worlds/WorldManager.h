#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Task.h"
#include "framework/SettingsSingleton.h"
#include "stages/worlds/WorldManagerSettings.h"

class UserClient;
class WorldProgress;

/// Knows all worlds, and loads one at a time. It is made before the player's state is read.
class WorldManager final : public SettingsSingleton<WorldManager, WorldManagerSettings> {
public:
    explicit WorldManager(const WorldManagerSettings& settings) : SettingsSingleton(settings) {}

    /// None before the first.
    WorldProgress* GetLoadedWorld() const { return _loadedWorld.Get(); }

    /// Exits the loaded world and enters this one; none leaves no world loaded. With `loadLevel` its levels take the
    /// place of the old ones; without, nothing is loaded or unloaded.
    Task<> LoadWorldAsync(Ref<WorldProgress> world, bool loadLevel);

private:
    Ref<WorldProgress> _loadedWorld;
};
