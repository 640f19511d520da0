/*
 * Plays whole stages on the test engine and checks where a clear, a lost boss, a timer or a choice
 * of the player leads. Stored progress goes into `server` and changed worlds into files before
 * Play(), which sets out from them; after that, time passes as frames are run. Load() gives the
 * answer to a choice, while LoadStageAsync() is used directly where a load has to overlap with
 * something else. The results are read from the manager, the current stage, the progress and the
 * messages in `ui`.
 */
#include "engine/core/Timers.h"
#include "stages/rewards/StageRewards.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/rewards/RewardClient.h"
#include "records/values/TimeUtils.h"
#include "stages/waves/NormalRushWave.h"
#include "tests/stages/StageTest.h"

class StageManagerTest : public StageTest {
protected:
    /// Now he is seen to fall.
    void BeatBoss() {
        // Must be written before Play(). It makes the fall last 0.8 seconds, and the loop below
        // ends as soon as the stage is clear, so whoever calls this goes on while the boss is
        // still falling.
        WriteManagers(R"({"bossFallDuration": 0.8})");
        // Step 5 is a boss step, and with 4 as the highest it hasn't been beaten yet.
        server.stages.stages[GraveStage].lastStep = 5;
        server.stages.stages[GraveStage].highestStep = 4;
        Play();
        while (!GetStage().IsClear()) {
            Kill();
            engine.RunFrame();
        }
    }
};

TEST_F(StageManagerTest, TheWayThroughTheWorlds) {
    Play();
    int64_t paid = 0;
    const Subscription payments = StageRewards::OnRewardedEvent->Add([&](const StageRewards& rewards) { paid += rewards.GetReward(Gold)->GetAmount(); });
    std::string steps;
    for (int i = 0; i < 12; ++i) {
        steps += fmt::format("{} ", GetStage().GetStep());
        Clear();
    }
    EXPECT_EQ(steps, "1 2 3 4 5 6 7 8 9 10 11 12 ");
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Peak);
    // Eight steps of three, and two rushes of four with a boss; then two more steps.
    EXPECT_EQ(GetGold(), 2 * (3 * (1 + 2 + 3 + 4 + 6 + 7 + 8 + 9 + 11 + 12) + 5 * (5 + 10)));
    // Both are 528. The ten steps without a boss add up to 63, and three kills in each make 189;
    // the two boss steps add up to 15, and five kills in each make 75. Each kill pays two gold for
    // each step: 2 * (189 + 75).
    EXPECT_EQ(GetGold(), paid);

    GameManager::GetInstance().UnloadGame();
    StartAgain();
    // After the new start the player stands where the twelve clears have led: at step 12 + 1 = 13
    // of the peak, with the grave complete at its last step, 10.
    EXPECT_EQ(GetUser().GetWorldProgresses().GetLastProgressWorldId(), Peak);
    EXPECT_EQ(GetProgress(PeakStage).GetLastStep(), 13);
    EXPECT_EQ(GetProgress(GraveStage).GetHighestStep(), 10);
}

TEST_F(StageManagerTest, WhoeverStoodBeyondAWorldThatEndsEarlierNowGoesOnFromItsLastStep) {
    // The grave ends at step 10, so 14 can't be played there. The last step is brought down to 10,
    // and a clear leads to 11 on the peak, not to 15; the highest step keeps its 14.
    server.stages.stages[GraveStage].lastStep = 14;
    server.stages.stages[GraveStage].highestStep = 14;
    Play();
    EXPECT_EQ(GetStage().GetStep(), 10);
    Clear();
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Peak);
    EXPECT_EQ(GetStage().GetStep(), 11);
    EXPECT_EQ(GetProgress(GraveStage).GetHighestStep(), 14);
}

TEST_F(StageManagerTest, AWorldThatWasOpenedWhenItBeganEarlierWaitsForTheStepsBeforeIt) {
    // The world's own lock is open, but it begins at step 11, and only 7 steps are behind the
    // player. Clearing step 10, the one just before it, is what lets him in.
    server.worlds.worlds[Peak].isUnlocked = true;
    server.userStats.highestStageStep = 7;
    Play();
    const auto enterPeak = [&] { return GetManager().CanLoadStage(GetUser(), Peak, 0, 11); };
    EXPECT_EQ(enterPeak().Text.Text, "Message_StageUnlock");
    GetUser().GetUserStats().HandleNormalStageCleared(10);
    EXPECT_TRUE(enterPeak());
}

