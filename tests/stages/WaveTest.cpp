/*
 * Plays waves of enemies in a normal stage and in a dungeon and checks how many come, when the
 * boss appears and what clears a step. A test writes its waves first, then plays, and from there
 * alternates between killing and letting time pass, because spawning depends on both. One test
 * asks a generator directly, without playing its waves. Steps 5, 10 and 15 bring a rush here, and
 * the others used bring a wander wave, which is why many tests begin at step 5.
 */
#include "battle/tree/IDeathTree.h"
#include "battle/units/EnemyStats.h"
#include "engine/core/JsonFields.h"
#include "stages/progress/StageSettings.h"
#include "stages/stages/NormalWaveStage.h"
#include "stages/waves/DungeonBossWave.h"
#include "stages/waves/NormalRushWave.h"
#include "stages/waves/NormalStageWaveGenerator.h"
#include "stages/waves/NormalWanderWave.h"
#include "stages/waves/SubWave.h"
#include "tests/stages/StageTest.h"

class WaveTest : public StageTest {
protected:
    /// Stage 1 has such waves. Nobody falls by himself.
    void PlayWaves(const std::string& waves, int32_t step = 1) {
        // The record has to be written before Play(), which reads the step from it. The highest
        // step is 9, so the steps played here count as reached before.
        WriteWaves(R"("enemies": [{"spawn": {"referenceGo": "data/ghoul"}}, {"spawn": {"referenceGo": "data/bat"}}], )" + waves);
        server.stages.stages[GraveStage].lastStep = step;
        server.stages.stages[GraveStage].highestStep = 9;
        Play();
    }
    /// What isn't said is as small as it can be.
    void WriteWaves(const std::string& waves) {
        // One bat at once and the next only after 9 seconds. The upper spawn count is exclusive: 1
        // and 2 mean one group, as 7 and 8 mean seven further down.
        const std::string one = R"({"interval": 9, "minSpawnCount": 1, "maxSpawnCount": 2, "units": [{"unitType": "Default", "spawn": {"referenceGo": "data/bat"}}]})";
        // The caller's text stands last because it may repeat a key such as "rushSubWaves"; the
        // tests rely on the later one to count.
        WriteContent("data/waves.json", R"({"class": "NormalStageWaveGenerator", "wanderSubWaves": [)" + one + R"(], "rushSubWaves": [)" + one + R"(], "rushBossSubWave": )" + one + ", " + waves + "}");
    }
    // The casts are to references, so a stage or wave of another kind throws and the test fails
    // there.
    Wave& GetWave() { return dynamic_cast<NormalWaveStage&>(GetStage()).GetWave(); }
    template <class T>
    T& GetWaveAs() {
        return dynamic_cast<T&>(GetWave());
    }
    void SetMode(bool isNext) { GetUser().GetStageProgresses().GetStageSettings().ToggleStageMode(isNext); }

    // Two ghouls to a group; unlike the spawn counts, the upper amount is inclusive. It is put in
    // as an argument of fmt::format, so its braces stand single while those of the strings around
    // it are doubled.
    static constexpr const char* Two = R"("units": [{"unitType": "Default", "minSpawnAmount": 2, "maxSpawnAmount": 2, "spawn": {"referenceGo": "data/ghoul"}}])";
};

TEST_F(WaveTest, TheCapIsAskedOnceAndTheGoalIsKept) {
    // Seven groups of two at a time.
    PlayWaves(fmt::format(R"("rushMaxUnitCount": 30, "rushGoalUnitCount": 50, "rushSubWaves": [{{"interval": 1, "minSpawnCount": 7, "maxSpawnCount": 8, {}}}])", Two), 5);
    engine.RunFor(5.0);
    // Each round brings 14: after 14 and 28 the cap of 30 still lets a full round in, and at 42 it
    // lets in no more.
    EXPECT_EQ(GetEnemies().size(), 42u) << "28 were there, which is less than 30";
    for (int i = 0; i < 20; ++i) Kill();
    engine.RunFor(5.0);
    EXPECT_EQ(GetWave().GetTotalUnitCount(), 50);
    // 22 are left of the 42, which makes room for another round, but the goal of 50 allows only 8
    // more: 22 and 8 are 30.
    EXPECT_EQ(GetEnemies().size(), 30u);
}

TEST_F(WaveTest, WithoutAnIntervalAFrameStillEnds) {
    // The second sub-wave brings no groups at all, so a loop that waited for it to fill the field
    // would never end. That Play() returns is half of the test.
    PlayWaves(fmt::format(R"("rushMaxUnitCount": 6, "rushGoalUnitCount": 20, "rushSubWaves": [{{{}}}, {{"minSpawnCount": 0, "maxSpawnCount": 0, {}}}])", Two, Two), 5);
    EXPECT_GE(GetEnemies().size(), 6u);
    // The limit on turns lets a wave that got stuck fail at the check below.
    for (int i = 0; i < 19 && GetWave().GetTotalUnitCount() < 20; ++i) {
        Kill();
        engine.RunFrame();
    }
    EXPECT_EQ(GetWave().GetTotalUnitCount(), 20);
}

