#pragma once

#include "engine/core/OrderedMap.h"
#include "progression/enemies/EnemyCollectionItem.h"

#include <functional>

/// The enemies that a player has defeated, kind by kind, and what he gained from it.
class EnemyCollection {
public:
    /// After one was levelled here.
    Event<EnemyCollectionItem&> OnLevelUpEvent;
    /// How many levels came together.
    Event<int32_t> OnLevelUpAllEvent;

    explicit EnemyCollection(UserClient& user) : _user(user) {}

    /// By the id of the enemy's data; none for one that isn't collected.
    EnemyCollectionItem* GetCollectionItem(uint32_t id) const;
    std::vector<EnemyCollectionItem*> GetCollectionItemAll() const;

    /// For whoever sees an enemy fall. One that isn't collected counts for nothing.
    void CollectItem(uint32_t id, int32_t amount);
    TryResult LevelUpCollection(uint32_t id);
    TryResult LevelUpCollectionImmediately(uint32_t id);
    /// As far as what was collected goes.
    TryResult LevelUpCollectionAll();

    void LoadPersistentDataNew(const NewModels::EnemyCollection& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::EnemyCollection& data) const;

private:
    TryResult LevelUp(uint32_t id, TryResult (EnemyCollectionItem::*levelUp)());

    UserClient& _user;
    OrderedMap<uint32_t, std::unique_ptr<EnemyCollectionItem>> _itemIdToCollection;
};
