/*
 * Sets up one random bonus and one special reward, a cloak for awakening a pet, then checks what
 * the player receives. The cloak must come at the first awakening and not again after another one
 * or a restart; the random bonus must pay its plain amount to a player without a clear.
 */
#include "content/bonus/BonusRewardContent.h"
#include "content/ContentManager.h"
#include "progression/equipment/Costume.h"
#include "progression/equipment/Pet.h"
#include "progression/rewards/RewardClient.h"
#include "tests/support/WardrobeTest.h"

/// A cloak for whoever awakens the ghoul.
class BonusTest : public WardrobeTest {
protected:
    BonusTest() {
        WriteContent("data/bonus.json", R"({"class": "BonusRewardSettings", "localizedName": {"str": "BonusRewardContent"},
            "items": [{"weight": 1, "rewards": {"rewards": [{"item": "data/1", "rewardType": "PctReward", "amount": 5, "rewardRatio": 3}]}}],
            "specialRewards": [{"Type": "Awakening", "TargetTag": "Pet", "TargetKey": "Grade", "TargetValue": "0", "GoalValues": ["1"], "RewardData": "data/49", "RewardAmount": 1}]})");
        // Comes after WriteContent, so that the settings exist when the content is loaded.
        Start();
    }
};

TEST_F(BonusTest, WhoAwakensThemAllIsGivenSomethingOnce) {
    EXPECT_FALSE(Get(Cloak).IsUnlocked()) << "he doesn't even have the ghoul";
    Own(Ghoul).AwakeningUp();
    EXPECT_TRUE(Get(Cloak).IsUnlocked());
    EXPECT_EQ(ui.rewards.size(), 1u);
    Get(Ghoul).AwakeningUp();
    StartAgain();
    EXPECT_EQ(Get(Cloak).GetAmount(), 1);
    EXPECT_EQ(ui.rewards.size(), 1u);
}

TEST_F(BonusTest, BeforeTheFirstClearItPaysAFixedAmount) {
    const auto* content = ContentManager::Find<BonusRewardContent>();
    const Rewards rewards = content->GetRewards(GetUser());
    EXPECT_TRUE(content->RewardTo(GetUser(), rewards));
    // With a single weighted item the draw has one outcome, and the amount is the 5 from the
    // settings.
    EXPECT_EQ(Get<IInventoryItem>(Gold).GetAmount(), 5);
    // Empty rewards are refused, not reported as a success.
    EXPECT_FALSE(content->RewardTo(GetUser(), {}));
}
