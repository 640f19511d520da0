/*
 * Tests Database, a store on top of SQLite that gathers changes until Commit, keeps a ".copy"
 * beside itself and mends or replaces a damaged file when it is opened. The program's death is
 * imitated by copying the store and its "-wal" log aside while a connection is still open, damage
 * by flipping bits or writing zeros, and a failing system by replacing SQLite's mmap or linking to
 * /dev/full. MayHaveRows is asked about stores that nobody has opened yet, and has to say yes in
 * doubt. Most tests read the numbers back as one string, so "123" means three rows.
 */
#include "server/Database.h"

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/TemporaryFolder.h"
#include "server/Accounts.h"

#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/mman.h>

#include <algorithm>
#include <cerrno>

TEST(Database, KeepsEachChangeWholeOrNotAtAll) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    // Joins the numbers in ascending order: "15" means that 1 and 5 are stored and nothing else.
    const auto getNumbers = [](Database& database) {
        std::string numbers;
        database.Run("SELECT number FROM numbers ORDER BY number", {}, [&](const Database::Row& row) { numbers += std::to_string(row.GetInt(0)); });
        return numbers;
    };
    {
        Database database(file);
        database.Run("CREATE TABLE numbers (number INTEGER PRIMARY KEY)");
        const auto add = [&](int64_t number) { database.Run("INSERT INTO numbers VALUES (?)", {number}); };
        database.Change([&] { add(1); });
        // The 2 goes in before the second 1 breaks the primary key. The failed change takes back
        // its own 2 only; the 1 of the change before still waits and is committed next.
        EXPECT_THROW(database.Change([&] { add(2), add(1); }), std::runtime_error);
        database.Commit();
        EXPECT_EQ(getNumbers(database), "1");

        // An error that undoes all that waits, as a full disk does: nothing of it may be taken for safe.
        database.Change([&] { add(3); });
        // On a conflict, OR ROLLBACK makes SQLite drop the whole open transaction, so the waiting
        // 3 is gone too. Further changes are refused until a Commit has reported the loss;
        // otherwise the 4 would be stored and the 3 silently lacking. After that the 5 begins
        // afresh.
        EXPECT_THROW(database.Change([&] { database.Run("INSERT OR ROLLBACK INTO numbers VALUES (1)"); }), std::runtime_error);
        EXPECT_THROW(database.Change([&] { add(4); }), std::runtime_error);
        EXPECT_THROW(database.Commit(), std::runtime_error);
        database.Change([&] { add(5); });
        database.Commit();
        // No Commit follows, so the 6 is lost when the database closes.
        database.Change([&] { add(6); });
    }
    Database database(file);
    EXPECT_EQ(getNumbers(database), "15");
}

TEST(Database, IsCopiedWhileItIsInUse) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    Database database(file);
    database.Run("CREATE TABLE numbers (number INTEGER PRIMARY KEY)");
    database.Run("INSERT INTO numbers VALUES (1)");
    // The 1 was stored at once, since Run was called outside of Change, while the 2 waits for
    // Commit. A second connection sees only what is committed, so the copy made in between has the
    // 1 alone.
    database.Change([&] { database.Run("INSERT INTO numbers VALUES (2)"); });
    database.ConnectAgain()->UpdateCopy();
    database.Commit();
    std::string numbers;
    Database(file.string() + ".copy").Run("SELECT number FROM numbers", {}, [&](const Database::Row& row) { numbers += std::to_string(row.GetInt(0)); });
    EXPECT_EQ(numbers, "1") << "what was safe by then";
}

