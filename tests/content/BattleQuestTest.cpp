/*
 * Plays a battle through a change of guide quest: enemies are killed until the first quest can be
 * cleared, its reward is taken, and the next one is announced. The second quest must already know
 * the stages cleared earlier and count one more clear.
 */
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestProgresses.h"
#include "tests/stages/StageTest.h"

class BattleQuestTest : public StageTest {
protected:
    // Looks the quest up on each call, so after ClearQuest it yields the next one. It dereferences
    // unchecked and needs a current guide quest.
    Quest& GetGuide() { return *GetUser().GetContentProgresses().GetQuestProgresses().GetGuideQuest(); }
};

TEST_F(BattleQuestTest, FallenEnemiesAndClearedStagesCount) {
    WriteContent("data/quests.json", R"({"class": "QuestSettings", "localizedName": {"str": "QuestContent"}, "guideQuests": [
        {"type": "Guide", "objectivesData": {"type": "EnemyKill", "maxProgress": 30}, "rewards": {"rewards": [{"item": "data/gold", "valueType": "Flat", "amount": 1000000}]}},
        {"type": "Guide", "objectivesData": {"type": "StageClear", "maxProgress": 1000}}]})");
    server.contents.quests.guideQuestId = 1;
    Play();
    std::string announced;
    const Subscription onNext = GetUser().GetContentProgresses().GetQuestProgresses().OnGuideQuestChangedEvent.Add([&] { announced += GetGuide().GetNameTextArgs().Text; });
    int fallen = 0;
    // The frame limit ends the test if the quest never completes.
    for (int i = 0; i < 20'000 && !GetGuide().CanClear(); ++i) {
        engine.RunFrame();
        if (!GetManager().IsStageLoading()) fallen += Kill();
    }
    EXPECT_EQ(fallen, 30);
    EXPECT_TRUE(ContentManager::Find<QuestContent>()->ClearQuest(GetGuide()));
    EXPECT_GE(GetGold(), 1'000'000);
    // The handler appends, so a second announcement would show up here as longer text.
    EXPECT_EQ(announced, "Quest_StageClear_Name");
    const int32_t reached = GetGuide().GetCurrentProgress();
    EXPECT_GT(reached, 0) << "it knows what was cleared before";
    Clear();
    EXPECT_EQ(GetGuide().GetCurrentProgress(), reached + 1);
}
