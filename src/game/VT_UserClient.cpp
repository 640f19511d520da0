/*
 * Constructs the base user first, then lets the caller's addPieces fill the pieces with that user
 * at hand.
 */
#include "game/VT_UserClient.h"

#include "game/GameMigrationIds.h"

VT_UserClient::VT_UserClient(UserSettings settings, const PlayerData& playerData, const AddPieces& addPieces) : UserClient(std::move(settings), playerData) {
    addPieces(_pieces, *this);
}

MigrationIds VT_UserClient::GetMigrationIds() const { return GetGameMigrationIds(); }
