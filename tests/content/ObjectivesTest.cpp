/*
 * Checks what each type of quest objective counts, from where it starts to count, and which page
 * the guide opens for it. The tests put the player's state into the fake server's data, call
 * Start, and then act through the inventory, the equipment and the hero, whose events move the
 * quests on. Quests of the day begin at zero for most deeds, while guide quests also accept what
 * was done before. Server data and quests therefore have to be written before Start, and the deeds
 * come after it.
 */
#include "content/quests/QuestNavigation.h"
#include "content/quests/QuestObjectives.h"
#include "framework/ui/GameUi.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/equipment/Equipment.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/hero/UserStats.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/skills/ItemSkill.h"
#include "tests/content/QuestTest.h"

class ObjectivesTest : public QuestTest {};

TEST_F(ObjectivesTest, EachCountsItsOwn) {
    // One quest and the progress it should show right after the start and after all the deeds
    // below.
    struct Case {
        // Bare JSON members without braces, as MakeQuest expects them; maxProgress is appended
        // later.
        const char* objectives;
        int32_t atStart;
        int32_t afterwards;
        const char* name;
        // Stays null where the quest's name has no target to fill in, and the check of it is then
        // skipped.
        const char* target = nullptr;
    };
    // The position of a case is also the id of its quest. Two pairs differ in targetId alone: a
    // Weapon quest with 99999 has another name and counts 1 where the plain one counts 2, and a
    // Level quest with targetId 1 counts the levels gained, where the one without it shows the
    // level itself.
    const Case cases[] = {
        {R"("type": "ItemLevelUp", "targetTag": "Weapon")", 0, 2, "Quest_ItemLevelUp_Name", "Equipment_Weapon"},
        {R"("type": "ItemLevelUp", "targetTag": "Necklace")", 0, 1, "Quest_ItemLevelUp_Name", "Equipment_Necklace"},
        {R"("type": "Equip", "targetTag": "Ring")", 0, 1, "Quest_Equip_Name", "Equipment_Ring"},
        {R"("type": "Equip", "targetTag": "Weapon")", 0, 2, "Quest_Equip_Name", "Equipment_Weapon"},
        {R"("type": "Equip", "targetTag": "Skill")", 0, 1, "Quest_Equip_Name", "Skill"},
        {R"("type": "Equip", "targetTag": "Weapon", "targetId": 99999)", 0, 1, "Quest_RecommendedEquip_Name", "Equipment_Weapon"},
        {R"("type": "Enhancement", "targetTag": "Hero", "targetId": 113)", 1, 4, "Quest_Enhancement_Name", "Hero"},
        {R"("type": "Level", "targetTag": "Hero", "targetId": 1)", 0, 1, "Quest_LevelUp_Name", "Hero"},
        {R"("type": "Level", "targetTag": "Hero")", 7, 8, "Quest_ReachedLevel_Name", "Hero"},
        {R"("type": "EnemyCollection")", 0, 4, "Quest_EnemyCollection_Name"},
        {R"("type": "StageClear")", 3, 3, "Quest_StageClear_Name"},
        {R"("type": "SkillAuto")", 0, 1, "Quest_SkillAuto_Name"},
        {R"("type": "StageAuto")", 0, 1, "Quest_WaveChallenge_Name"},
    };
    std::vector<std::string> quests;
    // A goal of 100 is out of reach for every case, so no count is cut off or completed on the
    // way.
    for (const Case& each : cases) quests.push_back(MakeQuest("DailyRepeatable", std::string(each.objectives) + R"(, "maxProgress": 100)"));
    WriteQuests(quests);
    // These values make the starts that are not zero: level 7, enhancement 113 at level 1 and
    // stage 3. The 1'000 of enemy 7 count for nothing yet; they are used up by
    // LevelUpCollectionAll, which brings that quest from 0 to 4.
    server.hero.level.step = 7;
    server.hero.enhancements.enhancements[113].level = 1;
    server.userStats.highestStageStep = 3;
    server.collections.enemyCollection.items[7].amount = 1'000;
    Start();
    for (uint32_t i = 0; i < std::size(cases); ++i) EXPECT_EQ(GetQuest(i).GetCurrentProgress(), cases[i].atStart) << cases[i].objectives;

    GetInventory().GetInventoryItemById(Gold)->Gain(100'000);
    Equipments& worn = GetHero().GetEquipmentEquipments();
    Item& axe = Own(Axe);
    Item& sword = Own(Sword);
    Item& necklace = Own(Necklace);
    // The second list begins with the necklace and holds the weapons too, so one event concerns
    // both ItemLevelUp quests.
    std::vector<Item*> weapons{&axe, &sword}, all{&necklace, &axe, &sword};
    // The axe rises by three levels here and the Weapon quest still ends at 2, so it isn't the
    // levels that are counted.
    EXPECT_TRUE(ItemProcessorClient::ProcessLevelUp(GetInventory(), &axe, 3));
    (*ItemProcessorClient::OnItemLevelUpEvent)(weapons);
    (*ItemProcessorClient::OnItemLevelUpEvent)(all);
    EXPECT_TRUE(worn.Equip(&Get<Equipment>(Axe), 0));
    // This counts for the plain Weapon quest and for the one with 99999, while the Equip before it
    // counts for the plain one alone.
    EXPECT_TRUE(ItemProcessorClient::ProcessRecommendedEquip(worn, 1, weapons));
    // Taking the axe off again takes nothing back: the Weapon quest stays at 2.
    EXPECT_TRUE(worn.Unequip(0));
    EXPECT_TRUE(worn.Equip(&Own<Equipment>(Ring), 2));
    EXPECT_TRUE(GetHero().GetSkillEquipments().Equip(&Own<ItemSkill>(Skill), 0));
    // An Enhancement quest shows the level that was reached, so it goes from 1 to 4 and not to 3,
    // the number of levels added.
    GetHero().GetEnhancements().GetEnhancement(113)->SetLevel(4, true);
    GainLevel();
    EXPECT_TRUE(GetUser().GetEnemyCollection().LevelUpCollectionAll());
    // Switching on and then off leaves both auto quests at 1: one of the two switches counts, and
    // the other doesn't undo it.
    for (const bool isOn : {true, false}) {
        GetHero().GetSkillEquipments().ToggleAutoCast(isOn);
        (*GameUi::OnStageAutoToggledEvent)(isOn);
    }
    for (uint32_t i = 0; i < std::size(cases); ++i) {
        EXPECT_EQ(GetQuest(i).GetCurrentProgress(), cases[i].afterwards) << cases[i].objectives;
        const UITextArgs name = GetQuest(i).GetNameTextArgs();
        EXPECT_EQ(name.Text, cases[i].name);
        if (cases[i].target) EXPECT_EQ(name.ParameterValues.At("Target"), cases[i].target);
    }
}

TEST_F(ObjectivesTest, TheGuideNeverAsksForWhatCantBeDoneAnyMore) {
    const std::string equip = MakeQuest("Guide", R"("type": "Equip", "targetTag": "Skill", "maxProgress": 1)");
    const std::string best = MakeQuest("Guide", R"("type": "Equip", "targetTag": "Weapon", "targetId": 99999, "maxProgress": 1)");
    // The guide has the ids 1 to 5: SkillAuto, twice the skill and twice the best weapon. The
    // daily quest 0 asks for the same skill, to show that it counts in a stricter way.
    WriteQuests({MakeQuest("DailyRepeatable", R"("type": "Equip", "targetTag": "Skill", "maxProgress": 1)")},
                {MakeQuest("Guide", R"("type": "SkillAuto", "maxProgress": 1)"), equip, equip, best, best});
    Start();
    GetHero().GetSkillEquipments().ToggleAutoCast(true);
    // This happens while the guide is still at SkillAuto, so the two skill quests that follow find
    // the skill already worn.
    EXPECT_TRUE(GetHero().GetSkillEquipments().Equip(&Own<ItemSkill>(Skill), 0));
    EXPECT_TRUE(Clear(GetGuide()));
    EXPECT_TRUE(Clear(GetGuide())) << "he wears all that he has";
    // With a weapon owned but not worn there is something left to do, so the first of the two best
    // quests has to wait for it.
    Item& axe = Own(Axe);
    EXPECT_TRUE(Clear(GetGuide()));
    EXPECT_FALSE(GetGuide().IsReached()) << "there is an axe in his bag";
    EXPECT_TRUE(ItemProcessorClient::ProcessRecommendedEquip(GetHero().GetEquipmentEquipments(), 1, {&axe}));
    EXPECT_TRUE(Clear(GetGuide()));
    EXPECT_TRUE(GetGuide().IsReached()) << "he wears the best that he has";
    EXPECT_EQ(GetQuest(0).GetCurrentProgress(), 1) << "only what was put on counts";
}

TEST_F(ObjectivesTest, NobodyIsAskedForMoreThanThereIs) {
    const std::string objectives[] = {R"("type": "ItemLevelUp", "targetTag": "Weapon", "maxProgress": 5)", R"("type": "ItemAwakeningUp", "targetTag": "Pet", "maxProgress": 5)",
                                      R"("type": "Stat", "targetTag": "Hero", "maxProgress": 5)", R"("type": "Level", "targetTag": "Hero", "targetId": 1, "maxProgress": 5)",
                                      R"("type": "EnemyCollection", "maxProgress": 5)"};
    // Quest 0 is Repeatable and quests 1 to 5 are daily; 0 and 1 share the same objective, so they
    // differ only in their type.
    std::vector<std::string> quests{MakeQuest("Repeatable", objectives[0])};
    for (const std::string& each : objectives) quests.push_back(MakeQuest("DailyRepeatable", each));
    WriteQuests(quests);
    // Everything but the axe is already as far up as it goes, so quests 2 to 5 need no deed. The
    // axe has one level to go, from 19 to 20.
    server.inventory.items[Axe] = {.isUnlocked = true, .amount = 1, .level = 19};
    server.inventory.items[Ghoul] = {.isUnlocked = true, .amount = 1, .awakening = 2};
    server.hero.stats.stats[0x72] = {.isUnlocked = true, .level = 5};
    server.hero.level.step = 50;
    for (const uint32_t enemy : {7u, 8u}) server.collections.enemyCollection.items[enemy].level = 4;
    Start();
    EXPECT_FALSE(GetQuest(1).CanClear()) << "there is one level left";
    GetInventory().GetInventoryItemById(Gold)->Gain(10);
    EXPECT_TRUE(ItemProcessorClient::ProcessLevelUp(GetInventory(), &Get(Axe), 1));
    // Quest 1 has seen a single level-up of the five it asks for, yet it can be cleared because
    // the axe can't rise any further.
    for (uint32_t i = 1; i < quests.size(); ++i) EXPECT_TRUE(GetQuest(i).CanClear()) << quests[i];
    EXPECT_FALSE(GetQuest(0).CanClear()) << "it would pay at every start";
}

TEST_F(ObjectivesTest, WhatWasDoneBeforeTheGuideAskedCounts) {
    const std::string objectives[] = {R"("type": "ItemLevelUp", "targetTag": "Weapon", "maxProgress": 2)", R"("type": "ItemAwakeningUp", "targetTag": "Pet", "maxProgress": 1)",
                                      R"("type": "EnemyCollection", "maxProgress": 4)", R"("type": "Equip", "targetTag": "Weapon", "targetId": 99999, "maxProgress": 1)"};
    // SkillAuto comes first, so the other four are not yet asked for when the axe is put on.
    std::vector<std::string> quests, guide{MakeQuest("Guide", R"("type": "SkillAuto", "maxProgress": 1)")};
    for (const std::string& each : objectives) {
        quests.push_back(MakeQuest("DailyRepeatable", each));
        guide.push_back(MakeQuest("Guide", each));
    }
    WriteQuests(quests, guide);
    // The saved state meets the goals exactly: axe level 2 of 2, awakening 1 of 1 and collection
    // level 4 of 4.
    server.inventory.items[Axe] = {.isUnlocked = true, .amount = 1, .level = 2};
    server.inventory.items[Ghoul] = {.isUnlocked = true, .amount = 1, .awakening = 1};
    server.collections.enemyCollection.items[7].level = 4;
    Start();
    GetHero().GetSkillEquipments().ToggleAutoCast(true);
    // The axe is the only weapon, so wearing it already satisfies the guide's quest for the best
    // one. The daily twin stays at 0, since a plain Equip doesn't count for it.
    EXPECT_TRUE(GetHero().GetEquipmentEquipments().Equip(&Get<Equipment>(Axe), 0));
    // Clearing moves the guide on, so each round deals with the next quest, and a single failure
    // would hold up all the later ones.
    for (size_t i = 0; i < guide.size(); ++i) EXPECT_TRUE(Clear(GetGuide())) << guide[i];
    for (uint32_t i = 0; i < quests.size(); ++i) EXPECT_EQ(GetQuest(i).GetCurrentProgress(), 0) << "those of the day begin anew";
}

TEST_F(ObjectivesTest, WhoeverIsAtAGuideQuestThatWasReplacedIsStillAskedForHisPoints) {
    WriteQuests({}, {MakeQuest("Guide", R"("type": "Stat", "targetTag": "Hero", "maxProgress": 4)")});
    // The saved progress of 113 was not made by this quest. The count has to come from the stat's
    // level, which is 3 of 4, or the quest would pass as reached at once.
    server.contents.quests.guideQuestProgress = NewModels::QuestProgress{.progress = 113};
    server.hero.stats.stats[0x72] = {.isUnlocked = true, .level = 3};
    Start();
    EXPECT_EQ(GetGuide().GetCurrentProgress(), 3);
}

TEST_F(ObjectivesTest, TheGuideOpensTheRightPage) {
    const std::string ring = MakeQuest("Guide", R"("type": "Equip", "maxProgress": 1, "targetTag": "Ring")");
    WriteQuests({}, {ring, MakeQuest("Guide", R"("type": "EnemyCollection", "maxProgress": 1)"), MakeQuest("Guide", R"("type": "Stat", "maxProgress": 1, "targetTag": "Nobody")"),
                     MakeQuest("Guide", R"("type": "EnemyKill", "maxProgress": 1)")});
    Start();
    // Clears the quest without its goal being met. GetGuide is asked anew each time because the
    // guide quest is another object after every clear.
    const auto next = [&] { ContentManager::Find<QuestContent>()->ForceClearQuest(GetGuide()); };
    // Navigating twice has to open the page twice; a navigation can be used again.
    for (int i = 0; i < 2; ++i) GetGuide().GetNavigation()->Navigate();
    engine.RunFor(0.1);
    EXPECT_EQ(ui.menuTabs, (std::vector<std::string>{"CharacterRing", "CharacterRing"}));

    // That menu is locked: the next quest leads on all the same.
    ui.menuTabs.clear();
    ui.homeMenu.clear();
    ui.areMenusLocked = true;
    next();
    GetGuide().GetNavigation()->Navigate();
    // A whole second brings no page, because the navigation waits for its home menu to be open.
    // Once that is DeathTreeMenu, the tab follows within 0.1 seconds.
    engine.RunFor(1.0);
    EXPECT_TRUE(ui.menuTabs.empty());
    ui.homeMenu = "DeathTreeMenu";
    engine.RunFor(0.1);
    EXPECT_EQ(ui.menuTabs, (std::vector<std::string>{"DeathTreeCollection"}));
    next();
    // The target Nobody leads to no known page; the call just has to come through without harm.
    GetGuide().GetNavigation()->Navigate();
    next();
    EXPECT_FALSE(GetGuide().GetNavigation()) << "it is done in the battle";
}
