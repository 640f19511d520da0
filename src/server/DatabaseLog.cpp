#include "server/DatabaseLog.h"

#include "engine/core/Log.h"
#include "server/ShortPath.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <fstream>
#include <limits>
#include <optional>
#include <random>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>

namespace DatabaseLog {

/// The first page of a store, and each copy of it in the log, begins with this.
static constexpr size_t HeaderLength = 100;
/// Grows once in each run. Tells stores of earlier versions apart, which have no number.
static constexpr size_t CounterPlace = 24;
/// SQLite's "user_version".
static constexpr size_t NumberPlace = 60;
/// SQLite's "application_id".
static constexpr size_t EarlierNumberPlace = 68;

static uint32_t GetNumber(std::string_view bytes, size_t place) {
    uint32_t number = 0;
    for (const char byte : bytes.substr(place, 4)) number = number << 8 | static_cast<uint8_t>(byte);
    return number;
}

static std::optional<std::string> Read(std::istream& stream, size_t place, size_t length) {
    std::string bytes(length, '\0');
    stream.seekg(static_cast<std::streamoff>(place));
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(length))) return std::nullopt;
    return bytes;
}

/// Whether the log has this state of the store, or goes on from it.
static bool Follows(std::string_view inLog, std::string_view inStore) {
    const uint32_t number = GetNumber(inStore, NumberPlace);
    // But for a damaged bit.
    const auto isSame = [&](size_t place) { return std::popcount(GetNumber(inLog, place) ^ number) <= 1; };
    if (!isSame(NumberPlace) && !isSame(EarlierNumberPlace)) return false;
    return number != 0 || GetNumber(inLog, CounterPlace) - GetNumber(inStore, CounterPlace) <= 1;
}

namespace {

struct Content {
    /// False where nobody could look, such as on a full disk.
    bool isKnown = false;
    bool isWhole = false;
    /// Who has a game there, as far as it can be read.
    std::set<std::string> players;
};

}

static Content Examine(const std::filesystem::path& store) {
    Content content;
    const auto check = [](void* found, int, char** columns, char**) {
        static_cast<Content*>(found)->isWhole = columns[0] && std::string_view(columns[0]) == "ok";
        return 0;
    };
    const auto add = [](void* found, int, char** columns, char**) {
        if (columns[0]) static_cast<Content*>(found)->players.insert(columns[0]);
        return 0;
    };
    sqlite3* opened = nullptr;
    sqlite3_open(GetShortPath(store).c_str(), &opened);
    const int error = sqlite3_exec(opened, "PRAGMA integrity_check(1)", check, &content, nullptr);
    content.isKnown = error == SQLITE_OK || error == SQLITE_CORRUPT || error == SQLITE_NOTADB || error == SQLITE_ERROR;
    // Guests and made-up players have a colon in theirs.
    sqlite3_exec(opened, "SELECT uid FROM states WHERE instr(uid, ':') = 0", add, &content, nullptr);
    sqlite3_close(opened);
    return content;
}

/// For stores of earlier versions, which have no number and may look alike: tries out on a copy what the log would do. Its own
/// store stays whole, and nobody's game is ever deleted.
static bool WouldSpoil(const std::filesystem::path& log, const std::filesystem::path& store) {
    const std::filesystem::path trial = store.string() + ".trial";
    std::error_code error;
    const auto removeTrial = [&] {
        for (const char* part : {"", "-wal", "-shm"}) std::filesystem::remove(trial.string() + part, error);
    };
    // Of a program that was ended meanwhile.
    removeTrial();
    bool isSpoilt = false;
    if (std::filesystem::copy_file(store, trial, error)) {
        const Content before = Examine(trial);
        if (std::filesystem::copy_file(log, trial.string() + "-wal", error)) {
            const Content after = Examine(trial);
            const bool isAnybodyLeft = std::ranges::any_of(before.players, [&](const std::string& uid) { return after.players.contains(uid); });
            isSpoilt = after.isKnown && ((before.isWhole && !after.isWhole) || (!before.players.empty() && !isAnybodyLeft));
        }
    }
    removeTrial();
    return isSpoilt;
}

