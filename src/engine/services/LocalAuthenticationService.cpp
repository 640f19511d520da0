#include "engine/services/LocalAuthenticationService.h"

#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/platform/Files.h"

#include <fmt/format.h>

#include <optional>
#include <random>

namespace {

struct Account {
    std::string uid;
    /// Proves that it is his: players show their uid to others. Empty in what was kept before there were keys.
    std::string key;
    bool signInFails = false;

    void Fields(FieldVisitor& fields) { fields("uid", uid)("key", key)("signInFails", signInFails); }
    void OnFieldsRead() {
        if (uid.empty()) throw ReadError("there is no uid");
    }
};

}

// Nobody may guess it, so it doesn't come from the game's own source of chance.
static std::string MakeSecret() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

static std::optional<Account> ReadAccount(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return std::nullopt;
    try {
        Account account;
        FromJson(Files::Read(file), account);
        return account;
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService :: " + file.string());
        return std::nullopt;
    }
}

static void Keep(const std::filesystem::path& file, const Account& account) {
    std::filesystem::create_directories(file.parent_path());
    // Somebody may still be able to tell from a damaged one who the player was.
    if (std::filesystem::exists(file) && !ReadAccount(file)) std::filesystem::rename(file, file.string() + ".damaged");
    Files::Write(file, ToJson(account, 2));
    using std::filesystem::perms;
    std::filesystem::permissions(file, perms::owner_read | perms::owner_write);
}

/// The server takes the first key that it hears of, so both files have to have it before.
static void AddKey(const std::filesystem::path& file, const std::filesystem::path& copy, Account& account) {
    try {
        Account withKey = account;
        withKey.key = MakeSecret();
        Keep(file, withKey);
        Keep(copy, withKey);
        account = withKey;
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService :: " + file.string());
    }
}

/// None when it is lost.
static std::optional<Account> LoadAccount(const std::filesystem::path& file, bool hasProgress) {
    const std::filesystem::path copy = file.string() + ".copy";
    const std::optional<Account> kept = ReadAccount(file);
    const std::optional<Account> copied = ReadAccount(copy);
    if (!kept && !copied && hasProgress) return std::nullopt;
    Account account = kept ? *kept : copied ? *copied : Account{MakeSecret(), MakeSecret()};
    if (account.key.empty() && copied && copied->uid == account.uid) account.key = copied->key;
    if (account.key.empty()) {
        AddKey(file, copy, account);
        return account;
    }
    if (!kept || kept->key.empty()) Keep(file, account);
    if (!copied || copied->uid != account.uid || copied->key != account.key) Keep(copy, account);
    return account;
}

LocalAuthenticationService::LocalAuthenticationService(const std::filesystem::path& folder, const std::filesystem::path& progress)
    : _file(folder / "account.json"), _hasProgress(std::filesystem::exists(progress)) {
    if (_hasProgress || progress.empty()) return;
    try {
        // It is there before any progress is, whenever the first run ends.
        LoadAccount(_file, false);
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService");
    }
}

Task<std::string> LocalAuthenticationService::SignInAnonymouslyAsync() {
    const std::optional<Account> account = LoadAccount(_file, _hasProgress);
    _isLost = !account;
    _uid = account && !account->signInFails ? account->uid : "";
    _key = account ? account->key : "";
    co_return _uid;
}

Task<std::string> LocalAuthenticationService::GetIdTokenAsync(bool forceRefresh) {
    const std::string token = fmt::format("local:{}:{}", _uid, Time::GetUnixMilliseconds() / 1000);
    co_return _key.empty() ? token : token + ':' + _key;
}
