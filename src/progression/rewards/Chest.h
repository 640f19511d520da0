#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "progression/growth/LevelSystem.h"
#include "progression/locks/Notification.h"
#include "progression/rewards/IProductReward.h"
#include "progression/rewards/LootManager.h"
#include "progression/rewards/Rewards.h"
#include "records/state/ShopRecords.h"

#include <memory>
#include <optional>

class ChestData;
class ItemData;
class UserClient;

/// One of the things that may be in a chest.
struct ItemLoot final : ILoot {
    ItemLoot(const ItemData& item, float weight) : Item(&item), Weight(weight) {}
    float GetWeight() const override { return Weight; }

    const ItemData* Item;
    float Weight;
};

/// A chest that the player can open again and again. What comes out is a matter of luck; each opening brings it closer
/// to its next level, where better things come more often, and each level has a reward that can be taken once.
class Chest final : public Lifetime, public IProductReward {
public:
    /// How many were opened, as the shop counts them: see Open.
    Event<Chest&, int32_t> OnOpenEvent;

    /// The data outlives it.
    Chest(const ChestData& data, UserClient& owner);

    const ChestData& GetData() const { return _data; }
    uint32_t GetId() const;
    LevelSystem& GetLevelSystem() { return _levelSystem; }
    const LevelSystem& GetLevelSystem() const { return _levelSystem; }
    /// Players count from 1.
    int32_t GetDisplayLevel() const { return _levelSystem.GetStep() + 1; }
    /// As far as its levels remember: past the last one nothing is counted.
    int32_t CountOpened() const;

    // ---- what comes out
    float GetSummonWeightAt(int32_t grade, int32_t level) const;
    /// Against all grades together.
    float GetSummonRateAt(int32_t grade, int32_t level) const;
    /// Ask before the price is taken: with nothing to draw, nothing comes out.
    bool CanOpen() const { return LootManager::GetTotalWeight(_itemLoots) > 0.0f; }
    /// The caller gives the rewards.
    Rewards Open(int32_t open);
    /// Once for each whole or begun multiple: 1.5 draws twice as many. Yet 1.5 times as many are told to have been
    /// opened. Merged, there is one reward for each thing.
    Rewards Open(int32_t open, double buyMultiplier, bool mergeDuplicatedReward);

    // ---- what the levels bring
    /// To be shown.
    Rewards GetLevelRewardsAt(int32_t level) const;
    bool CanAcquireReward(int32_t level) const { return _levelSystem.GetStep() >= level; }
    bool IsRewardAcquiredAt(int32_t level) const;
    /// Gives the player what the level brings. None when it isn't reached, or was taken before.
    std::optional<Rewards> RewardTo(int32_t level);
    /// There is a reward to take.
    Notification& GetRewardNotification();

    void LoadPersistentDataNew(const NewModels::Chest& data);
    void Activate();
    NewModels::Chest GetPersistentDataNew() const;

private:
    void BuildLoots();
    /// One round of draws, and the experience for it.
    void Draw(int32_t open, bool merge, Rewards& rewards);
    void UpdateRewardAcquired(int32_t level);
    void UpdateNotification();
    void UpdateReplica() const;

    const ChestData& _data;
    UserClient& _owner;
    LevelSystem _levelSystem;
    std::vector<ItemLoot> _itemLoots;
    /// Bit n for level n.
    uint32_t _isRewardAcquiredAtLevelFlags = 0;
    std::unique_ptr<Notification> _rewardNotification;
    Subscriptions _whileActive;
};
