/*
 * Tries the keys of the level "dev/test" in three runs on one device. The first presses them and
 * reads the effect from the local user, the second shows that the time played is added up across
 * runs, and the third starts without that level, where the same key must do nothing. The two
 * helpers read the global user and so need a run that is alive.
 */
#include "content/ContentProgresses.h"
#include "content/quests/QuestProgresses.h"
#include "devtools/TestManager.h"
#include "engine/input/Input.h"
#include "progression/equipment/Equipments.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"

// The item is found by the short id of its asset's guid. The result is dereferenced at once, so
// gold has to be in the inventory already.
static int64_t GetGold(ProgramRun& run) {
    return UserClient::GetLocal()->GetInventory().GetItemById(run.engine.GetAssets().Find("data/items/gold")->guid.GetShortId())->GetAmount();
}

static size_t CountSkills() {
    return size_t(std::ranges::count_if(UserClient::GetLocal()->GetHero().GetSkillEquipments().GetSlotAll(), [](const EquipmentSlot& slot) { return slot.GetEquipment(); }));
}

/// The level for trying things out, and the game without it.
TEST(TestLevelTest, KeysGiveWhatPlayersHaveToEarn) {
    const TemporaryFolder device;
    double elapsed = 0.0;
    {
        ProgramRun run(device.GetPath(), {}, "dev/test");
        ASSERT_EQ(run.Play("wait Start 1\ntap Start\nstep 2"), "");
        // A held key acts in each frame, the others once.
        const int64_t gold = GetGold(run);
        run.engine.GetInput().Push({.kind = EInput::KeyDown, .key = EKey::G});
        run.engine.GetInput().Push({.kind = EInput::KeyDown, .key = EKey::N});
        // Both keys are down for three frames, and G is up again before the fourth. Three equal
        // gifts within these bounds are 90 to just over 100 million each, so a fourth would go
        // beyond the upper one. N is down as long but must move the quest on once, to 2.
        for (int i = 0; i < 3; ++i) run.engine.RunFrame();
        run.engine.GetInput().Push({.kind = EInput::KeyUp, .key = EKey::G});
        run.engine.RunFrame();
        EXPECT_GE(GetGold(run) - gold, 270'000'000);
        EXPECT_LT(GetGold(run) - gold, 301'000'000);
        EXPECT_EQ(UserClient::GetLocal()->GetContentProgresses().GetQuestProgresses().GetGuideQuestId(), 2);

        // One grade after the other, and then none.
        ASSERT_EQ(run.Play("key Digit1\nkey J\nkey J\nkey J\nkey J\nkey J\nkey J"), "");
        EXPECT_GT(CountSkills(), 0u);
        // Six presses have left skills in the slots; the seventh goes past the last grade and
        // empties them.
        ASSERT_EQ(run.Play("key J"), "");
        EXPECT_EQ(CountSkills(), 0u);
        elapsed = TestManager::GetInstance().GetTotalElapsedTime();
    }
    {
        ProgramRun run(device.GetPath(), {}, "dev/test");
        ASSERT_EQ(run.Play("wait Start 1"), "");
        EXPECT_GT(TestManager::GetInstance().GetTotalElapsedTime(), elapsed) << "of all runs";
    }
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm"), "") << "he has no name yet";
    const int64_t gold = GetGold(run);
    ASSERT_EQ(run.Play("key G\nkey G"), "");
    EXPECT_EQ(GetGold(run), gold);
}
