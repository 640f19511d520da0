#pragma once

#include "records/state/Replicas.h"
#include "server/Database.h"

#include <optional>

/// What is kept of each player: the whole state, replaced at times and changed field by field in between.
class GameStates {
public:
    explicit GameStates(Database& database);

    /// Nothing for a player who has none yet. Throws for one that can't be read: whoever took that for none would begin
    /// anew and lose it.
    std::optional<NewModels::VT_GameState> Load(const std::string& uid) const;
    void Save(const std::string& uid, const NewModels::VT_GameState& state);
    /// Throws ReadError when one of the changes has no place in the state, and when there is no state: one made of
    /// changes alone would lack all the rest.
    void Change(const std::string& uid, const ReplicaMap& replicas);

    /// Whether this store keeps the state of any player, as far as anybody can tell. No server may use it meanwhile.
    static bool IsAnyStored(const std::filesystem::path& database) { return Database::MayHaveRows(database, "states"); }
    static bool IsStored(const std::filesystem::path& database, const std::string& uid) { return Database::MayHaveRows(database, "states", uid); }
    /// Whether a stored row is as it was written.
    static bool IsRowReadable(std::string_view table, const Database::Row& row);

private:
    Database& _database;
};
