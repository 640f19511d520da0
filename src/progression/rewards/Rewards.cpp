/*
 * Keeps a list of shared rewards that never holds null: both ways in refuse it, so the search and
 * RewardTo dereference without a check. AddReward keeps several rewards of one id apart, while
 * MergeReward folds them together.
 */
#include "progression/rewards/Rewards.h"

#include "engine/core/Math.h"
#include "progression/rewards/RewardClient.h"

#include <algorithm>

void Rewards::AddReward(std::shared_ptr<RewardClient> reward) {
    if (reward) _rewards.push_back(std::move(reward));
}

void Rewards::MergeReward(std::shared_ptr<RewardClient> reward) {
    if (!reward) return;
    RewardClient* same = FindReward([&](const RewardClient& other) { return other.GetId() == reward->GetId(); });
    // This changes the shared object, so other lists that hold it see the new amount too. The sum
    // stops at the limit instead of overflowing.
    if (same) same->SetAmount(SaturatingAdd(same->GetAmount(), reward->GetAmount()));
    else _rewards.push_back(std::move(reward));
}

void Rewards::MergeRewards(const Rewards& rewards) {
    for (const auto& reward : rewards._rewards) MergeReward(reward);
}

RewardClient* Rewards::FindReward(const std::function<bool(const RewardClient&)>& match) const {
    const auto found = std::ranges::find_if(_rewards, [&](const auto& reward) { return match(*reward); });
    return found == _rewards.end() ? nullptr : found->get();
}

std::vector<std::shared_ptr<const IReward>> Rewards::GetShownRewards() const { return {_rewards.begin(), _rewards.end()}; }

void Rewards::RewardTo(UserClient& user) const {
    for (const auto& reward : _rewards) reward->RewardTo(user);
}
