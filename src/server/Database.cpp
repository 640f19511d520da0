#include "server/Database.h"

#include "engine/core/Log.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <memory>
#include <stdexcept>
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

Database::Database(const std::filesystem::path& file) {
    try {
        Open(file);
        if (!IsWhole()) {
            Close();
            // Somebody may still be able to save something from it. What isn't written into it yet belongs to it.
            for (const char* part : {"", "-wal", "-shm"}) {
                std::error_code noSuchPart;
                std::filesystem::rename(file.string() + part, file.string() + ".damaged" + part, noSuchPart);
            }
            Log::Error("Database :: " + file.string() + " is damaged; a new one begins");
            Open(file);
        }
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
    } catch (...) {
        Close();
        throw;
    }
}

Database::~Database() { Close(); }

void Database::Open(const std::filesystem::path& file) {
    if (sqlite3_open(file.c_str(), &_database) != SQLITE_OK) Fail();
}

void Database::Close() { sqlite3_close(std::exchange(_database, nullptr)); }

bool Database::IsWhole() {
    bool isWhole = false;
    try {
        Run("PRAGMA quick_check(1)", {}, [&](const Row& row) { isWhole = row.GetText(0) == "ok"; });
    } catch (const std::runtime_error&) {
        // A full disk, for one, is no damage.
        const int error = sqlite3_errcode(_database);
        if (error != SQLITE_CORRUPT && error != SQLITE_NOTADB) throw;
    }
    return isWhole;
}

void Database::Fail() const {
    const char* file = sqlite3_db_filename(_database, "main");
    throw std::runtime_error(fmt::format("Database :: {}: {}", file ? file : "", sqlite3_errmsg(_database)));
}

static int Bind(sqlite3_stmt* statement, int place, const Database::Value& value) {
    if (const auto* number = std::get_if<int64_t>(&value)) return sqlite3_bind_int64(statement, place, *number);
    if (const auto* text = std::get_if<std::string>(&value)) return sqlite3_bind_text64(statement, place, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
    if (const auto* bytes = std::get_if<Database::Bytes>(&value)) return sqlite3_bind_blob64(statement, place, bytes->data(), bytes->size(), SQLITE_STATIC);
    return sqlite3_bind_null(statement, place);
}

void Database::Run(const char* sql, std::initializer_list<Value> values, const std::function<void(const Row&)>& onRow) {
    sqlite3_stmt* prepared = nullptr;
    if (sqlite3_prepare_v2(_database, sql, -1, &prepared, nullptr) != SQLITE_OK) Fail();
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

int Database::GetChanges() const { return sqlite3_changes(_database); }
