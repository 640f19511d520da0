#pragma once

#include "state/records/GameState.h"

class UserClient;

/// What a player has reached, counted over all battles.
class UserStats {
public:
    explicit UserStats(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::UserStats& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::UserStats& data) const {}

private:
    UserClient& _user;
};
