/*
 * Reads the events from content data and refuses those that the event classes couldn't work with.
 * Each struct names its fields in Fields, and OnFieldsRead then checks the values, throwing a
 * ReadError with the problem. Later code leans on these checks without repeating them: product Ids
 * serve as indices, places in the reward lists become bits, and reward items are cast without a
 * test. The settings at the end check the one thing that a single event can't know, that no other
 * has its id.
 */
#include "content/events/EventData.h"

#include "framework/ContentRules.h"
#include "progression/items/InventoryItemData.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/TimeUtils.h"

#include <algorithm>
#include <set>

/// What was taken is stored as the bits of a number.
static constexpr size_t MaxRewards = 63;

Rewards EventReward::NewRewards() const {
    Rewards rewards;
    rewards.AddReward(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*Item), Amount));
    return rewards;
}

void EventReward::Fields(FieldVisitor& fields) { fields("Item", Item)("Amount", Amount); }
void EventReward::OnFieldsRead() const {
    // Casting a null pointer gives null, so a missing Item is refused here too. NewRewards
    // dereferences it without asking again.
    if (!dynamic_cast<const IRewardData*>(Item)) throw ReadError("needs something that can be given");
}

void EventProductCost::Fields(FieldVisitor& fields) { fields("Item", Item)("Amount", Amount); }
void EventProduct::Fields(FieldVisitor& fields) { fields("Id", Id)("MaxQuantity", MaxQuantity)("Cost", Cost)("Reward", Reward); }
void StageEventReward::Fields(FieldVisitor& fields) { fields("Stage", Stage)("RewardItem", RewardItem)("RewardAmount", RewardAmount); }
void TimeEventReward::Fields(FieldVisitor& fields) { fields("Day", Day)("TimeMinute", TimeMinute)("RewardItem", RewardItem)("RewardAmount", RewardAmount); }

DateTime EventData::GetDue() const { return TimeUtils::ToDateTimeFrom(due); }

void EventData::Fields(FieldVisitor& fields) {
    fields("id", id)("name", name)("type", type)("due", due)("RewardsAtDay", RewardsAtDay);
    fields("Products", Products)("DropCount", DropCount)("DropRewards", DropRewards);
    fields("StageEventRewards", StageEventRewards)("TimeRewardMaxTime", TimeRewardMaxTime)("TimeEventRewards", TimeEventRewards);
}

void EventData::OnFieldsRead() const {
    const auto require = [](bool isRight, const char* problem) {
        if (!isRight) throw ReadError(problem);
    };
    // A range check on the enum: a new kind placed behind SpecialDraw is refused until this bound
    // is moved.
    require(type > EEventType::None && type <= EEventType::SpecialDraw, "needs a type");
    GetDue();
    // The reward at index i takes bit i of an int64_t. Index 62 is the last below the sign bit,
    // which makes 63 rewards.
    require(std::max({RewardsAtDay.size(), StageEventRewards.size(), TimeEventRewards.size()}) <= MaxRewards, "has more than 63 rewards in a list");
    for (size_t i = 0; i < Products.size(); ++i) {
        // ShopEvent uses Id - 1 as the index of a product and of its purchase count. A list with
        // Ids 1, 3 is refused at the second entry.
        require(Products[i].Id == i + 1, "has a product whose Id isn't its place, counted from 1");
        require(Products[i].Cost.Item && Products[i].Cost.Amount > 0, "has a product without a price");
    }
    const auto hasItem = [](const auto& reward) { return reward.RewardItem != nullptr; };
    require(std::ranges::all_of(StageEventRewards, hasItem) && std::ranges::all_of(TimeEventRewards, hasItem), "has a reward without its RewardItem");
    require(std::ranges::is_sorted(StageEventRewards, {}, &StageEventReward::Stage), "has StageEventRewards that don't ascend by Stage");
    // Equal neighbours pass, so one day may have several rewards: days 1, 1, 2 are fine, 1, 3, 2
    // are not.
    require(std::ranges::is_sorted(TimeEventRewards, {}, &TimeEventReward::Day), "has TimeEventRewards that don't ascend by Day");
}

void EventServiceSettingsSo::Fields(FieldVisitor& fields) {
    GamerServiceSettingsTSo::Fields(fields);
    fields("events", _events);
}

void EventServiceSettingsSo::OnFieldsRead() {
    std::set<uint32_t> ids;
    // An id of 0 counts as missing, being the default. Otherwise insert tells by its second value
    // whether the id is new to the set.
    for (const EventData& event : _events) ContentRules::Require(*this, event.id != 0 && ids.insert(event.id).second, "events", "the id " + std::to_string(event.id) + " is missing or used twice");
}
