/*
 * A simulated newcomer follows the tutorial by tapping whatever it shows until a condition holds,
 * and the tests disturb him on the way: with a restart, an absence, a covered goal, an empty
 * preset or a quest done too early. Follow is the motor of this; it looks at the screen twice a
 * second and taps one thing at a time. Progress is read from the local user, so the helpers need a
 * run that is alive. Where a test restarts the game, the first run is given two more seconds
 * before its block ends, so that its progress can be stored.
 */
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestContent.h"
#include "content/quests/QuestObjectives.h"
#include "content/quests/QuestProgresses.h"
#include "content/shop/ShopProgress.h"
#include "engine/ui/Inspection.h"
#include "progression/hero/Hero.h"
#include "progression/rewards/ChestData.h"
#include "progression/skills/SkillEquipments.h"
#include "server/Database.h"
#include "server/GameStates.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"
#include "tutorial/TutorialProgress.h"

/// With the game's own content: a newcomer who reads what he is told, taps what the hand shows, and closes what hides it.
class TutorialTest : public testing::Test {
protected:
    static constexpr const char* FirstStart = "wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 2";

    const std::filesystem::path& GetDevice() const { return _device.GetPath(); }

    static const QuestProgresses& GetQuests() { return UserClient::GetLocal()->GetContentProgresses().GetQuestProgresses(); }
    static int32_t GetStep() { return UserClient::GetLocal()->Get<TutorialProgress>().GetCurrentStep(); }
    static bool IsSeen(const char* what) { return !Inspection::Find(what).empty(); }

    /// False when that takes him more than so many minutes.
    static bool Follow(ProgramRun& run, double minutes, const std::function<bool()>& isThere) {
        // The limit is in seconds: 3.0 minutes give 180. The condition is tested before anything
        // is tapped, so on success the screen is just as the condition found it, with a hint not
        // yet followed.
        const double end = Time::RealNow() + 60.0 * minutes;
        while (Time::RealNow() < end) {
            if (isThere()) return true;
            // The first of these that can be seen is tapped, then the round ends, because a tap
            // can change what is on the screen. The result of Play is dropped: a tap that fails is
            // tried again half a second later.
            for (const char* next : {"Panel/Guide/Next", "Tip", "Reward/Contents/Close", "ChestOpen/Contents/Close"}) {
                if (!IsSeen(next)) continue;
                run.Play(std::string("tap ") + next);
                break;
            }
            run.engine.RunFor(0.5);
        }
        return false;
    }
    static bool FollowTo(ProgramRun& run, int32_t questId, double minutes) {
        // At least, not exactly: the quest may have moved on by more than one between two looks.
        return Follow(run, minutes, [=] { return GetQuests().GetGuideQuestId() >= questId; });
    }

private:
    TemporaryFolder _device;
};

TEST_F(TutorialTest, GoesOnInTheMiddleOfAStepAfterARestart) {
    {
        ProgramRun first(GetDevice());
        ASSERT_EQ(first.Play(FirstStart), "");
        ASSERT_TRUE(FollowTo(first, 2, 3.0));
        // Stops with quest 2 partly done, so the restart falls in the middle of a step.
        ASSERT_TRUE(Follow(first, 2.0, [] { return GetQuests().GetGuideQuest()->GetPersistentDataNew().progress >= 2; }));
        first.engine.RunFor(2.0);
    }
    ProgramRun second(GetDevice());
    ASSERT_EQ(second.Play("wait Start 1\ntap Start\nstep 2"), "");
    EXPECT_EQ(GetQuests().GetGuideQuestId(), 2);
    // The tutorial's step is one behind the number of the quest: 1 at quest 2, and 3 at quest 4
    // below.
    EXPECT_EQ(GetStep(), 1);
    EXPECT_TRUE(FollowTo(second, 4, 3.0));
    EXPECT_EQ(GetStep(), 3);
}

TEST_F(TutorialTest, WaitsBehindTheRewardsOfAnAbsence) {
    {
        ProgramRun first(GetDevice());
        ASSERT_EQ(first.Play(FirstStart), "");
        ASSERT_TRUE(FollowTo(first, 3, 5.0));
        first.engine.RunFor(2.0);
    }
    ProgramRun second(GetDevice());
    // The time away passes before Start is tapped, so the reward for it is what the player meets
    // first.
    ASSERT_EQ(second.Play("wait Start 1\nlater 7200\ntap Start\nwait OfflineReward\nstep 2"), "");
    // Neither the guide nor the hand may show while the reward waits. They come back once it has
    // been received, or quest 4 would not be reached.
    EXPECT_FALSE(IsSeen("Panel/Guide/Next") || IsSeen("Tip"));
    ASSERT_EQ(second.Play("tap Receive\nstep 2"), "");
    EXPECT_TRUE(FollowTo(second, 4, 2.0));
}