TEST(Database, ARestorationThatWasEndedLosesNothing) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    Database(file).Run("CREATE TABLE numbers (number INTEGER PRIMARY KEY)");
    // The copy has none of these.
    {
        Database database(file);
        database.Change([&] { database.Run("INSERT INTO numbers VALUES (1), (2), (3)"); });
        database.Commit();
    }
    int checked = 0;
    // Returning false reports a row as damaged. The first call rejects the 1, which sets the
    // rebuilding off, and the second call throws in the middle of it.
    const auto isReadable = [&](std::string_view, const Database::Row& row) {
        // The first one is damaged. When they are put together anew, the program ends.
        if (++checked > 1) throw std::runtime_error("killed");
        return row.GetInt(0) != 1;
    };
    EXPECT_THROW(Database(file, isReadable), std::runtime_error);
    std::string numbers;
    Database(file, [](std::string_view, const Database::Row& row) { return row.GetInt(0) != 1; }).Run("SELECT number FROM numbers", {}, [&](const Database::Row& row) {
        numbers += std::to_string(row.GetInt(0));
    });
    // The copy has neither 2 nor 3, so they can come only from the store: the interrupted attempt
    // must not have cost it any row that was readable.
    EXPECT_EQ(numbers, "23");
}

TEST(Database, OneWrongBitShutsNobodyOut) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    // Opens the store anew, adds a row and returns the count, which therefore rises by one with
    // each use as long as nothing is lost.
    const auto use = [&] {
        Database database(file);
        database.MakeTable("numbers (number INTEGER, reason TEXT)");
        database.Run("INSERT INTO numbers (number, reason) VALUES (1, '')");
        int64_t count = 0;
        database.Run("SELECT COUNT(number) FROM numbers", {}, [&](const Database::Row& row) { count = row.GetInt(0); });
        return count;
    };
    EXPECT_EQ(use(), 1);
    EXPECT_EQ(use(), 2);
    const std::string sound = Files::Read(file);
    // In the definition of the table, and in what SQLite wants to know first.
    for (const size_t place : {sound.find("numbers ("), sound.find("number INTEGER"), sound.find("reason TEXT"), size_t(18), size_t(47)}) {
        // Bytes 18 and 47 lie in SQLite's file header: the first is the write version, the other
        // the low byte of the schema format.
        std::string damaged = sound;
        damaged.at(place) ^= 1;
        Files::Write(file, damaged);
        // The sound store has 2 rows and use() adds one, so 3 is the full count. 2 allows for a
        // copy that lags one row behind, while 1 would mean a store begun from nothing.
        EXPECT_GE(use(), 2) << place;
    }

    Database database(file);
    Accounts accounts(database);
    const std::string secret(32, 'a');
    // The last part is the key, 31 times "a" and the given character, so 'a' and 'b' make two keys
    // that differ only at their end.
    const auto getUid = [&](char last) { return accounts.GetUid("local:" + secret + ":0:" + secret.substr(1) + last); };
    EXPECT_EQ(getUid('a'), secret);
    // Flips the lowest bit of the digest's first character: c + 1 - 2 * (c & 1) turns 98 into 99
    // and 97 into 96.
    database.Run("UPDATE accountKeys SET digest = char(unicode(digest) + 1 - 2 * (unicode(digest) & 1)) || substr(digest, 2)");
    EXPECT_EQ(getUid('a'), secret);
    EXPECT_EQ(getUid('b'), "") << "somebody else";
}

