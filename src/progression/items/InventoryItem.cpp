/*
 * Counts one thing in one of two ways, chosen by its data: as a plain 64-bit number or as a
 * flexible one. Gain, Spend and SetAmount all end in HandleAmountChanged, which passes the whole
 * record to GameStateReplicas and then tells the listeners. An item is constructed, given its lock
 * and its user, loaded and then activated; loading itself neither replicates nor raises an event.
 */
#include "progression/items/InventoryItem.h"

#include "engine/core/Math.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

InventoryItem::InventoryItem(const InventoryItemData& data, int64_t amount) : _data(data), _amount(amount), _flexibleAmount(data.HasFlexibleAmount() ? amount : 0) {}

void InventoryItem::MakeLock() { _lock.Make(_data.GetLockSettings(), this); }

uint32_t InventoryItem::GetId() const { return _data.GetId(); }
const LocalizedString& InventoryItem::GetLocalizedName() const { return _data.GetLocalizedName(); }
const Picture* InventoryItem::GetIcon() const { return _data.GetIcon(); }
int32_t InventoryItem::GetGrade() const { return _data.GetGrade(); }
std::string InventoryItem::GetGradeKey() const { return ItemManager::GetGradeKey(GetGrade()); }
int32_t InventoryItem::GetOrder() const { return _data.GetOrder(); }
bool InventoryItem::IsSynthesizable() const { return _data.IsSynthesizable(); }
uint32_t InventoryItem::GetSynthesisOutputId() const { return _data.GetSynthesisOutputId(); }
bool InventoryItem::HasFlexibleAmount() const { return _data.HasFlexibleAmount(); }

std::string InventoryItem::GetAmountText() const { return HasFlexibleAmount() ? _flexibleAmount.ToString() : FlexibleNumber::ToStringFrom(_amount); }

// A negative amount is ignored, but zero passes and still replicates and raises the event.
void InventoryItem::Gain(int64_t amount) {
    if (amount < 0) return;
    if (HasFlexibleAmount()) _flexibleAmount += amount;
    else _amount = SaturatingAdd(_amount, amount);
    HandleAmountChanged();
}

bool InventoryItem::CanSpend(int64_t amount) const {
    // A price below nothing would be a gift.
    if (amount < 0 || !IsUnlocked()) return false;
    return HasFlexibleAmount() ? _flexibleAmount >= amount : _amount >= amount;
}

bool InventoryItem::Spend(int64_t amount) {
    if (!CanSpend(amount)) return false;
    // CanSpend has made sure there is enough, so the count can't fall below zero: of 5 held,
    // spending 5 leaves 0, and 6 was refused above.
    if (HasFlexibleAmount()) _flexibleAmount -= amount;
    else _amount -= amount;
    HandleAmountChanged();
    return true;
}

void InventoryItem::SetAmount(int64_t amount) {
    if (HasFlexibleAmount()) _flexibleAmount.SetNumber(amount);
    else _amount = amount;
    HandleAmountChanged();
}

void InventoryItem::HandleAmountChanged() {
    UpdateReplica();
    OnAmountChangedEvent(*this);
}

void InventoryItem::Activate() {
    // Set before the lock starts, because the lock may open at once and Item::HandleUnlocked asks
    // IsActivated.
    _isActivated = true;
    _lock.Activate([this] { HandleUnlocked(); });
}

NewModels::InventoryItem InventoryItem::GetPersistentDataNew() const {
    NewModels::InventoryItem data;
    data.isUnlocked = IsUnlocked();
    // Only one of the two amounts is written, and a filled fAmount tells loading which way was
    // used.
    if (HasFlexibleAmount()) _flexibleAmount.UpdatePersistentDataNew(data.fAmount.emplace());
    else data.amount = _amount;
    return data;
}

void InventoryItem::LoadPersistentDataNew(const NewModels::InventoryItem& data) {
    // A stored false leaves the lock as it is; loading never locks anything again.
    if (data.isUnlocked) _lock.Drop();
    // A newer game may count this thing in the other way.
    if (HasFlexibleAmount()) {
        // A record with a plain amount of 250 and no fAmount ends up as the flexible number 250.
        if (data.fAmount) _flexibleAmount.LoadPersistentDataNew(*data.fAmount);
        else _flexibleAmount.SetNumber(data.amount);
    } else {
        _amount = data.amount;
        // The flexible amount is turned to only where the plain one is 0; a plain 40 stays 40
        // whatever fAmount holds.
        if (data.fAmount && data.amount == 0) {
            ObscuredFlexibleNumber amount;
            amount.LoadPersistentDataNew(*data.fAmount);
            _amount = amount.ToLong();
        }
    }
}

void InventoryItem::UpdateReplica() const {
    // GetPersistentDataNew is virtual, so an Item sends its level, awakening and potential along.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Inventory_Items_Id, GetId()), GetPersistentDataNew());
}
