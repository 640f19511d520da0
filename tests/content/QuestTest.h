/*
 * Gives the quest tests a player, content files with quests of their choice and short ways to
 * count and clear them. A test builds quests with MakeQuest, writes them with WriteQuests and then
 * starts the game; the getters and Clear need it to be running. Server data set before the start
 * is what the player finds.
 */
#pragma once

#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestProgresses.h"
#include "progression/growth/LevelSystem.h"
#include "records/values/TimeUtils.h"
#include "tests/support/WardrobeTest.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

/// A player with something to wear, and quests for him. Each pays 5 gold.
class QuestTest : public WardrobeTest {
protected:
    QuestTest() {
        // Guide quests are numbered from 1, the others from 0 by their place in the list.
        server.contents.quests.guideQuestId = 1;
        WriteContent("managers.json", R"({"class": "Level", "children": [{"name": "Managers", "AddressablesManager": {}, "ApplicationManager": {"settings": {"class": "ApplicationSettings"}},
            "PoolManager": {"settings": {"class": "PoolSettings", "poolGenerators": [{"class": "EntityPoolGenerator"}, {"class": "ObjectPoolGenerator"}]}}}]})");
    }
    // The test day is shared by the whole process and would otherwise shift the clock of the next
    // test.
    ~QuestTest() override { TimeUtils::SetTestDay(0); }

    // The objectives are bare JSON members without braces, and an empty string gives an empty
    // object. Doubled braces are fmt's way to write a single one.
    static std::string MakeQuest(const char* type, const std::string& objectives) {
        return fmt::format(R"({{"type": "{}", "objectivesData": {{{}}}, "rewards": {{"rewards": [{{"item": "data/1", "valueType": "Flat", "amount": 5}}]}}}})", type, objectives);
    }
    // Replaces the whole file, so a second call drops the quests of the first.
    void WriteQuests(const std::vector<std::string>& quests, const std::vector<std::string>& guideQuests = {}) {
        WriteContent("data/quests.json", fmt::format(R"({{"class": "QuestSettings", "localizedName": {{"str": "QuestContent"}}, "quests": [{}], "guideQuests": [{}]}})", fmt::join(quests, ", "),
                                                     fmt::join(guideQuests, ", ")));
    }

    QuestProgresses& GetQuests() { return GetUser().GetContentProgresses().GetQuestProgresses(); }
    // There is no guide quest after the last one is cleared; ask GetGuideQuest for the pointer
    // then.
    Quest& GetGuide() { return *GetQuests().GetGuideQuest(); }
    Quest& GetQuest(uint32_t id) { return *GetQuests().GetQuest(id); }
    // Empty if the quest couldn't be cleared, so a test can use the result as a yes or no.
    static std::optional<Rewards> Clear(Quest& quest) { return ContentManager::Find<QuestContent>()->ClearQuest(quest); }
    int64_t GetGold() { return GetInventory().GetItemById(Gold)->GetAmount(); }
    void GainLevel() {
        LevelSystem& level = GetHero().GetLevelSystem();
        // Adds just what is missing to the next level, so the hero rises by one whatever he has
        // gathered.
        level.AddExp(level.GetExpForLevelUp() - level.GetExp());
    }
};
