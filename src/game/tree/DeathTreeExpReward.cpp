#include "game/tree/DeathTreeExpReward.h"

#include "game/tree/DeathTree.h"
#include "game/VT_ClassNames.h"
#include "game/VT_UserClient.h"
#include "progression/growth/LevelSystem.h"

std::string_view DeathTreeExpRewardData::GetEntityClassName() const { return VT_ClassNames::DeathTreeExpReward; }

void DeathTreeExpReward::RewardTo(UserClient& user) {
    if (auto* owner = dynamic_cast<VT_UserClient*>(&user)) owner->GetDeathTree().GetLevelSystem().AddExp(GetAmount());
}
