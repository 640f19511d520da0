/*
 * Puts sign-in and remote configuration behind a few functions that work on the objects in
 * OutsideServices. InitializeAsync has the platform's dependencies checked before it configures
 * the remote values. SignInAsync asks the game platform first, then the authentication service,
 * and leaves the outcome in isAuthenticated, which GetIdTokenAsync consults before it asks for a
 * token. Fetching and signing in turn an exception into a log entry and an empty result; the other
 * functions let it through.
 */
#include "net/services/OnlineServicesController.h"

#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/services/IAuthenticationService.h"
#include "engine/services/IRemoteConfigService.h"
#include "engine/services/OutsideServices.h"
#include "net/services/GamePlatformController.h"

#include <fmt/format.h>

#include <algorithm>

static constexpr IRemoteConfigService::Settings remoteConfigSettings{.fetchTimeOutMs = 10000, .minimumFetchIntervalMs = 1000};
static const IRemoteConfigService::Values remoteConfigDefaults{{"latestVersion", "1.0.0"}, {"serverStatus", "open"}};

static SharedState<bool> isAuthenticated;

std::string RemoteConfigFetchData::ToString() const { return fmt::format("latestVersion: {} // serverStatus: {}", LatestVersion, ServerStatus); }

namespace OnlineServicesController {

IRemoteConfigService& GetRemoteConfig() { return *OutsideServices::Get().remoteConfig; }

Task<> InitializeAsync() {
    co_await OutsideServices::Get().platform->CheckAndFixDependenciesAsync();
    co_await GetRemoteConfig().ConfigureAsync(remoteConfigSettings, remoteConfigDefaults);
}

Task<std::optional<RemoteConfigFetchData>> FetchRemoteConfigAsync() {
    try {
        IRemoteConfigService& service = GetRemoteConfig();
        co_await service.FetchAsync();
        // A fetch may end without an exception and still not have succeeded. Nothing is returned
        // then, so that the caller doesn't take older values or defaults for fresh ones.
        if (service.GetLastFetchStatus() != IRemoteConfigService::EFetchStatus::Success) co_return std::nullopt;
        co_await service.ActivateAsync();
        co_return RemoteConfigFetchData{service.GetValue("latestVersion"), service.GetValue("serverStatus")};
    } catch (const std::exception&) {
        Log::CaughtError("FetchRemoteConfigAsync");
        co_return std::nullopt;
    }
}

std::string GetRemoteConfigValueFrom(std::string_view key, std::span<const std::string> updatedKeys) {
    // The caller can't tell a key that didn't change from one whose new value is empty.
    return std::find(updatedKeys.begin(), updatedKeys.end(), key) == updatedKeys.end() ? std::string() : GetRemoteConfig().GetValue(key);
}

// Clears the flag first: until there is a user id, GetIdTokenAsync gives an empty text instead of
// asking for a token.
Task<AuthResult> SignInAsync() {
    *isAuthenticated = false;
    try {
        IAuthenticationService& service = *OutsideServices::Get().authentication;
        const bool isVouchedFor = co_await GamePlatformController::SignInAsync();
        const std::string uid = isVouchedFor ? co_await service.SignInWithGamePlatformAsync(GamePlatformController::GetServerAuthCode()) : co_await service.SignInAnonymouslyAsync();
        *isAuthenticated = !uid.empty();
        if (uid.empty()) co_return AuthResult{};
        // The flag must be set by now, or GetIdTokenAsync would return an empty token here.
        co_return AuthResult{true, uid, co_await GetIdTokenAsync(true)};
    } catch (const std::exception&) {
        Log::CaughtError("SignInAsync");
        co_return AuthResult{};
    }
}

Task<std::string> GetIdTokenAsync(bool forceRefresh) {
    if (!*isAuthenticated) co_return "";
    co_return co_await OutsideServices::Get().authentication->GetIdTokenAsync(forceRefresh);
}

}
