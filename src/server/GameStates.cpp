/*
 * Keeps each player's state as one blob: the encoded state, then a mark and a checksum. Load
 * checks and decodes the blob, Save encodes and replaces it, and Change does both around the
 * changes, so even a single field rewrites the whole row. IsRowReadable judges a raw row by the
 * same rules.
 */
#include "server/GameStates.h"

#include "records/state/GameState.h"
#include "records/values/PacketFields.h"
#include "server/Accounts.h"

#include <fmt/format.h>

#include <cstring>
#include <span>

/// Stands behind each state, then its checksum. Those of earlier versions have neither.
static constexpr int64_t ChecksumMark = 0x4D55534B43454843;
// Two numbers of 8 bytes, so 16 in all.
static constexpr size_t TrailerLength = 2 * sizeof(int64_t);
/// Twenty times what somebody has who owns everything. Made-up players mustn't fill the disk.
static constexpr size_t LongestState = 160 * 1024;

// The 64-bit FNV-1a hash, computed without a sign so that overflow wraps. Stored rows depend on
// it: with any other sum, those that carry the mark would count as damaged.
static int64_t GetChecksum(std::span<const uint8_t> bytes) {
    uint64_t sum = 0xcbf29ce484222325;
    for (const uint8_t byte : bytes) sum = (sum ^ byte) * 0x100000001b3;
    return static_cast<int64_t>(sum);
}

// Filled by one memcpy, so the fields must keep the order in which Save writes them.
struct Trailer {
    int64_t mark = 0;
    int64_t checksum = 0;
};

// Fewer than 16 bytes leave the mark at 0, which reads as a state without a trailer.
static Trailer GetTrailer(std::span<const uint8_t> bytes) {
    Trailer trailer;
    if (bytes.size() >= TrailerLength) std::memcpy(&trailer, bytes.last(TrailerLength).data(), TrailerLength);
    return trailer;
}

static NewModels::VT_GameState Read(Database::Bytes bytes) {
    if (const Trailer trailer = GetTrailer(bytes); trailer.mark == ChecksumMark) {
        // The sum covers the state alone, so the trailer is cut off first: of 100 bytes, 84 are
        // summed and decoded.
        bytes.resize(bytes.size() - TrailerLength);
        if (trailer.checksum != GetChecksum(bytes)) throw ReadError("its checksum is another one");
    }
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    NewModels::VT_GameState state;
    ReadPacket(packet, state);
    if (packet.GetBytesLeft() > 0) throw ReadError("bytes are left over");
    return state;
}

GameStates::GameStates(Database& database) : _database(database) {
    _database.MakeTable("states (uid TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, state BLOB NOT NULL)");
}

std::optional<NewModels::VT_GameState> GameStates::Load(const std::string& uid) const {
    std::optional<NewModels::VT_GameState> state;
    // The uid is the primary key, so there is at most one row, and without one the result stays
    // empty.
    _database.Run("SELECT state FROM states WHERE uid = ?", {uid}, [&](const Database::Row& row) {
        try {
            state = Read(row.GetBytes(0));
        } catch (const ReadError& error) {
            throw std::runtime_error(fmt::format("the state of {} can't be read: {}", uid, error.what()));
        }
    });
    return state;
}

void GameStates::Save(const std::string& uid, const NewModels::VT_GameState& state) {
    Packet packet;
    WritePacket(packet, state);
    // Measured without the trailer, so a stored blob can be 16 bytes longer than the limit.
    if (packet.GetBuffer().size() > LongestState) throw ReadError("no player has so long a state");
    // Must be computed before the mark goes into the same buffer, or the sum would cover the mark
    // too.
    const int64_t checksum = GetChecksum(packet.GetBuffer());
    packet.Write(ChecksumMark);
    packet.Write(checksum);
    _database.Run("INSERT INTO states (uid, state) VALUES (?, ?) ON CONFLICT DO UPDATE SET state = excluded.state", {uid, packet.GetBuffer()});
}

void GameStates::Change(const std::string& uid, const ReplicaMap& replicas) {
    std::optional<NewModels::VT_GameState> state = Load(uid);
    // A guest's lasts no longer than his visit.
    if (!state && Accounts::IsGuest(uid)) state.emplace();
    if (!state) throw ReadError("changes of a state that isn't there");
    // Works on the loaded copy: if a change throws, Save isn't reached and the stored state stays
    // as it was.
    ApplyReplicas(replicas, *state);
    Save(uid, *state);
}

bool GameStates::IsRowReadable(std::string_view table, const Database::Row& row) {
    if (table != "states") return true;
    Database::Bytes bytes = row.GetBytes(1);
    // What a later version of the server has written is no damage.
    const Trailer trailer = GetTrailer(bytes);
    // A mark was found, so there are at least 16 bytes and the subtraction can't wrap.
    if (trailer.mark == ChecksumMark) return trailer.checksum == GetChecksum(std::span(bytes).first(bytes.size() - TrailerLength));
    try {
        Read(std::move(bytes));
        return true;
    } catch (const ReadError&) {
        return false;
    }
}
