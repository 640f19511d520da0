/*
 * Ties a lock to the local hero's level or to the clearing of one promotion. Both locks look the
 * user up afresh on each call and keep no pointer to it. Without a local user the condition counts
 * as unmet and there is nothing to watch, so such a lock stays closed until it is activated again.
 */
#include "progression/locks/HeroLocks.h"

#include "framework/LocalizedTextKey.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "records/values/LocalizedString.h"
#include "state/UserClient.h"

UITextArgs HeroLevelLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_CharacterLevelUnlock, "Level", GetGoal()); }

bool HeroLevelLock::IsMet() const {
    const UserClient* user = UserClient::GetLocal();
    return user && user->GetHero().GetLevelSystem().GetStep() >= GetGoal();
}

Subscription HeroLevelLock::Watch() {
    const UserClient* user = UserClient::GetLocal();
    return user ? user->GetHero().GetLevelSystem().OnLevelUpEvent.Add([this] { Unlock(); }) : Subscription();
}

// A goal takes precedence over promoLevel, which only counts when the list of goals is empty.
Promo* HeroPromoLock::FindPromo() const {
    const UserClient* user = UserClient::GetLocal();
    // From 1.
    const int64_t level = GetSettings().GetGoals().empty() ? GetSettings().GetPromoLevel() : GetGoal();
    // Levels count from 1 and the index from 0: level 3 asks for index 2, and level 0 finds
    // nothing.
    return user && level > 0 ? user->GetHero().GetPromos().GetPromoByIndex(level - 1) : nullptr;
}

UITextArgs HeroPromoLock::GetUnlockText() const {
    const Promo* promo = FindPromo();
    return {LocalizedTextKey::Message_PromoUnlock, true, {{"Promo", promo ? promo->GetLocalizedName().strKey : ""}}};
}

bool HeroPromoLock::IsMet() const {
    const Promo* promo = FindPromo();
    return promo && promo->IsClear();
}

Subscription HeroPromoLock::Watch() {
    Promo* promo = FindPromo();
    return promo ? promo->OnPromoClearEvent.Add([this] { Unlock(); }) : Subscription();
}
