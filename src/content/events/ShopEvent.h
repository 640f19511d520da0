/*
 * Splits a shop into what is the same for all players and what one player has bought. ShopEvent
 * reads products and drops from its EventData and keeps no counts; BuyProduct is handed a
 * ShopEventProgress and records the purchase there. Both look a product up by Id - 1, so the Ids
 * must follow the order of the list.
 */
#pragma once

#include "content/events/EventProgress.h"
#include "content/events/GameEvent.h"
#include "framework/ui/TryResult.h"

class ShopEventProgress;

/// Sells things for what enemies drop while it runs.
class ShopEvent final : public GameEvent {
public:
    explicit ShopEvent(const EventData& data) : GameEvent(data) {}

    const std::vector<EventProduct>& GetProductAll() const { return _data.Products; }
    // Points into the event's own data, and is null for an empty list, where front() would be
    // undefined.
    const EventProductCost* GetAnyCost() const override { return _data.Products.empty() ? nullptr : &_data.Products.front().Cost; }
    static bool IsQuantityUnlimitable(const EventProduct& product) { return product.MaxQuantity == 0; }
    /// `rewards` is what was bought.
    TryResult BuyProduct(ShopEventProgress& progress, const EventProduct& product, Rewards& rewards) const;

    int32_t GetDropCount() const { return _data.DropCount; }
    const std::vector<EventDropReward>& GetEventDropRewards() const { return _data.DropRewards; }
};

class ShopEventProgress final : public EventProgress {
public:
    // The event must be a ShopEvent: it is cast without a check to size the counts by its
    // products.
    ShopEventProgress(GameEvent& event, UserClient& user);

    /// 0 for a product that isn't there.
    int32_t GetPurchased(uint32_t productId) const { return productId - 1 < _purchased.size() ? _purchased[productId - 1] : 0; }
    void AddPurchased(uint32_t productId);

    NewModels::EventProgress GetPersistentDataNew() const override { return {NewModels::ShopEventProgress{_purchased}}; }
    void LoadPersistentDataNew(const NewModels::EventProgress& data) override;

private:
    /// By product, in the event's order.
    std::vector<int32_t> _purchased;
};
