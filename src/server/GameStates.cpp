#include "server/GameStates.h"

#include "records/state/GameState.h"
#include "records/values/PacketFields.h"
#include "server/Accounts.h"

#include <fmt/format.h>

static NewModels::VT_GameState Read(Database::Bytes bytes) {
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    NewModels::VT_GameState state;
    ReadPacket(packet, state);
    if (packet.GetBytesLeft() > 0) throw ReadError("bytes are left over");
    return state;
}

GameStates::GameStates(Database& database) : _database(database) {
    _database.Run("CREATE TABLE IF NOT EXISTS states (uid TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, state BLOB NOT NULL)");
}

std::optional<NewModels::VT_GameState> GameStates::Load(const std::string& uid) const {
    std::optional<NewModels::VT_GameState> state;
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
    _database.Run("INSERT OR REPLACE INTO states (uid, state) VALUES (?, ?)", {uid, packet.GetBuffer()});
}

void GameStates::Change(const std::string& uid, const ReplicaMap& replicas) {
    std::optional<NewModels::VT_GameState> state = Load(uid);
    // A guest's lasts no longer than his visit.
    if (!state && Accounts::IsGuest(uid)) state.emplace();
    if (!state) throw ReadError("changes of a state that isn't there");
    ApplyReplicas(replicas, *state);
    Save(uid, *state);
}

bool GameStates::IsRowReadable(std::string_view table, const Database::Row& row) {
    if (table != "states") return true;
    try {
        Read(row.GetBytes(1));
        return true;
    } catch (const ReadError&) {
        return false;
    }
}