TEST(Database, WhatIsCopiedOverAnotherStoreStaysAsItWas) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path left = folder.GetPath() / "left.db";
    const auto add = [](Database& database, int64_t number) {
        database.Change([&] {
            database.Run("CREATE TABLE IF NOT EXISTS numbers (number INTEGER)");
            database.Run("INSERT INTO numbers VALUES (?)", {number});
        });
        database.Commit();
    };
    const auto makeStore = [&](const char* name, int64_t number) {
        Database database(folder.GetPath() / name);
        add(database, number);
        return folder.GetPath() / name;
    };
    const std::filesystem::path store = makeStore("store.db", 1);
    const std::filesystem::path backup = folder.GetPath() / "backup.db";
    // Taken before 2 and 3 are added, so it is an older state of the same store.
    std::filesystem::copy_file(store, backup);
    // Stays open through all cases, because SQLite moves the log into the store and deletes it
    // when the last connection closes. There would be no "-wal" to copy then.
    Database running(store);
    add(running, 2);
    // Made between the 2 and the 3, so the copy ends with the 2.
    running.UpdateCopy();
    add(running, 3);
    // Writes the store with one flipped bit to a file named after the place. Bytes 24 and 63 are
    // in SQLite's header, in the change counter and in the user version. A wrong bit there must
    // not make the log look like another store's, or 2 and 3 would be lost.
    const auto damage = [&](size_t place) {
        std::string bytes = Files::Read(store);
        bytes.at(place) ^= 1;
        const std::filesystem::path damaged = folder.GetPath() / std::to_string(place);
        Files::Write(damaged, bytes);
        return damaged;
    };
    // Each case is laid beside the log of store.db. Where the log belongs to the file, the result
    // is 123. Where it doesn't, applying it would mix the pages of two stores, so the file must
    // keep its own numbers: 1, 7 or 12.
    const struct {
        std::filesystem::path copied;
        std::string numbers;
    } cases[] = {{store, "123"}, {damage(24), "123"}, {damage(63), "123"}, {backup, "1"}, {makeStore("other.db", 7), "7"}, {store.string() + ".copy", "12"}};
    for (const auto& one : cases) {
        // As if the program had been killed.
        std::filesystem::copy_file(store.string() + "-wal", left.string() + "-wal", std::filesystem::copy_options::overwrite_existing);
        std::filesystem::copy_file(one.copied, left, std::filesystem::copy_options::overwrite_existing);
        // A store that was copied into place may be read-only. Opening it has to give the owner
        // the right to write, as the end of the loop checks.
        std::filesystem::permissions(left, std::filesystem::perms::owner_read);
        EXPECT_TRUE(Database::MayHaveRows(left, "numbers"));
        std::string numbers;
        Database(left).Run("SELECT number FROM numbers", {}, [&](const Database::Row& row) { numbers += std::to_string(row.GetInt(0)); });
        EXPECT_EQ(numbers, one.numbers) << one.copied;
        EXPECT_NE(std::filesystem::status(left).permissions() & std::filesystem::perms::owner_write, std::filesystem::perms::none);
    }
}

TEST(Database, AWriteThatWasCutShortTakesNothingElseAlong) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    const std::filesystem::path left = folder.GetPath() / "left.db";
    Database running(file);
    running.MakeTable("numbers (number INTEGER)");
    running.Run("INSERT INTO numbers VALUES (1)");
    // Moves everything into the store and empties the log, so that the log then holds just the
    // updates to 2 and 3.
    running.Run("PRAGMA wal_checkpoint(TRUNCATE)");
    running.Run("UPDATE numbers SET number = 2");
    const size_t safe = std::filesystem::file_size(file.string() + "-wal");
    running.Change([&] { running.Run("UPDATE numbers SET number = 3"); });
    running.Commit();
    // The machine has stopped: of a page there is only what stands before it.
    std::string written = Files::Read(file.string() + "-wal");
    // In SQLite's log each page follows a frame header of 24 bytes. Keeping 24 bytes beyond the
    // safe part leaves a header whose page is all zeros and doesn't fit its checksum. The 3 must
    // be dropped, but the 2 before it must stay.
    std::fill(written.begin() + static_cast<std::ptrdiff_t>(safe) + 24, written.end(), '\0');
    std::filesystem::copy_file(file, left);
    const auto getNumber = [&](const std::string& changes) {
        Files::Write(left.string() + "-wal", changes);
        int64_t number = 0;
        Database(left).Run("SELECT number FROM numbers", {}, [&](const Database::Row& row) { number = row.GetInt(0); });
        return number;
    };
    EXPECT_EQ(getNumber(written), 2);

    // Or while the log was written into the store, whose beginning is gone.
    std::string store = Files::Read(file);
    // These 512 bytes include SQLite's header of 100 bytes, without which the store can't be read
    // by itself. With the whole log beside it, it must still open and give the 3.
    std::fill_n(store.begin(), 512, '\0');
    Files::Write(left, store);
    EXPECT_EQ(getNumber(Files::Read(file.string() + "-wal")), 3);
}

