/*
 * Checks the life of a quest: it is counted, reached, cleared and paid, saved, and started anew
 * when its day, week or month ends. The tests write quests through the fixture and act as a player
 * would, and they call StartAgain to show that the outcome survives a restart. Payment is watched
 * through the gold, where each clearing of one quest is worth 5. Several tests clear a quest from
 * within an event or move the clock back, to prove that nothing is paid twice.
 */
#include "tests/content/QuestTest.h"

#include "content/offline/OfflineRewardProgresses.h"
#include "engine/core/Log.h"
#include "progression/equipment/Equipment.h"
#include "progression/items/InventoryItem.h"
#include "progression/rewards/RewardClient.h"
#include "tests/framework/LocalTime.h"

static const std::string GainTwoLevels = R"("type": "Level", "maxProgress": 2, "targetTag": "Hero", "targetId": 1)";
static const std::string WearRing = R"("type": "Equip", "maxProgress": 1, "targetTag": "Ring")";

TEST_F(QuestTest, TheGuideLeadsFromOneToTheNext) {
    WriteQuests({}, {MakeQuest("Guide", GainTwoLevels), MakeQuest("Guide", GainTwoLevels), MakeQuest("Guide", WearRing)});
    Start();
    GainLevel();
    StartAgain();
    EXPECT_EQ(GetGuide().GetCurrentProgress(), 1) << "a restart keeps the count";
    EXPECT_FALSE(Clear(GetGuide()));
    GainLevel();
    EXPECT_TRUE(GetGuide().GetNotification().IsNotified());

    // Somebody clears whatever he can as soon as he hears of money.
    std::string events;
    // The reference turns false when the quest is gone, which is checked after the clearing; a
    // plain reference couldn't tell.
    const Ref<Quest> first = &GetGuide();
    // Gold arrives in the middle of the clearing, and the handler tries to clear the same quest
    // again. "paid twice" would show up in the text if that succeeded.
    const Subscription onGold = GetInventory().GetInventoryItemById(Gold)->OnAmountChangedEvent.Add([&](auto&&...) { events += Clear(*first) ? "paid twice " : "paid "; });
    const Subscription onNext = GetQuests().OnGuideQuestChangedEvent.Add([&] { events += "next "; });
    const Subscription onClear = first->OnClearEvent.Add([&](Quest&) { events += "cleared"; });
    EXPECT_TRUE(Clear(*first));
    // The order is fixed: the reward first, then the change to the next guide quest, and the
    // quest's own event last.
    EXPECT_EQ(events, "paid next cleared");
    EXPECT_EQ(GetGold(), 5);
    EXPECT_FALSE(first) << "nobody needs it any more";

    StartAgain();
    // The second quest has the same objectives as the first, so a count of 0 shows that the old
    // progress isn't handed on.
    EXPECT_EQ(GetQuests().GetGuideQuestId(), 2);
    EXPECT_EQ(GetGuide().GetCurrentProgress(), 0);
    // Or as soon as he sees the red dot.
    const Subscription onReached = GetGuide().GetNotification().OnIsNotifiedChangedEvent.Add([&](INotification& dot) {
        if (dot.IsNotified()) Clear(GetGuide());
    });
    for (int i = 0; i < 2; ++i) GainLevel();
    EXPECT_EQ(GetQuests().GetGuideQuestId(), 3);
    EXPECT_TRUE(GetHero().GetEquipmentEquipments().Equip(&Own<Equipment>(Ring), 2));
    EXPECT_TRUE(Clear(GetGuide()));

    // After the last there is none, and nothing of it stays for one that an update adds.
    EXPECT_EQ(GetQuests().GetGuideQuest(), nullptr);
    Save();
    // Three quests were cleared, so the id stands at 4, one past the last. A quest added there
    // later has to begin without a saved count.
    EXPECT_EQ(server.contents.quests.guideQuestId, 4);
    EXPECT_FALSE(server.contents.quests.guideQuestProgress);
    EXPECT_FALSE(GetUser().GetPersistentDataNew().contents.quests.guideQuestProgress);
}

