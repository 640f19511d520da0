#pragma once

#include "framework/ui/IReward.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class RewardClient;
class UserClient;

/// What a player is given together. Other lists may hold the same rewards.
class Rewards {
public:
    /// None is left out.
    void AddReward(std::shared_ptr<RewardClient> reward);
    /// Where something of the same id is there already, only its amount grows.
    void MergeReward(std::shared_ptr<RewardClient> reward);
    void MergeRewards(const Rewards& rewards);

    size_t GetRewardCount() const { return _rewards.size(); }
    RewardClient& GetRewardByIndex(size_t index) const { return *_rewards.at(index); }
    const std::vector<std::shared_ptr<RewardClient>>& GetRewards() const { return _rewards; }
    /// The first one that matches.
    RewardClient* FindReward(const std::function<bool(const RewardClient&)>& match) const;
    /// For GameUi::OpenRewardPopup.
    std::vector<std::shared_ptr<const IReward>> GetShownRewards() const;

    /// In their order.
    void RewardTo(UserClient& user) const;

private:
    std::vector<std::shared_ptr<RewardClient>> _rewards;
};
