#include "game/tree/DeathTreeManager.h"

#include "game/tree/DeathTree.h"
#include "game/VT_UserClient.h"

Promos& DeathTreeManager::GetPromos(UserClient& user) const { return dynamic_cast<VT_UserClient&>(user).GetDeathTree().GetPromos(); }