TEST_F(StageManagerTest, ALostBossGoesBackAStep) {
    server.stages.stages[GraveStage].lastStep = 5;
    server.stages.stages[GraveStage].highestStep = 4;
    Play();
    int started = 0, finished = 0;
    const Subscription events[] = {StageManager::OnTimerStartedEvent->Add([&] { ++started; }), StageManager::OnTimerFinishedEvent->Add([&] { ++finished; })};
    // The timer starts when the boss appears, so the loop has to stop there: another Kill() would
    // strike the boss himself.
    while (!GetManager().TimerIsRunning()) {
        Kill();
        engine.RunFrame();
    }
    EXPECT_EQ(GetEnemies().size(), 1u);
    EXPECT_TRUE(GetEnemies().front()->IsBoss());
    engine.RunFor(10.0);
    // Ten seconds are half of the timer, which makes it 20 seconds long. The 10.5 seconds that
    // follow bring the total to 20.5, just past its end.
    EXPECT_NEAR(GetManager().GetTimer().GetNormalized(), 0.5f, 0.01f);
    EXPECT_EQ(GetStage().GetStep(), 5);
    engine.RunFor(10.5);
    EXPECT_EQ(GetStage().GetStep(), 4);
    EXPECT_TRUE(GetStage().IsStarted());
    EXPECT_EQ(ui.messages.back().Text, "Stage_Failed");
    EXPECT_EQ(ui.messages[ui.messages.size() - 2].Text, "Stage_TimeIsUp");
    // Step 4 has begun again by now, but it has no boss and starts no timer of its own.
    EXPECT_EQ(started, 1);
    EXPECT_GE(finished, 1);
}

TEST_F(StageManagerTest, WhatThePlayerChoosesWhileABossFallsComesFirst) {
    BeatBoss();
    EXPECT_EQ(GetProgress(GraveStage).GetLastStep(), 6) << "the boss is behind him, even if the program ends now";
    EXPECT_TRUE(Load(Pit, 1));
    // A second outlasts the fall of 0.8 seconds. If its end still led on to step 6 of the grave,
    // that world would be loaded here instead of the pit.
    engine.RunFor(1.0);
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Pit);
    EXPECT_TRUE(Load(Grave, StageManager::LastStep));
    // Asking for the last step goes to the stored one, which became 6 when the boss was beaten,
    // and not when his fall was over.
    EXPECT_EQ(GetStage().GetStep(), 6);
}

TEST_F(StageManagerTest, WhatIsChosenJustAsABossHasFallenIsAllThatLoads) {
    BeatBoss();
    // In the frame in which his fall ends, and after that.
    Timers::Get().Call(0.8 - Engine::VirtualFrame + 1e-7, [this] { GetManager().LoadStageAsync(GetUser(), Pit, 0, 1); });
    // Two seconds leave time for the end of the fall and for the load chosen next to it, so a
    // second load by the stage itself would show in the world that is there at the end.
    engine.RunFor(2.0);
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Pit);
}

