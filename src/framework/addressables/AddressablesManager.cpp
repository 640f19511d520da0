/*
 * Keeps one entry per level name, with the loader of its assets and the load of the level itself.
 * Loading enters the name first, then waits for the assets, then for the level; unloading takes
 * the entry out again. Other calls can run during each wait, so what was found before it must be
 * checked again or held by a pointer of its own.
 */
#include "framework/addressables/AddressablesManager.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

Task<> AddressablesManager::LoadLevelsAsync(std::vector<AddressablesLoadArgs> loadArgs, std::vector<std::string> unloadLevelNames) {
    for (const std::string& name : unloadLevelNames) co_await UnloadLevelAsync(name);
    OnLoadStartedEvent();
    // A load that throws leaves here, and the completed event isn't raised.
    for (const AddressablesLoadArgs& args : loadArgs) co_await LoadLevelAsync(args);
    OnLoadCompletedEvent();
}

Task<> AddressablesManager::LoadLevelAsync(AddressablesLoadArgs args) {
    // Both references point into args, which is taken by value so that it lives as long as the
    // coroutine.
    const LoadLevelArgs& level = args.loadLevelArgs;
    const std::string& name = level.GetLevelName();
    _wasAsked = true;
    // Somebody else may load it again while this one waits.
    while (_levelNameToLoaders.Contains(name)) {
        Log::Error("LoadLevelAsync :: " + name + " is loaded already and will be loaded anew");
        co_await UnloadLevelAsync(name);
    }

    auto owned = std::make_unique<AddressablesAssetLoader>(_assetCollection);
    // The map owns the loader. This Ref becomes empty when UnloadLevelAsync destroys it, which is
    // how the check after the wait notices.
    const Ref<AddressablesAssetLoader> assetLoader = owned.get();
    // Nothing waits between the last check of the name and this line, so no other call can take
    // the name in between.
    _levelNameToLoaders[name].assetLoader = std::move(owned);
    if (level.IsActiveLevel()) {
        _activeLevelName = name;
        _activeAssetLoader = assetLoader;
    }
    co_await assetLoader->LoadAssetAsync(args.loadAssetsArgsList);
    // The level may have been unloaded in the meantime.
    if (!assetLoader) throw TaskCancelled{};

    // Comes after the assets, so that their data is in the collection before the level's objects
    // appear.
    const std::shared_ptr<LevelLoad> load = Levels::Get().Load(name, level.GetMode(), level.ActivatesOnLoad(), level.GetPriority());
    _levelNameToLoaders[name].level = load;
    co_await load->GetTask();
    if (level.IsActiveLevel() && load->GetLevel()) Scene::Get().SetActiveLevel(*load->GetLevel());
}

Task<bool> AddressablesManager::UnloadLevelAsync(std::string levelName) {
    AddressablesLoaders* found = _levelNameToLoaders.Find(levelName);
    if (!found) co_return false;
    // Releases the assets before the level goes. A LoadLevelAsync still waiting for them ends with
    // TaskCancelled.
    found->assetLoader.reset();
    const std::shared_ptr<LevelLoad> level = found->level;
    // Removed before the wait, so the name is free at once and a second unload returns false. The
    // level was copied out above because its entry ends here.
    _levelNameToLoaders.Remove(levelName);
    if (level) co_await Levels::Get().Unload(level);
    co_return true;
}

Task<> AddressablesManager::UnloadLevelsAsync(std::vector<AddressablesLoadArgs> loadArgs) {
    for (const AddressablesLoadArgs& args : loadArgs) co_await UnloadLevelAsync(args.loadLevelArgs.GetLevelName());
}

void AddressablesManager::ActivateLevelAll() {
    for (const auto& [name, loaders] : _levelNameToLoaders) {
        if (!loaders.level) continue;
        // The callback may run later, so it holds the load itself and checks that the manager
        // still exists. The active name is compared only then, as it may have changed.
        Levels::Get().Activate(loaders.level, [self = Ref<AddressablesManager>(this), load = loaders.level] {
            if (self && load->GetLevel() && load->GetName() == self->_activeLevelName) Scene::Get().SetActiveLevel(*load->GetLevel());
        });
    }
}

bool AddressablesManager::IsLoadDone() const {
    for (const auto& [name, loaders] : _levelNameToLoaders) {
        if (!loaders.assetLoader->IsDone() || (loaders.level && !loaders.level->IsDone())) return false;
    }
    // Once something was asked for, an empty map counts as done.
    return _wasAsked;
}

float AddressablesManager::GetLoadTotalPercentComplete() const {
    float total = 0.0f;
    size_t count = 0;
    for (const auto& [name, loaders] : _levelNameToLoaders) {
        size_t assets = 0;
        total += loaders.assetLoader->GetTotalPercentComplete(assets);
        count += assets;
        if (!loaders.level) continue;
        total += loaders.level->GetProgress();
        ++count;
    }
    // Each asset and each level weighs the same: two assets at 1 and 0.5 and a level at 0 give 1.5
    // / 3 = 0.5.
    return count > 0 ? total / static_cast<float>(count) : 0.0f;
}

Task<const Asset*> AddressablesManager::LoadAssetOfActiveLevelAsync(Guid assetId) {
    if (!_activeAssetLoader) co_return nullptr;
    try {
        co_return co_await _activeAssetLoader->LoadSingleAssetAsync(assetId);
    } catch (const TaskCancelled&) {
        co_return nullptr;
    }
}

Task<Ref<SceneObject>> AddressablesManager::InstantiateAsync(AssetLink<Prefab> link, Ref<SceneObject> parent, std::optional<WorldPose> pose) {
    // Tells a parent that was never given from one that vanished during the wait. Without it, the
    // copy would end up at the root in the second case.
    const bool hadParent = bool(parent);
    const Prefab* prefab = co_await LoadSingleAssetAsync(link);
    if (!prefab || (hadParent && !parent)) co_return nullptr;
    if (pose) co_return &Instantiate(*prefab, pose->position, pose->rotation, parent.Get());
    co_return &Instantiate(*prefab, parent.Get());
}
