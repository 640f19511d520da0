/*
 * Pairs the data of an experience reward with the class that pays it out; the data gives one name
 * for both purposes.
 */
#pragma once

#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardData.h"

/// Experience for the tree.
class DeathTreeExpRewardData final : public RewardData {
public:
    std::string_view GetEntityClassName() const override;
    std::string_view GetRewardClassName() const override { return GetEntityClassName(); }
};

class DeathTreeExpReward final : public RewardClient {
public:
    void RewardTo(UserClient& user) override;
};
