/*
 * Checks what kills, boss damage, clears and sweeps pay, and what the records of a stage keep.
 * Each test writes a reward generator as JSON, attaches it to a stage and plays, then compares the
 * inventory before and after. Rewards at a kill go through PlayFor() and KillAndCount() in the
 * grave; boss tests enter the pit and strike its boss with chosen amounts. Records matter twice:
 * they show what was reached, and some payments are worked out from them.
 */
#include "battle/units/EnemyStats.h"
#include "progression/hero/Hero.h"
#include "progression/rewards/RewardData.h"
#include "stages/progress/StageRecord.h"
#include "stages/rewards/StageRewardKinds.h"
#include "tests/stages/StageTest.h"

#include <algorithm>
#include <numeric>

class StageRewardTest : public StageTest {
protected:
    static constexpr uint32_t Gem = 2;

    StageRewardTest() {
        WriteContent("data/gem.json", fmt::format(R"({{"class": "CurrencyData", "guid": "{}"}})", MakeGuid(Gem)));
        WriteContent("data/giant.json", R"({"class": "Prefab", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000}}}, "PlainAnimator": {}, "Damageable": {}})");
        WriteContent("data/boss.json", R"({"class": "DungeonStageWaveGenerator", "waveType": "DungeonBossWave", "goalUnitCount": 1, "isBossInvincible": true,
            "enemies": [{"spawn": {"referenceGo": "data/giant"}, "defaultOverrideInverseStats": {"stepAttackDamage": {"BaseValue": 5, "IncreaseValue": 5, "B": 1}}}],
            "bossSubWaves": [{"units": [{"unitType": "Large", "spawn": {"referenceGo": "data/giant"}}]}]})");
    }

    /// The grave pays this from step `step` on, the tags aside.
    void PlayFor(const std::string& rewards, const std::string& records = "", int32_t step = 1) {
        // `rewards` is put into the object as it stands, so it has to be a list of whole fields
        // without a comma at the end. `records` becomes the content of an array and may be empty.
        WriteContent("data/pay.json", R"({"class": "StageRewardGenerator", )" + rewards + "}");
        WriteWorld("grave", Grave, "Normal", 0, "Swamp", "{}", MakeStage(GraveStage, "Normal", step, 100, R"("waveGenerator": "data/waves", "stageRecords": [)" + records + "]"));
        server.stages.settings.stageMode = 1;
        // The stage begins at this same step, so play starts at its first one.
        server.stages.stages[GraveStage].lastStep = step;
        Play();
    }
    int64_t KillAndCount(uint32_t item, int kills) {
        const int64_t before = GetAmount(item);
        // Between two waves there are no enemies, so frames are run until one appears. The stage
        // has to keep sending them, or the wait doesn't end.
        for (int i = 0; i < kills; ++i) {
            while (GetEnemies().empty()) engine.RunFrame();
            Kill();
        }
        return GetAmount(item) - before;
    }
    int64_t GetAmount(uint32_t item) { return GetInventory().GetItemById(item)->GetAmount(); }

    static constexpr const char* HundredGold = R"({"stageRewardType": "Instant", "instantReward": {"rewardItem": "data/gold", "rewardAmount": {"BaseValue": 100}}})";
};

TEST_F(StageRewardTest, EveryThirdKillPays) {
    PlayFor(fmt::format(R"("hasInstantRewardRequiredKill": true, "instantRewardRequiredKill": 3, "stageRewards": [{}])", HundredGold));
    // Two kills pay nothing and the third pays the full 100. The count then starts over, so the
    // next payment comes at the sixth.
    EXPECT_EQ(KillAndCount(Gold, 2), 0);
    EXPECT_EQ(KillAndCount(Gold, 1), 100);
    EXPECT_EQ(KillAndCount(Gold, 3), 100);
}

TEST_F(StageRewardTest, ARecordGrowsWithEachKillAndIsPaidAsItStands) {
    PlayFor(fmt::format(R"("hasInstantRewardRequiredKill": true, "instantRewardRequiredKill": 3, "stageRewards": [{}])", HundredGold), R"({"stageRecordType": "Reward"})");
    // With a record, each kill adds a third of the 100, rounded down to 33. After three kills the
    // record is 99, and that is paid.
    EXPECT_EQ(KillAndCount(Gold, 3), 99);
    // The record goes on to 6 * 33 = 198, and all of it is paid, not just the 99 that were added.
    EXPECT_EQ(KillAndCount(Gold, 3), 198);
}