TEST(Database, KeepsWhatComesAfterAStartDuringWhichSomebodyReadsIt) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    const std::filesystem::path left = folder.GetPath() / "left.db";
    Database(file).Run("CREATE TABLE numbers (number INTEGER)");
    sqlite3* reader = nullptr;
    ASSERT_EQ(sqlite3_open(file.c_str(), &reader), SQLITE_OK);
    // BEGIN alone doesn't start to read in SQLite; the SELECT does, and the open transaction keeps
    // its view of the store while Database starts.
    ASSERT_EQ(sqlite3_exec(reader, "BEGIN; SELECT * FROM numbers", nullptr, nullptr, nullptr), SQLITE_OK);
    Database running(file);
    sqlite3_close(reader);
    running.Change([&] { running.Run("INSERT INTO numbers VALUES (1)"); });
    running.Commit();
    // As if the program had been killed.
    for (const char* part : {"", "-wal"}) std::filesystem::copy_file(file.string() + part, left.string() + part);
    // The row was committed after a start that the reader disturbed. It must be found in the
    // copied pair, so the log written since then has to fit its store.
    EXPECT_TRUE(Database::MayHaveRows(left, "numbers"));
}

TEST(Database, AnEmptyStoreIsNobodysProgress) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "server.db";
    const auto mayHaveRows = [&] { return Database::MayHaveRows(file, "states"); };
    EXPECT_FALSE(mayHaveRows());
    Files::Write(file, "");
    EXPECT_FALSE(mayHaveRows()) << "the disk was full";
    Database(file).Run("CREATE TABLE others (id INTEGER)");
    EXPECT_FALSE(mayHaveRows());
    {
        // The table "states" doesn't exist yet, so the yes can come only from the lock.
        const FolderLock lock(folder.GetPath());
        EXPECT_TRUE(mayHaveRows()) << "a running server has it, and its log mustn't be touched";
    }
    Database(file).Run("CREATE TABLE states (uid TEXT)");
    EXPECT_FALSE(mayHaveRows());
    Database(file).Run("INSERT INTO states VALUES ('me')");
    EXPECT_TRUE(mayHaveRows());
    Files::Write(file, "what can't be read may be anything");
    // Otherwise the copy could answer in place of the unreadable store.
    std::filesystem::remove(file.string() + ".copy");
    EXPECT_TRUE(mayHaveRows());
}

TEST(Database, SaysWhenThereIsNoRoom) {
    const TemporaryFolder folder;
    // It can't be opened, for whatever reason.
    const std::filesystem::path file = folder.GetPath();
    try {
        // A folder can't be opened as a store. That has to end in a plain runtime_error, since
        // DiskFull is meant for the one case in which freeing space helps.
        Database database(file);
        FAIL();
    } catch (const Database::DiskFull&) {
        FAIL() << "a player who frees his disk would still wait";
    } catch (const std::runtime_error&) {
    }
    // Every write to /dev/full fails with ENOSPC, so what Database tries to write under this name
    // meets a full disk.
    std::filesystem::create_symlink("/dev/full", file.string() + ".probe.tmp");
    EXPECT_THROW(Database{file}, Database::DiskFull);
}

