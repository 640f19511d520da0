#include "progression/hero/Hero.h"

#include "progression/hero/BaseHeroData.h"
#include "progression/hero/PlayerData.h"
#include "progression/rewards/RewardStatsGenerator.h"
#include "progression/stats/HeroStats.h"
#include "state/UserClient.h"

Hero::Hero(UserClient& user) : _user(user) {
    const BaseHeroData* data = user.GetPlayerData().GetDefaultHero();
    _heroStats = data ? data->GetBaseStats().Clone() : std::make_unique<HeroStats>();
    _heroStats->Initialize();
    if (data && data->GetRewardStatsGenerator()) _rewardStats = data->GetRewardStatsGenerator()->Generate(*this);
}

Hero::~Hero() = default;
