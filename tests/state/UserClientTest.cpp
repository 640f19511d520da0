/*
 * Checks that a user begins with the tutorial step stored on the server, and that later changes
 * survive a save and a new sign-in.
 */
#include "tests/support/ProgressTest.h"
#include "tutorial/TutorialProgress.h"

TEST_F(ProgressTest, ThePlayerBeginsWithWhatTheServerHas) {
    server.tutorials.currentStep = 3;
    // This content has no such event.
    server.events.events[7].progress = NewModels::DailyEventProgress();
    EXPECT_FALSE(UserClient::IsLocalActive());
    Start();
    EXPECT_TRUE(UserClient::IsLocalActive());
    EXPECT_EQ(UserClient::GetLocal(), &GetUser());

    auto& tutorial = GetUser().Get<TutorialProgress>();
    EXPECT_EQ(tutorial.GetCurrentStep(), 3);
    tutorial.SetStep(4);
    tutorial.SetClear(true);
    // This destroys the user that `tutorial` belongs to, so the reference must not be used below.
    StartAgain();
    const NewModels::VT_GameState state = GetUser().GetPersistentDataNew();
    EXPECT_EQ(state.tutorials.currentStep, 4);
    EXPECT_TRUE(state.tutorials.isCompleted);
    EXPECT_TRUE(state.events.events.Find(7));
}
