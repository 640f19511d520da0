#pragma once

#include "content/boosters/Booster.h"

#include <vector>

/// All boosters of a player, in the order of their data. The BoosterContent is there before they are loaded.
class BoosterProgresses {
public:
    explicit BoosterProgresses(UserClient& user) : _user(user) {}

    /// None for an id that isn't there.
    Booster* GetBooster(uint32_t id) const;
    const std::vector<std::unique_ptr<Booster>>& GetBoosterAll() const { return _boosters; }

    void LoadPersistentDataNew(const NewModels::BoosterProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::BoosterProgresses& data) const;

private:
    UserClient& _user;
    std::vector<std::unique_ptr<Booster>> _boosters;
};
