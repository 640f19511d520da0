#include "server/DatabaseLog.h"

#include "engine/core/Log.h"

#include <fmt/format.h>

#include <cstdint>
#include <fstream>
#include <optional>
#include <random>
#include <string_view>

namespace DatabaseLog {

/// The first page of a store, and each copy of it in the log, begins with this.
static constexpr size_t HeaderLength = 100;
/// Grows with each run, also where there is no number yet.
static constexpr size_t CounterPlace = 24;
/// SQLite's "user_version".
static constexpr size_t NumberPlace = 60;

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

/// Whether the log goes on from this state of the store, or has it somewhere.
static bool Follows(std::string_view inLog, std::string_view inStore) {
    return GetNumber(inLog, CounterPlace) - GetNumber(inStore, CounterPlace) <= 1 && GetNumber(inLog, NumberPlace) - GetNumber(inStore, NumberPlace) <= 1;
}

static bool IsForeign(const std::filesystem::path& log, const std::filesystem::path& store) {
    static constexpr size_t logHeader = 32;
    static constexpr size_t pageHeader = 24;
    static constexpr size_t saltLength = 8;
    std::ifstream storeStream(store, std::ios::binary);
    std::ifstream logStream(log, std::ios::binary);
    const std::optional<std::string> inStore = Read(storeStream, 0, HeaderLength);
    const std::optional<std::string> start = Read(logStream, 0, logHeader);
    if (!inStore || !start) return false;
    const size_t step = pageHeader + GetNumber(*start, 8);
    bool isForeign = false;
    for (size_t place = logHeader; const std::optional<std::string> page = Read(logStream, place, pageHeader + HeaderLength); place += step) {
        // What follows is left from an earlier round.
        if (page->compare(8, saltLength, *start, 16, saltLength) != 0) break;
        if (GetNumber(*page, 0) != 1) continue;
        if (Follows(std::string_view(*page).substr(pageHeader), *inStore)) return false;
        isForeign = true;
    }
    return isForeign;
}

int64_t MakeNumber() {
    std::random_device random;
    return std::uniform_int_distribution<int64_t>(1000, 1'000'000'000)(random);
}

void Renumber(std::string& store) {
    int64_t number = MakeNumber();
    for (size_t place = NumberPlace + 4; place-- > NumberPlace; number >>= 8) store.at(place) = static_cast<char>(number);
}

void PutAsideIfForeign(const std::filesystem::path& store) {
    const std::filesystem::path log = store.string() + "-wal";
    if (!IsForeign(log, store)) return;
    Log::Error(fmt::format("DatabaseLog :: {} was copied over another store, whose last changes are put aside", store.string()));
    std::filesystem::rename(log, store.string() + ".foreign-wal");
}

}
