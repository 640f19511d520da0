/*
 * Sells products and keeps what a user has bought. BuyProduct checks connection, multiplier,
 * product, index and chest in that order, then goes on by the cost type. After a success
 * HandleBuyCompleted counts the purchase, gives the rewards and raises OnBuyCompletedEvent, before
 * the caller's callback is answered. ShopProgress builds one ProductProgress for each product of
 * the settings and lays the stored state over them. It has to be loaded before it is activated,
 * since activation already looks at the stored times.
 */
#include "content/shop/Shop.h"

#include "app/ApplicationManager.h"
#include "engine/core/Log.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/OutsideServices.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "progression/items/Inventory.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

#include <cmath>

static void Answer(const BuyCallback& callback, EBuyResult result, UITextArgs text = {}) {
    if (callback) callback({result, std::move(text)});
}

static Task<> AskQuestion() {
    // Captured by copy below, because this function returns before the alert is answered.
    const TaskSource<> yes;
    GameUi::Get().OpenAlertAsync(AlertTags::Purchase, [yes] { yes.SetResult(); });
    return yes.GetTask();
}
static Task<> AskAsync(std::function<void(bool)> answer) {
    // Stays false when the question is cancelled, so the answer comes in both cases: true for yes,
    // false for cancelled.
    bool isYes = false;
    try {
        co_await AskQuestion();
        isYes = true;
    } catch (const TaskCancelled&) {
    }
    answer(isYes);
}

const ProductData* ShopServiceClient::GetProduct(uint32_t id) const {
    for (const ProductData& product : GetProductAll()) {
        if (product.GetId() == id) return &product;
    }
    return nullptr;
}

bool ShopServiceClient::IsProductBuyable(UserClient& buyer, uint32_t id) const {
    const ProductProgress* progress = buyer.Get<ShopProgress>().GetProductProgress(id);
    if (!progress || !progress->IsUnlocked()) return false;
    const EProductQuantityType type = progress->GetData().quantityType;
    // A DailyLimited product with a quantity of 3 passes after 2 purchases and is refused after 3.
    // None is refused whatever the quantity.
    return type == EProductQuantityType::Unlimited || (type != EProductQuantityType::None && progress->GetBuyableQuantity() > 0);
}

bool ShopServiceClient::HasBuyCost(UserClient& user, const ProductCost& cost) const {
    // Advertisements are the one price that Buy takes, so any other cost type gives false even if
    // the user could pay it.
    return cost.costType == EProductCostType::RewardedAd && AdServiceClient::GetInstance().CanShowAd(user, cost.rewardedAd.rewardedAdId.GetShortId());
}

// The empty optional picks the private overload. It is not the same as 1.0: without a multiplier
// HandleBuyCompleted also saves, and a chest is opened by the shorter call.
void ShopServiceClient::BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, BuyCallback callback) { BuyProduct(buyer, id, argIndex, std::optional<double>(), std::move(callback)); }
void ShopServiceClient::BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, double buyMultiplier, BuyCallback callback) {
    BuyProduct(buyer, id, argIndex, std::optional<double>(buyMultiplier), std::move(callback));
}

