#pragma once

#include "state/records/GameState.h"

class UserClient;

/// The enemies that a player has defeated, and what he gained from it.
class EnemyCollection {
public:
    explicit EnemyCollection(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::EnemyCollection& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::EnemyCollection& data) const {}

private:
    UserClient& _user;
};