TEST_F(TutorialTest, TheHandNeverPointsThroughWhatHidesItsGoal) {
    ProgramRun run(GetDevice());
    ASSERT_EQ(run.Play(FirstStart), "");
    ASSERT_TRUE(FollowTo(run, 2, 3.0));
    // Both are visible and the hand hasn't been followed yet, since Follow tests this before it
    // taps.
    ASSERT_TRUE(Follow(run, 1.0, [] { return IsSeen("AttackDamage/LevelUp") && IsSeen("Tip"); }));
    ASSERT_EQ(run.Play("tap AllCurrencies\nstep 0.2"), "");
    // The list of currencies now covers the goal, so the hand has to go although the goal itself
    // is still there.
    EXPECT_FALSE(IsSeen("Tip"));
    EXPECT_EQ(run.Play("key Escape\nwait Tip 1"), "") << "the back key closes the list first";
    // Escape has closed the list alone, not the menu beneath it.
    EXPECT_TRUE(IsSeen("CharacterMenu"));
    // Nor does it leave him alone where he has looked at what else is sold there.
    EXPECT_EQ(run.Play("tap Tags/Cadaver\nstep 0.3\ntap Tip\nwait AttackDamage/LevelUp 1"), "");
}

TEST_F(TutorialTest, WhoHasChosenAnEmptyPresetIsLedBackToHisSkills) {
    ProgramRun run(GetDevice());
    ASSERT_EQ(run.Play(FirstStart), "");
    ASSERT_TRUE(FollowTo(run, 11, 20.0));
    const auto getPreset = [] { return UserClient::GetLocal()->GetHero().GetSkillEquipments().GetPresets().GetActivatedPresetId(); };
    // The menu hides the bar.
    ASSERT_TRUE(Follow(run, 2.0, [] { return !IsSeen("CharacterMenu") && !IsSeen("Reward/Contents") && IsSeen("Presets/Third"); }));
    ASSERT_EQ(run.Play("tap Presets/Third\nstep 0.5"), "");
    // Presets count from 0, so the third is 2.
    ASSERT_EQ(getPreset(), 2u);
    // Nothing here taps the first preset by name. He gets back to it only if the hand points
    // there.
    EXPECT_TRUE(Follow(run, 2.0, [&] { return getPreset() == 0; }));
}

TEST_F(TutorialTest, WhoHasOpenedHisChestsBeforeItAsksNeedNotWaitForTheNextDay) {
    ProgramRun run(GetDevice());
    ASSERT_EQ(run.Play(FirstStart), "");
    ChestProgresses& chests = UserClient::GetLocal()->Get<ShopProgress>().GetChestProgresses();
    // Opened long before a quest asks for it. The chest is found by the tag of its items, and one
    // must exist, as the result is used unchecked.
    chests.FindChest([](const Chest& chest) { return chest.GetData().GetItemTag() == "Equipment"; })->Open(1);
    // Clears quest after quest without playing until the one about chests is current. It must then
    // count the chest opened earlier.
    while (GetQuests().GetGuideQuest()->GetObjectives().GetType() != EQuestObjectivesType::ChestOpen) {
        ContentManager::Find<QuestContent>()->ForceClearQuest(*GetQuests().GetGuideQuest());
    }
    EXPECT_TRUE(GetQuests().GetGuideQuest()->CanClear());
}

TEST_F(TutorialTest, WhoHasPassedItsFirstQuestsWithoutItGoesOnWithoutAHalt) {
    std::string uid;
    {
        ProgramRun first(GetDevice());
        ASSERT_EQ(first.Play(FirstStart), "");
        uid = UserClient::GetLocal()->GetAuth().GetUid();
        first.engine.RunFor(2.0);
    }
    {
        // The store is edited directly between the runs. The block closes the database before the
        // second run opens it.
        Database database(GetDevice() / "server" / "server.db");
        GameStates states(database);
        NewModels::VT_GameState state = states.Load(uid).value();
        // Puts him at quest 8 with no progress in it and no record of the tutorial, as if he had
        // come so far without one.
        state.contents.quests.guideQuestId = 8;
        state.contents.quests.guideQuestProgress.reset();
        state.stages.settings.stageMode = 2;
        state.tutorials = {};
        states.Save(uid, state);
    }
    ProgramRun second(GetDevice());
    ASSERT_EQ(second.Play("wait Start 1\ntap Start\nstep 2"), "");
    // The tutorial has caught up with the quest and doesn't begin at its first step.
    EXPECT_EQ(GetStep(), 7);
    EXPECT_TRUE(FollowTo(second, 12, 20.0));
}
