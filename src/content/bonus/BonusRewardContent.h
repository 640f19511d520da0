#pragma once

#include "content/bonus/BonusRewardSettings.h"
#include "content/bonus/SpecialReward.h"
#include "content/IContent.h"
#include "engine/core/Event.h"
#include "progression/rewards/Rewards.h"

class UserClient;

/// Surprises: every few minutes a button crosses the field, and whoever taps it is offered something by chance. Besides,
/// what is given once to players who have come far enough.
class BonusRewardContent final : public IContent {
public:
    void Initialize(const ContentSettings& settings) override { _settings = &dynamic_cast<const BonusRewardSettings&>(settings); }
    void Activate() override;

    /// Draws anew each time. Nothing, where the table is empty.
    Rewards GetRewards(UserClient& user) const;
    /// False when there is nothing to give.
    bool RewardTo(UserClient& user, const Rewards& rewards) const;

    /// One of the buttons, at once. Otherwise they come by themselves.
    void ShowBonus() const;

    /// For his progress: looks at once which special rewards he has earned.
    void HandleUserActivated(UserClient& user);

private:
    void HandleReward();
    void SetNextRewardTime();

    const BonusRewardSettings* _settings = nullptr;
    double _nextRewardTime = 0.0;
    std::vector<std::unique_ptr<SpecialReward>> _specialRewards;
    Subscription _everyMinute;
};

/// The surprises' part of a player's progress. Nothing of it is stored.
class BonusRewardProgresses {
public:
    explicit BonusRewardProgresses(UserClient& user) : _user(user) {}

    template <class State>
    void LoadPersistentDataNew(const State&) {}
    void Activate() const;
    template <class State>
    void UpdatePersistentDataNew(State&) const {}

private:
    UserClient& _user;
};
