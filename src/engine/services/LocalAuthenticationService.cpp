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
    bool signInFails = false;

    void Fields(FieldVisitor& fields) { fields("uid", uid)("signInFails", signInFails); }
    void OnFieldsRead() {
        if (uid.empty()) throw ReadError("there is no uid");
    }
};

}

// Nobody may guess it, so it doesn't come from the game's own source of chance.
static std::string MakeUid() {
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

static void Keep(const std::filesystem::path& file, const std::string& uid) {
    std::filesystem::create_directories(file.parent_path());
    // Somebody may still be able to tell from a damaged one who the player was.
    if (std::filesystem::exists(file)) std::filesystem::rename(file, file.string() + ".damaged");
    Files::Write(file, ToJson(Account{uid}, 2));
}

/// None when it is lost.
static std::optional<Account> LoadAccount(const std::filesystem::path& file, bool hasProgress) {
    const std::filesystem::path copy = file.string() + ".copy";
    const std::optional<Account> kept = ReadAccount(file);
    const std::optional<Account> copied = ReadAccount(copy);
    if (!kept && !copied && hasProgress) return std::nullopt;
    const Account account = kept ? *kept : copied ? *copied : Account{MakeUid()};
    if (!kept) Keep(file, account.uid);
    if (!copied || copied->uid != account.uid) Keep(copy, account.uid);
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
    co_return _uid;
}

Task<std::string> LocalAuthenticationService::GetIdTokenAsync(bool forceRefresh) {
    co_return fmt::format("local:{}:{}", _uid, Time::GetUnixMilliseconds() / 1000);
}
