/*
 * Counts the loads that hold each asset. Add raises the count and subscribes to the handle's
 * release, which lowers it again; at zero the asset can no longer be found.
 */
#include "framework/addressables/AssetCollection.h"

#include "framework/addressables/Collection.h"

const Asset* AssetCollection::GetAsset(const Guid& id) const {
    const auto found = _assets.find(id);
    return found == _assets.end() ? nullptr : found->second.asset;
}

void AssetCollection::Add(const AssetHandle& handle) {
    if (!handle.GetResult()) return;
    OnAssetLoaded(handle.GetGuid(), *handle.GetResult());
    // Each load has its own key, because one asset can be loaded several times under the same
    // GUID.
    const uint64_t release = _nextRelease++;
    _releases[release] = handle.GetReleasedEvent().Add([this, release, id = handle.GetGuid()] {
        _releases.erase(release);
        OnAssetReleased(id);
    });
}

void AssetCollection::OnAssetLoaded(const Guid& id, const Asset& asset) {
    Held& held = _assets[id];
    held.asset = &asset;
    ++held.references;
    if (const auto* collectable = dynamic_cast<const ICollectable*>(&asset)) collectable->OnLoaded();
}

void AssetCollection::OnAssetReleased(const Guid& id) {
    const auto found = _assets.find(id);
    if (found == _assets.end() || --found->second.references > 0) return;
    // Kept before the entry is erased, so that OnUnloaded runs when GetAsset no longer finds it.
    const Asset* asset = found->second.asset;
    _assets.erase(found);
    if (const auto* collectable = dynamic_cast<const ICollectable*>(asset)) collectable->OnUnloaded();
}
