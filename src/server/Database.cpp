#include "server/Database.h"

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/FolderLock.h"
#include "server/DatabaseLog.h"
#include "server/DatabaseRescue.h"
#include "server/ShortPath.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <unistd.h>

#include <bit>
#include <cerrno>
#include <memory>
#include <optional>
#include <stdexcept>
#include <system_error>
#include <utility>

int64_t Database::Row::GetInt(int column) const { return sqlite3_column_int64(_statement, column); }

std::string Database::Row::GetText(int column) const {
    const Bytes bytes = GetBytes(column);
    return {bytes.begin(), bytes.end()};
}

Database::Bytes Database::Row::GetBytes(int column) const {
    const auto* bytes = static_cast<const uint8_t*>(sqlite3_column_blob(_statement, column));
    return bytes ? Bytes(bytes, bytes + sqlite3_column_bytes(_statement, column)) : Bytes();
}

static void MoveAway(const std::filesystem::path& file, const std::filesystem::path& target) {
    // What isn't written into it yet belongs to it.
    for (const char* part : {"", "-journal", "-wal", "-shm"}) {
        std::error_code noSuchPart;
        std::filesystem::remove(target.string() + part, noSuchPart);
        std::filesystem::rename(file.string() + part, target.string() + part, noSuchPart);
    }
}

static bool HasContent(const std::filesystem::path& file) {
    std::error_code error;
    const auto size = std::filesystem::file_size(file, error);
    return !error && size > 0;
}

Database::Database(const std::filesystem::path& file, RowCheck isReadable)
    : _file(file), _copy(file.string() + ".copy"), _restored(file.string() + ".restored"), _isReadable(std::move(isReadable)) {
    try {
        try {
            Begin();
        } catch (const DiskFull&) {
            throw;
        } catch (const std::exception&) {
            Close();
            _isAlone = true;
            Begin();
        }
    } catch (...) {
        Close();
        throw;
    }
    try {
        UpdateCopy();
    } catch (const std::exception&) {
        // There may be room for the store alone. The older copy stays.
        Log::CaughtError("Database");
    }
}

Database::~Database() { Close(); }

void Database::Begin() {
    DatabaseLog::PutAsideIfForeign(_file);
    // Backups are often kept read-only.
    std::error_code error;
    std::filesystem::permissions(_file, std::filesystem::perms::owner_write, std::filesystem::perm_options::add, error);
    // As long as there is a store, what was put together may be older.
    if (HasContent(_file)) std::filesystem::remove(_restored, error);
    else AdoptRestored();
    const bool isGone = !HasContent(_file) && HasContent(_copy);
    if (!isGone) Open(_file);
    if (isGone || !IsWhole() || !AreRowsReadable()) BeginFromCopy();
    Run("PRAGMA journal_mode = WAL");
    // From now on it needs the shared memory.
    Run("SELECT 1 FROM sqlite_master");
    Run("PRAGMA synchronous = FULL");
    // Stores of earlier versions, and new ones, have no number: a log that began with the first one would fit them all.
    Number();
    Run("PRAGMA wal_checkpoint(TRUNCATE)");
    Run("PRAGMA foreign_keys = ON");
}

