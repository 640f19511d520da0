#pragma once

#include "state/records/GameState.h"

class UserClient;

/// How far a player has come in each stage.
class StageProgresses {
public:
    explicit StageProgresses(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::StageProgresses& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::StageProgresses& data) const {}

private:
    UserClient& _user;
};
