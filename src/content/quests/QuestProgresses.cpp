/*
 * Keeps the player's quests and carries them over days, weeks and months. LoadPersistentDataNew
 * makes the quests from the QuestContent and lays the saved progress over them; Activate has to
 * come after it, since it judges by the loaded time whether periods have ended. From then on a
 * task that runs every day calls Refresh. The guide quest stands apart from the list and is known
 * by its number alone. Changes of that number and of the refresh time go out as replicas at once,
 * while UpdatePersistentDataNew writes the whole state.
 */
#include "content/quests/QuestProgresses.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "stages/rewards/RewardsNotTaken.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

using namespace GameStateFieldPathIds;

QuestProgresses::~QuestProgresses() = default;

// The pointers are borrowed from _quests, which LoadPersistentDataNew replaces, so callers
// shouldn't keep them beyond that.
std::vector<Quest*> QuestProgresses::GetQuests(EQuestType type) const {
    std::vector<Quest*> quests;
    for (const auto& quest : _quests) {
        if (quest->GetType() == type) quests.push_back(quest.get());
    }
    return quests;
}

// ---- the guide

void QuestProgresses::MoveToNextGuideQuest() {
    const QuestContent* content = ContentManager::Find<QuestContent>();
    if (!content) return;
    // Raised even when no quest follows: after the last one CreateGuideQuest gives none, and the
    // number stays one past the end.
    ++_guideQuestId;
    const std::shared_ptr<Quest> next = content->CreateGuideQuest(_guideQuestId, _user);
    SetGuideQuest(next, true);
    // Only after it is stored and announced, so listeners to the event meet the new quest before
    // it is active.
    if (next) next->Activate();
}

// Loading passes false for updateReplica, as number and progress have just come from the saved
// state. The event is raised either way, also when the guide has ended and the quest is null.
void QuestProgresses::SetGuideQuest(std::shared_ptr<Quest> quest, bool updateReplica) {
    _guideQuest = std::move(quest);
    if (updateReplica) {
        GameStateReplicas::AddReplica(Contents_Quests_GuideQuestId_Id, IntFieldValue(_guideQuestId));
        if (_guideQuest) GameStateReplicas::AddReplica(Contents_Quests_GuideQuestProgress_Id, _guideQuest->GetPersistentDataNew());
        else GameStateReplicas::AddReplica(Contents_Quests_GuideQuestProgress_Id, NullFieldValue());
    }
    OnGuideQuestChangedEvent();
}

// ---- the calendar

static bool IsOver(EQuestType type, DateTime since) {
    switch (type) {
    case EQuestType::DailyRepeatable: return TimeUtils::IsOver(TimeUtils::EPeriod::Day, since);
    case EQuestType::WeeklyRepeatable: return TimeUtils::IsOver(TimeUtils::EPeriod::Week, since);
    case EQuestType::MonthlyRepeatable: return TimeUtils::IsOver(TimeUtils::EPeriod::Month, since);
    // Guide and Repeatable quests have no period, so the calendar never resets them.
    default: return false;
    }
}

void QuestProgresses::Refresh() {
    // StampRefreshTime overwrites the member, but the periods below have to be measured from the
    // previous refresh; without this copy no quest would be over.
    DateTime last = _lastRefreshTime;
    if (!PlayedDays::IsNewDaySince(last)) return;
    StampRefreshTime();
    // Collected once, so that exactly those quests whose rewards are cleared are also reset. On a
    // new day within the same week this holds the daily quests but no weekly ones.
    std::vector<Quest*> over;
    for (const auto& quest : _quests) {
        if (IsOver(quest->GetType(), last)) over.push_back(quest.get());
    }
    // What he has done and not taken yet would be gone.
    Rewards left;
    const QuestContent* content = ContentManager::Find<QuestContent>();
    if (content && content->ClearQuests(over, left)) ShowRewardsNotTaken(left.GetShownRewards());
    for (Quest* quest : over) {
        quest->Reset();
        quest->Deactivate();
        quest->Activate();
    }
}

void QuestProgresses::StampRefreshTime() {
    _lastRefreshTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(Contents_Quests_LastRefreshTime_Id, StringFieldValue(StoredTime::Write(_lastRefreshTime)));
}

// ---- the state

void QuestProgresses::LoadPersistentDataNew(const NewModels::QuestProgresses& data) {
    _lastRefreshTime = StoredTime::Read(data.lastRefreshTime, "QuestProgresses");
    _guideQuestId = data.guideQuestId;
    const QuestContent* content = ContentManager::Find<QuestContent>();
    if (!content) return;
    _quests = content->GetQuestAll(_user);
    for (const auto& [id, stored] : data.quests) {
        // The saved id is a place in _quests. One beyond the end gives null, and its progress is
        // dropped.
        if (Quest* quest = GetQuest(id)) quest->LoadPersistentDataNew(stored);
    }
    const std::shared_ptr<Quest> guideQuest = content->CreateGuideQuest(_guideQuestId, _user);
    // Past the last guide quest there is none to set, yet _guideQuestId keeps the loaded number.
    if (!guideQuest) return;
    if (data.guideQuestProgress) guideQuest->LoadPersistentDataNew(*data.guideQuestProgress);
    SetGuideQuest(guideQuest, false);
}

void QuestProgresses::Activate() {
    // Today is the first day. Unless that is stored, every day would be the first, and nothing ever begins anew.
    if (_lastRefreshTime == DateTime()) StampRefreshTime();
    if (_guideQuest) _guideQuest->Activate();
    for (const auto& quest : _quests) quest->Activate();
    // Comes after the quests were activated, since it deactivates and activates again those that
    // are over. If the time was stamped just above, it finds no new day and leaves them alone.
    Refresh();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { Refresh(); });
}

void QuestProgresses::UpdatePersistentDataNew(NewModels::QuestProgresses& data) const {
    data.lastRefreshTime = StoredTime::Write(_lastRefreshTime);
    // LoadPersistentDataNew looks these keys up as places in _quests, so a quest's id has to equal
    // its place.
    for (const auto& quest : _quests) data.quests[quest->GetId()] = quest->GetPersistentDataNew();
    data.guideQuestId = _guideQuestId;
    // A count that stayed would be that of the quest which an update adds after the last.
    data.guideQuestProgress.reset();
    if (_guideQuest) data.guideQuestProgress = _guideQuest->GetPersistentDataNew();
}
