#pragma once

#include "content/shop/ShopSettingsSo.h"
#include "engine/core/Event.h"
#include "framework/ui/UITextArgs.h"
#include "net/services/ShopService.h"

#include <functional>

class Rewards;
class UserClient;

enum class EBuyResult { None, Success, FailToValidate, Fail, AdFailed, NetworkDisconnected };

struct BuyResult {
    EBuyResult Result = EBuyResult::None;
    /// Why not; the player has been told.
    UITextArgs ResultText;

    bool IsSuccess() const { return Result == EBuyResult::Success; }
};
using BuyCallback = std::function<void(const BuyResult&)>;

/// Sells: tests, takes the price, gives what was bought, and tells of it. Whoever buys always gets an answer, later
/// where an advertisement or the store comes first:
///
///     ShopServiceClient::GetInstance().BuyProduct(user, product.GetId(), 0, [](const BuyResult& result) { … });
class ShopServiceClient final : public GamerServiceClientT<ShopServiceClient, ShopService, ShopSettingsSo> {
public:
    /// Each purchase, also one that was refused: then there are no rewards, and perhaps no product.
    inline static SharedState<Event<EBuyResult, const ProductData*, UserClient&, const Rewards*>> OnBuyCompletedEvent;

    const std::vector<ProductData>& GetProductAll() const { return _settingsSo->GetProducts(); }
    /// None for an id that isn't there.
    const ProductData* GetProduct(uint32_t productId) const;
    bool IsProductBuyable(UserClient& buyer, uint32_t productId) const;
    /// Whether Buy could take this price now.
    bool HasBuyCost(UserClient& user, const ProductCost& cost) const;
    /// What the player gets back on his real money; 0 for all else.
    int64_t GetAcquirableMileage(UserClient& user, uint32_t productId, int32_t argIndex) const;

    void BuyProduct(UserClient& buyer, uint32_t productId, int32_t argIndex, BuyCallback callback);
    /// Several times at once, from 1 on, for as many times the price. What isn't paid with things is bought once.
    void BuyProduct(UserClient& buyer, uint32_t productId, int32_t argIndex, double buyMultiplier, BuyCallback callback);
    /// For what is no product and costs an advertisement; every other price is refused. Things are paid by Inventory::Pay.
    void Buy(UserClient& user, const ProductCost& cost, BuyCallback callback);

private:
    /// What is being bought, until it is paid or refused.
    struct Purchase;

    void BuyProduct(Purchase purchase);
    /// Why it can't be bought at all, whatever the player has.
    bool IsPossible(const Purchase& purchase) const;
    void PayWithThings(const Purchase& purchase);
    void PayWithAd(Purchase purchase);
    void PayInStore(Purchase purchase);
    void Refuse(const Purchase& purchase, std::string_view textKey);
    /// The end of each purchase: gives what was bought, and tells of it.
    void HandleBuyCompleted(const Purchase& purchase, EBuyResult result);
};
