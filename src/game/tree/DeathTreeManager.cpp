/*
 * Gives the growth code of UnitManager the promotions of the user's DeathTree.
 */
#include "game/tree/DeathTreeManager.h"

#include "game/tree/DeathTree.h"
#include "state/UserClient.h"

Promos& DeathTreeManager::GetPromos(UserClient& user) const { return user.Get<DeathTree>().GetPromos(); }