TEST_F(QuestTest, ARepeatableOnePaysForEachTime) {
    WriteQuests({MakeQuest("Repeatable", R"("type": "Stat", "maxProgress": 10, "targetTag": "Hero")")});
    server.contents.quests.quests[0].progress = 25;
    Start();
    // 25 points with a goal of 10 make 2 full rounds, worth 2 * 5 = 10 gold. The 5 points left
    // over are lost when it is cleared.
    EXPECT_EQ(GetQuest(0).GetReachedCount(), 2);
    EXPECT_EQ(GetQuest(0).GetRewards().GetRewardByIndex(0).GetAmount(), 10);
    Rewards rewards;
    EXPECT_TRUE(ContentManager::Find<QuestContent>()->ClearQuests({&GetQuest(0)}, rewards));
    EXPECT_EQ(rewards.GetRewardByIndex(0).GetAmount(), 10);
    EXPECT_EQ(GetGold(), 10);
    EXPECT_EQ(GetQuest(0).GetCurrentProgress(), 0) << "the rest is dropped";
    // With no round finished, the rewards show what a single one would pay.
    EXPECT_EQ(GetQuest(0).GetRewards().GetRewardByIndex(0).GetAmount(), 5);
    EXPECT_EQ(ContentManager::Find<QuestContent>()->ClearQuests({&GetQuest(0)}, rewards).Text.Text, "Quest_ClearFailed");
    StartAgain();
    EXPECT_EQ(GetQuest(0).GetCurrentProgress(), 0);
}

TEST_F(QuestTest, AllThatCanBeClearedIsClearedAtOnce) {
    WriteQuests({MakeQuest("DailyRepeatable", R"("type": "QuestClear", "maxProgress": 2, "targetTag": "DailyRepeatable")"), MakeQuest("DailyRepeatable", GainTwoLevels), MakeQuest("DailyRepeatable", GainTwoLevels)});
    Start();
    for (int i = 0; i < 2; ++i) GainLevel();
    Rewards rewards;
    // The quest that counts the others stands first in the list and isn't reached when the call
    // begins. It is paid all the same, so the order of the list doesn't matter: 3 * 5 = 15.
    EXPECT_TRUE(ContentManager::Find<QuestContent>()->ClearQuests({&GetQuest(0), &GetQuest(1), &GetQuest(2)}, rewards));
    EXPECT_EQ(GetGold(), 15) << "the first counts the others";
}

TEST_F(QuestTest, ANewDayBringsTheDailyOnesBack) {
    WriteQuests({MakeQuest("None", ""), MakeQuest("DailyRepeatable", R"("type": "Connection", "maxProgress": 1)"), MakeQuest("DailyRepeatable", GainTwoLevels),
                 MakeQuest("DailyRepeatable", R"("type": "QuestClear", "maxProgress": 1, "targetTag": "DailyRepeatable")"), MakeQuest("WeeklyRepeatable", GainTwoLevels)});
    // A word instead of a date; the quests have to start in spite of it.
    server.contents.quests.lastRefreshTime = "yesterday";
    Start();
    GainLevel();
    EXPECT_FALSE(GetQuest(0).CanClear()) << "it was taken out";
    EXPECT_TRUE(Clear(GetQuest(1)));
    // Clearing quest 1 just before is what completes this one, which counts cleared daily quests.
    EXPECT_TRUE(Clear(GetQuest(3)));
    StartAgain();
    EXPECT_FALSE(GetQuest(1).CanClear());
    EXPECT_EQ(GetQuest(2).GetCurrentProgress(), 1);

    // A day that changes while the program is closed, and one that does so while the player plays.
    TimeUtils::SetTestDay(1);
    StartAgain();
    EXPECT_TRUE(GetQuest(1).CanClear()) << "he has come today";
    EXPECT_EQ(GetQuest(2).GetCurrentProgress(), 0);
    EXPECT_TRUE(Clear(GetQuest(1)));
    TimeUtils::SetTestDay(2);
    // Here the day changes without a restart, so Refresh is what notices it.
    GetQuests().Refresh();
    EXPECT_TRUE(Clear(GetQuest(1)));
    StartAgain();
    EXPECT_FALSE(GetQuest(1).CanClear()) << "the server knows of the new day, and of what was cleared since";

    // A clock that is set back gives nothing, also when it is right again, and doesn't stop the days for good.
    const auto playOn = [this](int day) {
        TimeUtils::SetTestDay(day);
        StartAgain();
        GetUser().GetContentProgresses().Get<OfflineRewardProgresses>().UpdateLastTracedTime();
        return GetQuest(1).CanClear();
    };
    // Day 2 has already been paid, so returning to it gives nothing, whether from day 1 or from
    // day -40.
    for (const int day : {2, 1, 2, -40, 2}) EXPECT_FALSE(playOn(day)) << day;
    EXPECT_FALSE(playOn(-40));
    // The clock now stays far back and moves on by one day, from -40 to -39, and that counts as a
    // new day.
    EXPECT_TRUE(playOn(-39));
}

