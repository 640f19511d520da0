#pragma once

#include "engine/assets/Prefab.h"
#include "framework/Singleton.h"
#include "framework/addressables/AddressablesAssetLoader.h"
#include "framework/addressables/AssetCollection.h"

#include <optional>

struct WorldPose {
    Vec3 position{0.0f};
    Quat rotation{1.0f, 0.0f, 0.0f, 0.0f};
};

/// Loads and unloads the game's levels by name, each with the assets that belong to it. Data can be found by its id
/// exactly while a level holds it.
///
/// One level is the active one: assets that are asked for one by one load through it and leave with it. Without an
/// active level there are none.
class AddressablesManager : public Singleton<AddressablesManager> {
public:
    /// Around each call of LoadLevelsAsync.
    Event<> OnLoadStartedEvent;
    Event<> OnLoadCompletedEvent;

    // ---- levels: the one door for the game. Levels itself serves this class.
    /// The level that the program starts in, which brings this manager. It takes the place of all others.
    static void LoadEntryLevel(std::string level) { Levels::Get().Load(std::move(level), ELevelMode::Single); }
    /// Unloads the named levels, then loads the others, strictly one after the other.
    Task<> LoadLevelsAsync(std::vector<AddressablesLoadArgs> loadArgs, std::vector<std::string> unloadLevelNames = {});
    Task<> LoadLevelAsync(AddressablesLoadArgs args);
    /// False when no level has this name.
    Task<bool> UnloadLevelAsync(std::string levelName);
    Task<> UnloadLevelsAsync(std::vector<AddressablesLoadArgs> loadArgs);
    /// Activates the levels that were loaded without.
    void ActivateLevelAll();
    /// For a level that was not loaded here, such as the one that the game starts in.
    void UnloadLevelBySceneManager(std::string_view levelName) { Levels::Get().Unload(levelName); }

    /// False until a first level was asked for.
    bool IsLoadDone() const;
    /// From 0 to 1, over everything that is loaded and held. 0 when there is nothing.
    float GetLoadTotalPercentComplete() const;

    // ---- assets
    /// Loads more assets that leave with the active level. None without such a level.
    AddressablesAssetLoader* GetActiveAssetLoader() const { return _activeAssetLoader.Get(); }

    /// Of an asset that a level holds; loads nothing.
    template <class T>
    const T* GetLoadedAsset(const AssetLink<T>& link) const {
        return dynamic_cast<const T*>(_assetCollection.GetAsset(link.guid));
    }
    /// None where it can't be loaded, and when the level is unloaded meanwhile.
    template <class T>
    Task<const T*> LoadSingleAssetAsync(AssetLink<T> link) {
        co_return dynamic_cast<const T*>(co_await LoadAssetOfActiveLevelAsync(link.guid));
    }
    /// A copy with its authored pose or at a place in the world. None where it can't be loaded, and when the parent
    /// is gone by then.
    Task<Ref<SceneObject>> InstantiateAsync(AssetLink<Prefab> link, Ref<SceneObject> parent, std::optional<WorldPose> pose = std::nullopt);

    const AssetCollection& GetAssetCollection() const { return _assetCollection; }

private:
    struct AddressablesLoaders {
        std::unique_ptr<AddressablesAssetLoader> assetLoader;
        std::shared_ptr<LevelLoad> level;
    };

    Task<const Asset*> LoadAssetOfActiveLevelAsync(Guid assetId);

    AssetCollection _assetCollection;
    OrderedMap<std::string, AddressablesLoaders> _levelNameToLoaders;
    bool _wasAsked = false;
    std::string _activeLevelName;
    Ref<AddressablesAssetLoader> _activeAssetLoader;
};
