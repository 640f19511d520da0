/*
 * Names the fields of a product and its parts for the visitor, and throws ReadError for those that
 * couldn't be sold or given. FindWhatItIs relies on that check: it reads the first args without
 * asking whether there are any.
 */
#include "content/shop/ProductData.h"

#include "engine/core/Fields.h"
#include "engine/render/Picture.h"
#include "progression/items/GameEntityData.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/IRewardData.h"

#include <algorithm>

void ProductReward::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount); }
void ProductRewards::Fields(FieldVisitor& fields) { fields("rewardType", rewardType)("rewards", rewards)("chestOpen", chestOpen)("chest", chest); }
void ProductArgs::Fields(FieldVisitor& fields) { fields("cost", cost)("priorCost", priorCost)("reward", reward); }

void ProductRewards::OnFieldsRead() const {
    const bool isChest = rewardType == EProductRewardType::Chest;
    // A chest needs both its data and at least one opening, so a chestOpen of 0 is refused.
    if (isChest && (!chest || chestOpen <= 0)) throw ReadError("nothing comes out: chest or chestOpen is missing");
    if (!isChest && rewardType != EProductRewardType::None && rewards.empty()) throw ReadError("the rewards are missing");
    // The cast gives null for a missing item as well as for one that is no IRewardData, so both
    // are refused.
    const auto canBeGiven = [](const ProductReward& reward) { return dynamic_cast<const IRewardData*>(reward.rewardItem) && reward.rewardAmount > 0; };
    if (!std::ranges::all_of(rewards, canBeGiven)) throw ReadError("a reward can't be given, or there is none of it");
}

const ProductReward* ProductData::FindWhatItIs() const {
    return localizedName.strKey.empty() && !args.front().reward.rewards.empty() ? &args.front().reward.rewards.front() : nullptr;
}

void ProductData::Fields(FieldVisitor& fields) {
    fields("id", id)("localizedName", localizedName)("localizedDes", localizedDes)("icon", icon)("tag", tag);
    fields("productItemType", productItemType)("quantityType", quantityType)("quantity", quantity)("args", args)("lockSettings", lockSettings);
}

void ProductData::OnFieldsRead() const {
    // Has to come first, since the next check reads args.front().
    if (args.empty()) throw ReadError("a product needs args");
    if (productItemType == EProductItemType::Chest && !args.front().reward.chest) throw ReadError("the first args of a chest name it");
}