static int Bind(sqlite3_stmt* statement, int place, const Database::Value& value) {
    if (const auto* number = std::get_if<int64_t>(&value)) return sqlite3_bind_int64(statement, place, *number);
    if (const auto* text = std::get_if<std::string>(&value)) return sqlite3_bind_text64(statement, place, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
    if (const auto* bytes = std::get_if<Database::Bytes>(&value)) return sqlite3_bind_blob64(statement, place, bytes->data(), bytes->size(), SQLITE_STATIC);
    return sqlite3_bind_null(statement, place);
}

bool Database::MayHaveRows(const std::filesystem::path& file, const std::string& table, const std::string& uid) {
    if (!HasContent(file) && !HasContent(file.string() + ".copy")) return false;
    std::optional<FolderLock> lock;
    try {
        lock.emplace(file.parent_path());
    } catch (const std::exception&) {
        // Where a server works on it, its log changes while one looks.
        return true;
    }
    DatabaseLog::PutAsideIfForeign(file);
    const Value owner = uid;
    for (const std::string& name : {file.string(), file.string() + ".copy"}) {
        if (!HasContent(name)) continue;
        sqlite3* opened = nullptr;
        const int error = sqlite3_open_v2(GetShortPath(name).c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
        const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> database(opened, sqlite3_close);
        if (error != SQLITE_OK) return true;
        sqlite3_stmt* prepared = nullptr;
        const int state = sqlite3_prepare_v2(opened, fmt::format("SELECT 1 FROM \"{}\" {} LIMIT 1", table, uid.empty() ? "" : "WHERE uid = ?").c_str(), -1, &prepared, nullptr);
        const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> statement(prepared, sqlite3_finalize);
        // There is no such table.
        if (state == SQLITE_ERROR) continue;
        if (state != SQLITE_OK || (!uid.empty() && Bind(prepared, 1, owner) != SQLITE_OK) || sqlite3_step(prepared) != SQLITE_DONE) return true;
        // The copy may be that of another store.
        if (!uid.empty()) return false;
    }
    return false;
}

static bool HasLocks(const std::filesystem::path& file) {
    // Closing the store itself would end all its locks.
    const std::filesystem::path probe = file.string() + ".probe";
    const int opened = open(probe.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (opened < 0) return true;
    struct flock lock{};
    lock.l_type = F_WRLCK;
    const bool hasLocks = fcntl(opened, F_SETLK, &lock) == 0;
    close(opened);
    std::error_code error;
    std::filesystem::remove(probe, error);
    return hasLocks;
}

void Database::Open(const std::filesystem::path& file) {
    const char* system = _isAlone && !HasLocks(file) ? "unix-none" : nullptr;
    if (sqlite3_open_v2(GetShortPath(file).c_str(), &_database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, system) != SQLITE_OK) Fail();
    if (_isAlone) Run("PRAGMA locking_mode = EXCLUSIVE");
}

void Database::Close() { sqlite3_close(std::exchange(_database, nullptr)); }

void Database::BeginFromCopy() {
    Close();
    Log::Error(fmt::format("Database :: {} is damaged or gone; it begins anew from {}", _file.string(), HasContent(_copy) ? "its copy" : "nothing"));
    // Until all is put together, the damaged one stays where it is: whoever ends the program now loses nothing.
    const std::filesystem::path fresh = _file.string() + ".new";
    for (const char* part : {"", "-journal"}) std::filesystem::remove(fresh.string() + part);
    if (HasContent(_copy)) Files::Write(fresh, Files::Read(_copy));
    Open(fresh);
    const bool isCopyWhole = IsWhole();
    // One value that is damaged there, too, is no reason to do without all the others.
    if (!isCopyWhole) {
        Close();
        const std::filesystem::path damagedCopy = _copy.string() + ".damaged";
        MoveAway(fresh, damagedCopy);
        Open(fresh);
        RescueRows(damagedCopy, _database, _isReadable);
    }
    // What is wrong in a value that nobody checks would come along.
    const bool isAllThere = isCopyWhole && DatabaseLog::IsLatest(_copy, _file) && AreRowsReadable();
    if (HasContent(_file) && !isAllThere) RescueRows(_file, _database, _isReadable);
    Close();
    std::filesystem::rename(fresh, _restored);
    AdoptRestored();
    Open(_file);
}

void Database::AdoptRestored() {
    if (!HasContent(_restored)) return;
    MoveAway(_file, _file.string() + ".damaged");
    std::filesystem::rename(_restored, _file);
}

void Database::UpdateCopy() {
    if (!AreRowsReadable()) return Log::Error(fmt::format("Database :: a value in {} is damaged; its copy stays as it is", _file.string()));
    const std::filesystem::path fresh = _copy.string() + ".new";
    std::filesystem::remove(fresh);
    try {
        Run("VACUUM INTO ?", {GetShortPath(fresh)});
        DatabaseLog::Renumber(fresh);
        Files::Replace(_copy, fresh);
    } catch (...) {
        // It may be what fills the disk.
        std::error_code error;
        std::filesystem::remove(fresh, error);
        throw;
    }
}

std::unique_ptr<Database> Database::ConnectAgain() const {
    if (_isAlone) return nullptr;
    std::unique_ptr<Database> other(new Database(*this, Again()));
    other->Open(_file);
    return other;
}

void Database::Change(const std::function<void()>& work) {
    if (!std::exchange(_hasChanges, true)) Run("BEGIN");
    // After some errors, such as a full disk, all that waited is undone at once.
    if (sqlite3_get_autocommit(_database)) throw std::runtime_error("Database :: an earlier change has failed");
    Run("SAVEPOINT change");
    try {
        work();
    } catch (...) {
        if (!sqlite3_get_autocommit(_database)) {
            Run("ROLLBACK TO change");
            Run("RELEASE change");
        }
        throw;
    }
    Run("RELEASE change");
}

void Database::Commit() {
    if (!std::exchange(_hasChanges, false)) return;
    try {
        // Whoever has only read needn't wait for the disk.
        if (sqlite3_txn_state(_database, "main") == SQLITE_TXN_WRITE) Number();
        Run("COMMIT");
    } catch (...) {
        if (!sqlite3_get_autocommit(_database)) Run("ROLLBACK");
        throw;
    }
}

void Database::Number() {
    int64_t earlier = 0;
    Run("PRAGMA user_version", {}, [&](const Row& row) { earlier = row.GetInt(0); });
    Run(fmt::format("PRAGMA application_id = {}", earlier));
    Run(fmt::format("PRAGMA user_version = {}", DatabaseLog::MakeNumber()));
}

bool Database::IsWhole() {
    bool isWhole = false;
    try {
        // SQLite checks only here whether a log fits.
        Run("PRAGMA wal_checkpoint");
        Run("PRAGMA integrity_check(1)", {}, [&](const Row& row) { isWhole = row.GetText(0) == "ok"; });
    } catch (const std::runtime_error&) {
        // A full disk, for one, is no damage. What SQLite doesn't understand in a store is SQLITE_ERROR.
        const int error = sqlite3_errcode(_database);
        if (error != SQLITE_CORRUPT && error != SQLITE_NOTADB && error != SQLITE_ERROR) throw;
    }
    // One wrong bit is enough to make a store read-only.
    return isWhole && !sqlite3_db_readonly(_database, "main");
}

bool Database::AreRowsReadable() {
    if (!_isReadable) return true;
    std::vector<std::string> tables;
    Run("SELECT name FROM sqlite_master WHERE type = 'table'", {}, [&](const Row& row) { tables.push_back(row.GetText(0)); });
    bool isReadable = true;
    for (const std::string& table : tables) {
        Run(fmt::format("SELECT * FROM \"{}\"", table), {}, [&](const Row& row) { isReadable = isReadable && _isReadable(table, row); });
    }
    return isReadable;
}

/// A player may also have used up his share of a disk that he has with others. SQLite's error tells neither for sure.
static bool IsFull(const std::filesystem::path& file) {
    const std::filesystem::path probe = file.string() + ".probe";
    try {
        Files::Write(probe, std::string(4096, ' '));
        std::filesystem::remove(probe);
        return false;
    } catch (const std::system_error& error) {
        return error.code().value() == ENOSPC || error.code().value() == EDQUOT;
    }
}

void Database::Fail() const {
    const char* file = sqlite3_db_filename(_database, "main");
    const std::string message = fmt::format("Database :: {}: {}", file ? file : "", sqlite3_errmsg(_database));
    const int error = sqlite3_errcode(_database);
    if (error == SQLITE_FULL || ((error == SQLITE_IOERR || error == SQLITE_CANTOPEN) && IsFull(_file))) throw DiskFull(message);
    throw std::runtime_error(message);
}

void Database::Run(const std::string& sql, std::initializer_list<Value> values, const std::function<void(const Row&)>& onRow) {
    sqlite3_stmt* prepared = nullptr;
    if (sqlite3_prepare_v2(_database, sql.c_str(), -1, &prepared, nullptr) != SQLITE_OK) Fail();
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> statement(prepared, sqlite3_finalize);
    int place = 0;
    for (const Value& value : values) {
        if (Bind(prepared, ++place, value) != SQLITE_OK) Fail();
    }
    int state = sqlite3_step(prepared);
    for (; state == SQLITE_ROW; state = sqlite3_step(prepared)) {
        if (onRow) onRow(Row(prepared));
    }
    if (state != SQLITE_DONE) Fail();
}

bool Database::DifferInOneBit(std::string_view a, std::string_view b) {
    if (a.size() != b.size()) return false;
    int bits = 0;
    for (size_t i = 0; i < a.size(); ++i) bits += std::popcount(static_cast<uint8_t>(a[i] ^ b[i]));
    return bits == 1;
}

void Database::MakeTable(const std::string& definition) {
    const std::string sql = "CREATE TABLE " + definition;
    std::string damaged;
    // What another version has made or altered differs in more.
    Run("SELECT sql FROM sqlite_master WHERE type = 'table'", {}, [&](const Row& row) {
        if (DifferInOneBit(row.GetText(0), sql)) damaged = row.GetText(0);
    });
    if (!damaged.empty()) {
        Log::Error(fmt::format("Database :: {} has a damaged definition, which is put right: {}", _file.string(), damaged));
        Run("PRAGMA writable_schema = ON");
        Run("UPDATE sqlite_master SET sql = ? WHERE sql = ?", {sql, damaged});
        Run("PRAGMA writable_schema = RESET");
    }
    Run("CREATE TABLE IF NOT EXISTS " + definition);
}

int Database::GetChanges() const { return sqlite3_changes(_database); }