TEST_F(QuestTest, WhatIsDoneAndNotTakenIsPaidOnceBeforeItBeginsAnew) {
    WriteQuests({MakeQuest("WeeklyRepeatable", GainTwoLevels), MakeQuest("MonthlyRepeatable", GainTwoLevels),
                 MakeQuest("MonthlyRepeatable", R"("type": "QuestClear", "maxProgress": 1, "targetTag": "MonthlyRepeatable")")});
    // Starts the game again at a given local time and returns the gold. The time zone is set for
    // that long only, and nine hours ahead of UTC, so a boundary taken in UTC would fall at the
    // wrong hour.
    const auto comeAt = [this](DateTime time) {
        const LocalTime local(engine.GetClock(), "KST-9", time);
        StartAgain();
        return GetGold();
    };
    Start();
    // A Thursday, and the last day of the year.
    EXPECT_EQ(comeAt(DateTime(2026, 12, 31, 23, 50)), 0);
    for (int i = 0; i < 2; ++i) GainLevel();
    // The goal is reached, but the periods still run, so nothing is paid unasked.
    EXPECT_EQ(comeAt(DateTime(2026, 12, 31, 23, 59)), 0);
    EXPECT_EQ(comeAt(DateTime(2027, 1, 1)), 10) << "the month, and what counts its quests";
    EXPECT_EQ(GetQuest(1).GetCurrentProgress(), 0);
    EXPECT_TRUE(GetQuest(0).CanClear()) << "the week goes on into the new year";
    // Still the same week on a Sunday shortly before midnight, so the weekly quest isn't paid yet.
    EXPECT_EQ(comeAt(DateTime(2027, 1, 3, 23, 59)), 10);
    // Several weeks have gone by, but the quest was done once and is paid once: 10 + 5. A week
    // later nothing new was done, and the gold stays at 15.
    EXPECT_EQ(comeAt(DateTime(2027, 1, 24)), 15);
    EXPECT_EQ(comeAt(DateTime(2027, 1, 31)), 15);
}

TEST_F(QuestTest, ContentsAreFoundByTheirClass) {
    WriteQuests({});
    // The name in localizedName decides which content is made. There is no class called
    // FishingContent, so this entry is reported and the one after it must still work.
    WriteContent("data/newer.json", R"({"class": "QuestSettings", "localizedName": {"str": "FishingContent"}})");
    Start();
    const Log::Capture log;
    const std::vector<const ContentSettings*> settings{&engine.GetAssets().Require<QuestSettings>("data/newer"), &engine.GetAssets().Require<QuestSettings>("data/quests")};
    const ContentManager contents(settings);
    EXPECT_TRUE(log.Contains("FishingContent"));
    EXPECT_TRUE(contents.GetContent<QuestContent>());
    EXPECT_FALSE(contents.GetContent<IContent>()) << "only the class itself counts";
}
