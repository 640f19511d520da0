#pragma once

#include "engine/core/Fields.h"
#include "progression/items/ItemCostPreset.h"
#include "records/values/SerializableGuid.h"

#include <string>

enum class EProductCostType { None, Normal, InAppPurchase, RewardedAd };

/// An advertisement that has to be seen to its end.
struct AdCost {
    SerializableGuid rewardedAdId;

    uint32_t GetRewardedAdId() const { return rewardedAdId.GetShortId(); }
    void Fields(FieldVisitor& fields) { fields("rewardedAdId", rewardedAdId); }
};

/// What something costs: things of the player, real money or his time.
struct ProductCost {
    EProductCostType costType = EProductCostType::None;
    ItemCostPreset normalCost;
    /// How the store knows it.
    std::string iapProductId;
    std::string iapProductType;
    double iapPriceKr = 0.0;
    /// What the player gets back on his real money.
    double mileage = 0.0;
    AdCost rewardedAd;

    void Fields(FieldVisitor& fields);
    /// Refuses one that says how it is paid, but not what.
    void OnFieldsRead() const;
};
