/*
 * Leads UnitStatAbility to the stats of the hero who belongs to the owner's user.
 */
#include "progression/abilities/HeroStatAbility.h"

#include "progression/abilities/IAbilityOwner.h"
#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"
#include "state/UserClient.h"

UnitStatCollection* HeroStatAbility::FindStats() const { return &GetOwner().GetUser().GetHero().GetHeroStats().GetStatCollection(); }
