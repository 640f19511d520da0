#include "progression/rewards/RewardManager.h"

#include "framework/values/ObjectFactory.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardClient.h"

std::shared_ptr<RewardClient> RewardManager::NewReward(const IRewardData& data, int64_t amount) {
    std::shared_ptr<RewardClient> reward = ObjectFactory::NewObject<RewardClient>(data.GetRewardClassName());
    if (!reward) throw std::logic_error("RewardManager :: there is no kind of reward called " + std::string(data.GetRewardClassName()));
    reward->Initialize(data, amount);
    return reward;
}
