/*
 * Holds the shop's settings, the client that sells from them and what a user has bought. A
 * ProductData offers ProductArgs, picked by index, which set a cost against a reward.
 * ShopServiceClient takes the cost, and ProductProgress counts the purchase against the quantity
 * and renews the count by day, week or month. ProductProgress refers into the settings' products,
 * so these must stay in place while it lives.
 */
#pragma once

#include "content/shop/Ads.h"
#include "framework/ui/UITextArgs.h"
#include "net/services/ShopService.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/ItemCostPreset.h"
#include "progression/locks/OwnedLock.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/ChestProgresses.h"
#include "records/values/LocalizedString.h"

class UserClient;

enum class EProductItemType { None, Package, Gem, Mileage, Costume, Daily, PremiumPass, Chest, Ad, WorldBoss, Max };
/* None can't be bought at all. AccountLimited has a quantity too, but no period after which the
   count begins anew. */
enum class EProductQuantityType { None, Unlimited, DailyLimited, WeeklyLimited, MonthlyLimited, AccountLimited };
enum class EProductCostType { None, Normal, InAppPurchase, RewardedAd };
enum class EProductRewardType { None, Default, Chest, RemoveAds, PremiumPass };
/* BuyProduct gives AdFailed for a film that wasn't seen, Buy gives Fail for the same. */
enum class EBuyResult { None, Success, FailToValidate, Fail, AdFailed, NetworkDisconnected };

struct AdCost {
    SerializableGuid rewardedAdId;
    void Fields(FieldVisitor& fields) { fields("rewardedAdId", rewardedAdId); }
};
/* costType says which field holds the price: normalCost for Normal, rewardedAd for RewardedAd. */
struct ProductCost {
    EProductCostType costType = EProductCostType::None;
    ItemCostPreset normalCost;
    std::string iapProductId;
    double iapPriceKr = 0.0;
    double mileage = 0.0;
    AdCost rewardedAd;
    void Fields(FieldVisitor& fields) {
        fields("costType", costType)("normalCost", normalCost)("iapProductId", iapProductId)("iapPriceKr", iapPriceKr)("mileage", mileage)("rewardedAd", rewardedAd);
    }
};
struct ProductReward {
    const GameEntityData* rewardItem = nullptr;
    int64_t rewardAmount = 0;
    void Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount); }
};
struct ProductRewards {
    EProductRewardType rewardType = EProductRewardType::None;
    std::vector<ProductReward> rewards;
    /* Handed to the chest's Open at a purchase; other reward types don't read it. */
    int32_t chestOpen = 0;
    const ChestData* chest = nullptr;
    void Fields(FieldVisitor& fields) { fields("rewardType", rewardType)("rewards", rewards)("chestOpen", chestOpen)("chest", chest); }
};
struct ProductArgs {
    ProductCost cost;
    /* Tried before cost, and only where cost itself is Normal. It must be Normal too, or it is
       passed over. */
    ProductCost priorCost;
    ProductRewards reward;
    void Fields(FieldVisitor& fields) { fields("cost", cost)("priorCost", priorCost)("reward", reward); }
};
struct ProductData {
    SerializableGuid id;
    LocalizedString localizedName, localizedDes;
    EProductItemType productItemType = EProductItemType::None;
    EProductQuantityType quantityType = EProductQuantityType::None;
    /* Counts for the limited types; Unlimited ignores it. With 0 a limited product can't be
       bought. */
    int32_t quantity = 0;
    /* A product of the type Chest needs args[0] to name its chest. */
    std::vector<ProductArgs> args;
    LockSettings lockSettings;
    uint32_t GetId() const { return id.GetShortId(); }
    void Fields(FieldVisitor& fields) {
        fields("id", id)("localizedName", localizedName)("localizedDes", localizedDes)("productItemType", productItemType)("quantityType", quantityType);
        fields("quantity", quantity)("args", args)("lockSettings", lockSettings);
    }
};

class ShopSettingsSo final : public GamerServiceSettingsTSo<ShopSettings> {
public:
    const std::vector<ProductData>& GetProducts() const { return _products; }
    void Fields(FieldVisitor& fields) override {
        GamerServiceSettingsTSo::Fields(fields);
        fields("products", _products);
    }

private:
    std::vector<ProductData> _products;
};

struct BuyResult {
    EBuyResult Result = EBuyResult::None;
    UITextArgs ResultText;
};
using BuyCallback = std::function<void(const BuyResult&)>;

class ShopServiceClient final : public GamerServiceClientT<ShopServiceClient, ShopService, ShopSettingsSo> {
public:
    /* Raised for refused purchases too. The product is null when the id is unknown, and the
       rewards are null when nothing was given. */
    inline static SharedState<Event<EBuyResult, const ProductData*, UserClient&, const Rewards*>> OnBuyCompletedEvent;

    const std::vector<ProductData>& GetProductAll() const { return _settingsSo->GetProducts(); }
    const ProductData* GetProduct(uint32_t id) const;
    bool IsProductBuyable(UserClient& buyer, uint32_t id) const;
    bool HasBuyCost(UserClient& user, const ProductCost& cost) const;
    void BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, BuyCallback callback);
    void BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, double buyMultiplier, BuyCallback callback);
    void Buy(UserClient& user, const ProductCost& cost, BuyCallback callback);

private:
    /* Both public overloads end here; an empty multiplier means that none was asked for. */
    void BuyProduct(UserClient& buyer, uint32_t id, int32_t argIndex, std::optional<double> buyMultiplier, BuyCallback callback);
    void HandleBuyCompleted(UserClient& buyer, const ProductData* product, EBuyResult result, int32_t argIndex, std::optional<double> buyMultiplier);
};

class ProductProgress final : public Lifetime {
public:
    ProductProgress(const ProductData& data) : _data(data) { _lock.Make(data.lockSettings, this); }
    const ProductData& GetData() const { return _data; }
    int32_t GetBuyableQuantity() const { return std::max(0, _data.quantity - _purchaseCount); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }
    void OnBuyCompleted();
    void LoadPersistentDataNew(const NewModels::ProductProgress& data);
    void Activate();
    NewModels::ProductProgress GetPersistentDataNew() const;
    /* Set by ShopProgress for products of the type Chest, null for others. Not owned here. */
    Chest* Reward = nullptr;

private:
    void Refresh();
    void UpdateReplica() const;
    const ProductData& _data;
    OwnedLock _lock;
    int32_t _purchaseCount = 0;
    DateTime _lastRefreshTime;
    Subscription _onDayChanged;
};

/* Loading comes before Activate, which clears the counts whose period ended while the user was
   away. */
class ShopProgress {
public:
    explicit ShopProgress(UserClient& user) : _chests(user) {}
    ProductProgress* GetProductProgress(uint32_t id) const;
    ChestProgresses& GetChests() { return _chests; }
    void LoadPersistentDataNew(const NewModels::ShopProgress& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::ShopProgress& data) const;

private:
    /* Held by pointer, so that a product stays where it is when the vector grows: its lock and
       daily task are given its address. */
    std::vector<std::unique_ptr<ProductProgress>> _products;
    ChestProgresses _chests;
};
