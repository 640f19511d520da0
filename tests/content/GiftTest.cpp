/*
 * Checks what a player is given for returning: daily rewards, pay for absences, and limited-time
 * events. The fixture writes the settings and controls the local clock; a test then either
 * restarts at a chosen time or lets the running engine pass it. Saved state goes in through the
 * server before the start, and rewards are compared by their gold or by the inventory. Because
 * gold from several sources adds up in one purse, the expected totals depend on which of them have
 * paid before.
 */
#include "app/LoadState.h"
#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/daily/DailyRewardContent.h"
#include "content/daily/DailyRewardProgresses.h"
#include "content/events/DailyEvent.h"
#include "content/events/EventProgresses.h"
#include "content/events/EventServiceClient.h"
#include "content/events/ShopEvent.h"
#include "content/events/SpecialDrawEvent.h"
#include "content/offline/OfflineRewardContent.h"
#include "content/offline/OfflineRewardProgresses.h"
#include "engine/core/Log.h"
#include "engine/services/OutsideServices.h"
#include "progression/rewards/RewardClient.h"
#include "records/values/TimeUtils.h"
#include "tests/framework/LocalTime.h"
#include "tests/stages/StageTest.h"

/// A player in the worlds of the StageTest, who is given something for coming back. Drops are gems, and events are paid
/// in shells.
class GiftTest : public StageTest {
protected:
    // These numbers become the guids of the two currencies below and serve as their inventory ids;
    // the next three must match the event ids in events.json.
    static constexpr uint32_t Gem = 2, Shell = 3;
    static constexpr uint32_t Daily = 5, Market = 6, Vigil = 7;

