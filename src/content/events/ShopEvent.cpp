/*
 * Sells an event's products for items from the inventory and counts what each player has bought. A
 * purchase runs from the checks through payment and the count to the reward.
 */
#include "content/events/ShopEvent.h"

#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"

TryResult ShopEvent::BuyProduct(ShopEventProgress& progress, const EventProduct& product, Rewards& rewards) const {
    // Id is unsigned, so an Id of 0 wraps to a huge number and fails the comparison.
    const bool isKnown = product.Id - 1 < _data.Products.size();
    const bool isSoldOut = !IsQuantityUnlimitable(product) && progress.GetPurchased(product.Id) >= product.MaxQuantity;
    // RemoveItem stands last because it takes the payment: && reaches it only after all other
    // checks have passed.
    const bool isPaid = isKnown && !isSoldOut && !IsExpired() && progress.GetUser().GetInventory().RemoveItem(product.Cost.Item->GetId(), product.Cost.Amount);
    if (!isPaid) return TryResult::Refused("Shop_CanNOTInAppPurchase");
    rewards = product.Reward.NewRewards();
    progress.AddPurchased(product.Id);
    rewards.RewardTo(progress.GetUser());
    return TryResult::Done();
}

// ---- the player

ShopEventProgress::ShopEventProgress(GameEvent& event, UserClient& user) : EventProgress(event, user), _purchased(static_cast<ShopEvent&>(event).GetProductAll().size()) {}

void ShopEventProgress::AddPurchased(uint32_t productId) {
    ++_purchased.at(productId - 1);
    UpdateReplica();
}

void ShopEventProgress::LoadPersistentDataNew(const NewModels::EventProgress& data) {
    const auto* stored = std::get_if<NewModels::ShopEventProgress>(&data.progress);
    if (!stored) return;
    // The event may have other products by now.
    const size_t productCount = _purchased.size();
    _purchased = stored->purchased;
    // Counts stay with their places: for 3 products, a stored 2, 1 becomes 2, 1, 0, and a fourth
    // count is dropped.
    _purchased.resize(productCount);
}
