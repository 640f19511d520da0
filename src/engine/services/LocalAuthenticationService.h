#pragma once

#include "engine/services/IAuthenticationService.h"

#include <filesystem>
#include <optional>
#include <set>
#include <string>
#include <vector>

class FieldVisitor;

/// Stands in for an outside sign-in: the device has one account, whose random uid and key are kept in `account.json`, and in
/// a copy beside it. With "signInFails" set there, it takes nobody. Once there is progress, no other account takes the place of one
/// that can't be read.
///
/// An account that `account.json` replaces, such as when it was copied from another device, goes into `account.json.others`:
/// some server may know the player by that one alone.
class LocalAuthenticationService final : public IAuthenticationService {
public:
    struct Account {
        std::string uid;
        /// Proves that it is his: players show their uid to others. Empty in what was kept before there were keys.
        std::string key;
        /// Of both. None while nobody knows whether they are right: earlier versions didn't write it.
        std::string checksum;
        bool signInFails = false;

        void Fields(FieldVisitor& fields);
        void OnFieldsRead() const;
    };

    /// Says whether somebody has played here in an earlier run. Nothing: the account is made no sooner than it is asked for.
    explicit LocalAuthenticationService(const std::filesystem::path& folder, std::optional<bool> hasProgress = {});

    /// Of all accounts here; none when his own can't be read.
    static std::set<std::string> FindUids(const std::filesystem::path& folder);
    /// With a new key: his own where that is lost, else one of the others.
    static void MakeAccountFor(const std::filesystem::path& folder, const std::string& uid);

    Task<std::string> SignInWithGamePlatformAsync(std::string serverAuthCode) override { return SignInAnonymouslyAsync(); }
    Task<std::string> SignInAnonymouslyAsync() override;
    bool IsAccountLost() const override { return _isLost; }
    bool IsAccountUnsaved() const override { return _isUnsaved; }
    int GetOtherCount() const override { return static_cast<int>(_others.size()); }
    void Choose(int account) override { _chosen = account; }
    void HandleAccepted() override;
    /// "local:UID:SECONDS:KEY", the seconds being those since 1970.
    Task<std::string> GetIdTokenAsync(bool forceRefresh) override;

private:
    /// None when it is lost.
    std::optional<Account> LoadAccount();
    void AddKey(Account& account) const;
    void PutAside(const Account& account);
    /// What another one has replaced because it couldn't be read then, but can be now.
    void PutOpenedAside(const Account& account);

    std::filesystem::path _file;
    std::filesystem::path _copy;
    bool _hasProgress;
    std::vector<Account> _others;
    /// 0 is that of `account.json`.
    int _chosen = 0;
    Account _account;
    bool _isLost = false;
    bool _isUnsaved = false;
};
