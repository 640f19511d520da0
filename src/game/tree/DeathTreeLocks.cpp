#include "game/tree/DeathTreeLocks.h"

#include "game/tree/DeathTree.h"
#include "game/VT_UserClient.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"

UITextArgs DeathTreeLevelLock::GetUnlockText() const { return MakeText("Message_DeathTreeLevelUnlock", "Level", GetGoal()); }

bool DeathTreeLevelLock::IsMet() const {
    const VT_UserClient* user = VT_UserClient::GetLocal();
    return user && user->GetDeathTree().GetLevelSystem().GetStep() >= GetGoal();
}

Subscription DeathTreeLevelLock::Watch() {
    const VT_UserClient* user = VT_UserClient::GetLocal();
    return user ? user->GetDeathTree().GetLevelSystem().OnLevelUpEvent.Add([this] { Unlock(); }) : Subscription();
}

int64_t DeathTreeEvolutionLevelLock::GetEvolutionLevel() const { return GetSettings().GetGoals().empty() ? GetSettings().GetDeathTreeEvolutionLevel() : GetGoal(); }
UITextArgs DeathTreeEvolutionLevelLock::GetUnlockText() const { return MakeText("Message_DeathTreeEvolutionLevelUnlock", "EvolutionLevel", GetEvolutionLevel()); }

bool DeathTreeEvolutionLevelLock::IsMet() const {
    const VT_UserClient* user = VT_UserClient::GetLocal();
    return user && user->GetDeathTree().GetEvolutionSystem().GetStep() >= GetEvolutionLevel();
}

Subscription DeathTreeEvolutionLevelLock::Watch() {
    const VT_UserClient* user = VT_UserClient::GetLocal();
    return user ? user->GetDeathTree().GetEvolutionSystem().OnEvolvedEvent.Add([this] { Unlock(); }) : Subscription();
}
