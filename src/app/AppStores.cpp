/*
 * Looks up stores in the configured list by installer or name, walking it backwards so that the
 * first match is the latest entry.
 */
#include "app/AppStores.h"

#include "engine/platform/Device.h"

#include <algorithm>
#include <ranges>

EAppStoreName AppStores::GetInstalledAppStore() const {
    const std::string& installer = Device::GetIdentity().installer;
    for (const AppStore& store : stores | std::views::reverse) {
        if (std::ranges::find(store.packageNames, installer) != store.packageNames.end()) return store.storeName;
    }
    return EAppStoreName::GooglePlayStore;
}

std::string AppStores::GetStoreUrl(EAppStoreName name) const {
    for (const AppStore& store : stores | std::views::reverse) {
        if (store.storeName == name) return store.url;
    }
    return "";
}

// The list isn't consulted: the market scheme leaves it to the device which store answers.
void AppStores::OpenStoreUrl() { Device::OpenLink("market://details?id=" + Device::GetIdentity().identifier); }
