/*
 * Signs the player in from an account file on this device and makes the tokens that go with it.
 * Each sign-in reads the file and its copy again, mends whichever is missing or lacks the key, and
 * leaves the result in _account. GetIdTokenAsync and HandleAccepted work on that, so they need a
 * sign-in before them. An account that is about to be replaced by a rival is first written to the
 * list of others, from which Choose can pick it for the next sign-in.
 */
#include "engine/services/LocalAuthenticationService.h"

#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/platform/Files.h"

#include <fmt/format.h>

#include <algorithm>
#include <random>
#include <system_error>
#include <utility>

using Account = LocalAuthenticationService::Account;

// A 64-bit FNV-1a hash of "uid:key" as 16 hex digits. signInFails is left out, so it can be edited
// by hand without making the checksum wrong.
static std::string GetChecksum(const Account& account) {
    uint64_t sum = 0xcbf29ce484222325;
    for (const char letter : account.uid + ':' + account.key) sum = (sum ^ static_cast<uint8_t>(letter)) * 0x100000001b3;
    return fmt::format("{:016x}", sum);
}

void Account::Fields(FieldVisitor& fields) { fields("uid", uid)("key", key)("checksum", checksum)("signInFails", signInFails); }

void Account::OnFieldsRead() const {
    if (uid.empty()) throw ReadError("there is no uid");
    if (!checksum.empty() && checksum != GetChecksum(*this)) throw ReadError("its checksum is another one");
}

// Not the opposite of AreRivals: the same uid once with a key and once without is neither. Such a
// copy is written anew, but not put aside.
static bool IsSame(const Account& a, const Account& b) { return a.uid == b.uid && a.key == b.key; }
/// Only one of them may be the one that a server knows.
static bool AreRivals(const Account& a, const Account& b) { return a.uid != b.uid || (!a.key.empty() && !b.key.empty() && a.key != b.key); }

