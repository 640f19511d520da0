/*
 * Hands each kind of reward to what keeps it: the inventory, the hero's level system, or the
 * IPassUpgrade or IAdRemoval that is current at that moment. RewardTo returns nothing, so a caller
 * can't tell from it whether the reward found a receiver.
 */
#include "progression/rewards/RewardKinds.h"

#include "engine/core/Log.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/rewards/IPremiumGrants.h"
#include "progression/rewards/RewardData.h"
#include "state/UserClient.h"

void InventoryItemReward::RewardTo(UserClient& user) {
    if (IInventoryItem* item = user.GetInventory().GetItemById(GetId())) item->Gain(GetAmount());
}

void ItemReward::RewardTo(UserClient& user) {
    // Null both for an id that the inventory lacks and for a thing that is no Item, so GetItem
    // then gives none.
    _item = dynamic_cast<Item*>(user.GetInventory().GetItemById(GetId()));
    if (_item) _item->Gain(GetAmount());
}

void HeroExpReward::RewardTo(UserClient& user) { user.GetHero().GetLevelSystem().AddExp(GetAmount()); }

void PremiumPassReward::RewardTo(UserClient& user) {
    const auto* data = dynamic_cast<const PremiumPassRewardData*>(&GetData());
    // The data names its pass by a SerializableGuid, while the interface takes the short id.
    if (data && IPassUpgrade::Get()) IPassUpgrade::Get()->UpgradePassToPremium(user, data->GetPassId().GetShortId(), data->GetPassStep());
    else Log::Error("PremiumPassReward :: there is no pass to open");
}

void RemoveAdsReward::RewardTo(UserClient& user) {
    if (IAdRemoval::Get()) IAdRemoval::Get()->SetRemoveAdTo(user);
    else Log::Error("RemoveAdsReward :: there are no advertisements to remove");
}
