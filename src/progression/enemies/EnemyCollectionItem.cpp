/*
 * Counts one kind of defeated enemy and turns the count, or a payment from the inventory, into
 * levels that drive the ability handler. Level changes made in play meet in ChangeLevel, which
 * brings abilities, notification and replica up to date before it fires the event. A stored state
 * comes in through LoadPersistentDataNew, which sets just the two numbers; Activate has to follow
 * for the abilities to work.
 */
#include "progression/enemies/EnemyCollectionItem.h"

#include "framework/LocalizedTextKey.h"
#include "progression/enemies/EnemyCollectionData.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

#include <algorithm>
#include <limits>

EnemyCollectionItem::EnemyCollectionItem(const EnemyCollectionItemData& data, UserClient& user) : _data(data), _user(user), _abilityHandler(data.abilitySettings, 0, *this) {}

uint32_t EnemyCollectionItem::GetId() const { return _data.itemId; }
int32_t EnemyCollectionItem::GetMaxLevel() const { return _data.maxLevel; }
int32_t EnemyCollectionItem::GetCurrentMaxAmount() const { return _data.defaultLevelUpCost.amount.GetValueAt(_level); }

void EnemyCollectionItem::AddAmount(int32_t amount) {
    // Added in 64 bits, so that the sum can't overflow before it is clamped: 2147483640 + 100
    // stays at 2147483647, and 5 - 8 ends at 0.
    _amount = static_cast<int32_t>(std::clamp<int64_t>(int64_t(_amount) + amount, 0, std::numeric_limits<int32_t>::max()));
    UpdateNotification();
    UpdateReplica();
    OnCollectedEvent(*this);
}

// ---- levels

static TryResult Refuse() { return TryResult::Refused(LocalizedTextKey::Collection_LevelUpFailed); }

TryResult EnemyCollectionItem::LevelUp() {
    if (IsMaxLevel() || _amount < GetCurrentMaxAmount()) return Refuse();
    // Paid before the level rises, since the price is looked up by the current level: with 25
    // collected and a price of 10 at level 2, 15 remain at level 3.
    _amount -= GetCurrentMaxAmount();
    ChangeLevel(_level + 1);
    return TryResult::Done();
}

TryResult EnemyCollectionItem::LevelUpImmediately() {
    if (IsMaxLevel() || CanLevelUp() || !_data.immediateLevelUpCost.item) return Refuse();
    InventoryItem* payment = _user.GetInventory().GetInventoryItemById(_data.immediateLevelUpCost.item->GetId());
    // Spend is the last of the checks, so a refusal for another reason costs nothing.
    if (!payment || !payment->Spend(_data.immediateLevelUpCost.amount.GetValueAt(_level))) return TryResult::Refused(LocalizedTextKey::Common_NotEnough);
    ChangeLevel(_level + 1);
    return TryResult::Done();
}

void EnemyCollectionItem::SetLevel(int32_t level, bool clamp) {
    // std::clamp needs a lower end that doesn't exceed the upper one, so a negative maximum is
    // turned away first. With a maximum of 10, level 12 becomes 10 with clamp and changes nothing
    // without.
    if (GetMaxLevel() < 0) return;
    const int32_t possible = std::clamp(level, 0, GetMaxLevel());
    if (clamp || possible == level) ChangeLevel(possible);
}

void EnemyCollectionItem::ChangeLevel(int32_t level) {
    _level = level;
    _abilityHandler.UpdateLevel(_level);
    _abilityHandler.Activate();
    UpdateNotification();
    UpdateReplica();
    OnLevelUpEvent(*this);
}

// ---- the red dot

Notification& EnemyCollectionItem::GetNotification() {
    // Made on the first request. Until then UpdateNotification has nothing to set, hence the call
    // right after.
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        UpdateNotification();
    }
    return *_notification;
}

void EnemyCollectionItem::UpdateNotification() {
    if (_notification) _notification->SetNotified(CanLevelUp());
}

// ---- the stored state

void EnemyCollectionItem::LoadPersistentDataNew(const NewModels::EnemyCollectionItem& data) {
    _amount = data.amount;
    _level = data.level;
}

void EnemyCollectionItem::Activate() {
    if (_level <= 0) return;
    _abilityHandler.UpdateLevel(_level);
    _abilityHandler.Activate();
}

void EnemyCollectionItem::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Collections_EnemyCollection_Items_Id, GetId()), GetPersistentDataNew());
}
