#include "engine/ui/Slider.h"
#include "progression/hero/UserStats.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

static StageProgress& GetFirstStage() {
    const UserClient& user = *UserClient::GetLocal();
    return *user.GetStageProgresses().GetStageProgress(user.GetWorldProgresses().GetFirstOrderWorldProgress(EStageType::Normal)->GetStageId());
}

/// With the game's own content, by somebody who has come as far as stage 20.
TEST(WorldMenuTest, LeadsWhereThePlayerWantsToGo) {
    const TemporaryFolder device;
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 3\ntap Next\nstep 1"), "");
    GetFirstStage().SetHighestStep(20);
    for (int step = 1; step <= 20; ++step) UserClient::GetLocal()->GetUserStats().HandleNormalStageCleared(step);

    // It begins where he is, and keeps what he has chosen while the battle goes on.
    ASSERT_EQ(run.Play("step 1\ntap 스테이지 1\nstep 1"), "");
    const Slider& slider = *UIManager::GetPopupOpener().GetFrontPopup()->GetObject().GetComponentsBelow<Slider>().front();
    EXPECT_EQ(slider.GetValue(), 1.0f);
    EXPECT_EQ(slider.GetMax(), 21.0f);
    ASSERT_EQ(run.Play("tap More\ntap More\nstep 30"), "");
    EXPECT_EQ(slider.GetValue(), 3.0f);
    ASSERT_EQ(run.Play("tap Stage/Enter\nstep 3"), "");
    EXPECT_EQ(StageManager::GetInstance().GetCurrentStage()->GetStep(), 3);

    // Who asks for ranks without a line sees what is known, and nothing that turns for ever.
    run.StopServer();
    ASSERT_EQ(run.Play("tap Menu/Tabs/Worlds\nstep 1\ntap RecordTab\nstep 15"), "");
    EXPECT_FALSE(UIManager::GetPopupOpener().GetFrontPopup()->GetObject().FindPath("Contents/Body/Waiting")->IsActive());
}
