/*
 * Names the data fields of the reward records and checks an entry once they are filled. A
 * StageRewardData offers fields for all kinds whatever its type is, and the check looks only at
 * the record which that type selects.
 */
#include "stages/rewards/StageRewardData.h"

#include "progression/items/InventoryItemData.h"

void InstantRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount); }
void PercentInstantRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("pctRewardAmount", pctRewardAmount); }
void BossDamageRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount); }
void LootRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount)("weight", weight); }
void DropRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount)("weight", weight); }
void ClearRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("rewardAmount", rewardAmount); }

void StageRewardData::Fields(FieldVisitor& fields) {
    fields("stageRewardType", stageRewardType)("instantReward", instantReward)("percentInstantReward", percentInstantReward);
    fields("bossDamageReward", bossDamageReward)("lootReward", lootReward)("dropReward", dropReward)("clearReward", clearReward);
}

void StageRewardData::OnFieldsRead() const {
    const auto isMissing = [this] {
        switch (stageRewardType) {
        case EStageRewardType::Instant:
            return !instantReward.rewardItem;
        case EStageRewardType::PercentInstant:
            return !percentInstantReward.rewardItem;
        case EStageRewardType::BossDamage:
            return !bossDamageReward.rewardItem;
        case EStageRewardType::Loot:
            return !lootReward.rewardItem;
        case EStageRewardType::Clear:
            return !clearReward.rewardItem;
        // A Drop entry may lack its item, since it then stands for a draw in which nothing falls.
        // None has no record to check.
        default:
            return false;
        }
    };
    // Later code relies on this: taking a boss damage step from the menu, for one, dereferences
    // the item without asking.
    if (isMissing()) throw ReadError("the reward of this type needs its rewardItem");
}
