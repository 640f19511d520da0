/*
 * Names the fields of the surprise settings for the visitor, and refuses data that later code
 * couldn't work with. Checks run in OnFieldsRead, once the members have their values, and throw
 * ReadError. SpecialReward relies on them: it casts RewardData and parses the numbers without
 * testing them again.
 */
#include "content/bonus/BonusRewardSettings.h"

#include "engine/core/Numbers.h"
#include "progression/items/GameEntityData.h"
#include "progression/rewards/IRewardData.h"

/// Rewards are made from what is reward data, too.
static void RequireReward(const GameEntityData* item) {
    // The cast gives null both for a missing item and for one of another kind, so both are refused
    // here.
    if (!dynamic_cast<const IRewardData*>(item)) throw ReadError("needs something that can be given");
}

void MultiplierRewardPreset::Fields(FieldVisitor& fields) {
    fields("item", item)("rewardType", rewardType)("amount", amount)("incrementalAmount", incrementalAmount)("rewardRatio", rewardRatio);
}
void MultiplierRewardPreset::OnFieldsRead() const {
    RequireReward(item);
    // An amount of 0 passes.
    if (amount < 0) throw ReadError("a reward takes nothing away: its amount is below 0");
}

void MultiplierRewardsPreset::Fields(FieldVisitor& fields) { fields("rewards", rewards); }

void BonusRewardItem::Fields(FieldVisitor& fields) { fields("weight", weight)("rewards", rewards); }
void BonusRewardItem::OnFieldsRead() const {
    // Since the first reward is the one that counts, there has to be a first one.
    if (rewards.rewards.empty()) throw ReadError("gives nothing");
}

void SpecialRewardData::Fields(FieldVisitor& fields) {
    fields("Id", Id)("Type", Type)("TargetTag", TargetTag)("TargetKey", TargetKey)("TargetValue", TargetValue);
    fields("GoalValues", GoalValues)("RewardData", RewardData)("RewardAmount", RewardAmount);
}
void SpecialRewardData::OnFieldsRead() const {
    RequireReward(RewardData);
    // Type None is let through, as SpecialReward::NewInstance makes nothing of it.
    if (Type != ESpecialRewardType::None && !ParseNumber<int32_t>(TargetValue)) throw ReadError("needs a number as TargetValue");
    // Awakening with "Pet" and "Grade" passes, and so does AlreadyStageClear with "Promo" and
    // "Hero"; "Pet" with "Hero" does not.
    const bool isKnown = Type == ESpecialRewardType::Awakening ? TargetKey == "Grade" && (TargetTag == "Skill" || TargetTag == "Pet")
                                                               : TargetTag == "Promo" && (TargetKey == "Hero" || TargetKey == "DeathTree");
    if (Type != ESpecialRewardType::None && !isKnown) throw ReadError("nothing is known by this TargetTag and TargetKey");
    // Just the first goal is looked at, because IsSatisfied reads no other.
    if (Type == ESpecialRewardType::Awakening && (GoalValues.empty() || !ParseNumber<int32_t>(GoalValues.front()))) throw ReadError("needs a number as the first of its GoalValues");
}

void BonusRewardSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("bonusIntervalMin", _bonusIntervalMin)("bonusIntervalMax", _bonusIntervalMax)("bonusSpawn", _bonusSpawn);
    fields("items", _items)("doubleRewardCost", _doubleRewardCost)("specialRewards", _specialRewards);
}
