#pragma once

#include "engine/assets/Assets.h"

#include <map>
#include <unordered_map>

/// The assets that loaded levels hold, by GUID and counted. Data that is an ICollectable hears when it comes and
/// goes.
class AssetCollection {
public:
    /// None for what no level holds.
    const Asset* GetAsset(const Guid& id) const;

    /// Counts a load that succeeded, until its last release is noticed.
    void Add(const AssetHandle& handle);

    void OnAssetLoaded(const Guid& id, const Asset& asset);
    void OnAssetReleased(const Guid& id);
    size_t GetCount() const { return _assets.size(); }

private:
    struct Held {
        const Asset* asset = nullptr;
        int references = 0;
    };

    std::unordered_map<Guid, Held> _assets;
    std::map<uint64_t, Subscription> _releases;
    uint64_t _nextRelease = 0;
};
