/*
 * Names the reward's class and pays its amount, as experience, straight into the level system of
 * the user's DeathTree.
 */
#include "game/tree/DeathTreeExpReward.h"

#include "game/tree/DeathTree.h"
#include "game/VT_ClassNames.h"
#include "progression/growth/LevelSystem.h"
#include "state/UserClient.h"

std::string_view DeathTreeExpRewardData::GetEntityClassName() const { return VT_ClassNames::DeathTreeExpReward; }

void DeathTreeExpReward::RewardTo(UserClient& user) {
    user.Get<DeathTree>().GetLevelSystem().AddExp(GetAmount());
}
