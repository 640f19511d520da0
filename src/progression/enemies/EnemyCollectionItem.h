#pragma once

#include "engine/core/Event.h"
#include "framework/ui/TryResult.h"
#include "progression/abilities/AbilityHandler.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/locks/Notification.h"
#include "records/state/InventoryRecords.h"

struct EnemyCollectionItemData;

/// One kind of enemy: how many of them the player has defeated, and the levels that he made of them. Their abilities
/// are his for good.
class EnemyCollectionItem final : public Lifetime, public IAbilityOwner {
public:
    Event<EnemyCollectionItem&> OnCollectedEvent;
    Event<EnemyCollectionItem&> OnLevelUpEvent;

    /// The data outlives it.
    EnemyCollectionItem(const EnemyCollectionItemData& data, UserClient& user);

    const EnemyCollectionItemData& GetData() const { return _data; }
    UserClient& GetUser() const override { return _user; }
    uint32_t GetId() const;

    /// At least one was defeated.
    bool IsUnlocked() const { return _level > 0 || _amount > 0; }
    bool IsAbilityUnlocked() const { return _level > 0; }
    int32_t GetLevel() const { return _level; }
    int32_t GetMaxLevel() const;
    bool IsMaxLevel() const { return _level >= GetMaxLevel(); }
    /// Not spent yet.
    int32_t GetAmount() const { return _amount; }
    /// The next level takes so many.
    int32_t GetCurrentMaxAmount() const;
    AbilityHandler& GetAbilityHandler() { return _abilityHandler; }
    /// Enough of them have fallen for the next level.
    bool CanLevelUp() const { return IsUnlocked() && !IsMaxLevel() && _amount >= GetCurrentMaxAmount(); }
    /// The next level can be had.
    Notification& GetNotification();

    void AddAmount(int32_t amount);
    TryResult LevelUp();
    /// Pays with something else, and keeps what was collected. Refused while the level can be had for nothing.
    TryResult LevelUpImmediately();
    /// Beyond the ends it goes to them with `clamp`, and is refused without.
    void SetLevel(int32_t level, bool clamp);

    void LoadPersistentDataNew(const NewModels::EnemyCollectionItem& data);
    void Activate();
    NewModels::EnemyCollectionItem GetPersistentDataNew() const { return {_amount, _level}; }

private:
    void ChangeLevel(int32_t level);
    void UpdateNotification();
    void UpdateReplica() const;

    const EnemyCollectionItemData& _data;
    UserClient& _user;
    AbilityHandler _abilityHandler;
    int32_t _level = 0;
    int32_t _amount = 0;
    std::unique_ptr<Notification> _notification;
};
