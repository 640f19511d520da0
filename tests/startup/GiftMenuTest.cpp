#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/units/IPlayerGo.h"
#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/daily/DailyRewardProgresses.h"
#include "content/events/DailyEvent.h"
#include "content/events/EventProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "engine/core/Time.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Inventory.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"

/// What he has been given so far, in the order of the menus. Presents bring at least five gems, an enemy now and then one.
static std::array<int64_t, 3> Count(ProgramRun& run) {
    const UserClient& user = *UserClient::GetLocal();
    return {user.GetInventory().GetItemById(run.engine.GetAssets().Find("data/items/gem")->guid.GetShortId())->GetAmount() / 5 * 5,
            user.GetContentProgresses().Get<DailyRewardProgresses>().GetLastDailyRewardReceivedDay(),
            dynamic_cast<DailyEventProgress&>(*user.Get<EventProgresses>().GetEventProgress(1)).GetLastReceivedDay()};
}

static bool IsVisitCleared() { return UserClient::GetLocal()->GetContentProgresses().GetQuestProgresses().GetQuest(0)->IsClear(); }

/// Between two stages no menu opens, and whoever is lucky gets there sooner. Without the hero this one doesn't end.
static void StopBattle(ProgramRun& run) {
    while (StageManager::GetInstance().IsStageLoading()) run.engine.RunFrame();
    GameManager::GetInstance().GetGame()->GetLocalPlayer()->GetUnitObject().SetActive(false);
}

/// With the game's own content: whoever opens the menus of presents, events and quests gets what waits for him, once a day.
TEST(GiftMenuTest, EachDayIsPaidOnce) {
    // Out of the reward, then of the event's page, then of the menu.
    const std::string takeAll = "tap Treats/DailyReward\nstep 2\nkey Escape\nstep 1\nkey Escape\nstep 1\ntap Treats/Event\nstep 1\ntap SevenNights\nstep 2\n"
                                "key Escape\nstep 1\nkey Escape\nstep 1\nkey Escape\nstep 1\n";
    const TemporaryFolder device;
    {
        ProgramRun run(device.GetPath());
        ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 3\ntap Next\nstep 1"), "");
        StopBattle(run);
        UserClient::GetLocal()->GetUserStats().HandleNormalStageCleared(10);
        UserClient::GetLocal()->GetHero().GetLevelSystem().AddExp(100'000);
        ASSERT_EQ(run.Play(takeAll + "tap Side/Quests\nstep 1\ntap Connection/Clear\nstep 2\nkey Escape\nstep 1"), "");
        EXPECT_EQ(Count(run), (std::array<int64_t, 3>{75, 1, 1}));
        EXPECT_TRUE(IsVisitCleared());
        // A boss may have outlasted the absent hero, and what the last key was meant to close is still open.
        StopBattle(run);
        GameUi::Get().ClosePopupAll();
        // Midnight comes while he looks at the presents.
        ASSERT_EQ(run.Play("step 1\ntap Treats/DailyReward\nstep 1\nlater 86400\nstep 62"), "");
        EXPECT_FALSE(IsVisitCleared());
        EXPECT_EQ(Count(run), (std::array<int64_t, 3>{135, 2, 1}));
    }
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1\nlater 86400\ntap Start\nstep 2\ntap OfflineReward/Contents/Body/Receive\nstep 1"), "");
    StopBattle(run);
    const int64_t gems = Count(run).front();
    ASSERT_EQ(run.Play("tap Treats/DailyReward\nstep 2\nkey Escape\nstep 1\ntap Treats/Event\nstep 1\ntap SevenNights\nstep 2"), "");
    EXPECT_EQ(Count(run), (std::array<int64_t, 3>{gems, 2, 2}));
}

TEST(GiftMenuTest, ThePresentIsHisHoweverItCloses) {
    const TemporaryFolder device;
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 3\ntap Next\nstep 1"), "");
    StopBattle(run);
    const auto count = [] {
        int64_t amount = 0;
        for (const auto& [id, item] : UserClient::GetLocal()->GetPersistentDataNew().inventory.items) amount += item.amount;
        return amount;
    };
    const auto isGiven = [&](const std::string& close) {
        ContentManager::Find<BonusRewardContent>()->ShowBonus();
        EXPECT_EQ(run.Play("step 1\ntap BonusButton\nstep 1"), "");
        // What he wins meanwhile isn't the present.
        Time::SetScale(0.0f);
        const int64_t before = count();
        EXPECT_EQ(run.Play(close + "\nstep 1"), "");
        Time::SetScale(1.0f);
        return count() > before;
    };
    EXPECT_TRUE(isGiven("tap Receive"));
    EXPECT_EQ(run.Play("key Escape\nstep 1"), "");
    EXPECT_TRUE(isGiven("key Escape"));
}
