/*
 * Owns a player's things by id and leaves the counting to them. Loading first makes the items from
 * the collections, then lays the stored records over them; Activate follows, and saving reads the
 * items back. Removing and paying look the item up, let it change its own amount, and only then
 * raise OnItemChangedEvent.
 */
#include "progression/items/Inventory.h"

#include "engine/core/Log.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemCostPreset.h"
#include "progression/items/ItemManager.h"

Inventory::Inventory(const InventorySettings& settings, UserClient& user) : _settings(settings), _user(user) {}
Inventory::~Inventory() = default;

IInventoryItem* Inventory::GetItemById(uint32_t id) const {
    const std::unique_ptr<IInventoryItem>* item = _idToItem.Find(id);
    return item ? item->get() : nullptr;
}

// Null both for an unknown id and for an item of another class, as dynamic_cast passes null
// through.
InventoryItem* Inventory::GetInventoryItemById(uint32_t id) const { return dynamic_cast<InventoryItem*>(GetItemById(id)); }
InventoryItem* Inventory::FindMeansOf(const ItemCost& cost) const { return cost.Item ? GetInventoryItemById(cost.Item->GetId()) : nullptr; }

// Kinds count here, not amounts: at size 3 with three ids held, a fourth id finds no room, while
// more of those three still goes in.
bool Inventory::IsFull() const { return _settings.type == EInventoryType::LimitedSize && std::ssize(_idToItem) >= _settings.size; }

void Inventory::AddItem(std::unique_ptr<IInventoryItem> item) {
    if (!item || item->GetAmount() < 0) return;
    const uint32_t id = item->GetId();
    if (IInventoryItem* held = GetItemById(id)) {
        held->Gain(item->GetAmount());
        OnItemChangedEvent(*item);
    } else if (!IsFull()) {
        item->SetUser(_user);
        // Taken before the move, which leaves item empty.
        IInventoryItem& added = *item;
        _idToItem[id] = std::move(item);
        OnItemChangedEvent(added);
    }
}

bool Inventory::CanRemoveItem(uint32_t id, int64_t amount) const {
    const IInventoryItem* item = GetItemById(id);
    return item && item->CanSpend(amount);
}

bool Inventory::RemoveItem(uint32_t id, int64_t amount) {
    IInventoryItem* item = GetItemById(id);
    // Spend checks for itself, so no call to CanRemoveItem is needed first.
    if (!item || !item->Spend(amount)) return false;
    OnItemChangedEvent(*item);
    return true;
}

bool Inventory::CanPay(const ItemCost& cost) const { return cost.Item && CanRemoveItem(cost.Item->GetId(), cost.Amount); }
bool Inventory::Pay(const ItemCost& cost) { return cost.Item && RemoveItem(cost.Item->GetId(), cost.Amount); }

void Inventory::LoadPersistentDataNew(const NewModels::Inventory& data) {
    // The items must be there before the records, as a record whose id finds none is only logged
    // and skipped.
    for (std::unique_ptr<InventoryItem>& item : ItemManager::CreateItemAllFromAllCollection()) AddItem(std::move(item));
    for (const auto& [id, record] : data.items) {
        if (InventoryItem* item = GetInventoryItemById(id)) item->LoadPersistentDataNew(record);
        else Log::Warning("Inventory :: the game knows no thing with the id " + std::to_string(id));
    }
}

void Inventory::Activate() {
    for (auto& [id, item] : _idToItem) item->Activate();
}

void Inventory::UpdatePersistentDataNew(NewModels::Inventory& data) const {
    for (const auto& [id, item] : _idToItem) {
        // Writes over the records of held ids only; others already in data stay as they are.
        if (const auto* owned = dynamic_cast<const InventoryItem*>(item.get())) data.items[id] = owned->GetPersistentDataNew();
    }
}
