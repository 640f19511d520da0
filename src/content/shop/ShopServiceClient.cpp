/*
 * Takes a purchase from the request to the answer. Both public ways to buy a product pack a
 * Purchase, which is tested and then sent to one of three ways of paying, by its cost type. Paying
 * with things ends within the call, while an advertisement or the store carries a copy of the
 * purchase into a callback. A paid purchase then goes through HandleBuyCompleted, which gives the
 * rewards and raises the event before the buyer's own callback is answered. Refuse takes the same
 * way with a failure, so listeners hear of it too.
 */
#include "content/shop/ShopServiceClient.h"

#include "content/shop/AdServiceClient.h"
#include "content/shop/ShopProgress.h"
#include "content/shop/StoreQuestion.h"
#include "engine/core/Math.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardManager.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

#include <algorithm>
#include <cmath>

struct ShopServiceClient::Purchase {
    // Tests nothing, so it may be called only once IsPossible has found the product and the index
    // to be good.
    const ProductArgs& GetArgs() const { return product->args[static_cast<size_t>(argIndex)]; }
    // The callback may be empty, for a buyer who doesn't want an answer.
    void Answer(EBuyResult result, std::string_view textKey = {}) const {
        if (callback) callback({result, {std::string(textKey), true}});
    }

    // Copies of the purchase that wait for an advertisement or the store still refer to this user,
    // so he has to outlive the wait.
    UserClient& buyer;
    /// None for an id that isn't there.
    const ProductData* product;
    int32_t argIndex;
    // Counts only for what is paid with things; the other two ways of paying set it back to 1.
    double multiplier;
    /// One of many would keep the server busy.
    bool isSavedAtOnce;
    BuyCallback callback;
};

// The pointer leads into the settings' own list and holds only as long as that list doesn't
// change.
const ProductData* ShopServiceClient::GetProduct(uint32_t productId) const {
    const auto found = std::ranges::find(GetProductAll(), productId, &ProductData::GetId);
    return found == GetProductAll().end() ? nullptr : &*found;
}

// An id the player has no progress for counts as not buyable.
bool ShopServiceClient::IsProductBuyable(UserClient& buyer, uint32_t productId) const {
    const ProductProgress* product = buyer.Get<ShopProgress>().GetProductProgress(productId);
    return product && product->IsBuyable();
}

// Says no to every cost type but the advertisement, in step with Buy, so the two have to change
// together.
bool ShopServiceClient::HasBuyCost(UserClient& user, const ProductCost& cost) const {
    return cost.costType == EProductCostType::RewardedAd && AdServiceClient::GetInstance().CanShowAd(user, cost.rewardedAd.GetRewardedAdId());
}

// An index outside args gives 0 as well: with two args, both -1 and 2 do.
int64_t ShopServiceClient::GetAcquirableMileage(UserClient& user, uint32_t productId, int32_t argIndex) const {
    const ProductProgress* product = user.Get<ShopProgress>().GetProductProgress(productId);
    if (!product || argIndex < 0 || argIndex >= std::ssize(product->GetData().args)) return 0;
    const ProductCost& cost = product->GetData().args[static_cast<size_t>(argIndex)].cost;
    return cost.costType == EProductCostType::InAppPurchase ? ToInt64(cost.mileage) : 0;
}

// ---- buying

/// Whoever has no line to the server gets nothing that the server wouldn't know of.
static bool CheckConnected(const BuyCallback& callback) {
    if (NetworkManagerClient::GetInstance().IsConnected()) return true;
    const UITextArgs text{"Shop_PurchaseFail_Network", true};
    GameUi::Get().ShowMessage(text);
    if (callback) callback({EBuyResult::NetworkDisconnected, text});
    return false;
}

// Bought once and saved as soon as the rewards are given. The overload with a multiplier leaves
// that save out, unless a chest is opened or the store was paid.
void ShopServiceClient::BuyProduct(UserClient& buyer, uint32_t productId, int32_t argIndex, BuyCallback callback) {
    BuyProduct({buyer, GetProduct(productId), argIndex, 1.0, true, std::move(callback)});
}

