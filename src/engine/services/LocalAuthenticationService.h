#pragma once

#include "engine/services/IAuthenticationService.h"

#include <filesystem>

/// Stands in for an outside sign-in: the device has one account, whose random uid is kept in `account.json`. With
/// "signInFails" set there, it takes nobody.
class LocalAuthenticationService final : public IAuthenticationService {
public:
    explicit LocalAuthenticationService(const std::filesystem::path& folder) : _file(folder / "account.json") {}

    Task<std::string> SignInWithGamePlatformAsync(std::string serverAuthCode) override { return SignInAnonymouslyAsync(); }
    Task<std::string> SignInAnonymouslyAsync() override;
    /// "local:UID:SECONDS", the seconds being those since 1970.
    Task<std::string> GetIdTokenAsync(bool forceRefresh) override;

private:
    std::filesystem::path _file;
    std::string _uid;
};
