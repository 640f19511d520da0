/*
 * Conditions of two locks, each split the same way: IsMet reads the present state, Watch
 * subscribes to the event that can change it, and GetUnlockText puts the goal into the message.
 */
#include "content/locks/ContentLocks.h"

#include "content/ContentProgresses.h"
#include "content/ITutorial.h"
#include "content/quests/QuestProgresses.h"
#include "framework/LocalizedTextKey.h"
#include "state/UserClient.h"

static QuestProgresses* GetQuests() {
    // Null until there is a local player; both users of this check for it.
    const UserClient* user = UserClient::GetLocal();
    return user ? &user->GetContentProgresses().GetQuestProgresses() : nullptr;
}

UITextArgs GuideQuestLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_QuestUnlock, "Goal", GetGoal()); }

bool GuideQuestLock::IsMet() const {
    const QuestProgresses* quests = GetQuests();
    // The goal itself must be passed: with goal 3, guide quest 3 stays locked and 4 opens.
    return quests && quests->GetGuideQuestId() > GetGoal();
}

Subscription GuideQuestLock::Watch() {
    QuestProgresses* quests = GetQuests();
    // Without a player the subscription is empty, so no later change reaches this lock.
    return quests ? quests->OnGuideQuestChangedEvent.Add([this] { Unlock(); }) : Subscription();
}

UITextArgs TutorialLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_TutorialCompleteUnlock, "QuestIndex", GetGoal()); }
bool TutorialLock::IsMet() const { return ITutorial::Get() && ITutorial::Get()->IsCompleted(); }
Subscription TutorialLock::Watch() { return ITutorial::OnTutorialCompletedEvent->Add([this] { Unlock(); }); }