void ShopServiceClient::BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, std::optional<double> buyMultiplier, BuyCallback callback) {
    if (!NetworkManagerClient::GetInstance().IsConnected()) {
        const UITextArgs text{"Shop_PurchaseFail_Network", true};
        GameUi::Get().ShowMessage(text);
        return Answer(callback, EBuyResult::NetworkDisconnected, text);
    }
    const UITextArgs notEnough{std::string(LocalizedTextKey::Common_NotEnough), true};
    const ProductData* product = GetProduct(id);
    // Captures by reference, so it may be called only before BuyProduct returns. product can be
    // null here, and the event then carries null.
    const auto refuse = [&] {
        HandleBuyCompleted(buyer, product, EBuyResult::Fail, argIndex, buyMultiplier);
        GameUi::Get().ShowMessage(notEnough);
        Answer(callback, EBuyResult::Fail, notEnough);
    };
    // The multiplier scales the price, so 0.5 would halve it; NaN and infinity are refused as
    // well, since no amount could be worked out from them.
    if (buyMultiplier && !(std::isfinite(*buyMultiplier) && *buyMultiplier >= 1.0)) return refuse();
    // The order matters: product is tested before args is read, and a negative index is refused
    // before the cast to size_t would turn it into a huge one.
    if (!product || !IsProductBuyable(buyer, id) || argIndex < 0 || argIndex >= std::ssize(product->args)) return refuse();
    const ProductArgs& args = product->args[size_t(argIndex)];
    if (args.reward.rewardType == EProductRewardType::Chest) {
        const Chest* chest = buyer.Get<ShopProgress>().GetProductProgress(id)->Reward;
        if (!chest || !chest->CanOpen()) return refuse();
    }
    const double multiplier = buyMultiplier.value_or(1.0);
    // Gives false for a cost that isn't Normal, so a product without priorCost falls through to
    // its cost. An amount of 100 with a multiplier of 2.5 becomes 250.
    const auto pay = [&](const ProductCost& cost) {
        ItemCost price = cost.normalCost.GetItemCost(0);
        price.Amount = ToInt64(double(price.Amount) * multiplier);
        return cost.costType == EProductCostType::Normal && buyer.GetInventory().Pay(price);
    };
    switch (args.cost.costType) {
    case EProductCostType::RewardedAd:
        AdServiceClient::GetInstance().ShowAd(buyer, args.cost.rewardedAd.rewardedAdId.GetShortId(), [=, this, &buyer](EAdShownResult shown) {
            const EBuyResult result = shown == EAdShownResult::Success ? EBuyResult::Success : EBuyResult::AdFailed;
            // One film pays for one reward: a multiplier of 3.0 becomes 1.0. A missing one stays
            // missing, so that the purchase is still saved.
            HandleBuyCompleted(buyer, product, result, argIndex, buyMultiplier ? std::optional(1.0) : std::nullopt);
            Answer(callback, result);
        });
        return;
    case EProductCostType::Normal:
        // If priorCost is paid, the second call isn't made, so one purchase takes one of the two.
        if (!pay(args.priorCost) && !pay(args.cost)) return refuse();
        HandleBuyCompleted(buyer, product, EBuyResult::Success, argIndex, buyMultiplier);
        return Answer(callback, EBuyResult::Success, notEnough);
    case EProductCostType::InAppPurchase: {
        if (!OutsideServices::Get().store->IsOpen()) {
            const UITextArgs text{"Shop_CanNOTInAppPurchase", true};
            GameUi::Get().ShowMessage(text);
            return Answer(callback, EBuyResult::Fail, text);
        }
        AskAsync([=, this, &buyer](bool isYes) {
            // The question may be answered after the user has gone; then buyer isn't touched and
            // the callback isn't called.
            if (!UserClient::IsLocalActive()) return;
            const EBuyResult result = isYes ? EBuyResult::Success : EBuyResult::Fail;
            HandleBuyCompleted(buyer, product, result, argIndex, buyMultiplier);
            Answer(callback, result);
        });
        return;
    }
    default: Answer(callback, EBuyResult::Fail, notEnough);
    }
}

void ShopServiceClient::HandleBuyCompleted(UserClient& buyer, const ProductData* product, EBuyResult result, int32_t argIndex, std::optional<double> buyMultiplier) {
    // Stays empty when nothing is given, and the event then gets null. It ends with this method,
    // so a listener mustn't keep the pointer.
    std::optional<Rewards> rewards;
    if (product && result == EBuyResult::Success) {
        ProductProgress* progress = buyer.Get<ShopProgress>().GetProductProgress(product->GetId());
        if (progress) progress->OnBuyCompleted();
        const ProductRewards& reward = product->args[size_t(argIndex)].reward;
        if (reward.rewardType == EProductRewardType::Chest) {
            rewards = buyMultiplier ? progress->Reward->Open(reward.chestOpen, *buyMultiplier, *buyMultiplier > 1.0) : progress->Reward->Open(reward.chestOpen);
            rewards->RewardTo(buyer);
        } else if (reward.rewardType != EProductRewardType::None) {
            for (int32_t i = 0; i < buyMultiplier.value_or(1.0); ++i) {
                // A new set for each round; adding to the old one would give the earlier rewards
                // again.
                rewards.emplace();
                for (const ProductReward& one : reward.rewards) rewards->AddReward(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*one.rewardItem), one.rewardAmount));
                rewards->RewardTo(buyer);
            }
        }
        if (!buyMultiplier) CloudSaveServiceClient::GetInstance().SaveReplica();
    }
    (*OnBuyCompletedEvent)(result, product, buyer, rewards ? &*rewards : nullptr);
}

