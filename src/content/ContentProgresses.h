#pragma once

#include "state/records/GameState.h"

class UserClient;

/// A player's progress in all contents.
class ContentProgresses {
public:
    explicit ContentProgresses(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::ContentProgresses& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::ContentProgresses& data) const {}

private:
    UserClient& _user;
};