void ShopServiceClient::BuyProduct(UserClient& buyer, uint32_t productId, int32_t argIndex, double buyMultiplier, BuyCallback callback) {
    BuyProduct({buyer, GetProduct(productId), argIndex, buyMultiplier, false, std::move(callback)});
}

void ShopServiceClient::BuyProduct(Purchase purchase) {
    if (!CheckConnected(purchase.callback)) return;
    if (!IsPossible(purchase)) return Refuse(purchase, LocalizedTextKey::Common_NotEnough);
    // The way of paying follows from cost alone. Only PayWithThings looks at priorCost, so a
    // product whose cost is an advertisement never takes it.
    switch (purchase.GetArgs().cost.costType) {
    case EProductCostType::Normal: return PayWithThings(purchase);
    case EProductCostType::RewardedAd: return PayWithAd(std::move(purchase));
    case EProductCostType::InAppPurchase: return PayInStore(std::move(purchase));
    default: return purchase.Answer(EBuyResult::Fail, LocalizedTextKey::Common_NotEnough);
    }
}

bool ShopServiceClient::IsPossible(const Purchase& purchase) const {
    // Less than once would cost nothing, and NaN is no number of times.
    if (!std::isfinite(purchase.multiplier) || purchase.multiplier < 1.0) return false;
    // The null test has to come first, as the range of the index is read from the product.
    if (!purchase.product || purchase.argIndex < 0 || purchase.argIndex >= std::ssize(purchase.product->args)) return false;
    // HandleBuyCompleted later uses this progress without a test, so nothing may pass here that
    // has none.
    const ProductProgress* progress = purchase.buyer.Get<ShopProgress>().GetProductProgress(purchase.product->GetId());
    if (!progress || !progress->IsBuyable()) return false;
    // An empty one would take the price for nothing.
    return purchase.GetArgs().reward.rewardType != EProductRewardType::Chest || (progress->GetChest() && progress->GetChest()->CanOpen());
}

// Tries priorCost first and cost only when that couldn't be paid, so one of the two is taken and
// never both. Rewards follow only after Pay has succeeded.
void ShopServiceClient::PayWithThings(const Purchase& purchase) {
    const auto pay = [&](const ProductCost& cost) {
        // A priorCost of another type counts as not paid, and the turn passes to cost.
        if (cost.costType != EProductCostType::Normal) return false;
        ItemCost price = cost.normalCost.GetItemCost(0);
        // The multiplier is a double, so the price is worked out as one and then made whole again:
        // 100 bought 3 times costs 300.
        price.Amount = ToInt64(static_cast<double>(price.Amount) * purchase.multiplier);
        return purchase.buyer.GetInventory().Pay(price);
    };
    if (!pay(purchase.GetArgs().priorCost) && !pay(purchase.GetArgs().cost)) return Refuse(purchase, LocalizedTextKey::Common_NotEnough);
    HandleBuyCompleted(purchase, EBuyResult::Success);
    purchase.Answer(EBuyResult::Success);
}

void ShopServiceClient::PayWithAd(Purchase purchase) {
    // One advertisement pays for one purchase, so a multiplier of 10 becomes 1. This has to happen
    // before the lambda copies the purchase, or the rewards would still be given 10 times.
    purchase.multiplier = 1.0;
    // The purchase is captured by value, since this function may have returned before the
    // advertisement ends.
    AdServiceClient::GetInstance().ShowAd(purchase.buyer, purchase.GetArgs().cost.rewardedAd.GetRewardedAdId(), [=, this](EAdShownResult shown) {
        const EBuyResult result = shown == EAdShownResult::Success ? EBuyResult::Success : EBuyResult::AdFailed;
        // A failed advertisement goes through here too, so that listeners hear of it; no rewards
        // are given then.
        HandleBuyCompleted(purchase, result);
        purchase.Answer(result);
    });
}

