#pragma once

#include "stages/rewards/BaseStageRewardHandler.h"

#include <cstdint>
#include <vector>

class RewardData;
class UserClient;

/// What a lucky run may pay: as many of the item as the best record in one of these stages says, times its luck.
struct LuckyStageRewardData {
    const RewardData* rewardItem = nullptr;
    std::vector<uint32_t> targetStageIds;

    void Fields(FieldVisitor& fields);
};

struct LuckyStageRewardHandlerData : BaseStageRewardHandlerData {
    /// For the first step that was cleared, and for each one after it.
    double baseRewardMultiplier = 0.0;
    double increaseRewardMultiplier = 0.0;
    std::vector<LuckyStageRewardData> rewards;

    void Fields(FieldVisitor& fields);
};

/// Pays a lucky run, once, when it ends: a multiplier that grows with each step is spread over the rewards by chance.
class LuckyStageRewardHandler final : public BaseStageRewardHandler {
public:
    explicit LuckyStageRewardHandler(const LuckyStageRewardHandlerData& data) : BaseStageRewardHandler(data), _luckyData(data) {}

    void OnStageExit() override {}
    /// A clear pays nothing yet: the run goes on.
    void OnStageFinished() override;
    /// For a run that ends without a lost step: it is paid as if this one had been lost.
    void PayRun(int32_t lostStep);

private:
    struct LuckyStageReward {
        const RewardData& rewardItem;
        int64_t highestRecord;
        double totalMultiplier = 0.0;
    };

    /// Without those in whose stages the player has no record.
    std::vector<LuckyStageReward> GetLuckyRewards(const UserClient& user) const;
    void ProvideRewardTo(UserClient& user, int32_t lostStep) const;
    /// In which world the player would have to win first.
    void TellThatNothingIsDue(const UserClient& user) const;

    const LuckyStageRewardHandlerData& _luckyData;
};
