#pragma once

#include "state/UserClient.h"

class DeathTree;

/// The player of this game. Whoever makes him gives him all that he has, and stands above it.
class VT_UserClient final : public UserClient {
public:
    using AddPieces = std::function<void(Pieces<NewModels::VT_GameState>& pieces, UserClient& user)>;

    VT_UserClient(UserSettings settings, const PlayerData& playerData, const AddPieces& addPieces);

    DeathTree& GetDeathTree() const { return Get<DeathTree>(); }

protected:
    MigrationIds GetMigrationIds() const override;
};