// Nobody may guess it, so it doesn't come from the game's own source of chance.
static std::string MakeSecret() {
    // Four numbers of 32 bits, each padded to 8 hex digits, give 32 digits.
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

static Account MakeAccount(std::string uid) {
    Account account;
    account.uid = std::move(uid);
    account.key = MakeSecret();
    account.checksum = GetChecksum(account);
    return account;
}

namespace {

struct OtherAccounts {
    std::vector<Account> accounts;

    void Fields(FieldVisitor& fields) { fields("accounts", accounts); }
};

}

// Files with this ending are tried again by PutOpenedAside at each later load; damaged ones are
// left alone.
static constexpr const char* ClosedEnding = ".closed";

// Gives nothing both for a missing file and for one that can't be read or parsed. Callers to whom
// the difference matters ask exists or IsClosed as well.
template <class T>
static std::optional<T> TryRead(const std::filesystem::path& file) {
    if (!std::filesystem::exists(file)) return std::nullopt;
    try {
        T data;
        FromJson(Files::Read(file), data);
        return data;
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService :: " + file.string());
        return std::nullopt;
    }
}

/// It is there, but not for this program, or not now, such as one that another user has written.
static bool IsClosed(const std::filesystem::path& file) {
    // The text isn't parsed here, so a readable file with broken content isn't closed.
    try {
        if (std::filesystem::exists(file)) Files::Read(file);
        return false;
    } catch (const std::system_error&) {
        return true;
    }
}

// T has to be the type that the file already holds: a file that doesn't read as T is renamed
// before the new one is written. Failures go on to the caller.
template <class T>
static void Keep(const std::filesystem::path& file, const T& data) {
    std::filesystem::create_directories(file.parent_path());
    // Somebody may still be able to tell from a damaged one who the player was.
    if (std::filesystem::exists(file) && !TryRead<T>(file)) std::filesystem::rename(file, file.string() + (IsClosed(file) ? ClosedEnding : ".damaged"));
    Files::Write(file, ToJson(data, 2));
    using std::filesystem::perms;
    // The key in it is for the owner alone.
    std::filesystem::permissions(file, perms::owner_read | perms::owner_write);
}

static std::filesystem::path GetFile(const std::filesystem::path& folder) { return folder / "account.json"; }
static std::filesystem::path GetCopy(const std::filesystem::path& folder) { return folder / "account.json.copy"; }
static std::filesystem::path GetOthers(const std::filesystem::path& folder) { return folder / "account.json.others"; }

static std::vector<Account> ReadOthers(const std::filesystem::path& folder) { return TryRead<OtherAccounts>(GetOthers(folder)).value_or(OtherAccounts()).accounts; }

std::set<std::string> LocalAuthenticationService::FindUids(const std::filesystem::path& folder) {
    std::set<std::string> uids;
    for (const std::filesystem::path& file : {GetFile(folder), GetCopy(folder)}) {
        if (const std::optional<Account> account = TryRead<Account>(file)) uids.insert(account->uid);
    }
    // Others alone don't count: MakeAccountFor takes the empty set as a sign that the main place
    // is free to fill.
    if (uids.empty()) return uids;
    for (const Account& other : ReadOthers(folder)) uids.insert(other.uid);
    return uids;
}

void LocalAuthenticationService::MakeAccountFor(const std::filesystem::path& folder, const std::string& uid) {
    const Account account = MakeAccount(uid);
    if (!FindUids(folder).empty()) {
        std::vector<Account> others = ReadOthers(folder);
        others.push_back(account);
        return Keep(GetOthers(folder), OtherAccounts{others});
    }
    // With the copy written first, a failure in between still leaves an account that LoadAccount
    // can restore the main file from.
    Keep(GetCopy(folder), account);
    Keep(GetFile(folder), account);
}

LocalAuthenticationService::LocalAuthenticationService(const std::filesystem::path& folder, std::optional<bool> hasProgress)
    : _file(GetFile(folder)), _copy(GetCopy(folder)), _hasProgress(hasProgress.value_or(false)) {
    // Only a definite "no progress" makes the account right now. With no answer it is made at the
    // first sign-in, and with progress a missing one is reported as lost.
    if (_hasProgress || !hasProgress) return;
    try {
        // It is there before any progress is, whenever the first run ends.
        LoadAccount();
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService");
    }
}

/// The server takes the first key that it hears of, so both files have to have it before.
void LocalAuthenticationService::AddKey(Account& account) const {
    // The caller's account gets the key only after both writes have succeeded. If one throws, it
    // stays without a key, and so does the token.
    Account withKey = account;
    withKey.key = MakeSecret();
    Keep(_file, withKey);
    Keep(_copy, withKey);
    account = withKey;
}

void LocalAuthenticationService::PutAside(const Account& account) {
    if (std::ranges::any_of(_others, [&](const Account& other) { return IsSame(other, account); })) return;
    // Works on a copy, so that _others keeps matching the file when writing fails.
    std::vector<Account> others = _others;
    others.push_back(account);
    Keep(GetOthers(_file.parent_path()), OtherAccounts{others});
    _others = std::move(others);
}

void LocalAuthenticationService::PutOpenedAside(const Account& account) {
    for (const std::filesystem::path& file : {_file, _copy}) {
        const std::filesystem::path closed = file.string() + ClosedEnding;
        const std::optional<Account> opened = TryRead<Account>(closed);
        if (!opened) continue;
        if (AreRivals(*opened, account)) PutAside(*opened);
        // Reached only once a rival has been stored; if PutAside throws, the closed file stays for
        // the next load.
        std::filesystem::remove(closed);
    }
}

std::optional<Account> LocalAuthenticationService::LoadAccount() {
    const std::optional<Account> kept = TryRead<Account>(_file);
    const std::optional<Account> copied = TryRead<Account>(_copy);
    // Has to come before PutAside, which appends to this list and writes it back whole.
    _others = ReadOthers(_file.parent_path());
    // A closed file may hold an account that becomes readable later, so no new one is made then,
    // even without progress.
    if (!kept && !copied && (_hasProgress || IsClosed(_file) || IsClosed(_copy))) return std::nullopt;
    Account account = kept ? *kept : copied ? *copied : MakeAccount(MakeSecret());
    // If the file has uid "a" without a key and the copy has "a" with key "k", "k" is taken over.
    // This has to happen before AddKey, which would otherwise make a new key.
    if (account.key.empty() && copied && copied->uid == account.uid) account.key = copied->key;
    try {
        if (copied && AreRivals(*copied, account)) PutAside(*copied);
        PutOpenedAside(account);
        if (account.key.empty()) AddKey(account);
        if (!kept || kept->key != account.key) Keep(_file, account);
        if (!copied || !IsSame(*copied, account)) Keep(_copy, account);
    } catch (const std::exception&) {
        // An account that is kept nowhere would be lost with the first run.
        if (!kept && !copied) throw;
        Log::CaughtError("LocalAuthenticationService :: " + _file.string());
    }
    return account;
}

// Replaces the main account by the accepted one only while the main one has no checksum. Say the
// file holds "a" without a checksum and the accepted account is "b" with a key: "a" goes to the
// others, and "b" is written with its checksum to the file and the copy.
void LocalAuthenticationService::HandleAccepted() {
    Account account = _account;
    account.checksum = GetChecksum(account);
    try {
        const std::optional<Account> kept = TryRead<Account>(_file);
        // What proves itself stays, though this server knows the player by another one.
        if (!kept || !kept->checksum.empty() || account.key.empty()) return;
        if (!IsSame(*kept, account)) PutAside(*kept);
        Keep(_file, account);
        Keep(_copy, account);
    } catch (const std::exception&) {
        Log::CaughtError("LocalAuthenticationService");
    }
}

Task<std::string> LocalAuthenticationService::SignInAnonymouslyAsync() {
    // Set beforehand, so that it stays true if LoadAccount throws because a new account could be
    // kept nowhere.
    _isUnsaved = true;
    const std::optional<Account> account = LoadAccount();
    _isUnsaved = false;
    _isLost = !account;
    // 1 is the first of the others, at index 0; a number beyond the list throws. Accounts put
    // aside during this load are appended, so earlier numbers keep their meaning.
    _account = !account ? Account() : _chosen > 0 ? _others.at(_chosen - 1) : *account;
    co_return _account.signInFails ? "" : _account.uid;
}

// Every token is made on the spot, so forceRefresh changes nothing. Without a key the last part
// and its colon are missing.
Task<std::string> LocalAuthenticationService::GetIdTokenAsync(bool forceRefresh) {
    // A clock may stand before 1970.
    const std::string token = fmt::format("local:{}:{}", _account.uid, std::max<int64_t>(0, Time::GetUnixMilliseconds() / 1000));
    co_return _account.key.empty() ? token : token + ':' + _account.key;
}
