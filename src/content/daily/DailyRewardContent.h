#pragma once

#include "content/ContentSettings.h"
#include "content/IContent.h"
#include "progression/rewards/Rewards.h"
#include "progression/rewards/RewardsPreset.h"

#include <optional>

class DailyRewardProgresses;

class DailyRewardSettings final : public ContentSettings {
public:
    /// By the number of the day. Nobody is ever given the first entry: days are counted from 1.
    const std::vector<RewardsPreset>& GetRewardsAtDay() const { return _rewardsAtDay; }
    const RewardsPreset& GetFixedDailyRewards() const { return _fixedDailyRewards; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    std::vector<RewardsPreset> _rewardsAtDay;
    RewardsPreset _fixedDailyRewards;
};

/// What is given for coming back: once a calendar day the reward of the next day of a cycle, for whoever opens its
/// menu, and something fixed that comes by itself.
class DailyRewardContent final : public IContent {
public:
    static constexpr int32_t MinDay = 1;

    void Initialize(const ContentSettings& settings) override;

    int32_t GetTotalRewardDay() const { return static_cast<int32_t>(_rewardsAtDay.size()) - 1; }
    int32_t GetMaxDay() const { return GetTotalRewardDay(); }
    const Rewards& GetRewardsAtDay(int32_t day) const { return _rewardsAtDay.at(static_cast<size_t>(day)); }

    /// After the last day comes the first.
    int32_t GetNextReceiveDay(const DailyRewardProgresses& progresses) const;
    static bool CanReceiveDailyReward(const DailyRewardProgresses& progresses);
    /// What was given; none when he has it today already.
    std::optional<Rewards> ReceiveDailyReward(UserClient& user) const;
    std::optional<Rewards> RewardDailyFixed(UserClient& user) const;

private:
    const DailyRewardSettings* _settings = nullptr;
    std::vector<Rewards> _rewardsAtDay;
};