    GiftTest() {
        WriteContent("data/gem.json", fmt::format(R"({{"class": "CurrencyData", "guid": "{}"}})", MakeGuid(Gem)));
        WriteContent("data/shell.json", fmt::format(R"({{"class": "CurrencyData", "guid": "{}"}})", MakeGuid(Shell)));
        WriteContent("data/pay.json", R"({"class": "StageRewardGenerator", "RewardTag": "NormalStage", "isEventRewardDropEnabled": true, "dropCount": 0, "stageRewards": [
            {"stageRewardType": "Instant", "instantReward": {"rewardItem": "data/gold", "rewardAmount": {"IncreaseValue": 2}}},
            {"stageRewardType": "Drop", "dropReward": {"rewardItem": "data/gem", "rewardAmount": 1, "weight": 1}}]})");
        WriteContent("data/offline.json", R"({"class": "OfflineRewardSettings", "localizedName": {"str": "OfflineRewardContent"}, "minTime": 600, "maxTime": 28800, "killsPerMinute": 2.5, "pctReward": 0.5})");
        const auto reward = [](int amount) { return fmt::format(R"({{"rewards": [{{"item": "data/gold", "valueType": "Flat", "amount": {}}}]}})", amount); };
        // The first entry of rewardsAtDay is empty, so the days count from 1 and bring 1, 2 and 3
        // gold. The fixed reward of 100 is separate and comes without being asked for.
        WriteContent("data/dailyRewards.json", fmt::format(R"({{"class": "DailyRewardSettings", "localizedName": {{"str": "DailyRewardContent"}}, "rewardsAtDay": [{{}}, {}, {}, {}], "fixedDailyRewards": {}}})",
                                                           reward(1), reward(2), reward(3), reward(100)));
        WriteContent("events.json", R"({"class": "EventServiceSettingsSo", "settings": {"enabled": true, "name": "Event", "className": "EventServiceClient"}, "events": [
            {"id": 5, "type": "Daily", "due": "9999-12-31", "RewardsAtDay": [{"Item": "data/gold", "Amount": 10}, {"Item": "data/gold", "Amount": 20}]},
            {"id": 6, "type": "Shop", "due": "2026-03-10 12:00:00", "DropRewards": [{"Item": "data/shell", "Amount": 2, "Weight": 1}], "Products": [
                {"Id": 1, "MaxQuantity": 2, "Cost": {"Item": "data/shell", "Amount": 3}, "Reward": {"Item": "data/gold", "Amount": 7}},
                {"Id": 2, "Cost": {"Item": "data/shell", "Amount": 1}, "Reward": {"Item": "data/gold", "Amount": 1}}]},
            {"id": 7, "type": "SpecialDraw", "due": "9999-12-31", "TimeRewardMaxTime": 30,
                "StageEventRewards": [{"Stage": 10, "RewardItem": "data/gold", "RewardAmount": 1}, {"Stage": 20, "RewardItem": "data/gold", "RewardAmount": 2}, {"Stage": 30, "RewardItem": "data/gold", "RewardAmount": 4}],
                "TimeEventRewards": [{"Day": 1, "TimeMinute": 10, "RewardItem": "data/gold", "RewardAmount": 8}, {"Day": 1, "TimeMinute": 30, "RewardItem": "data/gold", "RewardAmount": 16},
                    {"Day": 2, "TimeMinute": 1, "RewardItem": "data/gold", "RewardAmount": 32}]}]})");
        WriteContent("services.json", R"({"class": "GamerServicesSettingsSo", "gamerServices": ["events"]})");
    }

    void ComeAt(DateTime time) {
        // The clock must be set before the restart, because what is due is judged by the time at
        // which the player comes in.
        SetTime(time);
        StartAgain();
    }
    // The emplace destroys the former LocalTime before it builds the new one, so two never
    // overlap. In the POSIX notation of the zone the sign is reversed: KST-9 is nine hours ahead
    // of UTC.
    void SetTime(DateTime time, const char* zone = "KST-9") { _time.emplace(engine.GetClock(), zone, time); }

    ContentProgresses& GetContents() { return GetUser().GetContentProgresses(); }
    /// The gold that it brings; none where there is nothing.
    static std::optional<int64_t> GetGold(const std::optional<Rewards>& rewards) {
        // Looks at the first reward alone, which is enough as long as several gains of gold are
        // merged into one.
        return rewards ? std::optional(rewards->GetRewardByIndex(0).GetAmount()) : std::nullopt;
    }
    std::optional<int64_t> TakeDaily() { return GetGold(ContentManager::Find<DailyRewardContent>()->ReceiveDailyReward(GetUser())); }

    template <class Event>
    static Event& GetEvent(uint32_t id) {
        // A cast to a reference throws std::bad_cast if the event with this id is of another type,
        // so a wrong id fails the test at once.
        return dynamic_cast<Event&>(*EventServiceClient::GetInstance().GetEvent(id));
    }
    template <class Progress>
    Progress& GetEventProgress(uint32_t id) {
        return dynamic_cast<Progress&>(*GetUser().Get<EventProgresses>().GetEventProgress(id));
    }
    std::optional<int64_t> TakeDailyEvent() { return GetGold(GetEvent<DailyEvent>(Daily).RewardTo(GetEventProgress<DailyEventProgress>(Daily))); }
    using StageTest::GetGold;

private:
    std::optional<LocalTime> _time;
};

TEST_F(GiftTest, EachCalendarDayBringsTheNextReward) {
    SetTime(DateTime(2026, 3, 1, 23, 59));
    // A saved time that can't be read must count as no reward taken yet, so the first day's gold
    // is still paid.
    server.contents.dailyRewards.lastDailyRewardReceivedTime = "long ago";
    Start();
    EXPECT_EQ(GetGold(), 100) << "by itself, once a day";
    EXPECT_TRUE(GetContents().Get<DailyRewardProgresses>().GetNotification().IsNotified());
    EXPECT_EQ(TakeDaily(), 1);
    EXPECT_EQ(TakeDaily(), std::nullopt);
    EXPECT_FALSE(GetContents().Get<DailyRewardProgresses>().GetNotification().IsNotified());
    // Thirty seconds later on the same date, even a restart brings neither the daily nor the fixed
    // reward again.
    ComeAt(DateTime(2026, 3, 1, 23, 59, 30));
    EXPECT_EQ(TakeDaily(), std::nullopt);
    EXPECT_EQ(GetGold(), 101);
    // Little more than a minute has passed, but the date is new. It is the calendar day that
    // counts, not 24 hours.
    ComeAt(DateTime(2026, 3, 2, 0, 1));
    EXPECT_EQ(TakeDaily(), 2);
    ComeAt(DateTime(2026, 3, 9));
    EXPECT_EQ(TakeDaily(), 3) << "days that he wasn't there don't count";
    ComeAt(DateTime(2026, 3, 10));
    EXPECT_EQ(TakeDaily(), 1) << "after the last comes the first";
    // Four dates brought the fixed 100 each, and the daily rewards 1 + 2 + 3 + 1 make the other 7.
    EXPECT_EQ(GetGold(), 407);

    // The clock was wrong. It gives nothing when it is right again, but from the next day on.
    const auto playAt = [this](DateTime time) {
        ComeAt(time);
        // Records the time as last seen too, so that the wrong clock leaves its mark there as it
        // would in play.
        GetContents().Get<OfflineRewardProgresses>().UpdateLastTracedTime();
    };
    playAt(DateTime(2027, 3, 10));
    EXPECT_EQ(TakeDaily(), 2);
    playAt(DateTime(2026, 3, 11));
    EXPECT_EQ(TakeDaily(), std::nullopt);
    // 407 + 100 + 2 from the day in 2027. The return to 2026 adds nothing, not even the fixed
    // reward.
    EXPECT_EQ(GetGold(), 509);
    playAt(DateTime(2026, 3, 12));
    EXPECT_EQ(TakeDaily(), 3);
    // 509 + 100 + 3: both rewards resume, and the daily one goes on where it stopped.
    EXPECT_EQ(GetGold(), 612);
}

