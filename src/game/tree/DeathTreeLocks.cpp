/*
 * Two locks that compare the local user's death tree with a goal, one by level and one by
 * evolution step. IsMet makes the comparison, and Watch ties Unlock to the event that can change
 * it. Without a local user they count as unmet and watch nothing.
 */
#include "game/tree/DeathTreeLocks.h"

#include "framework/LocalizedTextKey.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"
#include "state/UserClient.h"

UITextArgs DeathTreeLevelLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_DeathTreeLevelUnlock, "Level", GetGoal()); }

// The goal itself is enough: a goal of 10 is met from step 10 on.
bool DeathTreeLevelLock::IsMet() const {
    const UserClient* user = UserClient::GetLocal();
    return user && user->Get<DeathTree>().GetLevelSystem().GetStep() >= GetGoal();
}

Subscription DeathTreeLevelLock::Watch() {
    const UserClient* user = UserClient::GetLocal();
    return user ? user->Get<DeathTree>().GetLevelSystem().OnLevelUpEvent.Add([this] { Unlock(); }) : Subscription();
}

// Goals in the settings go first, and deathTreeEvolutionLevel counts only where there are none.
// The text and the test both ask here, so the player reads the same number that opens the lock.
int64_t DeathTreeEvolutionLevelLock::GetEvolutionLevel() const { return GetSettings().GetGoals().empty() ? GetSettings().GetDeathTreeEvolutionLevel() : GetGoal(); }
UITextArgs DeathTreeEvolutionLevelLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_DeathTreeEvolutionLevelUnlock, "EvolutionLevel", GetEvolutionLevel()); }

bool DeathTreeEvolutionLevelLock::IsMet() const {
    const UserClient* user = UserClient::GetLocal();
    return user && user->Get<DeathTree>().GetEvolutionSystem().GetStep() >= GetEvolutionLevel();
}

Subscription DeathTreeEvolutionLevelLock::Watch() {
    const UserClient* user = UserClient::GetLocal();
    return user ? user->Get<DeathTree>().GetEvolutionSystem().OnEvolvedEvent.Add([this] { Unlock(); }) : Subscription();
}
