#pragma once

#include "engine/core/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

enum class EAppStoreName : int32_t { None, GooglePlayStore, AppleAppStore, OneStore, GallaxyAppStore };

/// A store that has this game.
struct AppStore {
    /// Of the programs with which it installs things.
    std::vector<std::string> packageNames;
    EAppStoreName storeName = EAppStoreName::None;
    /// The game's page there.
    std::string url;

    void Fields(FieldVisitor& fields) { fields("packageNames", packageNames)("storeName", storeName)("url", url); }
};

/// The stores that have this game. Of two entries for one thing the later counts.
struct AppStores {
    std::vector<AppStore> stores;

    /// The one that installed this program; Google's where nobody knows.
    EAppStoreName GetInstalledAppStore() const;
    /// Empty for a store that isn't listed.
    std::string GetStoreUrl(EAppStoreName store) const;
    /// The game's page in whatever store this device has.
    static void OpenStoreUrl();
};
