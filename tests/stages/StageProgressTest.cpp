/*
 * Checks what is remembered about stages and worlds between two runs of the game, and when it is
 * set back. The stored state is put into `server`, Start() or StartAgain() reads it, and the tests
 * look at the progress that comes out. Days are moved with the test day of TimeUtils, and a new
 * start follows each move, so that the refresh works on the new date. Other tests cover locks, the
 * order of worlds and the notifications that show entries left.
 */
#include "content/menus/MenuCollectionData.h"
#include "content/menus/MenuManager.h"
#include "content/RegisterContent.h"
#include "engine/core/JsonFields.h"
#include "progression/hero/UserStats.h"
#include "progression/locks/Notification.h"
#include "records/values/TimeUtils.h"
#include "stages/progress/StageSettings.h"
#include "stages/worlds/WorldData.h"
#include "tests/stages/StageTest.h"

class StageProgressTest : public StageTest {
protected:
    // The test day belongs to the whole program. Setting it back here also covers tests that end
    // early.
    ~StageProgressTest() override { TimeUtils::SetTestDay(0); }
    WorldProgresses& GetWorlds() { return GetUser().GetWorldProgresses(); }
};

TEST_F(StageProgressTest, IsKept) {
    Start();
    StageProgress& grave = GetProgress(GraveStage);
    // Steps outside the grave's range of 1 to 10 are moved to its nearer end: 0 becomes 1, and
    // 5000 becomes 10. The 4 comes last because it is the value expected after the new start.
    for (const auto& [step, stored] : std::vector<std::pair<int32_t, int32_t>>{{0, 1}, {5000, 10}, {4, 4}}) {
        grave.SetLastStep(step);
        EXPECT_EQ(grave.GetLastStep(), stored);
    }
    grave.SetHighestStep(7);
    GetUser().GetStageProgresses().GetStageSettings().ToggleStageMode(false);
    GetWorlds().SetLastSavedWorldId(Peak, 0);
    // Step 10 is the last before the peak, so clearing it opens that world.
    GetUser().GetUserStats().HandleNormalStageCleared(10);
    GetWorlds().GetWorldProgress(Pit)->ConsumeEnter();
    EXPECT_TRUE(GetWorlds().GetWorldProgress(Peak)->IsUnlocked());

    // What was unlocked once stays so, even if the condition were lost.
    Save();
    // This has to come after Save(), which would write the real value over it. The peak can then
    // be open only because its unlocking was stored.
    server.userStats.highestStageStep = 0;
    StartAgain();
    EXPECT_EQ(GetProgress(GraveStage).GetLastStep(), 4);
    EXPECT_EQ(GetProgress(GraveStage).GetHighestStep(), 7);
    EXPECT_EQ(GetUser().GetStageProgresses().GetStageSettings().GetStageMode(), EStageMode::Repeat);
    EXPECT_EQ(GetWorlds().GetLastProgressWorldId(), Peak);
    EXPECT_TRUE(GetWorlds().GetWorldProgress(Peak)->IsUnlocked());
    EXPECT_EQ(GetWorlds().GetWorldEnterGroup("Daily")->GetCurrentEnter(), 1);
}

TEST_F(StageProgressTest, DifficultiesOpenOneByOne) {
    const std::string stages = MakeStage(GraveStage, "Normal", 1, 10, R"("waveGenerator": "data/waves")") + ", " + MakeStage(0x24, "Normal", 3001, 3010, R"("waveGenerator": "data/waves")");
    WriteWorld("grave", Grave, "Normal", 0, "Swamp", R"({"unlockType": "Stage", "goals": [1]}, {"unlockType": "Stage", "goals": [2]})", stages, R"("stageDifficultyMode": "Multiple")");
    // Stored before there were difficulties.
    server.worlds.worlds[Grave].isUnlocked = true;
    Start();
    WorldProgress& grave = *GetWorlds().GetWorldProgress(Grave);
    EXPECT_TRUE(grave.IsUnlockedAt(0));
    EXPECT_FALSE(grave.IsUnlockedAt(1));
    EXPECT_FALSE(grave.IsUnlockedAt(2));
    EXPECT_EQ(grave.FindDifficulty(0x24), 1);
    GetUser().GetUserStats().HandleNormalStageCleared(2);
    EXPECT_TRUE(grave.IsUnlockedAt(1));
    Save();
    // One bit for each difficulty: 1 for the first and 2 for the second make 3.
    EXPECT_EQ(server.worlds.worlds[Grave].isUnlockedFlags, 3);
    // Step 3005 lies in the second stage, 3001 to 3010, and is found only when that difficulty, 1,
    // is asked for.
    EXPECT_EQ(StageManager::GetStageGeneratorByStep(GetUser(), EStageType::Normal, 1, 3005), grave.GetStageGenerator(1));
    EXPECT_EQ(StageManager::GetStageGeneratorByStep(GetUser(), EStageType::Normal, 0, 3005), nullptr);
    // The second difficulty begins at 3001, so clearing 2999 still leaves the player in the first,
    // while clearing 3000 takes him to the second. The map runs upwards, which keeps the lower
    // step first.
    for (const auto& [step, difficulty] : std::map<int32_t, int32_t>{{2999, 0}, {3000, 1}}) {
        GetUser().GetUserStats().HandleNormalStageCleared(step);
        EXPECT_EQ(StageManager::GetHighestNormalStageDifficulty(GetUser()), difficulty);
    }
}

