#include "state/GameStateReplicas.h"
#include "state/records/GameStateFieldPathIds.h"
#include "tests/support/ProgressTest.h"

TEST_F(ProgressTest, ThePlayerBeginsWithWhatTheServerHas) {
    server.tutorials.currentStep = 3;
    EXPECT_FALSE(UserClient::IsLocalActive());
    Start();
    EXPECT_TRUE(UserClient::IsLocalActive());
    EXPECT_EQ(UserClient::GetLocal(), &GetUser());
    EXPECT_EQ(GetUser().GetPersistentDataNew().tutorials.currentStep, 3);

    GameStateReplicas::AddReplica(GameStateFieldPathIds::Tutorials_CurrentStep_Id, IntFieldValue(4));
    StartAgain();
    EXPECT_EQ(GetUser().GetPersistentDataNew().tutorials.currentStep, 4);
}
