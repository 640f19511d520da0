/*
 * Switches from one loaded world to the next: the old one exits before the new one enters, and
 * levels are exchanged last.
 */
#include "stages/worlds/WorldManager.h"

#include "framework/addressables/AddressablesManager.h"
#include "stages/progress/WorldProgress.h"
#include "stages/worlds/WorldData.h"

Task<> WorldManager::LoadWorldAsync(Ref<WorldProgress> world, bool loadLevel) {
    std::vector<std::string> oldLevels;
    if (_loadedWorld) {
        oldLevels = _loadedWorld->GetUnloadArgs();
        _loadedWorld->Exit();
    }
    // Changed before Enter, so that whoever asks GetLoadedWorld meanwhile gets the new world.
    _loadedWorld = world;
    if (!world) co_return;
    world->Enter();
    if (loadLevel) co_await AddressablesManager::GetInstance().LoadLevelsAsync(world->GetData().GetAddressablesLoadArgsList(), std::move(oldLevels));
}
