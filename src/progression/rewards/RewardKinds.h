#pragma once

#include "progression/rewards/RewardClient.h"

class Item;

// What each kind of reward does when it is given.

/// A thing for the inventory; nothing for what isn't there.
class InventoryItemReward final : public RewardClient {
public:
    void RewardTo(UserClient& user) override;
};

/// The same for things that have levels, and for no others.
class ItemReward final : public RewardClient {
public:
    /// The one in the inventory, once it was given; none where there is no such thing.
    Item* GetItem() const { return _item; }

    void RewardTo(UserClient& user) override;

private:
    Item* _item = nullptr;
};

class HeroExpReward final : public RewardClient {
public:
    void RewardTo(UserClient& user) override;
};

/// There is only one of it to give.
class PremiumPassReward final : public RewardClient {
public:
    int64_t GetAmount() const override { return 1; }
    void RewardTo(UserClient& user) override;
};

/// There is only one of it to give.
class RemoveAdsReward final : public RewardClient {
public:
    int64_t GetAmount() const override { return 1; }
    void RewardTo(UserClient& user) override;
};
