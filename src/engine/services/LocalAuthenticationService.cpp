#include "engine/services/LocalAuthenticationService.h"

#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/platform/Files.h"

#include <fmt/format.h>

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

static Account LoadAccount(const std::filesystem::path& file) {
    if (std::filesystem::exists(file)) {
        try {
            Account account;
            FromJson(Files::Read(file), account);
            return account;
        } catch (const ReadError&) {
            Log::CaughtError("LocalAuthenticationService :: " + file.string());
            // Somebody may still be able to tell from it who the player was.
            std::filesystem::rename(file, file.string() + ".damaged");
        }
    }
    std::filesystem::create_directories(file.parent_path());
    const Account account{MakeUid()};
    Files::Write(file, ToJson(account, 2));
    return account;
}

Task<std::string> LocalAuthenticationService::SignInAnonymouslyAsync() {
    const Account account = LoadAccount(_file);
    _uid = account.signInFails ? "" : account.uid;
    co_return _uid;
}

Task<std::string> LocalAuthenticationService::GetIdTokenAsync(bool forceRefresh) {
    co_return fmt::format("local:{}:{}", _uid, Time::GetUnixMilliseconds() / 1000);
}