void ShopServiceClient::PayInStore(Purchase purchase) {
    // Tested before the question, so the player isn't asked to pay a store that is closed.
    if (!StoreQuestion::IsOpen()) return Refuse(purchase, "Shop_CanNOTInAppPurchase");
    purchase.multiplier = 1.0;
    // Overrides what the caller chose: what was bought in the store is saved even if it came
    // through the overload with a multiplier.
    purchase.isSavedAtOnce = true;
    StoreQuestion::Ask(*purchase.product, purchase.GetArgs().cost, [=, this](bool isPaid) {
        const EBuyResult result = isPaid ? EBuyResult::Success : EBuyResult::Fail;
        HandleBuyCompleted(purchase, result);
        purchase.Answer(result);
    });
}

// Also reached without a product or with a bad index, so GetArgs mustn't be used here; the event
// then carries what GetProduct found, which may be null.
void ShopServiceClient::Refuse(const Purchase& purchase, std::string_view textKey) {
    HandleBuyCompleted(purchase, EBuyResult::Fail);
    GameUi::Get().ShowMessage({std::string(textKey), true});
    purchase.Answer(EBuyResult::Fail, textKey);
}

/// The things of one purchase; what comes out of a chest is a matter of luck.
static Rewards GiveRewards(const ProductRewards& data, UserClient& buyer) {
    Rewards rewards;
    for (const ProductReward& reward : data.rewards) {
        // The cast is to a reference and throws std::bad_cast on a mismatch, so each item listed
        // in a product must also be an IRewardData.
        rewards.AddReward(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*reward.rewardItem), reward.rewardAmount));
    }
    rewards.RewardTo(buyer);
    return rewards;
}

void ShopServiceClient::HandleBuyCompleted(const Purchase& purchase, EBuyResult result) {
    // Anything but a success ends here, before the progress is touched, and listeners get null in
    // place of the rewards.
    if (result != EBuyResult::Success) return (*OnBuyCompletedEvent)(result, purchase.product, purchase.buyer, nullptr);
    ProductProgress& progress = *purchase.buyer.Get<ShopProgress>().GetProductProgress(purchase.product->GetId());
    progress.OnBuyCompleted();
    const ProductRewards& reward = purchase.GetArgs().reward;
    Rewards rewards;
    if (reward.rewardType == EProductRewardType::Chest) {
        // The chest is opened in one call that takes the multiplier along. The last argument is
        // true only above 1: false for 1, true for 10.
        rewards = progress.GetChest()->Open(reward.chestOpen, purchase.multiplier, purchase.multiplier > 1.0);
        rewards.RewardTo(purchase.buyer);
    } else {
        for (int32_t i = 0; i < purchase.multiplier; ++i) rewards = GiveRewards(reward, purchase.buyer);
    }
    // Neither what was paid for nor what was drawn by chance is open again after a sudden end.
    if (purchase.isSavedAtOnce || reward.rewardType == EProductRewardType::Chest) CloudSaveServiceClient::GetInstance().SaveReplica();
    (*OnBuyCompletedEvent)(result, purchase.product, purchase.buyer, &rewards);
}

// Takes the price and nothing more: no progress changes, no rewards are given and
// OnBuyCompletedEvent isn't raised. What was paid for is up to the callback.
void ShopServiceClient::Buy(UserClient& user, const ProductCost& cost, BuyCallback callback) {
    if (!CheckConnected(callback)) return;
    // The callback is moved into answer, so from here on it can be reached only through answer.
    // The lambda below takes a copy of answer along, which keeps the callback alive until the
    // advertisement has ended.
    const auto answer = [callback = std::move(callback)](EBuyResult result) {
        if (callback) callback({result, {LocalizedTextKey::Common_NotEnough, true}});
    };
    if (cost.costType != EProductCostType::RewardedAd) return answer(EBuyResult::Fail);
    AdServiceClient::GetInstance().ShowAd(user, cost.rewardedAd.GetRewardedAdId(),
                                          [=](EAdShownResult shown) { answer(shown == EAdShownResult::Success ? EBuyResult::Success : EBuyResult::Fail); });
}
