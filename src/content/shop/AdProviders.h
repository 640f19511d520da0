#pragma once

#include "content/shop/IAdProvider.h"
#include "engine/core/Lifetime.h"

#include <string>

/// Shows the advertisements of the outside platform, one at a time, and has the next one loaded.
class PrimaryAdController final : public Lifetime, public IAdProvider {
public:
    void Initialize(const AdSettingsSo& settings) override;
    /// No, too, while another one is shown or loaded.
    Task<bool> ShowAdAsync(EAdType type) override;
    void PreloadAll() override { LoadAsync(); }

private:
    /// Whether there is one now.
    Task<bool> LoadAsync();
    Task<bool> ShowLoadedAsync();

    std::string _adUnitId;
    bool _isLoading = false;
    bool _isLoaded = false;
    bool _isShowing = false;
};

/// A network that the game isn't connected to yet.
class SecondaryAdController final : public IAdProvider {
public:
    void Initialize(const AdSettingsSo&) override {}
    Task<bool> ShowAdAsync(EAdType type) override { co_return false; }
    void PreloadAll() override {}
};