TEST_F(StageProgressTest, EachDayAndWeekBeginsAnew) {
    for (const auto& [id, refresh] : std::map<uint32_t, const char*>{{PitStage, "Daily"}, {PeakStage, "Weekly"}}) {
        // Both stages cover steps 11 to 20 and get the same stored progress, so a difference
        // between them below comes from the refresh alone: daily for the pit, weekly for the peak.
        const bool isPit = id == PitStage;
        WriteWorld(isPit ? "pit" : "peak", isPit ? Pit : Peak, isPit ? "Daily" : "Normal", isPit ? 0 : 1, "Hill", "{}",
                   MakeStage(id, isPit ? "Dungeon" : "Normal", 11, 20, fmt::format(R"("waveGenerator": "data/waves", "stageProgressRefresh": "{}", "stageRecords": [{{"stageRecordType": "Damage"}}])", refresh)),
                   isPit ? R"("enterLimitation": "DailyLimited", "maxEnter": 2)" : "");
        // A Sunday.
        server.stages.stages[id].lastRefreshTime = "2024-03-10 23:59:59";
        server.stages.stages[id].highestStep = 15;
        server.stages.stages[id].stageRecords.resize(1);
        server.stages.stages[id].stageRecords[0].highestRecord.values = {7};
    }
    server.worlds.lastRefreshTime = "2024-03-10 23:59:59";
    // Both entries of the day are used up, as `maxEnter` is 2.
    server.worlds.worldGroups[0x31].currentEnter = 2;
    // Now() already contains the test day, so the distance to the wanted date is added to the
    // present shift. If the shift is -3 and the wanted date is one day after the shifted today,
    // the new shift is -2.
    const auto startAt = [&](const char* now) {
        const DateTime today = TimeUtils::Now();
        TimeUtils::SetTestDay(TimeUtils::GetTestDay() + TimeUtils::ToDateTimeFrom(now).GetDayNumber() - today.GetDayNumber());
    };
    startAt("2024-03-10");
    // The same Sunday on which everything was last refreshed: nothing may be set back yet.
    Start();
    EXPECT_EQ(GetProgress(PitStage).GetHighestStep(), 15);
    EXPECT_EQ(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed().Text.Text, "Message_World_MaxEnterExceed");
    // A clock that is set back gives nothing back, and takes no record.
    for (const char* before : {"2024-03-09", "2024-02-01"}) {
        startAt(before);
        StartAgain();
        EXPECT_EQ(GetProgress(PitStage).GetHighestStep(), 15);
        EXPECT_EQ(GetProgress(PeakStage).GetHighestStep(), 15);
        EXPECT_FALSE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
    }
    // A Monday, one day after the last refresh. It begins a new day and a new week, so both stages
    // start over.
    startAt("2024-03-11");
    StartAgain();
    EXPECT_EQ(GetProgress(PitStage).GetHighestStep(), 0);
    // The last step returns to the first of the stage, which is 11, while the highest becomes 0
    // because nothing is beaten.
    EXPECT_EQ(GetProgress(PitStage).GetLastStep(), 11);
    EXPECT_EQ(GetProgress(PitStage).GetStageRecords()[0].HighestRecord.ToLong(), 0);
    EXPECT_EQ(GetProgress(PeakStage).GetHighestStep(), 0);
    EXPECT_TRUE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
    // A Saturday lies in the same week.
    GetProgress(PitStage).SetHighestStep(12);
    GetProgress(PeakStage).SetHighestStep(12);
    startAt("2024-03-16");
    StartAgain();
    // Five days later the daily stage has lost its 12, but the weekly one keeps it.
    EXPECT_EQ(GetProgress(PitStage).GetHighestStep(), 0);
    EXPECT_EQ(GetProgress(PeakStage).GetHighestStep(), 12);
}

TEST_F(StageProgressTest, TheFirstDayEndsToo) {
    // No refresh time is stored here. The first start has to leave one from which the next day can
    // be told, or the two entries used below would never come back.
    Start();
    for (int i = 0; i < 2; ++i) GetWorlds().GetWorldProgress(Pit)->ConsumeEnter();
    EXPECT_FALSE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
    TimeUtils::SetTestDay(1);
    StartAgain();
    EXPECT_TRUE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
}

TEST_F(StageProgressTest, AWrongClockCostsOneDayAtMost) {
    // Waiting for this date to pass would close the pit for decades. The last traced time, by
    // contrast, is today's. The entries stay used up today and are back tomorrow.
    server.worlds.lastRefreshTime = "2090-01-01 12:00:00";
    server.worlds.worldGroups[0x31].currentEnter = 2;
    server.contents.offlineRewards.lastTracedTime = TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now());
    Start();
    EXPECT_FALSE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
    TimeUtils::SetTestDay(1);
    StartAgain();
    EXPECT_TRUE(GetWorlds().GetWorldProgress(Pit)->IsEnterAllowed());
}

