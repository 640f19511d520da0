#pragma once

#include "engine/core/Task.h"
#include "net/Auth.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

class IRemoteConfigService;

/// What whoever runs the game says about it to everyone, before they sign in.
struct RemoteConfigFetchData {
    std::string LatestVersion;
    std::string ServerStatus;

    std::string ToString() const;
};

/// The game's way to the outside services for authentication and remote configuration.
namespace OnlineServicesController {

Task<> InitializeAsync();

/// Nothing when it can't be fetched; the game starts all the same.
Task<std::optional<RemoteConfigFetchData>> FetchRemoteConfigAsync();
/// The value if its key is among those that an update changed, otherwise an empty text.
std::string GetRemoteConfigValueFrom(std::string_view key, std::span<const std::string> updatedKeys);
IRemoteConfigService& GetRemoteConfig();

/// By the game platform's word where it vouches for the player, otherwise anonymously. Never fails as a task.
Task<AuthResult> SignInAsync();
/// Empty when nobody is signed in.
Task<std::string> GetIdTokenAsync(bool forceRefresh);

}