TEST_F(WaveTest, AWanderWaveIsClearedOnlyOnTheWayOn) {
    // The goals are indexed by the step itself: step 1 takes the 10 and step 2 the 2, while the 9
    // at index 0 is passed over.
    PlayWaves(fmt::format(R"("wanderGoalKillCounts": [9, 10, 2], "wanderSubWaves": [{{"interval": 0.5, {}}}])", Two));
    auto& wave = GetWaveAs<NormalWanderWave>();
    EXPECT_EQ(wave.GetGoalKillCount(), 10) << "by the step itself";
    EXPECT_EQ(wave.GetGoalUnitCount(), std::numeric_limits<int32_t>::max());
    SetMode(false);
    // Twelve turns for ten kills, since some find nobody: the first two fall at 0 and 0.2 seconds,
    // and the next come only at 0.5.
    for (int i = 0; i < 12; ++i) {
        Kill();
        engine.RunFor(0.2);
    }
    EXPECT_EQ(wave.GetKillCount(), 10);
    EXPECT_FALSE(GetStage().IsFinished());
    // The goal was reached long ago, so the change of mode clears the stage at once, without
    // another kill or frame.
    SetMode(true);
    EXPECT_TRUE(GetStage().IsClear());
    engine.RunFor(0.2);
    EXPECT_EQ(GetStage().GetStep(), 2);
    EXPECT_EQ(GetWaveAs<NormalWanderWave>().GetGoalKillCount(), 2);
}

TEST_F(WaveTest, TheBossWaitsForAnEmptyField) {
    PlayWaves(fmt::format(R"("rushGoalUnitCount": 20, "rushSubWaves": [{{"interval": 2, {}}}], "rushBossSubWave": {{"units": [{{"unitType": "Large", "spawn": {{"referenceGo": "data/bat"}}}}]}})", Two), 5);
    auto& wave = GetWaveAs<NormalRushWave>();
    // All fall at once, before the rest has come.
    while (Kill()) {}
    // One second is less than the interval of two, so the field is empty but the 20 are not
    // complete. The boss needs both.
    engine.RunFor(1.0);
    EXPECT_FALSE(wave.IsBossSubWaveStarted());
    while (!wave.IsBossSubWaveStarted()) {
        if (!Kill()) engine.RunFrame();
    }
    ASSERT_EQ(GetEnemies().size(), 1u);
    EXPECT_EQ(GetEnemies().front(), wave.GetBoss());
    EXPECT_TRUE(wave.GetBoss()->IsBoss());
    // The boss is on the field by now and isn't among the 20.
    EXPECT_EQ(wave.GetKillCount(), 20);
    // In this mode a finished rush leads back a step, from 5 to 4, instead of on to 6.
    SetMode(false);
    Kill();
    engine.RunFor(0.2);
    EXPECT_EQ(GetStage().GetStep(), 4) << "repeated without its boss";
}

TEST_F(WaveTest, WhoeverEscapesPaysNobody) {
    PlayWaves(fmt::format(R"("rushGoalUnitCount": 2, "rushSubWaves": [{{"interval": 2, {}}}], "rushBossSubWave": {{"units": [{{"unitType": "Large", "spawn": {{"referenceGo": "data/bat"}}}}]}})", Two), 5);
    const int64_t gold = GetGold();
    const std::vector<WorldEnemy*> thieves = GetEnemies();
    ASSERT_EQ(thieves.size(), 2u);
    for (WorldEnemy* thief : thieves) thief->Escape();
    // He leaves without dying, so nothing is paid. The other one is killed while escaping, and
    // that still pays.
    thieves[0]->Despawn(true);
    EXPECT_EQ(GetGold(), gold);
    thieves[1]->GetDamageable()->Dead();
    EXPECT_GT(GetGold(), gold) << "caught on his way";
    // Both count as gone, though only one was killed; otherwise the boss would wait forever for
    // the one who got away.
    engine.RunFor(2.1);
    EXPECT_TRUE(GetWaveAs<NormalRushWave>().IsBossSubWaveStarted());
}