TEST(Database, NeedsNoSharedMemory) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const auto addAndCount = [&] {
        Database database(folder.GetPath() / "test.db");
        database.Run("CREATE TABLE IF NOT EXISTS numbers (number INTEGER)");
        database.Change([&] { database.Run("INSERT INTO numbers VALUES (1)"); });
        database.Commit();
        int64_t count = 0;
        database.Run("SELECT COUNT(*) FROM numbers", {}, [&](const Database::Row& row) { count = row.GetInt(0); });
        return count;
    };
    // As on some disks in a network.
    const auto refuse = [](void*, size_t, int, int, int, off_t) -> void* {
        errno = ENODEV;
        return MAP_FAILED;
    };
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    // SQLite's log normally needs an index in shared memory, which is mapped with mmap. The unary
    // plus turns the lambda into a function pointer that can be cast to SQLite's type. The
    // replacement holds for the whole process, so it has to be taken back with a null pointer.
    system->xSetSystemCall(system, "mmap", reinterpret_cast<sqlite3_syscall_ptr>(+refuse));
    EXPECT_EQ(addAndCount(), 1);
    EXPECT_EQ(addAndCount(), 2);
    system->xSetSystemCall(system, "mmap", nullptr);
    // With mmap working again, the rows written without it must still be there.
    EXPECT_EQ(addAndCount(), 3);
}

TEST(Database, ALogThatCantBeTriedOutStays) {
    const Log::Capture log;
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.GetPath() / "test.db";
    const std::filesystem::path left = folder.GetPath() / "left.db";
    // Of an earlier version, whose stores have no number.
    sqlite3* running = nullptr;
    ASSERT_EQ(sqlite3_open(file.c_str(), &running), SQLITE_OK);
    ASSERT_EQ(sqlite3_exec(running, "PRAGMA journal_mode = WAL; CREATE TABLE states (uid TEXT); INSERT INTO states VALUES ('me')", nullptr, nullptr, nullptr), SQLITE_OK);
    // Copied before the connection closes, because closing would move the log into the store. Here
    // the table and its row stand in the log alone.
    for (const char* part : {"", "-wal"}) std::filesystem::copy_file(file.string() + part, left.string() + part);
    sqlite3_close(running);
    // There is room for a look at the store, but none for one at its log.
    static int looks;
    // The counter is static because a lambda used as a function pointer can't capture, so a
    // repeated run of the test has to reset it.
    looks = 0;
    const auto refuse = [](void* place, size_t length, int protection, int flags, int opened, off_t offset) -> void* {
        errno = ENOSPC;
        return ++looks == 1 ? mmap(place, length, protection, flags, opened, offset) : MAP_FAILED;
    };
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    system->xSetSystemCall(system, "mmap", reinterpret_cast<sqlite3_syscall_ptr>(+refuse));
    EXPECT_TRUE(Database::MayHaveRows(left, "states"));
    system->xSetSystemCall(system, "mmap", nullptr);
    // Shows that the refusal was really met; with one look only, the test would prove nothing.
    EXPECT_GT(looks, 1);
    // The log must not have been set aside as another store's, since it has the only row.
    EXPECT_FALSE(std::filesystem::exists(left.string() + ".foreign-wal"));
}

TEST(Database, LiesInAFolderWithAsLongANameAsTheSystemTakes) {
    const Log::Capture log;
    const TemporaryFolder folder;
    std::filesystem::path deep = folder.GetPath();
    // Each name stays below the 255 bytes that Linux file systems usually take, while the whole
    // path grows beyond 800.
    for (int i = 0; i < 4; ++i) deep /= std::string(200, 'a');
    std::filesystem::create_directories(deep);
    Database(deep / "test.db").Run("CREATE TABLE numbers (number INTEGER)");
    Database(deep / "test.db").Run("INSERT INTO numbers VALUES (1)");
    EXPECT_TRUE(Database::MayHaveRows(deep / "test.db", "numbers"));
    Files::Write(deep / "test.db", "");
    // The table isn't created again, so the insert works only if it came back from the copy in
    // place of the emptied file.
    EXPECT_NO_THROW(Database(deep / "test.db").Run("INSERT INTO numbers VALUES (1)")) << "there is a copy";
}
