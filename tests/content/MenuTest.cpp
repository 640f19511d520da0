/*
 * Checks how menus unlock and show their notification dots as the hero's level and the quests move
 * on, and which mistakes in quest and menu data the rule checks report. The fixture writes a small
 * world of its own: one menu that opens by hero level, one that opens by the guide and one for the
 * daily quests. The first test plays through it with a running MenuManager. The second loads
 * broken data and looks for the messages in the log.
 */
#include "content/menus/MenuManager.h"
#include "content/RegisterContent.h"
#include "engine/core/Log.h"
#include "tests/content/QuestTest.h"
#include "ui/RegisterScreens.h"

class MenuTest : public QuestTest {
protected:
    // An id is the first block of the menu's GUID read as hexadecimal: 00000081-... in the JSON
    // below is asked for as 0x81.
    static constexpr uint32_t Quests = 0x81, Daily = 0x82, Chat = 0x83;

    MenuTest() {
        WriteContent("texts/hints.json", R"({"class": "TextTable", "texts": {"Quest_Connection_Hint": {"ko": "매일", "en": "Each day"}}})");
        WriteQuests({MakeQuest("DailyRepeatable", R"("type": "Connection", "maxProgress": 1)")}, {MakeQuest("Guide", R"("type": "Connection", "maxProgress": 1)")});
        // The generator ties the daily quests to Daily and names Daily as a tab of Quests, so one
        // waiting quest can show on both menus.
        WriteContent("data/menus.json", R"({"class": "MenuCollectionData", "idToMenuSettings": [
            {"id": "00000081-0000-0000-0000-000000000000", "localizedName": {"str": "QuestMenu"}, "lockSettings": {"unlockType": "HeroLevel", "goals": [1]}},
            {"id": "00000082-0000-0000-0000-000000000000"},
            {"id": "00000083-0000-0000-0000-000000000000", "lockSettings": {"unlockType": "GuideQuest", "goals": [1]}}],
            "menuNotificationGenerators": [{"class": "QuestMenuNotificationGenerator", "questMenuId": "00000081-0000-0000-0000-000000000000",
                "questMenuTabIds": ["00000082-0000-0000-0000-000000000000"], "questTypes": ["DailyRepeatable"]}]})");
    }
};

TEST_F(MenuTest, OpenOnTheWayAndShowWhatWaits) {
    Start();
    MenuManager::InitializeInstance(engine.GetAssets().Require<MenuCollectionData>("data/menus"));
    MenuManager::GetInstance().Setup();
    MenuManager::GetInstance().ActivateMenuAll();
    IMenuCollection& menus = *IMenuCollection::Get();
    EXPECT_EQ(menus.GetMenu(1), nullptr);
    // A Connection quest with maxProgress 1 is reached by the start itself, so its dot waits at
    // once. Quests stays dark until it is unlocked, although its tab is lit.
    EXPECT_TRUE(menus.GetMenu(Daily)->GetNotification()->IsNotified());
    EXPECT_FALSE(menus.GetMenu(Quests)->IsUnlocked());
    EXPECT_FALSE(menus.GetMenu(Quests)->GetNotification()->IsNotified());
    GainLevel();
    EXPECT_TRUE(menus.GetMenu(Quests)->IsUnlocked());
    EXPECT_TRUE(menus.GetMenu(Quests)->GetNotification()->IsNotified());
    EXPECT_TRUE(Clear(GetQuest(0)));
    EXPECT_FALSE(menus.GetMenu(Quests)->GetNotification()->IsNotified());

    EXPECT_FALSE(menus.GetMenu(Chat)->IsUnlocked()) << "the guide is still at the first quest";
    // Guide quests are numbered from 1, so goal 1 of Chat is met when the first of them is
    // cleared.
    EXPECT_TRUE(Clear(GetGuide()));
    EXPECT_TRUE(menus.GetMenu(Chat)->IsUnlocked());
}

TEST_F(MenuTest, WhatWouldNeverEndIsReported) {
    OpenContent();
    CheckQuestAndMenuRules();
    // The fixture's own content may raise nothing but this one message, so the problems expected
    // further down come from the data written next.
    for (const ContentProblem& problem : engine.GetAssets().GetProblems()) {
        EXPECT_NE(problem.problem.find("quests lead to"), std::string::npos) << problem.problem << ": only the real menus have them all";
    }

    // Repeatable with StageClear, a daily quest without maxProgress, targets numbered 5 that don't
    // exist and a guide quest whose hint text is not in the table: each is matched by a message in
    // the list below.
    WriteQuests({MakeQuest("Repeatable", R"("type": "StageClear", "maxProgress": 1)"), MakeQuest("DailyRepeatable", R"("type": "EnemyKill")")},
                {MakeQuest("Guide", R"("type": "Enhancement", "maxProgress": 1, "targetId": 5)"), MakeQuest("Guide", R"("type": "World", "targetTag": "Promo", "maxProgress": 1, "targetId": 5)"),
                 MakeQuest("Guide", R"("type": "EnemyKill", "maxProgress": 1)")});
    WriteContent("data/dots.json", R"({"class": "MenuCollectionData", "menuNotificationGenerators": [{"class": "PetMenuNotificationGenerator"}]})");
    WriteContent("data/button.json", R"({"class": "Prefab", "name": "Fishing", "UIMenu": {"menuId": "00000099-0000-0000-0000-000000000000"}})");
    // The capture has to begin before the content is opened, or messages written while loading
    // would be missed.
    const Log::Capture log;
    OpenContent();
    CheckQuestAndMenuRules();
    CheckScreenRules();
    for (const char* problem : {"it would pay for all steps again", "is reached at once", "there is no such enhancement", "there is no such world", "Quest_EnemyKill_Hint", "there is no menu 00000000", "there is no menu 00000099"}) {
        EXPECT_TRUE(log.Contains(problem)) << problem << "\n" << testing::PrintToString(log.GetMessages());
    }
}