TEST_F(GiftTest, AnAbsenceIsPaidOnceByTheHighestStage) {
    const auto come = [this](DateTime time) -> const SimulationResult& {
        ComeAt(time);
        ContentManager::Find<OfflineRewardContent>()->SimulateOfflineRewards(GetUser());
        return GetContents().Get<OfflineRewardProgresses>().Result;
    };
    const auto take = [this] { return ContentManager::Find<OfflineRewardContent>()->RewardTo(GetUser()); };
    SetTime(DateTime(2026, 3, 1, 8));
    server.userStats.highestStageStep = 5;
    // Marks the fixed reward of this date as taken, so that its 100 gold doesn't blur the total
    // below.
    server.contents.dailyRewards.lastFixedDailyRewardReceivedTime = "2026-03-01 07:00:00";
    Start();
    GetContents().Get<OfflineRewardProgresses>().UpdateLastTracedTime();

    // Nine minutes are below the minTime of 600 seconds. This visit doesn't restart the count
    // either: the next one is paid for all 61 minutes since 8:00.
    EXPECT_FALSE(come(DateTime(2026, 3, 1, 8, 9)).CanReceiveReward) << "too short";
    // 152 enemies, at 10 gold each.
    EXPECT_TRUE(come(DateTime(2026, 3, 1, 9, 1)).CanReceiveReward);
    EXPECT_EQ(ui.popups.size(), 1u);
    EXPECT_TRUE(take());
    EXPECT_FALSE(take());
    // 61 minutes at 2.5 kills are 152.5, rounded down to 152. At 10 gold each and a pctReward of
    // 0.5 this makes 760, and one gem per enemy makes 76.
    EXPECT_EQ(GetGold(), 760);
    EXPECT_EQ(GetInventory().GetItemById(Gem)->GetAmount(), 76);

    // What he doesn't take waits, and grows with the next absence up to the longest that counts.
    EXPECT_EQ(come(DateTime(2026, 3, 1, 10, 1)).TotalMinute, 60);
    GetContents().Get<OfflineRewardProgresses>().UpdateLastTracedTime();
    // The 60 minutes not yet taken plus 60 new ones.
    EXPECT_EQ(come(DateTime(2026, 3, 1, 11, 1)).TotalMinute, 120);
    // Almost a whole day more would exceed the maxTime of 28800 seconds, so it stops at 480
    // minutes.
    EXPECT_EQ(come(DateTime(2026, 3, 2, 11)).TotalMinute, 480);

    // One that a wrong clock has begun is forgotten.
    EXPECT_TRUE(come(DateTime(2027, 3, 2)).CanReceiveReward);
    EXPECT_TRUE(take());
    // The last trace now lies in the future. The count starts afresh from this visit, which is why
    // an hour later there are exactly 60 minutes.
    EXPECT_FALSE(come(DateTime(2026, 3, 3)).CanReceiveReward);
    EXPECT_EQ(come(DateTime(2026, 3, 3, 1)).TotalMinute, 60);
}

