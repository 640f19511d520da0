/*
 * Keeps accounts in one table and the digests of their keys in another. A sign-in goes through
 * GetUid, which takes the token apart and has IsKeyRight compare its key or keep it as the first;
 * the account row itself is made by Add. Add, ForgetKey and SetNickname read their result from
 * GetChanges, which tells of the latest change on the connection, so no other statement may come
 * between.
 */
#include "server/Accounts.h"

#include "server/Database.h"

#include <algorithm>
#include <array>
#include <fmt/ranges.h>
#include <openssl/evp.h>
#include <stdexcept>

static constexpr std::string_view GuestPrefix = "guest:";

Accounts::Accounts(Database& database) : _database(database) {
    _database.MakeTable("accounts (uid TEXT PRIMARY KEY, nickname TEXT UNIQUE, isBanned INTEGER NOT NULL DEFAULT 0)");
    _database.MakeTable("accountKeys (uid TEXT PRIMARY KEY, digest TEXT NOT NULL)");
    // Of a server that was killed.
    CloseAll(GuestPrefix);
}

std::string Accounts::GetUid(std::string_view idToken) {
    // "local:UID:SECONDS:KEY". Older clients have no key.
    static constexpr std::string_view prefix = "local:";
    static constexpr size_t secretLength = 32;
    static constexpr std::string_view hexadecimal = "0123456789abcdef";
    static constexpr std::string_view decimal = "0123456789";
    if (!idToken.starts_with(prefix)) return {};
    idToken.remove_prefix(prefix.size());
    // The first character that isn't hexadecimal has to be the one after 32 digits. With fewer
    // digits, or nothing behind them, the search gives another number, and idToken[secretLength]
    // isn't read past the end.
    if (idToken.find_first_not_of(hexadecimal) != secretLength || idToken[secretLength] != ':') return {};
    const std::string uid(idToken.substr(0, secretLength));
    idToken.remove_prefix(secretLength + 1);
    const size_t end = std::min(idToken.find(':'), idToken.size());
    const std::string_view seconds = idToken.substr(0, end);
    if (seconds.empty() || seconds.find_first_not_of(decimal) != std::string_view::npos) return {};
    const std::string key(end < idToken.size() ? idToken.substr(end + 1) : "");
    // Only a token that ends with its seconds counts as one without a key: "local:UID:5:" has the
    // last colon but an empty key, and is refused.
    if (end < idToken.size() && (key.size() != secretLength || key.find_first_not_of(hexadecimal) != std::string::npos)) return {};
    return IsKeyRight(uid, key) ? uid : "";
}

/// What is kept of a key: whoever reads the database can't sign in with it.
static std::string MakeDigest(const std::string& key) {
    std::array<unsigned char, 32> digest{};
    if (!EVP_Digest(key.data(), key.size(), digest.data(), nullptr, EVP_sha256(), nullptr)) throw std::runtime_error("Accounts :: no digest");
    return fmt::format("{:02x}", fmt::join(digest, ""));
}

// Once a digest is kept, a token without a key is refused. Before that it is let in but stores
// nothing, so the first real key can still be kept.
bool Accounts::IsKeyRight(const std::string& uid, const std::string& key) {
    std::string kept;
    _database.Run("SELECT digest FROM accountKeys WHERE uid = ?", {uid}, [&](const Database::Row& row) { kept = row.GetText(0); });
    const std::string digest = MakeDigest(key);
    // Damage on the disk shuts nobody out. It helps no guesser either.
    if (!kept.empty()) return kept == digest || Database::DifferInOneBit(kept, digest);
    if (!key.empty()) _database.Run("INSERT INTO accountKeys (uid, digest) VALUES (?, ?)", {uid, digest});
    return true;
}

bool Accounts::ForgetKey(const std::string& uid) {
    _database.Run("DELETE FROM accountKeys WHERE uid = ?", {uid});
    return _database.GetChanges() > 0;
}

bool Accounts::Add(const std::string& uid) {
    _database.Run("INSERT OR IGNORE INTO accounts (uid) VALUES (?)", {uid});
    return _database.GetChanges() > 0;
}

// The cascade reaches only tables that refer to accounts. accountKeys doesn't, so its row has to
// be deleted separately.
void Accounts::Remove(const std::string& uid) {
    _database.Run("DELETE FROM accounts WHERE uid = ?", {uid});
    ForgetKey(uid);
}

void Accounts::SetBanned(const std::string& uid, bool isBanned) { _database.Run("UPDATE accounts SET isBanned = ? WHERE uid = ?", {int64_t(isBanned), uid}); }

bool Accounts::IsBanned(const std::string& uid) const {
    bool isBanned = false;
    _database.Run("SELECT isBanned FROM accounts WHERE uid = ?", {uid}, [&](const Database::Row& row) { isBanned = row.GetInt(0) != 0; });
    return isBanned;
}

std::string Accounts::OpenForGuest() {
    // Starts at "guest:1" again with every run, which the constructor makes possible by removing
    // the guests of the last one.
    std::string uid = std::string(GuestPrefix) + std::to_string(++_guests);
    Add(uid);
    return uid;
}

bool Accounts::IsGuest(std::string_view uid) { return uid.starts_with(GuestPrefix); }

// LIKE would ignore case and take "_" for any character; substr compares exactly. It counts
// characters while size() counts bytes, so the prefix has to be ASCII.
void Accounts::CloseAll(std::string_view prefix) {
    _database.Run("DELETE FROM accounts WHERE substr(uid, 1, ?) = ?", {int64_t(prefix.size()), std::string(prefix)});
}

std::string Accounts::GetNickname(const std::string& uid) const {
    std::string nickname;
    _database.Run("SELECT nickname FROM accounts WHERE uid = ?", {uid}, [&](const Database::Row& row) { nickname = row.GetText(0); });
    return nickname;
}

std::string Accounts::FindUid(const std::string& nickname) const {
    std::string uid;
    _database.Run("SELECT uid FROM accounts WHERE nickname = ?", {nickname}, [&](const Database::Row& row) { uid = row.GetText(0); });
    return uid;
}

// A name that another row has would break UNIQUE; OR IGNORE skips the update instead, and no row
// is changed. An unknown uid gives false too.
bool Accounts::SetNickname(const std::string& uid, const std::string& nickname) {
    _database.Run("UPDATE OR IGNORE accounts SET nickname = ? WHERE uid = ?", {nickname, uid});
    return _database.GetChanges() > 0;
}
