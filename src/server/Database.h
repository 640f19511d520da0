#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <initializer_list>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

/// The server's store, one SQLite file. Failures throw std::runtime_error. What a finished statement has changed
/// stays, even if the server is killed the moment after. A damaged file is put aside, and a new one begun.
class Database {
public:
    using Bytes = std::vector<uint8_t>;
    using Value = std::variant<std::nullptr_t, int64_t, std::string, Bytes>;

    class Row {
    public:
        explicit Row(sqlite3_stmt* statement) : _statement(statement) {}

        int64_t GetInt(int column) const;
        /// Empty also where nothing is stored.
        std::string GetText(int column) const;
        Bytes GetBytes(int column) const;

    private:
        sqlite3_stmt* _statement;
    };

    explicit Database(const std::filesystem::path& file);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    /// Runs one statement; its question marks stand for the values.
    void Run(const char* sql, std::initializer_list<Value> values = {}, const std::function<void(const Row&)>& onRow = {});
    /// How many rows the last statement changed.
    int GetChanges() const;

private:
    void Open(const std::filesystem::path& file);
    void Close();
    bool IsWhole();
    [[noreturn]] void Fail() const;

    sqlite3* _database = nullptr;
};
