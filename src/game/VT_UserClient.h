#pragma once

#include "state/UserClient.h"

class DeathTree;

/// The player of this game, with all that he has. Its body stands in startup, which knows everybody.
class VT_UserClient final : public UserClient {
public:
    VT_UserClient(UserSettings settings, const PlayerData& playerData);

    DeathTree& GetDeathTree() const { return Get<DeathTree>(); }
};
