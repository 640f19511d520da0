#pragma once

#include "state/records/GameState.h"

class UserClient;

/// What a player has chosen in the settings.
class GameSettings {
public:
    explicit GameSettings(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::GameSettings& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::GameSettings& data) const {}

private:
    UserClient& _user;
};
