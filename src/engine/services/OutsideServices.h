#pragma once

#include "engine/core/Task.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

class IAdPlatform;
class IAuthenticationService;
class IGamePlatform;
class IRemoteConfigService;
class IStore;

/// The platform that the outside services stand on.
class IServicePlatform {
public:
    virtual ~IServicePlatform() = default;

    /// What the services need on this device; mended where that can be done.
    virtual Task<bool> CheckAndFixDependenciesAsync() = 0;
    virtual Task<> InitializeAsync(std::string environment) = 0;
};

/// Everything that this program is given by others than its own server. Start-up chooses who provides it.
struct OutsideServices {
    OutsideServices();
    ~OutsideServices();
    OutsideServices& operator=(OutsideServices&&) noexcept;

    std::unique_ptr<IServicePlatform> platform;
    std::unique_ptr<IGamePlatform> gamePlatform;
    std::unique_ptr<IAuthenticationService> authentication;
    std::unique_ptr<IRemoteConfigService> remoteConfig;
    std::unique_ptr<IAdPlatform> ads;
    std::unique_ptr<IStore> store;

    /// Throws when nobody has chosen yet.
    static OutsideServices& Get();
    /// Stand-ins that need no network. They keep their files in this folder, and are told whether somebody has played here.
    static void UseLocal(const std::filesystem::path& folder, std::optional<bool> hasProgress = {});
};
