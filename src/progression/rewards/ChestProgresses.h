#pragma once

#include "progression/rewards/Chest.h"

/// All chests that the shop sells to a player.
class ChestProgresses {
public:
    explicit ChestProgresses(UserClient& user) : _user(user) {}

    /// Before the state is loaded.
    Chest& AddChest(const ChestData& data);

    const std::vector<std::unique_ptr<Chest>>& GetChestAll() const { return _chests; }
    /// None where there is no such chest.
    Chest* GetChestByChestId(uint32_t chestId) const;
    /// The first one that matches.
    Chest* FindChest(const std::function<bool(const Chest&)>& match) const;

    void LoadPersistentDataNew(const OrderedMap<uint32_t, NewModels::Chest>& data);
    void Activate();
    void UpdatePersistentDataNew(OrderedMap<uint32_t, NewModels::Chest>& data) const;

private:
    UserClient& _user;
    std::vector<std::unique_ptr<Chest>> _chests;
};
