/*
 * Reads a damaged store table by table and writes its rows over those of another, already open
 * one. RescueRows makes sure that a table exists in the target, then RescueTable tries to replace
 * its content completely and, where that fails, merges in what can be read. Each table has its own
 * transaction. The target connection stays the caller's.
 */
#include "server/DatabaseRescue.h"

#include "engine/core/Log.h"
#include "server/ShortPath.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <memory>

using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

// Null when the SQL can't be prepared, which callers test before stepping.
static Statement Prepare(sqlite3* database, const std::string& sql) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, sql.c_str(), -1, &statement, nullptr);
    return Statement(statement, sqlite3_finalize);
}

static bool Run(sqlite3* database, const std::string& sql) { return sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr) == SQLITE_OK; }

// False when the reading ended too early or a row was left out.
static bool CopyRows(sqlite3* from, sqlite3* to, const std::string& table, const char* order, const Database::RowCheck& isReadable) {
    const Statement rows = Prepare(from, fmt::format("SELECT * FROM \"{}\" ORDER BY rowid {}", table, order));
    if (!rows) return false;
    const int columns = sqlite3_column_count(rows.get());
    std::string places = "?";
    for (int i = 1; i < columns; ++i) places += ", ?";
    // Replacing lets a rescued row win over a stored one with the same key, and lets both passes
    // of RescueTable meet the same row.
    const Statement insertion = Prepare(to, fmt::format("INSERT OR REPLACE INTO \"{}\" VALUES ({})", table, places));
    if (!insertion) return false;

    bool isComplete = true;
    int state = sqlite3_step(rows.get());
    for (; state == SQLITE_ROW; state = sqlite3_step(rows.get())) {
        if (isReadable && !isReadable(table, Database::Row(rows.get()))) {
            isComplete = false;
            continue;
        }
        // Columns count from 0, parameters from 1.
        for (int i = 0; i < columns; ++i) sqlite3_bind_value(insertion.get(), i + 1, sqlite3_column_value(rows.get(), i));
        isComplete &= sqlite3_step(insertion.get()) == SQLITE_DONE;
        // Without this the statement couldn't be bound anew for the next row.
        sqlite3_reset(insertion.get());
    }
    return isComplete && state == SQLITE_DONE;
}

/// Where it contradicts its own index, a wrong key may stand in the place of somebody's.
static bool IsWhole(sqlite3* damaged, const std::string& table) {
    const Statement check = Prepare(damaged, fmt::format("PRAGMA integrity_check(\"{}\")", table));
    return check && sqlite3_step(check.get()) == SQLITE_ROW && Database::Row(check.get()).GetText(0) == "ok";
}

static void RescueTable(sqlite3* damaged, sqlite3* store, const std::string& table, const Database::RowCheck& isReadable) {
    Run(store, "BEGIN");
    Run(store, fmt::format("DELETE FROM \"{}\"", table));
    if (!IsWhole(damaged, table) || !CopyRows(damaged, store, table, "ASC", isReadable)) {
        // Brings back the rows deleted above, so that whatever can't be read keeps its stored
        // state.
        Run(store, "ROLLBACK");
        Run(store, "BEGIN");
        // From both ends, as far as the damage.
        CopyRows(damaged, store, table, "ASC", isReadable);
        // If reading stops at row 5 of 10, the first pass brings 1 to 4 and this one 10 down to 6,
        // while 5 stays as stored.
        CopyRows(damaged, store, table, "DESC", isReadable);
    }
    Run(store, "COMMIT");
}

void RescueRows(const std::filesystem::path& damagedFile, sqlite3* store, const Database::RowCheck& isReadable) {
    sqlite3* opened = nullptr;
    const int error = sqlite3_open_v2(GetShortPath(damagedFile).c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
    // SQLite wants the handle closed even when opening failed. Declared before the statement
    // below, it is destroyed after it; sqlite3_close refuses while statements are open.
    const std::unique_ptr<sqlite3, decltype(&sqlite3_close)> damaged(opened, sqlite3_close);
    if (error != SQLITE_OK) return;

    const Statement tables = Prepare(opened, "SELECT name, sql FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'");
    while (tables && sqlite3_step(tables.get()) == SQLITE_ROW) {
        const Database::Row row(tables.get());
        // It may be there already.
        Run(store, row.GetText(1));
        RescueTable(opened, store, row.GetText(0), isReadable);
        Log::Info(fmt::format("RescueRows :: {} from {}", row.GetText(0), damagedFile.string()));
    }
}
