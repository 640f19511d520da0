#include "game/tree/DeathTreeStatAbility.h"

#include "game/stats/DeathTreeStats.h"
#include "game/tree/DeathTree.h"
#include "game/VT_UserClient.h"
#include "progression/abilities/IAbilityOwner.h"

UnitStatCollection* DeathTreeStatAbility::FindStats() const {
    const auto* user = dynamic_cast<const VT_UserClient*>(&GetOwner().GetUser());
    return user ? &user->GetDeathTree().GetDeathTreeStats().GetStatCollection() : nullptr;
}
