/*
 * Lists rewards in the RewardCollection while they are loaded, which is where RewardManager looks
 * up an id. The class names double as reward class names, by which the ObjectFactory picks the
 * class that gives the reward.
 */
#include "progression/rewards/RewardData.h"

#include "framework/ClassNames.h"
#include "progression/items/Collections.h"

void RewardData::OnLoaded() const { Collections::GetInstance().RewardCollection.Add(*this); }
void RewardData::OnUnloaded() const { Collections::GetInstance().RewardCollection.Remove(*this); }

std::string_view HeroExpRewardData::GetEntityClassName() const { return ClassNames::HeroExpReward; }
std::string_view RemoveAdsRewardData::GetEntityClassName() const { return ClassNames::RemoveAdsReward; }
std::string_view PremiumPassRewardData::GetEntityClassName() const { return ClassNames::PremiumPassReward; }

void PremiumPassRewardData::Fields(FieldVisitor& fields) {
    RewardData::Fields(fields);
    fields("passId", _passId)("passStep", _passStep);
}
