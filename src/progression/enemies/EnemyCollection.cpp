/*
 * Keeps one EnemyCollectionItem for each item id and passes collecting, levelling, loading and
 * saving on to it. LoadPersistentDataNew makes the items from the player's data and then fills in
 * the saved records, so it must run before Activate, which reaches only items that exist.
 * Level-ups are announced by events, one for a single item and another for all at once.
 */
#include "progression/enemies/EnemyCollection.h"

#include "framework/LocalizedTextKey.h"
#include "progression/enemies/EnemyCollectionData.h"
#include "progression/hero/PlayerData.h"
#include "state/UserClient.h"

EnemyCollectionItem* EnemyCollection::GetCollectionItem(uint32_t id) const {
    const auto* item = _itemIdToCollection.Find(id);
    return item ? item->get() : nullptr;
}

std::vector<EnemyCollectionItem*> EnemyCollection::GetCollectionItemAll() const {
    std::vector<EnemyCollectionItem*> items;
    for (const auto& [id, item] : _itemIdToCollection) items.push_back(item.get());
    return items;
}

void EnemyCollection::CollectItem(uint32_t id, int32_t amount) {
    if (EnemyCollectionItem* item = GetCollectionItem(id)) item->AddAmount(amount);
}

// The member pointer says which way of levelling to use, so both share the lookup and the event.
// An unknown id raises no event.
TryResult EnemyCollection::LevelUp(uint32_t id, TryResult (EnemyCollectionItem::*levelUp)()) {
    EnemyCollectionItem* item = GetCollectionItem(id);
    if (!item) return {};
    TryResult result = (item->*levelUp)();
    if (result) OnLevelUpEvent(*item);
    return result;
}

TryResult EnemyCollection::LevelUpCollection(uint32_t id) { return LevelUp(id, &EnemyCollectionItem::LevelUp); }
TryResult EnemyCollection::LevelUpCollectionImmediately(uint32_t id) { return LevelUp(id, &EnemyCollectionItem::LevelUpImmediately); }

TryResult EnemyCollection::LevelUpCollectionAll() {
    int32_t count = 0;
    // Each unlocked item levels until it refuses. If one item gains 3 levels and another 2, a
    // single event reports 5, and OnLevelUpEvent stays silent.
    for (const auto& [id, item] : _itemIdToCollection) {
        while (item->IsUnlocked() && item->LevelUp()) ++count;
    }
    if (count == 0) return TryResult::Refused(LocalizedTextKey::Collection_LevelUpFailed);
    OnLevelUpAllEvent(count);
    return TryResult::Done();
}

void EnemyCollection::LoadPersistentDataNew(const NewModels::EnemyCollection& data) {
    if (const EnemyCollectionData* collection = _user.GetPlayerData().GetEnemyCollectionData()) {
        // Loading again replaces the items, so pointers handed out earlier no longer hold.
        for (const EnemyCollectionItemData& item : collection->GetItems()) _itemIdToCollection[item.itemId] = std::make_unique<EnemyCollectionItem>(item, _user);
    }
    for (const auto& [id, record] : data.items) {
        // A saved record whose id has no item is skipped.
        if (EnemyCollectionItem* item = GetCollectionItem(id)) item->LoadPersistentDataNew(record);
    }
}

void EnemyCollection::Activate() {
    for (const auto& [id, item] : _itemIdToCollection) item->Activate();
}

void EnemyCollection::UpdatePersistentDataNew(NewModels::EnemyCollection& data) const {
    // Writes every item, changed or not. Records in data under other ids stay untouched.
    for (const auto& [id, item] : _itemIdToCollection) data.items[id] = item->GetPersistentDataNew();
}
