/*
 * Draws weighted random items, turns each round of draws into experience, and hands out one reward
 * per level. The level system drives the rest: a new level rebuilds the weights, refreshes the dot
 * and queues the stored state. Stored data has to be loaded before Activate, which builds the
 * loots from the level it finds; until then there is nothing to draw. Open only returns its
 * rewards, while RewardTo gives them to the owner itself.
 */
#include "progression/rewards/Chest.h"

#include "engine/core/Math.h"
#include "progression/items/ItemData.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

Chest::Chest(const ChestData& data, UserClient& owner) : _data(data), _owner(owner), _levelSystem(data.GetLevelSettings()) {}

uint32_t Chest::GetId() const { return _data.GetId(); }

void Chest::Activate() {
    BuildLoots();
    UpdateNotification();
    _whileActive += _levelSystem.OnExpChangedEvent.Add([this] { UpdateReplica(); });
    _whileActive += _levelSystem.OnLevelUpEvent.Add([this] {
        BuildLoots();
        UpdateNotification();
        UpdateReplica();
    });
}

int32_t Chest::CountOpened() const {
    int64_t exp = _levelSystem.GetExp();
    // Adds the cost of the levels already passed to the experience within this one. If the first
    // two levels cost 10 and 20, step 2 with 5 more makes 35, which is 7 openings at 5 each.
    for (int32_t step = 0; step < _levelSystem.GetStep(); ++step) exp = SaturatingAdd(exp, _data.GetLevelSettings().GetLevelUpExp().GetValueAt(step));
    return ToInt32(static_cast<double>(exp / std::max<int64_t>(1, _data.GetExpPerOpen())));
}

// ---- what comes out

float Chest::GetSummonWeightAt(int32_t grade, int32_t level) const { return _data.GetWeight(grade, level); }

// Weights of 6, 3 and 1 give the middle grade 0.3. This matches the draws only while each grade
// has equally many items, which ChestData requires.
float Chest::GetSummonRateAt(int32_t grade, int32_t level) const {
    float total = 0.0f;
    for (int32_t other = 0; other < std::ssize(_data.GetWeightAtGrade()); ++other) total += GetSummonWeightAt(other, level);
    return total > 0.0f ? GetSummonWeightAt(grade, level) / total : 0.0f;
}

void Chest::BuildLoots() {
    _itemLoots.clear();
    for (const ItemData* item : _data.GetItems()) _itemLoots.emplace_back(*item, GetSummonWeightAt(item->GetGrade(), _levelSystem.GetStep()));
}

Rewards Chest::Open(int32_t open) { return Open(open, 1.0, false); }

Rewards Chest::Open(int32_t open, double buyMultiplier, bool mergeDuplicatedReward) {
    Rewards rewards;
    // The whole number runs against the fraction: with open 10 and 1.5, passes 0 and 1 both run.
    // So 20 items are drawn and 20 openings of experience added, while the event tells 15.
    for (int32_t pass = 0; pass < buyMultiplier; ++pass) Draw(open, mergeDuplicatedReward, rewards);
    OnOpenEvent(*this, ToInt32(open * buyMultiplier));
    return rewards;
}

void Chest::Draw(int32_t open, bool merge, Rewards& rewards) {
    // One sum serves the whole round, since the weights can't change before the experience is
    // added at its end.
    const float totalWeight = LootManager::GetTotalWeight(_itemLoots);
    for (int32_t i = 0; i < open; ++i) {
        const int32_t drawn = LootManager::Select(_itemLoots, totalWeight);
        // Nothing could be drawn, so the round ends without adding experience.
        if (drawn < 0) return;
        std::shared_ptr<RewardClient> reward = RewardManager::NewReward(*_itemLoots[drawn].Item, 1);
        if (merge) rewards.MergeReward(std::move(reward));
        else rewards.AddReward(std::move(reward));
    }
    // A level that comes of it changes the weights of the next round.
    _levelSystem.AddExp(SaturatingMultiply(_data.GetExpPerOpen(), open));
}

