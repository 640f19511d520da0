/*
 * Visits quest progress for bytes, where hasGuideQuest goes ahead of guideQuestProgress to tell a
 * reader whether one follows.
 */
#include "records/state/ContentRecords.h"

void NewModels::QuestProgresses::ByteFields(FieldVisitor& fields) {
    fields("lastRefreshTime", lastRefreshTime)("guideQuestId", guideQuestId);
    bool hasGuideQuest = guideQuestProgress.has_value();
    fields("hasGuideQuest", hasGuideQuest);
    // A reader that has no guide quest yet gets one to fill.
    if (hasGuideQuest) fields("guideQuestProgress", guideQuestProgress ? *guideQuestProgress : guideQuestProgress.emplace());
    fields("quests", quests);
}
