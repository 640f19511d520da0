#include "content/quests/PlayerObjectives.h"

#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "progression/hero/UserStats.h"
#include "state/UserClient.h"

#include <algorithm>

void ConnectionQuestObjectives::Watch() { SetCurrentProgress(GetUser().GetUserStats().GetConnectionCount()); }

void QuestClearQuestObjectives::Watch() {
    if (GetTargetTag() != EnumName(EQuestType::DailyRepeatable)) return;
    const std::vector<Quest*> quests = GetUser().GetContentProgresses().GetQuestProgresses().GetQuests(EQuestType::DailyRepeatable);
    for (Quest* quest : quests) {
        _whileActive += quest->OnClearEvent.Add([this, quests](Quest&) { SetCurrentProgress(static_cast<int32_t>(std::ranges::count_if(quests, &Quest::IsClear))); });
    }
}
