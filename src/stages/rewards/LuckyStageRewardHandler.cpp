/*
 * Pays a lucky run when a step is lost, or when PayRun is called for a run that ends otherwise.
 * The best records of the player in the target stages say how much each reward is worth.
 * ProvideRewardTo then splits one multiplier into equal shares, one per cleared step, and deals
 * them out at random. If no record counts, a message names a world instead of a payout.
 */
#include "stages/rewards/LuckyStageRewardHandler.h"

#include "engine/core/Random.h"
#include "framework/ui/GameUi.h"
#include "progression/rewards/RewardData.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/rewards/StageRewards.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"

#include <algorithm>

void LuckyStageRewardData::Fields(FieldVisitor& fields) { fields("rewardItem", rewardItem)("targetStageIds", targetStageIds); }

void LuckyStageRewardHandlerData::Fields(FieldVisitor& fields) {
    BaseStageRewardHandlerData::Fields(fields);
    fields("baseRewardMultiplier", baseRewardMultiplier)("increaseRewardMultiplier", increaseRewardMultiplier)("rewards", rewards);
}

void LuckyStageRewardHandler::OnStageFinished() {
    if (!GetStage().IsClear()) PayRun(GetStage().GetStep());
}

void LuckyStageRewardHandler::PayRun(int32_t lostStep) {
    // Losing the very first step means that nothing was cleared. With a start step of 1 or more,
    // this also keeps the number of draws, by which the multiplier is divided, above zero.
    if (lostStep <= GetStage().GetStageData().startStep) return;
    ProvideRewardTo(*GetStage().GetUser(), lostStep);
    ShowAcquiredRewards();
}

std::vector<LuckyStageRewardHandler::LuckyStageReward> LuckyStageRewardHandler::GetLuckyRewards(const UserClient& user) const {
    std::vector<LuckyStageReward> rewards;
    for (const LuckyStageRewardData& data : _luckyData.rewards) {
        // Target stages don't add up: records of 40 and 70 make 70. A reward whose best stays 0 is
        // left out, so it can't take a share of the luck.
        int64_t best = 0;
        for (const uint32_t id : data.targetStageIds) {
            const StageProgress* stage = user.GetStageProgresses().GetStageProgress(id);
            const int32_t record = stage ? stage->FindStageRecord(EStageRecordType::Reward) : -1;
            if (record >= 0) best = std::max(best, stage->GetStageRecords()[static_cast<size_t>(record)].HighestRecord.ToLong());
        }
        if (best > 0) rewards.push_back({*data.rewardItem, best});
    }
    return rewards;
}

void LuckyStageRewardHandler::ProvideRewardTo(UserClient& user, int32_t lostStep) const {
    std::vector<LuckyStageReward> rewards = GetLuckyRewards(user);
    if (rewards.empty()) return TellThatNothingIsDue(user);
    const int32_t draws = lostStep - 1;
    // With a base of 1.0, an increase of 0.5 and step 4 lost, three steps were cleared: the total
    // is 1.0 + 0.5 * 2 = 2.0, and each of the 3 draws carries 2/3. One reward may be drawn
    // repeatedly and gathers the shares.
    const double share = (_luckyData.baseRewardMultiplier + _luckyData.increaseRewardMultiplier * (lostStep - 2)) / draws;
    for (int32_t i = 0; i < draws; ++i) rewards[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(rewards.size())))].totalMultiplier += share;

    StageRewards paid;
    for (const LuckyStageReward& reward : rewards) {
        if (reward.totalMultiplier > 0.0) paid.AddReward(reward.rewardItem, ToInt64(reward.totalMultiplier * double(reward.highestRecord)));
    }
    paid.RewardTo(user, false, _luckyData.RewardTag);
}

void LuckyStageRewardHandler::TellThatNothingIsDue(const UserClient& user) const {
    const auto pays = [this](const WorldProgress& world) {
        return std::ranges::any_of(_luckyData.rewards, [&](const LuckyStageRewardData& reward) { return std::ranges::count(reward.targetStageIds, world.GetStageId()) > 0; });
    };
    const WorldProgress* world = user.GetWorldProgresses().FindWorldProgress(pays);
    if (!world) return;
    UITextArgs text{"Message_World_NothingDue", true, {{"WorldName", world->GetData().GetLocalizedName().strKey}}};
    // The message is shown after this method has returned, so the callback takes the text along.
    StageManager::RunAfterLoading(0.5f, [text = std::move(text)] { GameUi::Get().ShowMessage(text); });
}