TEST_F(GiftTest, AMachineThatSleptPaysLikeAStart) {
    SetTime(DateTime(2026, 3, 1, 8));
    server.userStats.highestStageStep = 5;
    Play();
    auto& offline = *ContentManager::Find<OfflineRewardContent>();
    const SimulationResult& result = GetContents().Get<OfflineRewardProgresses>().Result;
    offline.StartTrace(GetUser());
    OutsideServices::UseLocal(GetFolder());
    LoadState::Set(ELoadState::Run);
    // Eleven minutes would be long enough for a reward, had he been away. While the engine runs,
    // the trace keeps up with the clock.
    engine.RunFor(660.0);
    EXPECT_FALSE(result.CanReceiveReward) << "he was there";
    // Moves the clock without running a frame, as a sleeping machine would.
    const auto sleep = [this](int64_t hours) { engine.GetClock().SetUnixMilliseconds(Time::GetUnixMilliseconds() + hours * 3'600'000); };
    sleep(1);
    engine.RunFor(61.0);
    EXPECT_TRUE(result.CanReceiveReward);
    // The hour asleep plus the minute until the gap is noticed. Further time awake adds nothing to
    // it.
    EXPECT_EQ(result.TotalMinute, 61);
    engine.RunFor(660.0);
    EXPECT_EQ(result.TotalMinute, 61);
    // It still waits when the machine sleeps again, and again just before he takes it.
    sleep(1);
    engine.RunFor(61.0);
    EXPECT_EQ(result.TotalMinute, 122);
    EXPECT_EQ(ui.popups.size(), 2u) << "the window is told";
    sleep(1);
    const int64_t before = GetGold();
    // No frame has run since the last sleep, so RewardTo itself has to count that hour: 122 + 60 =
    // 182.
    EXPECT_TRUE(offline.RewardTo(GetUser()));
    EXPECT_EQ(result.TotalMinute, 182);
    // Each absence is rounded down by itself: 152 + 152 + 150 = 454 enemies, at 10 gold and half
    // pay 2270. Rounding 182 minutes at once would give 455 enemies and 2275.
    EXPECT_EQ(GetGold() - before, 2270);
    engine.RunFor(660.0);
    EXPECT_FALSE(result.CanReceiveReward) << "once";
    sleep(24);
    engine.RunFor(61.0);
    EXPECT_EQ(result.TotalMinute, 480);
    sleep(1);
    engine.RunFor(61.0);
    EXPECT_EQ(result.TotalMinute, 480) << "no more than an absence";
}

TEST_F(GiftTest, WhoPlaysWhileSummerTimeBeginsWasNotAway) {
    // On this night the local clock jumps from 2:00 to 3:00, five minutes after the start. Eleven
    // minutes of play end at 3:06, and a difference of local times would show an hour too much,
    // enough for a reward.
    SetTime(DateTime(2026, 3, 29, 1, 55), "CET-1CEST,M3.5.0,M10.5.0/3");
    server.userStats.highestStageStep = 5;
    Play();
    ContentManager::Find<OfflineRewardContent>()->StartTrace(GetUser());
    OutsideServices::UseLocal(GetFolder());
    LoadState::Set(ELoadState::Run);
    engine.RunFor(660.0);
    EXPECT_EQ(TimeUtils::Now().GetCalendar().hour, 3);
    EXPECT_FALSE(GetContents().Get<OfflineRewardProgresses>().Result.CanReceiveReward);
}

