#pragma once

#include "state/records/GameState.h"

class UserClient;

/// The player's hero, who outlives every battle: all that he has grown.
class Hero {
public:
    explicit Hero(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::Hero& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::Hero& data) const {}

private:
    UserClient& _user;
};