TEST_F(StageRewardTest, LootPicksAsOftenAsTheStepSays) {
    PlayFor(R"("hasLootRewardRequiredKill": true, "lootRewardRequiredKill": 5, "stageRewards": [
        {"stageRewardType": "Loot", "lootReward": {"rewardItem": "data/gold", "rewardAmount": 2, "weight": 1}},
        {"stageRewardType": "Loot", "lootReward": {"rewardItem": "data/gem", "rewardAmount": 99, "weight": 3}},
        {"stageRewardType": "Drop", "dropReward": {"rewardItem": "data/gem", "rewardAmount": 1000, "weight": 1}}], "dropCount": 2)", "", 21);
    // Each kill drops twice 1000 gems, so four kills make 8000. No loot is mixed in yet, as that
    // needs five kills.
    EXPECT_EQ(KillAndCount(Gem, 4), 8000) << "two drops each";
    const int64_t gold = KillAndCount(Gold, 1);
    // The fifth kill brings the drops to 10'000, which are taken off. What remains is loot: 2 for
    // each of 21 steps makes 42 picks of one item each. The 99 of the gems has no part in it.
    EXPECT_EQ(gold + GetAmount(Gem) - 10'000, 42);
    // The weights are 1 and 3, so about a quarter of the 42 picks is gold, 10 or 11. The limits
    // are wide because the picks are random.
    EXPECT_GT(gold, 0);
    EXPECT_LT(gold, 30);
}

TEST(SelectManyTest, EndsForAnyRecord) {
    const HeroExpRewardData anything;
    const std::vector<LootReward> loots{LootReward({&anything, 1, 1.0f}), LootReward({&anything, 1, 3.0f})};
    // The counts must add up exactly, also for zero and for the largest number there is, where
    // picking one by one would never come to an end.
    for (const int64_t count : {int64_t{0}, int64_t{7}, int64_t{1'000'000}, std::numeric_limits<int64_t>::max()}) {
        const std::vector<int64_t> counts = SelectMany(loots, count);
        EXPECT_EQ(counts[0] + counts[1], count);
        // The second loot has 3 of 4 parts of the weight. Small counts may stray far from that, so
        // the share is checked only for large ones.
        if (count > 1000) EXPECT_NEAR(double(counts[1]) / double(count), 0.75, 0.01);
    }
}