TEST_F(GiftTest, WhatEventsSellFallsOnlyWhileTheyRun) {
    SetTime(DateTime(2026, 3, 10, 11, 59));
    // The saved list holds one purchase of the first product and has no entry for the second, so
    // it is shorter than the list of products.
    server.events.events[Market].progress = NewModels::ShopEventProgress{{1}};
    Play();
    EventServiceClient::GetInstance().Activate();
    engine.RunFor(2.0);
    const auto getShells = [this] { return GetInventory().GetItemById(Shell)->GetAmount(); };
    ASSERT_TRUE(Kill());
    EXPECT_EQ(getShells(), 2);

    GetInventory().GetInventoryItemById(Shell)->Gain(10);
    const ShopEvent& market = GetEvent<ShopEvent>(Market);
    const auto buy = [&](size_t product) {
        Rewards rewards;
        return bool(market.BuyProduct(GetEventProgress<ShopEventProgress>(Market), market.GetProductAll()[product], rewards));
    };
    EXPECT_TRUE(buy(0)) << "one more";
    EXPECT_FALSE(buy(0));
    EXPECT_TRUE(buy(1)) << "it wasn't sold yet when the state was saved";
    // 2 + 10 shells, less 3 for the first product and 1 for the second. The refused purchase costs
    // nothing.
    EXPECT_EQ(getShells(), 8);

    int expired = 0;
    const Subscription onExpired = GetEvent<ShopEvent>(Market).OnExpiredEvent.Add([&] { ++expired; });
    // Carries the clock past 12:00, when the market is due to end, without a restart.
    engine.RunFor(61.0);
    EXPECT_EQ(expired, 1);
    const int64_t left = getShells();
    for (int i = 0; i < 600 && !Kill(); ++i) engine.RunFrame();
    EXPECT_EQ(getShells(), left) << "in the running stage, too";
    // He still has the one shell that it costs, so it is the end of the event that refuses him.
    EXPECT_FALSE(buy(1));
    Save();
    // The second product has gained its entry, and the first has reached its MaxQuantity of 2.
    EXPECT_EQ(std::get<NewModels::ShopEventProgress>(server.events.events[Market].progress).purchased, (std::vector<int32_t>{2, 1}));
}

TEST_F(GiftTest, EventsPayForDaysStagesAndMinutes) {
    SetTime(DateTime(2026, 3, 1, 12));
    server.userStats.highestStageStep = 25;
    server.contents.dailyRewards.lastFixedDailyRewardReceivedTime = "2027-03-01 07:00:00";
    // The settings have no event 99. Its progress must survive loading all the same, which the
    // last line checks.
    server.events.events[99].progress = NewModels::DailyEventProgress{3, ""};
    Start();
    EXPECT_EQ(TakeDailyEvent(), 10);
    EXPECT_EQ(TakeDailyEvent(), std::nullopt);

    const SpecialDrawEvent& vigil = GetEvent<SpecialDrawEvent>(Vigil);
    const auto getProgress = [this]() -> SpecialDrawEventProgress& { return GetEventProgress<SpecialDrawEventProgress>(Vigil); };
    EXPECT_EQ(GetGold(vigil.ProcessStageReward(getProgress(), vigil.GetStageRewards()[2])), std::nullopt) << "he hasn't come so far";
    // With stage 25 reached, the rewards for 10 and 20 are due, 1 + 2 gold, merged into a single
    // reward. The one for 30 is left out.
    EXPECT_EQ(GetGold(vigil.ProcessStageRewardAll(getProgress())), 3) << "two, as one";
    EXPECT_EQ(GetGold(vigil.ProcessStageRewardAll(getProgress())), std::nullopt);

    EXPECT_EQ(GetGold(vigil.ProcessTimeRewardAll(getProgress())), std::nullopt);
    engine.RunFor(25.5 * 60.0);
    // Only full minutes count, so the half minute is dropped. 25 minutes reach the reward at 10
    // but not the one at 30.
    EXPECT_EQ(getProgress().GetConnectionMinute(), 25.0f);
    EXPECT_EQ(GetGold(vigil.ProcessTimeRewardAll(getProgress())), 8);
    ComeAt(DateTime(2026, 3, 4, 12));
    // Three dates later it is only the second day, and its minutes start from zero. The missed
    // reward of 16 isn't carried over: the next claim brings just 32.
    EXPECT_EQ(getProgress().GetCurrentTimeRewardDay(), 2) << "only days on which he plays";
    EXPECT_EQ(getProgress().GetConnectionMinute(), 0.0f);
    engine.RunFor(61.0);
    EXPECT_EQ(GetGold(vigil.ProcessTimeRewardAll(getProgress())), 32);
    EXPECT_EQ(TakeDailyEvent(), 20);
    ComeAt(DateTime(2026, 3, 5, 12));
    EXPECT_EQ(TakeDailyEvent(), std::nullopt) << "that was all";
    // A day past the last one is a valid state, meaning that no time rewards are left.
    EXPECT_GT(getProgress().GetCurrentTimeRewardDay(), vigil.GetTimeRewardLastDay());
    EXPECT_TRUE(GetUser().GetPersistentDataNew().events.events.Contains(99)) << "what he has of others stays";
}