TEST_F(StageProgressTest, OneBadEntryDoesNotStopTheStart) {
    // Neither time can be read as a date, and there is no stage 999. The grave keeps its step 3
    // although its own time is one of the bad ones.
    server.worlds.lastRefreshTime = "yesterday";
    server.stages.stages[GraveStage].lastRefreshTime = "soon";
    server.stages.stages[GraveStage].lastStep = 3;
    server.stages.stages[999].lastStep = 3;
    Start();
    EXPECT_EQ(GetProgress(GraveStage).GetLastStep(), 3);
}

TEST_F(StageProgressTest, TheOrderOfWorldsAndTheirDays) {
    // Monday and Wednesday; all days are 0 and 255.
    for (const auto& [days, isMonday, isSunday] : std::vector<std::tuple<int, bool, bool>>{{10, true, false}, {1, false, true}, {0, true, true}, {255, true, true}}) {
        const Log::Capture log;
        WorldData data;
        FromJson(fmt::format(R"({{"enterableDay": {}}})", days), data);
        // Day n is bit n, and Sunday is day 0. The 10 is 2 + 8, so bits 1 and 3 are set and bit 0
        // isn't; the 1 is Sunday alone.
        EXPECT_EQ(data.IsEnterableOn(1), isMonday) << days;
        EXPECT_EQ(data.IsEnterableOn(0), isSunday) << days;
    }
    WriteWorld("peak", Peak, "Normal", 2, "Hill", "{}", MakeStage(PeakStage, "Normal", 11, 20, R"("waveGenerator": "data/waves")"));
    WriteWorld("ruin", 0x13, "Normal", 3, "Hill", "{}", MakeStage(0x23, "Normal", 21, 30, R"("waveGenerator": "data/waves")"));
    // Listed in reverse on purpose of the check: the way from grave to peak to ruin has to follow
    // the order numbers 0, 2 and 3, gap included, and not this list. The pit is left out of it,
    // being a dungeon.
    WriteWorlds({"ruin", "peak", "pit", "grave"});
    Start();
    const WorldProgress* first = GetWorlds().GetFirstOrderWorldProgress(EStageType::Normal);
    EXPECT_EQ(first->GetId(), Grave);
    EXPECT_EQ(GetWorlds().GetNextOrderWorldProgress(*first)->GetId(), Peak);
    EXPECT_EQ(GetWorlds().GetNextOrderWorldProgress(*GetWorlds().GetWorldProgress(0x13)), nullptr);
    EXPECT_EQ(GetWorlds().GetEnterableFirstWorldProgressesByTag("Normal").size(), 1u) << "one of each group";
    const Notification* redDot = GetWorlds().GetWorldEnterGroup("Daily")->GetNotification();
    EXPECT_TRUE(redDot->IsNotified());
    // Two entries are all there are, so the red dot goes out with the second.
    for (int i = 0; i < 2; ++i) GetWorlds().GetWorldProgress(Pit)->ConsumeEnter();
    EXPECT_FALSE(redDot->IsNotified());
}

TEST_F(StageProgressTest, TheTabsOfTheWorldsShowWhereAnEntryWaits) {
    // The classes named in the menu file have to be registered before the file is read.
    RegisterContent(engine.GetClasses());
    const auto menu = [](int number) { return "0000008" + std::to_string(number) + "-0000-0000-0000-000000000000"; };
    WriteContent("data/menus.json", R"({"class": "MenuCollectionData", "idToMenuSettings": [{"id": ")" + menu(1) + R"("}, {"id": ")" + menu(2) + R"("}, {"id": ")" + menu(3) + R"("}],
        "menuNotificationGenerators": [{"class": "WorldMenuNotificationGenerator", "worldHomeMenuId": ")" + menu(1) + R"(", "worldTabMenuIds": [")" + menu(2) + R"(", ")" + menu(3) +
                                         R"("], "worldTags": ["Normal", "Daily"]}]})");
    Play();
    MenuManager::InitializeInstance(engine.GetAssets().Require<MenuCollectionData>("data/menus"));
    MenuManager::GetInstance().Setup();
    MenuManager::GetInstance().ActivateMenuAll();
    // The digit in a menu's id is its last hex digit, so menu(1) is 0x81. The tabs match the tags
    // in order: 0x82 stands for the normal worlds and 0x83 for the daily ones.
    const auto isNotified = [](uint32_t id) { return IMenuCollection::Get()->GetMenu(id)->GetNotification()->IsNotified(); };
    // The home menu is lit as long as one of its tabs is. Here that is the daily tab alone, so
    // using up the pit's two entries puts out both.
    EXPECT_TRUE(isNotified(0x81));
    EXPECT_FALSE(isNotified(0x82));
    EXPECT_TRUE(isNotified(0x83));
    for (int i = 0; i < 2; ++i) GetWorlds().GetWorldProgress(Pit)->ConsumeEnter();
    EXPECT_FALSE(isNotified(0x81));
    EXPECT_FALSE(isNotified(0x83));
}
