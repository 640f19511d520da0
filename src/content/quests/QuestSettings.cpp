/*
 * Names the fields through which a FieldVisitor reaches the quest data; QuestSettings lets its
 * base class name its own first.
 */
#include "content/quests/QuestSettings.h"

#include "engine/render/Picture.h"

void QuestData::Fields(FieldVisitor& fields) { fields("type", type)("icon", icon)("objectivesData", objectivesData)("rewards", rewards); }

void QuestSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("quests", _quests)("guideQuests", _guideQuests);
}
