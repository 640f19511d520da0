#pragma once

#include "state/records/GameState.h"

class UserClient;

/// All things that a player can own, with how many of each he has.
class Inventory {
public:
    explicit Inventory(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::Inventory& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::Inventory& data) const {}

private:
    UserClient& _user;
};