TEST_F(StageManagerTest, RefusesWhatThePlayerMayNotEnter) {
    server.stages.stages[GraveStage].lastStep = 3;
    server.stages.stages[GraveStage].highestStep = 7;
    Play();
    struct Case {
        uint32_t worldId;
        int32_t difficulty, step;
        bool isAllowed;
    };
    // With 7 as the highest step, 8 is the next one open and 9 is too far. Step -1 is accepted
    // where 0 is not. The pit has nothing beaten yet, so only its step 1 is open, and there is no
    // world 999.
    for (const Case& each : {Case{Grave, 0, 8, true}, {Grave, 0, 9, false}, {Grave, 0, 0, false}, {Grave, 0, -1, true}, {Grave, 1, 1, false}, {Grave, -1, 1, false}, {Peak, 0, 11, false},
                             {Pit, 0, 1, true}, {Pit, 0, 2, false}, {999, 0, 1, false}}) {
        const TryResult result = GetManager().CanLoadStage(GetUser(), each.worldId, each.difficulty, each.step);
        EXPECT_EQ(result.Success, each.isAllowed) << each.worldId << " " << each.difficulty << " " << each.step;
        // A refusal for these reasons carries no text, not even for the peak, whose own lock is
        // still closed here.
        EXPECT_EQ(result.Text.Text, "");
    }
    EXPECT_TRUE(Load(Pit, 1));
    // From inside a dungeon another dungeon stage is refused, with a message this time, but the
    // way back to the grave stays open.
    EXPECT_EQ(GetManager().CanLoadStage(GetUser(), Pit, 0, 1).Text.Text, "Message_CanNOTChangeInDungeon");
    EXPECT_TRUE(Load(Grave, StageManager::LastStep));
    // Asking for step 8 only in CanLoadStage() has changed nothing: the stored step is still 3.
    EXPECT_EQ(GetStage().GetStep(), 3);
    EXPECT_TRUE(Load(Pit, 1));
    EXPECT_TRUE(Load(Grave, 8));
    // Both visits above were left without a clear and still count as entries, so the third is
    // refused.
    EXPECT_EQ(Load(Pit, 1).Text.Text, "Message_World_MaxEnterExceed");
    EXPECT_EQ(GetStage().GetStep(), 8) << "nothing has changed";
}

TEST_F(StageManagerTest, ADungeonHasOneTimerAndOneEntry) {
    Play();
    EXPECT_TRUE(Load(Pit, 1));
    const double start = GetManager().GetTimer().GetStartTime();
    std::string steps;
    for (int i = 0; i < 3; ++i) {
        engine.RunFor(1.0);
        steps += fmt::format("{} ", GetStage().GetStep());
        EXPECT_TRUE(GetManager().TimerIsRunning());
        // The start time stays the same from step to step: the three steps share one timer, and
        // clearing one doesn't begin it anew.
        EXPECT_EQ(GetManager().GetTimer().GetStartTime(), start);
        Clear();
    }
    EXPECT_EQ(steps, "1 2 3 ");
    EXPECT_FALSE(GetManager().TimerIsRunning());
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Grave);
    // Three steps were cleared in one visit, which costs one entry and not three.
    EXPECT_EQ(GetUser().GetWorldProgresses().GetWorldEnterGroup("Daily")->GetCurrentEnter(), 1);
    EXPECT_EQ(ui.loadingCount, 2);

    // The second time nobody fights.
    EXPECT_TRUE(Load(Pit, 2));
    // Longer than the timer, so the time runs out without a kill, and the player is back in a
    // grave that is being played.
    engine.RunFor(31.0);
    EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Grave);
    EXPECT_TRUE(GetStage().IsStarted());
}

TEST_F(StageManagerTest, WhatIsEnteredBeforeMidnightTakesNoEntryOfTheNewDay) {
    WriteWorld("pit", Pit, "Daily", 0, "Hill", R"({})", MakeStage(PitStage, "Dungeon", 1, 3, R"("waveGenerator": "data/crowd", "timer": 30, "exitStageOnClear": true, "consumeEnterOnClear": true)"),
               R"("enterLimitation": "DailyLimited", "maxEnter": 2)");
    Play();
    const WorldGroupProgress& entries = *GetUser().GetWorldProgresses().GetWorldEnterGroup("Daily");
    // The day has to change between Load() and Clear(), as the entry is taken at the clear but
    // belongs to the day on which the stage was entered. Refresh() sets the count back for the new
    // day first. The stage exits on a clear, so the next Load() starts outside the dungeon, and
    // each win opens the step for the next call.
    const auto winOn = [&](int day, int32_t step) {
        EXPECT_TRUE(Load(Pit, step));
        engine.RunFor(1.0);
        TimeUtils::SetTestDay(day);
        GetUser().GetWorldProgresses().Refresh();
        Clear();
        engine.RunFor(1.0);
        return entries.GetCurrentEnter();
    };
    EXPECT_EQ(winOn(0, 1), 1);
    // Entered on day 0 and cleared on day 1: the refresh has brought the count from 1 to 0, and
    // the clear leaves it there.
    EXPECT_EQ(winOn(1, 2), 0) << "it was yesterday's";
    EXPECT_EQ(winOn(1, 3), 1);
    // The test day is shared by the whole program and would otherwise reach the tests that run
    // after this one.
    TimeUtils::SetTestDay(0);
}

