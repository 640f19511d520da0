/*
 * Gives two rewards per calendar day, one from a numbered cycle that must be asked for and a fixed
 * one. Initialize has to run before either is given, because it sets the settings pointer and
 * turns the presets into the Rewards that are handed out later. Both grants take the same path:
 * compare the time kept in the player's DailyRewardProgresses with today, record the new grant
 * there, then reward the user. Nothing about a player is stored in this class.
 */
#include "content/daily/DailyRewardContent.h"

#include "content/ContentProgresses.h"
#include "content/daily/DailyRewardProgresses.h"
#include "framework/ContentRules.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"

void DailyRewardSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("rewardsAtDay", _rewardsAtDay)("fixedDailyRewards", _fixedDailyRewards);
}

void DailyRewardSettings::OnFieldsRead() {
    // Two entries are the least that leave one day to give, since index 0 is only a filler.
    ContentRules::Require(*this, _rewardsAtDay.size() >= 2, "rewardsAtDay", "needs a day beside the first entry, which nobody is given");
    for (size_t day = 1; day < _rewardsAtDay.size(); ++day) ContentRules::Require(*this, !_rewardsAtDay[day].GetRewards().empty(), "rewardsAtDay/" + std::to_string(day), "gives nothing");
}

void DailyRewardContent::Initialize(const ContentSettings& settings) {
    _settings = &dynamic_cast<const DailyRewardSettings&>(settings);
    for (const RewardsPreset& rewards : _settings->GetRewardsAtDay()) _rewardsAtDay.push_back(RewardManager::NewRewardsFrom(rewards, 0));
}

// With 8 entries the last day is 7: after 0 comes 1, after 3 comes 4, after 7 comes 1 again. A
// stored day beyond the list, as after the cycle was shortened, also starts over at 1.
int32_t DailyRewardContent::GetNextReceiveDay(const DailyRewardProgresses& progresses) const {
    const int32_t last = progresses.GetLastDailyRewardReceivedDay();
    return last < MinDay || last >= GetMaxDay() ? MinDay : last + 1;
}

bool DailyRewardContent::CanReceiveDailyReward(const DailyRewardProgresses& progresses) {
    return TimeUtils::GetTotalDayFromNowDate(progresses.GetLastDailyRewardReceivedTime()) > 0;
}

std::optional<Rewards> DailyRewardContent::ReceiveDailyReward(UserClient& user) const {
    auto& progresses = user.GetContentProgresses().Get<DailyRewardProgresses>();
    // The second test keeps GetRewardsAtDay from throwing: an empty list gives a last day of -1, a
    // lone filler gives 0.
    if (!CanReceiveDailyReward(progresses) || GetMaxDay() < MinDay) return std::nullopt;
    const int32_t day = GetNextReceiveDay(progresses);
    // Whoever hears of the reward may ask for the next one at once.
    progresses.OnDailyRewardReceived(day);
    GetRewardsAtDay(day).RewardTo(user);
    progresses.OnDailyRewardReceivedEvent();
    return GetRewardsAtDay(day);
}

std::optional<Rewards> DailyRewardContent::RewardDailyFixed(UserClient& user) const {
    auto& progresses = user.GetContentProgresses().Get<DailyRewardProgresses>();
    if (TimeUtils::GetTotalDayFromNowDate(progresses.GetLastFixedDailyRewardReceivedTime()) <= 0) return std::nullopt;
    // Recorded before the reward is given, so that a call made in answer to the reward finds
    // today's already taken.
    progresses.OnFixedDailyRewardReceived();
    Rewards rewards = RewardManager::NewRewardsFrom(_settings->GetFixedDailyRewards(), 0);
    rewards.RewardTo(user);
    return rewards;
}