void ShopServiceClient::Buy(UserClient& user, const ProductCost& cost, BuyCallback callback) {
    if (!NetworkManagerClient::GetInstance().IsConnected()) {
        const UITextArgs text{"Shop_PurchaseFail_Network", true};
        GameUi::Get().ShowMessage(text);
        return Answer(callback, EBuyResult::NetworkDisconnected, text);
    }
    // No product is involved: nothing is counted or given here, so the caller has to act on the
    // answer.
    if (cost.costType != EProductCostType::RewardedAd) return Answer(callback, EBuyResult::Fail);
    AdServiceClient::GetInstance().ShowAd(user, cost.rewardedAd.rewardedAdId.GetShortId(),
                                          [=](EAdShownResult shown) { Answer(callback, shown == EAdShownResult::Success ? EBuyResult::Success : EBuyResult::Fail); });
}

// ----

void ProductProgress::LoadPersistentDataNew(const NewModels::ProductProgress& data) {
    if (data.isUnlocked) _lock.Drop();
    _purchaseCount = data.purchasedCount;
    // A missing or unreadable time begins the period now and keeps the stored count.
    _lastRefreshTime = TimeUtils::Now();
    try {
        if (!data.lastRefreshTime.empty()) _lastRefreshTime = TimeUtils::ToDateTimeFrom(data.lastRefreshTime);
    } catch (const ReadError&) {
        Log::CaughtError("ProductProgress");
    }
}
void ProductProgress::Activate() {
    Refresh();
    _lock.Activate([this] { UpdateReplica(); });
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { Refresh(); });
}
void ProductProgress::Refresh() {
    using enum TimeUtils::EPeriod;
    const EProductQuantityType type = _data.quantityType;
    const bool isOver = (type == EProductQuantityType::DailyLimited && TimeUtils::IsOver(Day, _lastRefreshTime)) ||
                        (type == EProductQuantityType::WeeklyLimited && TimeUtils::IsOver(Week, _lastRefreshTime)) ||
                        (type == EProductQuantityType::MonthlyLimited && TimeUtils::IsOver(Month, _lastRefreshTime));
    if (!isOver) return;
    _purchaseCount = 0;
    // Without the new stamp a weekly count would be cleared again on the following days.
    _lastRefreshTime = TimeUtils::Now();
    UpdateReplica();
}
void ProductProgress::OnBuyCompleted() {
    ++_purchaseCount;
    UpdateReplica();
}
NewModels::ProductProgress ProductProgress::GetPersistentDataNew() const { return {_lock.IsUnlocked(), _purchaseCount, TimeUtils::ToStringYMDHMSFrom(_lastRefreshTime)}; }
void ProductProgress::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Shop_Products_Id, _data.GetId()), GetPersistentDataNew());
}

ProductProgress* ShopProgress::GetProductProgress(uint32_t id) const {
    for (const auto& product : _products) {
        if (product->GetData().GetId() == id) return product.get();
    }
    return nullptr;
}
void ShopProgress::LoadPersistentDataNew(const NewModels::ShopProgress& data) {
    if (!ShopServiceClient::HasInstance()) return;
    // The settings say which products there are: a new one starts without stored state, and stored
    // entries of a product that is gone are passed over below.
    for (const ProductData& product : ShopServiceClient::GetInstance().GetProductAll()) {
        _products.push_back(std::make_unique<ProductProgress>(product));
        // The chest is added before the stored chests are read at the end; args[0] must be there
        // and name it.
        if (product.productItemType == EProductItemType::Chest) _products.back()->Reward = &_chests.AddChest(*product.args[0].reward.chest);
    }
    for (const auto& [id, stored] : data.products) {
        if (ProductProgress* product = GetProductProgress(id)) product->LoadPersistentDataNew(stored);
    }
    _chests.LoadPersistentDataNew(data.chests);
}
void ShopProgress::Activate() {
    for (const auto& product : _products) product->Activate();
    _chests.Activate();
}
void ShopProgress::UpdatePersistentDataNew(NewModels::ShopProgress& data) const {
    // Written entry by entry, so what data holds under other ids stays.
    for (const auto& product : _products) data.products[product->GetData().GetId()] = product->GetPersistentDataNew();
    _chests.UpdatePersistentDataNew(data.chests);
}
