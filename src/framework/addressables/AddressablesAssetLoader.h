#pragma once

#include "engine/assets/Assets.h"
#include "engine/core/Task.h"
#include "framework/addressables/AddressablesLoadArgs.h"

#include <vector>

class AssetCollection;

/// Loads the assets of one level, and holds them until the level goes.
class AddressablesAssetLoader : public Lifetime {
public:
    explicit AddressablesAssetLoader(AssetCollection& collection) : _collection(collection) {}
    ~AddressablesAssetLoader() override { ReleaseAssetAll(); }

    /// All groups at once. What can't be loaded is passed over.
    Task<> LoadAssetAsync(std::vector<LoadAssetsArgs> groups);
    /// What a level holds already is given at once and isn't counted again. None where it can't be loaded.
    Task<const Asset*> LoadSingleAssetAsync(Guid assetId);
    void ReleaseAssetAll();

    bool IsDone() const;
    /// The sum over all loads; `count` receives their number.
    float GetTotalPercentComplete(size_t& count) const;

private:
    AssetCollection& _collection;
    std::vector<AssetHandle> _loadAssetHandles;
};
