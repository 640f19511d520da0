/*
 * Compares the player's highest stage step with the goal, and again at each change: a goal of 20
 * opens at step 20 or above. Without a local user it stays closed and watches nothing.
 */
#include "progression/locks/StageLock.h"

#include "framework/LocalizedTextKey.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

UITextArgs StageLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_StageUnlock, "Step", GetGoal()); }

bool StageLock::IsMet() const {
    const UserClient* user = UserClient::GetLocal();
    return user && user->GetUserStats().GetHighestStageStep() >= GetGoal();
}

Subscription StageLock::Watch() {
    const UserClient* user = UserClient::GetLocal();
    return user ? user->GetUserStats().OnHighestStageStepChangedEvent.Add([this] { Unlock(); }) : Subscription();
}
