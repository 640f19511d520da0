/*
 * Names the fields of a price and refuses one whose cost type lacks the thing it needs.
 */
#include "content/shop/ProductCost.h"

#include "engine/core/Fields.h"

void ProductCost::Fields(FieldVisitor& fields) {
    fields("costType", costType)("normalCost", normalCost)("iapProductId", iapProductId)("iapProductType", iapProductType);
    fields("iapPriceKr", iapPriceKr)("mileage", mileage)("rewardedAd", rewardedAd);
}

// Looks at the field that costType picks: a RewardedAd cost may leave normalCost empty.
void ProductCost::OnFieldsRead() const {
    if (costType == EProductCostType::Normal && !normalCost.item) throw ReadError("the cost names no thing: normalCost is missing");
    if (costType == EProductCostType::RewardedAd && rewardedAd.rewardedAdId.IsEmpty()) throw ReadError("the cost names no advertisement: rewardedAd is missing");
}