// The limits grow by 150 and then by 150 * 1.3334 = 200: from 100 to 250 to 450. Gold for a step
// is 10 plus its number, so the three steps pay 11, 12 and 13.
TEST_F(StageRewardTest, DamageToABossPaysByItsSteps) {
    // 100, 250 and 450 complete the first three steps.
    WriteContent("data/damage.json", R"({"class": "StageRewardGenerator", "hasBossDamageUp": true, "targetBossDamage": {"MinStep": 1, "BaseValue": 100, "IncreaseValue": 150, "A": 0, "B": 1.3334},
        "stageRewards": [{"stageRewardType": "BossDamage", "bossDamageReward": {"rewardItem": "data/gold", "rewardAmount": {"BaseValue": 10, "IncreaseValue": 1}}},
                         {"stageRewardType": "Clear", "clearReward": {"rewardItem": "data/gem", "rewardAmount": 5}}]})");
    WriteWorld("pit", Pit, "Daily", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1,
        R"("waveGenerator": "data/boss", "stageRewardGenerator": "data/damage", "timer": 10, "stageRecords": [{"stageRecordType": "Damage"}, {"stageRecordType": "Reward", "targetRewardId": 1}],
            "showExitMessage": true, "exitFailedMessageText": {"text": "Over"})"),
        R"("canSkip": true)");
    Play();
    // The pit may be skipped, but there is nothing yet that a sweep could pay.
    EXPECT_EQ(GetManager().SkipStage(GetUser(), Pit).Text.Text, "Message_World_WinFirst");
    EXPECT_TRUE(Load(Pit, 1));
    WorldEnemy& boss = *GetStage().GetBoss();
    const int64_t before = GetGold();
    // 60 is short of the first limit. Healing takes nothing back from what was dealt, so the 40
    // that follow make exactly 100, and reaching a limit is enough.
    boss.GetDamageable()->TakeDamage(60);
    boss.GetDamageable()->Heal(50, false);
    EXPECT_EQ(GetGold(), before);
    boss.GetDamageable()->TakeDamage(40);
    EXPECT_EQ(GetGold() - before, 11) << "the first step";
    // The total is now 460, past 250 and 450 in one blow. Each step passed has to be paid on its
    // own.
    boss.GetDamageable()->TakeDamage(360);
    EXPECT_EQ(GetGold() - before, 11 + 12 + 13) << "two steps at once";
    // Each completed step adds 5 to his attack: 25 after three, against 15 after one in the next
    // test.
    EXPECT_EQ(boss.GetEnemyStats()->GetTotalAttackDamage(), 25);
    EXPECT_EQ(ui.messages.back().Text, "Message_World_StageStep");

    // Time is over; what was reached stays, and a sweep pays it.
    engine.RunFor(11.0);
    // All damage counts, 60 + 40 + 360 = 460, also the part beyond the last limit reached. The
    // gold record is the sum of the payments, 11 + 12 + 13 = 36.
    EXPECT_EQ(GetProgress(PitStage).GetStageRecords()[0].HighestRecord.ToLong(), 460);
    EXPECT_EQ(GetProgress(PitStage).GetStageRecords()[1].HighestRecord.ToLong(), 36);
    EXPECT_EQ(GetAmount(Gem), 0) << "it was no clear";
    const auto end = std::ranges::find(ui.messages, "Over", &UITextArgs::Text);
    // Has to stop the test here, because `end` is dereferenced right after it.
    ASSERT_NE(end, ui.messages.end());
    EXPECT_EQ(end->ParameterValues["Record"], GetProgress(PitStage).GetStageRecords()[0].HighestRecord.ToString());
    const int64_t beforeSweep = GetGold();
    // The stage was lost when the time ran out, yet its record is enough for a sweep, which pays
    // the recorded 36 once more without a fight.
    EXPECT_TRUE(GetManager().SkipStage(GetUser(), Pit));
    EXPECT_EQ(GetGold() - beforeSweep, 36);
    EXPECT_EQ(GetManager().SkipStage(GetUser(), Grave).Text.Text, "Message_FailedToSkipStage") << "he is there";
}

TEST_F(StageRewardTest, ABossGrowsAlsoWhereNothingIsPaid) {
    WriteContent("data/record.json", R"({"class": "StageRewardGenerator", "hasBossDamageUp": true, "targetBossDamage": {"MinStep": 1, "BaseValue": 100, "IncreaseValue": 150, "B": 1}})");
    WriteWorld("pit", Pit, "Record", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1,
        R"("waveGenerator": "data/boss", "stageRewardGenerator": "data/record", "timer": 10, "stageRecords": [{"stageRecordType": "Damage", "isHidden": true}])"));
    Play();
    EXPECT_TRUE(Load(Pit, 1));
    WorldEnemy& boss = *GetStage().GetBoss();
    // 200 lies between the limits of 100 and 250, so one step is complete and the attack is 15,
    // although the generator has no rewards.
    boss.GetDamageable()->TakeDamage(200);
    EXPECT_EQ(boss.GetEnemyStats()->GetTotalAttackDamage(), 15);
}

TEST_F(StageRewardTest, ARecordOutlivesAProgramThatIsKilledInTheMiddle) {
    WriteWorld("pit", Pit, "Record", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1, R"("waveGenerator": "data/boss", "timer": 60, "consumeEnterOnStart": true, "stageRecords": [{"stageRecordType": "Damage"}])"));
    Play();
    EXPECT_TRUE(Load(Pit, 1));
    GetStage().GetBoss()->GetDamageable()->TakeDamage(200);
    // Four of the sixty seconds: the stage is still running, so the record has to reach the
    // progress before its end.
    engine.RunFor(4.0);
    Save();
    // The next line reads the first record, which must exist for that.
    ASSERT_EQ(server.stages.stages[PitStage].stageRecords.size(), 1u);
    EXPECT_EQ(server.stages.stages[PitStage].stageRecords[0].highestRecord.values, std::vector<int16_t>{200});
}

