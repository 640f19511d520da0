/*
 * Finds the stats to change by way of the ability's owner, whose user holds the death tree.
 */
#include "game/tree/DeathTreeStatAbility.h"

#include "game/stats/DeathTreeStats.h"
#include "game/tree/DeathTree.h"
#include "progression/abilities/IAbilityOwner.h"
#include "state/UserClient.h"

UnitStatCollection* DeathTreeStatAbility::FindStats() const { return &GetOwner().GetUser().Get<DeathTree>().GetDeathTreeStats().GetStatCollection(); }