TEST_F(StageManagerTest, ABossBeatenIsARankEarned) {
    WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData", "promos": {"class": "PromoSettings", "maxPreset": 1, "presetSlotLength": 2,
        "promos": [{"id": "00000040-0000-0000-0000-000000000000"}, {"id": "00000041-0000-0000-0000-000000000000"}]}}})");
    WriteWorld("pit", Pit, "Daily", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1, R"("waveGenerator": "data/crowd", "timer": 30,
        "stageClearEvents": {"class": "StageEvents", "stageEvents": [{"class": "PromoClearStageEvent", "Promo": 1}]})"));
    Play();
    const Promos& promos = GetHero().GetPromos();
    EXPECT_TRUE(Load(Pit, 1));
    // A stage that ends without a win must not give the rank. The half second after it lets the
    // player return, since the next Load() would be refused inside the dungeon.
    GetStage().FinishStage(false);
    engine.RunFor(0.5);
    EXPECT_FALSE(promos.GetPromoByIndex(1)->IsClear());
    EXPECT_TRUE(Load(Pit, 1));
    Clear();
    // The event names promo 1, which is an index counted from 0, so the promo at index 0 stays as
    // it was.
    EXPECT_TRUE(promos.GetPromoByIndex(1)->IsClear());
    EXPECT_FALSE(promos.GetPromoByIndex(0)->IsClear());
}

TEST_F(StageManagerTest, GoesOnWhateverFails) {
    // Opens steps 2, 3 and 4, so that a refusal below comes from the load itself and not from a
    // closed step.
    server.stages.stages[GraveStage].highestStep = 9;
    Play();
    // The state to which each failure has to return: nothing loading, the interface usable, and a
    // stage under way with enemies in it.
    const auto expectPlaying = [&](uint32_t worldId) {
        engine.RunFor(0.5);
        EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), worldId);
        EXPECT_FALSE(GetManager().IsStageLoading() || ui.isLoading);
        EXPECT_TRUE(ui.isInteractable);
        EXPECT_TRUE(GetStage().IsStarted() && !GetStage().IsFinished());
        EXPECT_FALSE(GetEnemies().empty());
    };

    // Two at once, the second from inside a death of the game that goes.
    Task<TryResult> second;
    const Task<TryResult> first = GetManager().LoadStageAsync(GetUser(), Grave, 0, 2);
    // The first load is still on its way, so the second is refused and the first goes on to step
    // 2.
    EXPECT_FALSE(Load(Grave, 3));
    EXPECT_TRUE(Finish(first));
    EXPECT_EQ(GetStage().GetStep(), 2);
    engine.RunFor(1.0);
    // The load begins inside the event of an enemy's death, while the stage that it replaces is
    // still handling that death.
    Subscription fall = GetEnemies().front()->OnDespawnedEvent.Add([&](WorldGameEntity&) { second = GetManager().LoadStageAsync(GetUser(), Grave, 0, 4); });
    Kill();
    EXPECT_TRUE(Finish(second));
    EXPECT_EQ(GetStage().GetStep(), 4);
    expectPlaying(Grave);

    // A level that can't be loaded.
    std::filesystem::remove(GetFolder() / "levels/hill.json");
    EXPECT_FALSE(Load(Pit, 1));
    // The failed load leaves the player at step 4 of the grave, and the pit must not be remembered
    // as his last world.
    expectPlaying(Grave);
    EXPECT_EQ(GetStage().GetStep(), 4);
    EXPECT_EQ(GetUser().GetWorldProgresses().GetLastProgressWorldId(), Grave);
    EXPECT_TRUE(ui.alerts.empty());
}

TEST_F(StageManagerTest, WhereNothingLeadsOnTheStageIsRepeated) {
    // Without a second difficulty, nothing comes after the last world.
    WriteWorlds({"grave"});
    server.stages.stages[GraveStage].lastStep = 10;
    server.stages.stages[GraveStage].highestStep = 9;
    Play();
    // The first clear is a new one, the second repeats a step already beaten. Both times step 10
    // has to begin again and not stay finished.
    for (int i = 0; i < 2; ++i) {
        Clear();
        engine.RunFor(0.2);
        EXPECT_EQ(GetStage().GetStep(), 10);
        EXPECT_TRUE(GetStage().IsStarted() && !GetStage().IsFinished());
    }
}
