#pragma once

#include "progression/rewards/RewardStats.h"
#include "state/records/HeroRecords.h"

#include <memory>

class HeroStats;
class UserClient;

/// The player's hero, who outlives every battle: all that he has grown, and the stats that all of it changes.
class Hero {
public:
    explicit Hero(UserClient& user);
    ~Hero();

    /// Collects modifiers and is never active; the hero in a battle shares them.
    HeroStats& GetHeroStats() const { return *_heroStats; }
    /// What raises the rewards that he brings home.
    const RewardStats& GetRewardStats() const { return _rewardStats; }

    void LoadPersistentDataNew(const NewModels::Hero& data) {}
    void Activate() {}
    void UpdatePersistentDataNew(NewModels::Hero& data) const {}

private:
    UserClient& _user;
    std::unique_ptr<HeroStats> _heroStats;
    RewardStats _rewardStats;
};
