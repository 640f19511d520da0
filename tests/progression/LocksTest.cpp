/*
 * Checks how locks, red dots and the player's records respond to his progress. Clearing a stage is
 * reported through UserStats, which opens the waiting locks, and an opened lock lets a
 * notification group show what its members have to say. The last test starts the game again to see
 * which records were kept.
 */
#include "engine/core/JsonFields.h"
#include "progression/hero/UserStats.h"
#include "progression/locks/Notification.h"
#include "progression/locks/NotificationGroup.h"
#include "progression/locks/OwnedLock.h"
#include "progression/stats/HeroPowerTracer.h"
#include "tests/support/ProgressTest.h"

static LockSettings MakeSettings(const char* json) {
    LockSettings settings;
    FromJson(json, settings);
    return settings;
}

class LocksTest : public ProgressTest {
protected:
    // The records must be in the server's state before Start, which loads them.
    LocksTest() {
        server.userStats.highestStageStep = 10;
        server.userStats.connectionCount = 4;
        Start();
    }
    UserStats& GetStats() { return GetUser().GetUserStats(); }
};

TEST_F(LocksTest, OpenOnceAndForGood) {
    struct Case {
        const char* settings;
        bool isOpenAtOnce;
        bool opensWithStage11;
    };
    // The player has reached stage 10, so a goal of 10 is met from the beginning and 11 by the
    // next stage.
    const Case cases[] = {
        {R"({})", true, false},
        {R"({"unlockType": "Stage", "goals": [10]})", true, false},
        {R"({"unlockType": "Stage", "goals": [11]})", false, true},
        {R"({"unlockType": "InReady"})", false, false},
    };
    OwnedLock locks[std::size(cases)];
    int opened[std::size(cases)] = {};
    for (size_t i = 0; i < std::size(cases); ++i) {
        locks[i].Make(MakeSettings(cases[i].settings), nullptr);
        // The index is captured by value, as the handler may run long after this round of the
        // loop.
        locks[i].Activate([&, i] { ++opened[i]; });
        EXPECT_EQ(locks[i].IsUnlocked(), cases[i].isOpenAtOnce) << cases[i].settings;
    }
    // Stage 12 also satisfies the goal of 11, but must not report the opening a second time.
    for (const int32_t step : {11, 12}) GetStats().HandleNormalStageCleared(step);
    for (size_t i = 0; i < std::size(cases); ++i) {
        EXPECT_EQ(locks[i].IsUnlocked(), cases[i].isOpenAtOnce || cases[i].opensWithStage11) << cases[i].settings;
    }
    // A lock without conditions is open without any call. One whose goal is already met reports it
    // once, during Activate.
    EXPECT_EQ(std::vector<int>(opened, std::end(opened)), (std::vector<int>{0, 1, 1, 0}));
}

TEST_F(LocksTest, ALockedMenuHasNoRedDot) {
    // Declared before the menu, which only gets a plain pointer to it, so the lock is destroyed
    // after the menu.
    const std::unique_ptr<Lockable> lock = Lockable::NewInstance(MakeSettings(R"({"unlockType": "Stage", "goals": [11]})"), nullptr);
    Notification quest, post;
    NotificationGroup tab, menu;
    std::vector<bool> seen;
    const Subscription onChanged = menu.OnIsNotifiedChangedEvent.Add([&](INotification& changed) { seen.push_back(changed.IsNotified()); });
    quest.Notify();
    tab.AddNotification(&quest, false);
    tab.AddNotification(&post, false);
    tab.AddNotification(nullptr, false);
    tab.UpdateIsNotified();
    menu.SetLock(lock.get());
    menu.AddNotification(&tab, true);
    EXPECT_TRUE(tab.IsNotified());
    // The quest's dot reaches the tab but stops at the locked menu, and no change is told.
    EXPECT_FALSE(menu.IsNotified());

    // Opening the lock is enough to light the menu; the quest doesn't have to notify again.
    lock->Activate();
    GetStats().HandleNormalStageCleared(11);
    EXPECT_TRUE(menu.IsNotified());
    post.Notify();
    post.Notify();
    quest.Denotify();
    EXPECT_TRUE(menu.IsNotified());
    post.Denotify();
    // One entry for the opening and one for the last dot going out. The repeated Notify, and the
    // quest ending while the post is still lit, change nothing for the menu.
    EXPECT_EQ(seen, (std::vector<bool>{true, false}));
}

TEST_F(LocksTest, WhatThePlayerHasReachedIsKept) {
    // Each start counts as a connection: 4 were stored, this is the fifth and StartAgain makes the
    // sixth.
    EXPECT_EQ(GetStats().GetConnectionCount(), 5);
    GetStats().HandleNormalStageCleared(12);
    // A lower stage must not reduce the highest one, which stays at 12.
    GetStats().HandleNormalStageCleared(3);
    (*HeroPowerTracer::OnPowerChangedEvent)(3500);
    GetStats().HandleDeathTreePowerChanged(1250);
    StartAgain();
    EXPECT_EQ(GetStats().GetConnectionCount(), 6);
    EXPECT_EQ(GetStats().GetHighestStageStep(), 12);
    EXPECT_EQ(GetStats().GetHeroPower(), 3500);
    EXPECT_EQ(GetStats().GetDeathTreePower(), 1250);
}
