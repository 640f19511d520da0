#pragma once

#include "engine/services/IAuthenticationService.h"

#include <filesystem>

/// Stands in for an outside sign-in: the device has one account, whose random uid and key are kept in `account.json`, and in
/// a copy beside it. With "signInFails" set there, it takes nobody. Once there is progress, no other account takes the place of one
/// that can't be read.
class LocalAuthenticationService final : public IAuthenticationService {
public:
    explicit LocalAuthenticationService(const std::filesystem::path& folder, const std::filesystem::path& progress = {});

    Task<std::string> SignInWithGamePlatformAsync(std::string serverAuthCode) override { return SignInAnonymouslyAsync(); }
    Task<std::string> SignInAnonymouslyAsync() override;
    bool IsAccountLost() const override { return _isLost; }
    /// "local:UID:SECONDS:KEY", the seconds being those since 1970.
    Task<std::string> GetIdTokenAsync(bool forceRefresh) override;

private:
    std::filesystem::path _file;
    /// Of an earlier run.
    bool _hasProgress;
    std::string _uid;
    std::string _key;
    bool _isLost = false;
};