// ---- what the levels bring

Rewards Chest::GetLevelRewardsAt(int32_t level) const { return RewardManager::NewRewardsFrom(_data.GetRewardsAtLevel().at(level), 0); }

// The stored state has room for 32 levels.
static uint32_t GetFlag(int32_t level) { return 1u << (uint32_t(level) % 32); }

// Level 32 would share its bit with level 0, which is why ChestData allows 32 levels at most.
bool Chest::IsRewardAcquiredAt(int32_t level) const { return _isRewardAcquiredAtLevelFlags & GetFlag(level); }

std::optional<Rewards> Chest::RewardTo(int32_t level) {
    // The range is checked first because the level is then used as an index. An empty result means
    // that nothing was given or marked as taken.
    if (level < 0 || level >= std::ssize(_data.GetRewardsAtLevel()) || !CanAcquireReward(level) || IsRewardAcquiredAt(level)) return {};
    const std::vector<RewardPreset>& presets = _data.GetRewardsAtLevel()[level].GetRewards();
    if (presets.empty()) return {};
    Rewards rewards;
    // The first one says for all of them how many there are; each is one of these, by chance.
    for (int64_t i = 0; i < presets.front().GetAmount(); ++i) {
        // With three presets and a first amount of 5, five picks are made among the three. Each
        // counts as a single one, whatever amount its preset names, and equal ones are merged.
        std::shared_ptr<RewardClient> reward = RewardManager::NewRewardFrom(presets[Random::Range(0, int32_t(presets.size()))], 0);
        if (reward) reward->SetAmount(1);
        rewards.MergeReward(std::move(reward));
    }
    rewards.RewardTo(_owner);
    // The mark has to be in the replica before the save below, or the reward could be taken again
    // after a restart.
    UpdateRewardAcquired(level);
    // Whoever ends the program now would draw again.
    if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SaveReplica();
    return rewards;
}

void Chest::UpdateRewardAcquired(int32_t level) {
    _isRewardAcquiredAtLevelFlags |= GetFlag(level);
    UpdateReplica();
    UpdateNotification();
}

Notification& Chest::GetRewardNotification() {
    if (!_rewardNotification) {
        _rewardNotification = std::make_unique<Notification>();
        // Earlier updates returned early for want of a notification, so its state is worked out
        // now.
        UpdateNotification();
    }
    return *_rewardNotification;
}

void Chest::UpdateNotification() {
    if (!_rewardNotification) return;
    bool isNotified = false;
    // One reached level still to be taken is enough: at step 2 with only level 1 taken, the dot
    // stays on.
    for (int32_t level = 1; level <= _levelSystem.GetStep(); ++level) isNotified |= !IsRewardAcquiredAt(level);
    _rewardNotification->SetNotified(isNotified);
}

// ---- the stored state

NewModels::Chest Chest::GetPersistentDataNew() const {
    NewModels::Chest data;
    _levelSystem.UpdatePersistentDataNew(data.level);
    // Level 31 uses the sign bit. Loading casts back to unsigned, so all 32 bits survive the round
    // trip.
    data.isLevelRewardAcquiredFlags = static_cast<int32_t>(_isRewardAcquiredAtLevelFlags);
    return data;
}

void Chest::LoadPersistentDataNew(const NewModels::Chest& data) {
    // With fewer levels than there once were, nothing could be drawn at this one.
    NewModels::Level level = data.level;
    // A stored step of 12 with a highest step of 9 becomes 9. The inner max keeps the upper bound
    // from falling below 0, where clamp would be undefined.
    level.step = std::clamp(level.step, 0, std::max(0, _levelSystem.GetMaxStep()));
    _levelSystem.LoadPersistentDataNew(level);
    _isRewardAcquiredAtLevelFlags = static_cast<uint32_t>(data.isLevelRewardAcquiredFlags);
}

void Chest::UpdateReplica() const { GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Shop_Chests_Id, GetId()), GetPersistentDataNew()); }