/// Adds up as SQLite does in a log: eight bytes at a time, in the order that the log's first number tells.
static void AddUp(std::array<uint32_t, 2>& sums, std::string_view bytes, bool isBigEndian) {
    for (size_t place = 0; place + 8 <= bytes.size(); place += 8) {
        for (const size_t part : {0, 1}) {
            const uint32_t number = GetNumber(bytes, place + 4 * part);
            sums[part] += (isBigEndian ? number : __builtin_bswap32(number)) + sums[1 - part];
        }
    }
}

/// Reads SQLite's write-ahead log; see its file format.
static bool IsForeign(const std::filesystem::path& log, const std::filesystem::path& store) {
    static constexpr size_t logHeader = 32;
    static constexpr size_t pageHeader = 24;
    std::ifstream storeStream(store, std::ios::binary);
    std::ifstream logStream(log, std::ios::binary);
    const std::optional<std::string> inStore = Read(storeStream, 0, HeaderLength);
    const std::optional<std::string> start = Read(logStream, 0, logHeader);
    // What was damaged while SQLite wrote the log into the store is put right from there.
    if (!inStore || !inStore->starts_with("SQLite format 3") || !start) return false;
    const bool isBigEndian = GetNumber(*start, 0) % 2 == 1;
    const size_t pageLength = GetNumber(*start, 8);
    if (pageLength < HeaderLength || pageLength > 65536) return false;
    std::array<uint32_t, 2> sums{};
    AddUp(sums, start->substr(0, 24), isBigEndian);
    bool isForeign = false;
    for (size_t place = logHeader; const std::optional<std::string> page = Read(logStream, place, pageHeader + pageLength); place += pageHeader + pageLength) {
        AddUp(sums, page->substr(0, 8), isBigEndian);
        AddUp(sums, page->substr(pageHeader), isBigEndian);
        // What follows is left from an earlier round, or was being written when the machine stopped.
        if (page->compare(8, 8, *start, 16, 8) != 0 || sums != std::array{GetNumber(*page, 16), GetNumber(*page, 20)}) break;
        if (GetNumber(*page, 0) != 1) continue;
        isForeign = !Follows(std::string_view(*page).substr(pageHeader), *inStore);
        if (!isForeign) break;
    }
    return isForeign || (GetNumber(*inStore, NumberPlace) == 0 && WouldSpoil(log, store));
}

int64_t MakeNumber() {
    std::random_device random;
    return std::uniform_int_distribution<int64_t>(1, std::numeric_limits<int32_t>::max())(random);
}

void Renumber(const std::filesystem::path& copy) {
    std::fstream stream(copy, std::ios::in | std::ios::out | std::ios::binary);
    std::string header = Read(stream, 0, HeaderLength).value();
    std::copy_n(header.begin() + NumberPlace, 4, header.begin() + EarlierNumberPlace);
    int64_t number = MakeNumber();
    for (size_t place = NumberPlace + 4; place-- > NumberPlace; number >>= 8) header.at(place) = static_cast<char>(number);
    stream.seekp(0);
    stream << header;
    if (!stream.flush()) throw std::runtime_error(fmt::format("DatabaseLog :: {} can't be written", copy.string()));
}

bool IsLatest(const std::filesystem::path& copy, const std::filesystem::path& store) {
    std::ifstream copyStream(copy, std::ios::binary);
    std::ifstream storeStream(store, std::ios::binary);
    const std::optional<std::string> inCopy = Read(copyStream, 0, HeaderLength);
    const std::optional<std::string> inStore = Read(storeStream, 0, HeaderLength);
    std::ifstream log(store.string() + "-wal", std::ios::binary);
    if (!inCopy || !inStore || Read(log, 0, 1)) return false;
    const uint32_t number = GetNumber(*inStore, NumberPlace);
    return number != 0 && GetNumber(*inCopy, EarlierNumberPlace) == number;
}

void PutAsideIfForeign(const std::filesystem::path& store) {
    const std::filesystem::path log = store.string() + "-wal";
    if (!IsForeign(log, store)) return;
    Log::Error(fmt::format("DatabaseLog :: {} was copied over another store, whose last changes are put aside", store.string()));
    std::filesystem::rename(log, store.string() + ".foreign-wal");
}

}
