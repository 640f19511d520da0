#pragma once

#include "content/shop/ProductCost.h"
#include "progression/locks/LockSettings.h"
#include "records/values/LocalizedString.h"

#include <vector>

class ChestData;
class GameEntityData;
class Picture;

/// Where the menus show it.
enum class EProductItemType { None, Package, Gem, Mileage, Costume, Daily, PremiumPass, Chest, Ad, WorldBoss, Max };
/// How often it can be bought.
enum class EProductQuantityType { None, Unlimited, DailyLimited, WeeklyLimited, MonthlyLimited, AccountLimited };
enum class EProductRewardType { None, Default, Chest, RemoveAds, PremiumPass };

struct ProductReward {
    const GameEntityData* rewardItem = nullptr;
    int64_t rewardAmount = 0;

    void Fields(FieldVisitor& fields);
};

/// What is bought: things, or what a chest has for the player.
struct ProductRewards {
    EProductRewardType rewardType = EProductRewardType::None;
    std::vector<ProductReward> rewards;
    int32_t chestOpen = 0;
    const ChestData* chest = nullptr;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};

/// One way to buy a product: what for what.
struct ProductArgs {
    ProductCost cost;
    /// Such as a ticket. Taken first by whoever has it.
    ProductCost priorCost;
    ProductRewards reward;

    void Fields(FieldVisitor& fields);
};

/// Something that the shop sells.
struct ProductData {
    SerializableGuid id;
    LocalizedString localizedName;
    LocalizedString localizedDes;
    const Picture* icon = nullptr;
    /// By which menus find it.
    std::string tag;
    EProductItemType productItemType = EProductItemType::None;
    EProductQuantityType quantityType = EProductQuantityType::None;
    int32_t quantity = 0;
    /// The first is the usual one.
    std::vector<ProductArgs> args;
    LockSettings lockSettings;

    uint32_t GetId() const { return id.GetShortId(); }
    /// What has no name of its own is simply the first thing that it gives; none for all else.
    const ProductReward* FindWhatItIs() const;
    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;
};
