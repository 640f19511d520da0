/*
 * Follows a user to their hero and hands out that hero's own promos by reference.
 */
#include "progression/hero/HeroManager.h"

#include "progression/hero/Hero.h"
#include "state/UserClient.h"

Promos& HeroManager::GetPromos(UserClient& user) const { return user.GetHero().GetPromos(); }