TEST_F(WaveTest, BossesGoRoundTheEnemies) {
    Start();
    NormalStageWaveGenerator generator;
    FromJson(R"({"hasSpecialRushStep": true, "specialRushMaxUnitCounts": [1, 2], "specialRushGoalUnitCounts": [3, 4],
        "rushSubWaves": [{"units": [{"unitType": "Default"}]}], "wanderSubWaves": [{"units": [{"unitType": "Default"}]}], "enemies": [{}, {}, {}, {}], "rushBossSubWave": {"units": [{}]}})", generator);
    struct Case {
        int32_t step;
        bool isRush;
        int32_t max, goal;
    };
    // Steps 5 and 10 take the first and second entry of the special lists; 15 would be the third
    // and stays with the last, 2 and 4. A wander wave fresh from the generator has a goal of -1,
    // whereas the one being played above reports the largest int32_t.
    for (const Case& each : {Case{4, false, 30, -1}, {5, true, 1, 3}, {10, true, 2, 4}, {15, true, 2, 4}, {11, false, 30, -1}}) {
        const std::shared_ptr<Wave> wave = generator.GenerateWave(each.step);
        EXPECT_EQ(dynamic_cast<NormalRushWave*>(wave.get()) != nullptr, each.isRush) << each.step;
        EXPECT_EQ(wave->GetMaxUnitCount(), each.max) << each.step;
        EXPECT_EQ(wave->GetGoalUnitCount(), each.goal) << each.step;
    }
}

namespace {

/// Halves whatever comes.
struct WeakeningTree final : Lifetime, IDeathTree {
    // Nothing here should ask for it, so asking fails the test.
    IDamageable& GetDamageable() const override { throw std::logic_error("It has none"); }
    void AbsorbSoulPct(float) override {}
    void AbsorbSoul(int) override {}
    int ConsumeSoul(int, int) override { return 0; }
    double GetEnemyHealthDecrease() const override { return 0.5; }
    double GetEnemyArmorDecrease() const override { return 0.5; }
    double GetEnemyAttackDamageDecrease() const override { return 0.5; }
};

}

TEST_F(WaveTest, EnemiesAreAsStrongAsTheStepAndTheTreeSay) {
    WeakeningTree tree;
    // The tree must be in place before Play(), since the first enemy is there as soon as that
    // returns.
    IDeathTree::Use(&tree);
    // At step 3 the health is 11 + 3 * 10 = 41, and half of it, 20.5, is cut to 20. The 1000 for
    // medium enemies and the 100 of the prefab must not show up in it.
    WriteWaves(R"("enemies": [{"spawn": {"referenceGo": "data/bat"}, "statType": "Default",
        "defaultOverrideStats": {"stepHealth": {"BaseValue": 11, "IncreaseValue": 10}}, "mediumOverrideStats": {"stepHealth": {"BaseValue": 1000}}}])");
    server.stages.stages[GraveStage].lastStep = 3;
    Play();
    ASSERT_EQ(GetEnemies().size(), 1u);
    EXPECT_EQ(GetEnemies().front()->GetEnemyStats()->GetTotalHealth(), 20) << "half of 41, and no more";
    EXPECT_EQ(GetEnemies().front()->GetTarget(), dynamic_cast<WorldUnit&>(*GetStage().GetGame().GetLocalPlayer()).GetDamageable());
}

TEST_F(WaveTest, BossesOfADungeonComeOneByOne) {
    WriteContent("data/crowd.json", R"({"class": "DungeonStageWaveGenerator", "waveType": "DungeonBossWave", "goalUnitCount": 1, "enemies": [{"spawn": {"referenceGo": "data/bat"}}],
        "bossSubWaves": [{"interval": 0.3, "units": [{"unitType": "Large", "spawn": {"referenceGo": "data/bat"}}]}, {"delay": 1, "units": [{"unitType": "Large", "spawn": {"referenceGo": "data/bat"}}]}]})");
    Play();
    EXPECT_TRUE(Load(Pit, 1));
    ASSERT_EQ(GetEnemies().size(), 1u);
    EXPECT_EQ(GetStage().GetBoss(), GetEnemies().front());
    Kill();
    EXPECT_EQ(GetStage().GetBoss(), nullptr);
    // More than twice the first boss's interval of 0.3 seconds, but less than the second one's
    // delay of 1.
    engine.RunFor(0.7);
    EXPECT_TRUE(GetEnemies().empty()) << "the first one came again";
    engine.RunFor(0.8);
    ASSERT_EQ(GetEnemies().size(), 1u);
    EXPECT_EQ(GetStage().GetStep(), 1);
    Kill();
    EXPECT_EQ(GetStage().GetStep(), 2);
}

TEST_F(WaveTest, ADungeonIsClearedHoweverFastItsLastEnemyFalls) {
    WriteContent("data/crowd.json", R"({"class": "DungeonStageWaveGenerator", "waveType": "DungeonWave", "goalUnitCount": 2, "enemies": [{"spawn": {"referenceGo": "data/bat"}}],
        "subWaves": [{"interval": 1, "units": [{"unitType": "Default", "spawn": {"referenceGo": "data/bat"}}]}]})");
    Play();
    EXPECT_TRUE(Load(Pit, 1));
    // They fall straight after the load, before a frame has run. No kill follows, so the stage has
    // to move on by itself within the 1.5 seconds.
    while (Kill()) {}
    engine.RunFor(1.5);
    EXPECT_EQ(GetStage().GetStep(), 2);
}
