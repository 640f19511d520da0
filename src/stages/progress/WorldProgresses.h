#pragma once

#include "state/records/GameState.h"

class UserClient;

/// How far a player has come in each world.
class WorldProgresses {
public:
    explicit WorldProgresses(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::WorldProgresses& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::WorldProgresses& data) const {}

private:
    UserClient& _user;
};
