/*
 * Starts asset loads, waits for them and enters the results in the shared AssetCollection. The
 * handles stay in _loadAssetHandles until ReleaseAssetAll, which the destructor calls as well;
 * progress is read from the same list.
 */
#include "framework/addressables/AddressablesAssetLoader.h"

#include "engine/core/Log.h"
#include "framework/addressables/AssetCollection.h"

#include <fmt/ranges.h>

#include <algorithm>

static Task<> WhenDone(AssetHandle handle) {
    // A load that has finished already may not raise its event again, so waiting for it could last
    // forever.
    if (handle.IsDone()) co_return;
    const TaskSource<> source;
    const Subscription done = handle.GetDoneEvent().Add([source] { source.SetResult(); });
    co_await source.GetTask();
}

Task<> AddressablesAssetLoader::LoadAssetAsync(std::vector<LoadAssetsArgs> groups) {
    std::vector<AssetHandle> started;
    for (const LoadAssetsArgs& group : groups) {
        const std::vector<const Assets::Entry*> entries = Assets::Get().FindByLabels(group.assetLabelReferences, group.mode);
        // A group without any labels finds nothing by design and isn't reported.
        if (entries.empty() && !group.assetLabelReferences.empty()) Log::Error(fmt::format("LoadAssetAsync :: nothing has the labels {}", group.assetLabelReferences));
        for (const Assets::Entry* entry : entries) started.push_back(Assets::Get().StartLoad(*entry));
    }
    // Recorded before the first wait, so that progress and ReleaseAssetAll cover loads that are
    // still running.
    _loadAssetHandles.insert(_loadAssetHandles.end(), started.begin(), started.end());
    for (const AssetHandle& handle : started) co_await WhenDone(handle);
    for (const AssetHandle& handle : started) _collection.Add(handle);
}

Task<const Asset*> AddressablesAssetLoader::LoadSingleAssetAsync(Guid assetId) {
    if (const Asset* held = _collection.GetAsset(assetId)) co_return held;
    const Assets::Entry* entry = Assets::Get().Find(assetId);
    if (!entry) {
        Log::Error("LoadSingleAssetAsync :: Not Registered Asset! assetId: " + assetId.ToFieldText());
        co_return nullptr;
    }
    // A copy, not a reference into the vector, which may grow or be cleared during the wait.
    const AssetHandle handle = _loadAssetHandles.emplace_back(Assets::Get().StartLoad(*entry));
    co_await WhenDone(handle);
    _collection.Add(handle);
    co_return handle.GetResult();
}

void AddressablesAssetLoader::ReleaseAssetAll() {
    // The collection hears of this through each handle's released event and lowers its count.
    for (AssetHandle& handle : _loadAssetHandles) handle.Release();
    _loadAssetHandles.clear();
}

bool AddressablesAssetLoader::IsDone() const {
    return std::all_of(_loadAssetHandles.begin(), _loadAssetHandles.end(), [](const AssetHandle& handle) { return handle.IsDone(); });
}

float AddressablesAssetLoader::GetTotalPercentComplete(size_t& count) const {
    float total = 0.0f;
    for (const AssetHandle& handle : _loadAssetHandles) total += handle.GetProgress();
    count = _loadAssetHandles.size();
    // Left undivided, so that the caller can average over several loaders.
    return total;
}
