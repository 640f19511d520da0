#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "progression/items/IInventoryItem.h"
#include "progression/items/InventorySettings.h"
#include "records/state/InventoryRecords.h"

#include <functional>
#include <memory>
#include <vector>

class InventoryItem;
struct ItemCost;

/// All things that a player can own, with how many of each he has. Every thing that the loaded data knows is there from
/// the start; to change how many there are of it, ask the thing itself.
class Inventory {
public:
    /// After something was added or removed here, rather than through the thing itself.
    Event<IInventoryItem&> OnItemChangedEvent;

    Inventory(const InventorySettings& settings, UserClient& user);
    ~Inventory();

    /// None for an id that isn't there.
    IInventoryItem* GetItemById(uint32_t id) const;
    InventoryItem* GetInventoryItemById(uint32_t id) const;
    /// What a price is paid with; none where it is one in no thing.
    InventoryItem* FindMeansOf(const ItemCost& cost) const;
    /// Those that belong to a list of data, in its order, and that match.
    template <class Collectables>
    std::vector<IInventoryItem*> GetItemAllFrom(const Collectables& collectables, const std::function<bool(const IInventoryItem&)>& match = {}) const;
    size_t GetCount() const { return _idToItem.size(); }
    bool IsFull() const;

    /// More of what is there already; a new thing only where there is room.
    void AddItem(std::unique_ptr<IInventoryItem> item);
    bool CanRemoveItem(uint32_t id, int64_t amount) const;
    bool RemoveItem(uint32_t id, int64_t amount);
    /// A price in no thing is none that can be paid.
    bool CanPay(const ItemCost& cost) const;
    bool Pay(const ItemCost& cost);

    void LoadPersistentDataNew(const NewModels::Inventory& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Inventory& data) const;

private:
    InventorySettings _settings;
    UserClient& _user;
    OrderedMap<uint32_t, std::unique_ptr<IInventoryItem>> _idToItem;
};

template <class Collectables>
std::vector<IInventoryItem*> Inventory::GetItemAllFrom(const Collectables& collectables, const std::function<bool(const IInventoryItem&)>& match) const {
    std::vector<IInventoryItem*> items;
    for (const auto* data : collectables) {
        IInventoryItem* item = GetItemById(data->GetId());
        if (item && (!match || match(*item))) items.push_back(item);
    }
    return items;
}