TEST_F(StageRewardTest, TheFirstClearPaysOnce) {
    WriteContent("data/pay.json", R"({"class": "StageRewardGenerator", "stageRewards": [{"stageRewardType": "Clear", "clearReward": {"rewardItem": "data/gem", "rewardAmount": 5}}]})");
    // Step 2 is already beaten, so clearing it again pays nothing. The clear after it is the first
    // of step 3 and pays the 5 gems.
    server.stages.stages[GraveStage].lastStep = 2;
    server.stages.stages[GraveStage].highestStep = 2;
    Play();
    Clear();
    EXPECT_EQ(GetAmount(Gem), 0);
    Clear();
    EXPECT_EQ(GetAmount(Gem), 5);
    // The gems are in the inventory at once, while the window that shows them comes a little
    // later.
    EXPECT_TRUE(ui.rewards.empty());
    engine.RunFor(0.6);
    ASSERT_EQ(ui.rewards.size(), 1u);
    EXPECT_EQ(ui.rewards.front().title, "Reward_StageClear");
}

TEST_F(StageRewardTest, TheMenuPaysWhatTheBestDamageHasReached) {
    WriteContent("data/damage.json", R"({"class": "StageRewardGenerator", "stageRewardOffer": "Manual", "targetBossDamage": {"MinStep": 1, "BaseValue": 1000, "IncreaseValue": 4000, "B": 3.75},
        "stageRewards": [{"stageRewardType": "BossDamage", "bossDamageReward": {"rewardItem": "data/gold", "rewardAmount": {"IncreaseValue": 10}}}]})");
    WriteWorld("pit", Pit, "Record", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1, R"("waveGenerator": "data/boss", "stageRewardGenerator": "data/damage", "timer": 10, "stageRecords": [{"stageRecordType": "Damage"}])"));
    server.stages.stages[PitStage].stageRecords.resize(1);
    server.stages.stages[PitStage].stageRecords[0].highestRecord.values = {6000};
    Play();
    // The best damage of 6000 completes two steps, with limits at 1000 and 5000. Each call pays
    // one step, first 10 and then 20, so the gold stands at 10, then 30; the third call finds
    // nothing and returns null.
    for (const auto& [isThere, gold] : std::vector<std::pair<bool, int64_t>>{{true, 10}, {true, 30}, {false, 30}}) {
        EXPECT_EQ(GetManager().CanReceiveManualStageRewards(GetUser(), Pit), isThere);
        EXPECT_EQ(GetManager().ReceiveManualStageRewards(GetUser(), Pit) != nullptr, isThere);
        EXPECT_EQ(GetGold(), gold);
    }

    // Whoever plays there is paid nothing meanwhile; his damage counts.
    EXPECT_TRUE(Load(Pit, 1));
    GetStage().GetBoss()->GetDamageable()->TakeDamage(900);
    EXPECT_EQ(GetGold(), 30);
    // The current record belongs to this run and starts from nothing, apart from the stored best
    // of 6000.
    EXPECT_EQ(GetProgress(PitStage).GetStageRecords()[0].CurrentRecord.ToLong(), 900);
}

TEST_F(StageRewardTest, WhatNobodyTookIsPaidBeforeTheWeekBegins) {
    WriteContent("data/damage.json", R"({"class": "StageRewardGenerator", "stageRewardOffer": "Manual", "maxBossDamageStep": 2, "targetBossDamage": {"MinStep": 1, "BaseValue": 1000},
        "stageRewards": [{"stageRewardType": "BossDamage", "bossDamageReward": {"rewardItem": "data/gold", "rewardAmount": {"IncreaseValue": 10}}}]})");
    WriteWorld("pit", Pit, "Record", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 1, R"("waveGenerator": "data/boss", "stageRewardGenerator": "data/damage", "stageProgressRefresh": "Weekly", "stageRecords": [{"stageRecordType": "Damage"}])"));
    server.stages.stages[PitStage].stageRecords.resize(1);
    server.stages.stages[PitStage].stageRecords[0].highestRecord.values = {6000};
    server.stages.stages[PitStage].lastRefreshTime = "2024-03-10 23:59:59";
    Start();
    // The refresh pays before it clears the record. 6000 would reach beyond the second step, but
    // `maxBossDamageStep` stops there: 10 + 20 = 30.
    EXPECT_EQ(GetGold(), 30) << "no more than the purse holds";
    EXPECT_EQ(GetProgress(PitStage).GetLastRewardAcquiredStep(), 0);
    Save();
    StartAgain();
    // The paid record is gone after the refresh, so a second start doesn't pay it again.
    EXPECT_EQ(GetGold(), 30);
}
