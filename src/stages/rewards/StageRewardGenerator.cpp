/*
 * Reads and checks what a stage pays, makes the handler for a run, and pays the boss damage steps
 * that are taken from the menu. For the menu, the best damage on record is compared with the
 * target of the step after the last one taken. TakeNextStep moves that mark in the StageProgress
 * and adds the step's reward, and the receiving methods then pay the collected rewards to the user
 * in one go.
 */
#include "stages/rewards/StageRewardGenerator.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "progression/rewards/RewardData.h"
#include "stages/progress/StageProgress.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgress.h"
#include "stages/rewards/DefaultStageRewardHandler.h"

#include <algorithm>

void StageRewardGenerator::Fields(FieldVisitor& fields) {
    fields("rewardHandlerType", _rewardHandlerType)("luckyStageRewardHandler", _luckyStageRewardHandler);
    fields("stageRewardOffer", _stageRewardOffer)("showAcquiredRewards", _showAcquiredRewards)("rewardIcon", _rewardIcon);
    fields("goalLocalizedName", _goalLocalizedName)("goalIcon", _goalIcon)("RewardTag", _rewardTag)("stageRewards", _stageRewards);
    fields("hasInstantRewardRequiredKill", _hasInstantRewardRequiredKill)("instantRewardRequiredKill", _instantRewardRequiredKill);
    fields("dropCount", _dropCount)("isEventRewardDropEnabled", _isEventRewardDropEnabled)("targetBossDamage", _targetBossDamage);
    fields("hasBossDamageUp", _hasBossDamageUp)("maxBossDamageStep", _maxBossDamageStep)("rewardPerDamage", _rewardPerDamage);
    fields("hasLootRewardRequiredKill", _hasLootRewardRequiredKill)("lootRewardRequiredKill", _lootRewardRequiredKill);
}

void StageRewardGenerator::OnFieldsRead() {
    const auto has = [this](EStageRewardType type) { return std::ranges::any_of(_stageRewards, [type](const StageRewardData& reward) { return reward.stageRewardType == type; }); };
    const auto require = [this](bool isRight, std::string_view place, std::string_view problem) { ContentRules::Require(*this, isRight, place, problem); };
    using enum EStageRewardType;
    // KillRewards::IsThere leaves drops out of account, so a stage with nothing but drops would
    // not count its enemies as worth anything.
    require(!has(Drop) || has(Instant) || has(PercentInstant) || has(Loot), "stageRewards", "drops come only beside an Instant or Loot reward");
    require(!has(Loot) || _hasLootRewardRequiredKill, "hasLootRewardRequiredKill", "without it, loot never pays for kills");
    // A count below 1 would never come due, because the test for every so many kills answers false
    // for it.
    require(!_hasLootRewardRequiredKill || _lootRewardRequiredKill >= 1, "lootRewardRequiredKill", "should be 1 or more");
    require(!_hasInstantRewardRequiredKill || _instantRewardRequiredKill >= 1, "instantRewardRequiredKill", "should be 1 or more");
    for (const LuckyStageRewardData& reward : _luckyStageRewardHandler.rewards) require(reward.rewardItem, "luckyStageRewardHandler/rewards", "a reward needs its rewardItem");
    // Only the first entry is looked at, so for a manual offer the order of the list matters: a
    // BossDamage reward in second place doesn't count.
    require(_stageRewardOffer == EStageRewardOffer::Auto || GetManualReward(), "stageRewards", "the first one should be a BossDamage reward: it is what the menu pays");
}

std::shared_ptr<IStageRewardHandler> StageRewardGenerator::Generate() const {
    // Both handlers keep references into this generator, which therefore has to outlive them.
    if (_rewardHandlerType == EStageRewardHandlerType::Lucky) return std::make_shared<LuckyStageRewardHandler>(_luckyStageRewardHandler);
    return std::make_shared<DefaultStageRewardHandler>(*this);
}

// ---- what is taken from the menu

const BossDamageRewardData* StageRewardGenerator::GetManualReward() const {
    // The pointer leads into _stageRewards and holds only as long as that list is unchanged.
    const bool isThere = !_stageRewards.empty() && _stageRewards.front().stageRewardType == EStageRewardType::BossDamage;
    return isThere ? &_stageRewards.front().bossDamageReward : nullptr;
}

bool StageRewardGenerator::IsNextStepReached(const StageProgress& stageProgress) const {
    for (const StageRecord& record : stageProgress.GetStageRecords()) {
        const EStageRecordType type = record.Data.stageRecordType;
        // The first damage record found decides, and later ones are not looked at. A stage without
        // one never reaches a step.
        if (type != EStageRecordType::Damage && type != EStageRecordType::DamageTaken) continue;
        // With targets of 100 for step 1 and 250 for step 2, and step 1 already taken, a highest
        // record of 260 reaches step 2, while 240 does not. It is the highest record that counts,
        // so a weaker run later takes nothing away.
        return record.HighestRecord.ToLong() >= _targetBossDamage.GetValueAt(stageProgress.GetLastRewardAcquiredStep() + 1);
    }
    return false;
}

bool StageRewardGenerator::HasManualRewardLeft(const StageProgress& stageProgress) const {
    // The limit is the last step that can be taken: with 100, a player at 99 has one left and a
    // player at 100 has none.
    return _stageRewardOffer == EStageRewardOffer::Manual && GetManualReward() && stageProgress.GetLastRewardAcquiredStep() < _maxBossDamageStep;
}

bool StageRewardGenerator::CanReceiveManualStageRewards(const StageProgress& stageProgress) const {
    return HasManualRewardLeft(stageProgress) && IsNextStepReached(stageProgress);
}

std::shared_ptr<StageRewards> StageRewardGenerator::ReceiveManualStageRewards(UserClient& user, StageProgress& stageProgress, WorldProgress& worldProgress) const {
    if (!GetManualReward() || !IsNextStepReached(stageProgress)) return nullptr;
    auto rewards = std::make_shared<StageRewards>();
    // One call takes one step, even if the record reaches further; the rest stays for the next
    // calls.
    TakeNextStep(stageProgress, *rewards);
    rewards->RewardTo(user, true, _rewardTag);
    if (worldProgress.GetEnterGroup()) worldProgress.GetEnterGroup()->OnStageRewardReceived();
    return rewards;
}

std::shared_ptr<StageRewards> StageRewardGenerator::ReceiveManualStageRewardsLeft(UserClient& user, StageProgress& stageProgress) const {
    // Asked once before the loop, so that a player with nothing to take gets no empty payout.
    if (!CanReceiveManualStageRewards(stageProgress)) return nullptr;
    auto rewards = std::make_shared<StageRewards>();
    while (CanReceiveManualStageRewards(stageProgress)) TakeNextStep(stageProgress, *rewards);
    // Paid once, after the loop has collected the steps: a player at step 2 whose record reaches
    // step 5 gets the rewards of 3, 4 and 5 together. The loop ends because each round raises the
    // last acquired step.
    rewards->RewardTo(user, true, _rewardTag);
    return rewards;
}

// The caller must have made sure that there is a manual reward, as it is dereferenced unasked.
// Moving the mark is what keeps the same step from being paid twice, and the amount is that of the
// new step, not of the one before.
void StageRewardGenerator::TakeNextStep(StageProgress& stageProgress, StageRewards& rewards) const {
    const BossDamageRewardData& reward = *GetManualReward();
    const int32_t step = stageProgress.GetLastRewardAcquiredStep() + 1;
    stageProgress.SetLastRewardAcquiredStep(step);
    rewards.AddReward(*reward.rewardItem, reward.rewardAmount.GetValueAt(step));
}
