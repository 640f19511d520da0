#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <initializer_list>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

/// The server's store, one SQLite file. Failures throw std::runtime_error, and DiskFull where there is no room left. What
/// has been committed stays, whatever happens to the program or the machine.
///
/// Whoever opens it has locked its folder. Where the disk knows neither shared memory nor locks, as some in a network, it does
/// without them.
///
/// Beside the file lies a copy of it as it last was whole. From this the store begins when the file is damaged or gone,
/// and puts over it what can still be read in the damaged one, which is kept. Damage inside a value is known only to those
/// who use the table: they say whether a row makes sense.
class Database {
public:
    using Bytes = std::vector<uint8_t>;
    using Value = std::variant<std::nullptr_t, int64_t, std::string, Bytes>;

    struct DiskFull : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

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

    using RowCheck = std::function<bool(std::string_view table, const Row& row)>;

    explicit Database(const std::filesystem::path& file, RowCheck isReadable = nullptr);
    /// Whether a store has a row in this table, with this uid if there is one. Also true for a store that is too damaged to say
    /// it, or that a running server has.
    static bool MayHaveRows(const std::filesystem::path& file, const std::string& table, const std::string& uid = "");
    /// Whether something stored is what it should be, but for a damaged bit.
    static bool DifferInOneBit(std::string_view a, std::string_view b);
    ~Database();
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;

    /// Runs one statement; its question marks stand for the values. What it changes outside of Change may be missing after damage.
    void Run(const std::string& sql, std::initializer_list<Value> values = {}, const std::function<void(const Row&)>& onRow = {});
    /// Unless it is there: its name, and in brackets its columns. One wrong bit in what the store has kept of them, after which
    /// nobody could use the table, is put right.
    void MakeTable(const std::string& definition);
    /// How many rows the last statement changed.
    int GetChanges() const;

    /// What the work changes is kept whole or, if it throws, not at all. It isn't safe before Commit.
    void Change(const std::function<void()>& work);
    /// Writes all that was changed in one go. Where that can't be done, it throws, and nothing of it is kept.
    void Commit();
    /// Replaces the copy by the present store, if that is sound. Nothing may wait for Commit.
    void UpdateCopy();
    /// Another connection to the same store, with which another thread can update the copy while this one goes on. None
    /// where the disk lets in only one.
    std::unique_ptr<Database> ConnectAgain() const;

private:
    struct Again {};
    Database(const Database& first, Again) : _file(first._file), _copy(first._copy), _restored(first._restored), _isReadable(first._isReadable) {}
    void Begin();
    void Open(const std::filesystem::path& file);
    void Close();
    bool IsWhole();
    bool AreRowsReadable();
    void BeginFromCopy();
    /// What was put together in place of a damaged store takes over, also when the program was ended just before.
    void AdoptRestored();
    /// See DatabaseLog.
    void Number();
    [[noreturn]] void Fail() const;

    const std::filesystem::path _file;
    const std::filesystem::path _copy;
    const std::filesystem::path _restored;
    const RowCheck _isReadable;
    sqlite3* _database = nullptr;
    bool _hasChanges = false;
    bool _isAlone = false;
};
