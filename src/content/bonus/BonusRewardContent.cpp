/*
 * Offers the player a floating bonus from time to time, works out what it pays, and holds the
 * special rewards. Activate sets a random first time and a task that looks every minute whether
 * the button is due. GetRewards draws an offer and RewardTo pays it out. Apart from that,
 * BonusRewardProgresses hands its player over on activation, and his special rewards are built
 * anew.
 */
#include "content/bonus/BonusRewardContent.h"

#include "app/ApplicationManager.h"
#include "content/bonus/WorldBonusReward.h"
#include "content/ContentManager.h"
#include "content/HighestStage.h"
#include "content/ITutorial.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "framework/entities/EntityManager.h"
#include "framework/ui/GameUi.h"
#include "progression/items/GameEntityData.h"
#include "progression/rewards/RewardData.h"
#include "progression/rewards/RewardManager.h"
#include "stages/rewards/StageRewardGenerator.h"

#include <algorithm>

void BonusRewardContent::Activate() {
    SetNextRewardTime();
    _everyMinute = ApplicationManager::RegisterEveryMinuteTask([this] { HandleReward(); });
}

void BonusRewardContent::SetNextRewardTime() { _nextRewardTime = Time::Now() + Random::Range(_settings->GetBonusIntervalMin(), _settings->GetBonusIntervalMax()); }

// Takes the spawn by value, so that the coroutine has its own across the co_await.
static Task<> ShowButtonAsync(EntitySpawn spawn) {
    const Ref<WorldEntity> button = co_await EntityManager::NewEntityAsync(std::move(spawn), GameUi::Get().GetFloatingButtonArea());
    if (!button) co_return;
    button->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    if (auto* bonus = dynamic_cast<WorldBonusReward*>(button.Get())) bonus->DOMove();
}

void BonusRewardContent::HandleReward() {
    const bool isLed = ITutorial::Get() && ITutorial::Get()->IsLoaded();
    // While one of these holds it back the due time stays as it is, so a bonus that fell due
    // during the tutorial comes at the first check after it.
    if (!_settings->GetBonusSpawn().IsValid() || !Time::IsPast(_nextRewardTime) || !GameUi::Get().IsGameShown() || isLed) return;
    SetNextRewardTime();
    ShowBonus();
}

void BonusRewardContent::ShowBonus() const {
    // Asks again for itself, but leaves out the time and the tutorial, which only HandleReward
    // minds.
    if (_settings->GetBonusSpawn().IsValid() && GameUi::Get().IsGameShown()) ShowButtonAsync(_settings->GetBonusSpawn());
}

// ---- what is offered

/// What one kill in his highest stage pays of it, if it does.
static std::optional<int64_t> GetStageAmount(UserClient& user, uint32_t rewardId, double ratio) {
    const std::optional<HighestStage> stage = HighestStage::Find(user);
    if (!stage) return std::nullopt;
    const std::vector<StageRewardData>& rewards = stage->Rewards.GetStageRewards();
    const auto found = std::ranges::find_if(rewards, [=](const StageRewardData& reward) { return reward.instantReward.rewardItem && reward.instantReward.rewardItem->GetId() == rewardId; });
    if (found == rewards.end()) return std::nullopt;
    // An amount of 100 with a ratio of 3 and a multiplier of 1.5 makes 450. It is made whole only
    // at the end, so no fraction is lost on the way.
    return ToInt64(HighestStage::GetMultiplier(user, rewardId) * (ratio * double(found->instantReward.rewardAmount.GetValueAt(stage->Step))));
}

// Draws anew at each call, so the result has to be kept between showing it and passing it to
// RewardTo.
Rewards BonusRewardContent::GetRewards(UserClient& user) const {
    Rewards rewards;
    const int32_t index = LootManager::Select(_settings->GetItems());
    // Below 0 nothing was selected; RewardTo answers the empty rewards with false.
    if (index < 0) return rewards;
    // Only the first reward of an item counts, and there has to be one.
    const MultiplierRewardPreset& preset = _settings->GetItems()[static_cast<size_t>(index)].rewards.rewards.front();
    std::optional<int64_t> amount;
    if (preset.rewardType == ERewardValueType::PctReward) amount = GetStageAmount(user, preset.item->GetId(), preset.rewardRatio);
    // Without a stage amount the preset's own is paid. An item that is no IRewardData makes the
    // cast throw.
    rewards.AddReward(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*preset.item), amount.value_or(preset.GetAmount(0))));
    return rewards;
}

bool BonusRewardContent::RewardTo(UserClient& user, const Rewards& rewards) const {
    if (rewards.GetRewardCount() == 0) return false;
    rewards.RewardTo(user);
    return true;
}

// ---- what is given once

void BonusRewardContent::HandleUserActivated(UserClient& user) {
    // Otherwise a second activation would add to the rewards of the first.
    _specialRewards.clear();
    for (const SpecialRewardData& data : _settings->GetSpecialRewards()) {
        if (std::unique_ptr<SpecialReward> reward = SpecialReward::NewInstance(data, user)) _specialRewards.push_back(std::move(reward));
    }
    // A loop of its own, so that all are there before the first is activated.
    for (const auto& reward : _specialRewards) reward->Activate();
}

void BonusRewardProgresses::Activate() const {
    if (auto* content = ContentManager::Find<BonusRewardContent>()) content->HandleUserActivated(_user);
}
