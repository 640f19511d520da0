/*
 * Follows rewards from ids and amounts to what the player ends up with. RewardManager turns the
 * records into reward objects, Rewards merges them, and RewardTo hands them out. A chest produces
 * such rewards by drawing items by weight; opening it also raises its level, which changes the
 * weights and makes level rewards available once each. The last test covers the enemy collection,
 * where defeated enemies are turned into levels and attack.
 */
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/growth/LevelSystem.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/ChestProgresses.h"
#include "progression/rewards/IPremiumGrants.h"
#include "progression/rewards/RewardKinds.h"
#include "progression/rewards/RewardManager.h"
#include "records/protocol/GiftRecords.h"
#include "tests/support/WardrobeTest.h"

#include <limits>

class RewardTest : public WardrobeTest {
protected:
    // These match the first group of the guids below, which is read as a hexadecimal number.
    static constexpr uint32_t Exp = 0x61, Pass = 0x62, NoAds = 0x63, ChestId = 3;

    RewardTest() {
        WriteContent("data/exp.json", R"({"class": "HeroExpRewardData", "guid": "00000061-0000-0000-0000-000000000000"})");
        WriteContent("data/pass.json", R"({"class": "PremiumPassRewardData", "guid": "00000062-0000-0000-0000-000000000000", "passId": "00000005-0000-0000-0000-000000000000", "passStep": 2})");
        WriteContent("data/noads.json", R"({"class": "RemoveAdsRewardData", "guid": "00000063-0000-0000-0000-000000000000"})");
        // Axes are common, swords rare, and from level 1 on they are as common.
        WriteContent("data/chest.json", R"({"class": "ChestData", "guid": "00000003-0000-0000-0000-000000000000",
            "items": ["data/17", "data/18"], "weightAtGrade": [{"weightAtLevel": [90, 50, 50, 50]}, {"weightAtLevel": [10, 50, 50, 50]}],
            "levelSettings": {"maxStep": 3, "levelUpExp": {"BaseValue": 1000, "IncreaseValue": 1000}},
            "rewardsAtLevel": [{"rewards": [{"item": "data/1", "amount": 3}]}, {"rewards": [{"item": "data/1", "amount": 3}, {"item": "data/2"}]},
                {"rewards": [{"item": "data/1", "amount": 1}]}, {"rewards": [{"item": "data/1", "amount": 1}]}]})");
        Start();
        // Left inactive here: some tests load a stored state first, and a chest can't be opened
        // before Activate.
        _chests = std::make_unique<ChestProgresses>(GetUser());
        _chests->AddChest(engine.GetAssets().Require<ChestData>("data/chest"));
    }

    Chest& GetChest() { return *_chests->GetChestByChestId(ChestId); }

    std::unique_ptr<ChestProgresses> _chests;
};

TEST_F(RewardTest, EachKindGivesItsOwn) {
    struct Grants final : IPassUpgrade, IAdRemoval {
        void UpgradePassToPremium(UserClient&, uint32_t passId, int32_t passStep) override { pass = {passId, passStep}; }
        void SetRemoveAdTo(UserClient&) override { hasAds = false; }
        std::pair<uint32_t, int32_t> pass;
        bool hasAds = true;
    } grants;
    // Pass and ad rewards hand their effect to whichever object was registered here, so this has
    // to happen before RewardTo.
    IPassUpgrade::Use(&grants);
    IAdRemoval::Use(&grants);

    // One is newer than this game, and one would take something away; the others are given all the same.
    const std::vector<Reward> sent{{Gold, 3}, {999, 1}, {Gold, -2}, {Sword, 2}, {Exp, 150}, {Pass, 5}, {NoAds, 5}, {Gold, 4}};
    const Log::Capture log;
    Rewards rewards;
    rewards.MergeRewards(RewardManager::NewRewardsFrom(sent));
    EXPECT_TRUE(log.Contains("no reward with the id 999"));
    // Of eight records the unknown id and the negative amount drop out, and the two gold entries
    // merge into 3 + 4 = 7, which leaves five.
    ASSERT_EQ(rewards.GetRewardCount(), 5u);
    EXPECT_EQ(rewards.GetRewardByIndex(0).GetAmount(), 7);
    // The pass was sent five times but can be given only once.
    EXPECT_EQ(rewards.GetRewardByIndex(3).GetAmount(), 1);
    rewards.RewardTo(GetUser());
    EXPECT_EQ(Get<InventoryItem>(Gold).GetAmount(), 7);
    EXPECT_TRUE(Get(Sword).IsUnlocked());
    // 150 experience pays for one level at 100; the remaining 50 are found again after the
    // restart.
    EXPECT_EQ(GetHero().GetLevelSystem().GetStep(), 1);
    // The pass and its step come from the content of the reward.
    EXPECT_EQ(grants.pass, (std::pair{5u, 2}));
    EXPECT_FALSE(grants.hasAds);

    StartAgain();
    EXPECT_EQ(GetHero().GetLevelSystem().GetExp(), 50);
}

TEST_F(RewardTest, AThousandChestsComeOutAsTheRatesSay) {
    Random::SetSeed(7);
    _chests->Activate();
    // Grade 1 at level 0 weighs 10 of 90 + 10, hence a tenth.
    EXPECT_FLOAT_EQ(GetChest().GetSummonRateAt(1, 0), 0.1f);
    // With true as the last argument equal items are merged, so 1,000 draws leave one entry for
    // axes and one for swords.
    Rewards rewards = GetChest().Open(1'000, 1.0, true);
    ASSERT_EQ(rewards.GetRewardCount(), 2u);
    const RewardClient* swords = rewards.FindReward([](const RewardClient& reward) { return reward.GetId() == Sword; });
    // A tenth of 1,000 is expected. The standard deviation is about 9.5, so 30 is roughly three of
    // them.
    EXPECT_NEAR(swords->GetAmount(), 100, 30);
    rewards.RewardTo(GetUser());
    EXPECT_EQ(Get(Axe).GetAmount() + Get(Sword).GetAmount(), 1'000);

    // They have raised its level, and with it the rates.
    EXPECT_EQ(GetChest().GetDisplayLevel(), 2);
    int32_t told = 0;
    const Subscription onOpened = GetChest().OnOpenEvent.Add([&](Chest&, int32_t count) { told = count; });
    rewards = GetChest().Open(500, 1.5, false);
    EXPECT_EQ(rewards.GetRewardCount(), 1'000u);
    EXPECT_EQ(told, 750);
    // Unmerged, each drawn item is an entry of its own. The weights are now 50 to 50, so half of
    // the 1,000 should be swords.
    EXPECT_NEAR(std::ranges::count(rewards.GetRewards(), Sword, [](const auto& reward) { return reward->GetId(); }), 500, 80);
    // Still short of the next level, which costs 1000 + 1 * 1000 = 2,000.
    EXPECT_EQ(GetChest().GetLevelSystem().GetExp(), 1'000);
}

TEST_F(RewardTest, AChestWhoseLastLevelsWereTakenOutStillOpens) {
    NewModels::Chest stored;
    // Far beyond the maxStep of 3 and the four weights of each grade. The chest has to cope with
    // it when it is activated.
    stored.level.step = 99;
    GetChest().LoadPersistentDataNew(stored);
    _chests->Activate();
    EXPECT_TRUE(GetChest().CanOpen());
}

TEST_F(RewardTest, AChestsLevelRewardsOnce) {
    NewModels::Chest saved;
    saved.level = {2, 5};
    // Bit n stands for the reward of level n, so level 1 has already been taken.
    saved.isLevelRewardAcquiredFlags = 1 << 1;
    OrderedMap<uint32_t, NewModels::Chest> state{{ChestId, saved}, {99, saved}};
    _chests->LoadPersistentDataNew(state);
    EXPECT_FALSE(GetChest().CanOpen());
    _chests->Activate();
    EXPECT_TRUE(GetChest().CanOpen());
    EXPECT_TRUE(GetChest().GetRewardNotification().IsNotified());
    // Out of range, already taken, not reached yet, and out of range again.
    for (const int32_t level : {-1, 1, 3, 99}) EXPECT_FALSE(GetChest().RewardTo(level)) << level;
    GetChanges();
    EXPECT_TRUE(GetChest().RewardTo(2));
    // Level 0 has never been marked as taken, yet it lights no dot; only level 2 was waiting.
    EXPECT_FALSE(GetChest().GetRewardNotification().IsNotified());
    EXPECT_TRUE(GetChanges().ends_with("66 00 01 03 00 00 00 03 00 43 73 74 02 00 00 00 05 00 00 00 00 00 00 00 06 00 00 00"));
    EXPECT_FALSE(GetChest().RewardTo(2));
    _chests->UpdatePersistentDataNew(state);
    // Bits 1 and 2 together: 2 + 4 = 6.
    EXPECT_EQ(state.At(ChestId).isLevelRewardAcquiredFlags, 6);
    // The entry of chest 99, which has no content here, is neither loaded nor removed.
    EXPECT_EQ(state.size(), 2u);
}

TEST_F(RewardTest, DefeatedEnemiesMakeTheHeroStronger) {
    EnemyCollection& collection = GetUser().GetEnemyCollection();
    EXPECT_FALSE(collection.LevelUpCollectionAll());
    Notification& dot = collection.GetCollectionItem(7)->GetNotification();
    // One short of the ten that the first level takes. The unknown enemy 999 is ignored and
    // doesn't count for another.
    for (int i = 0; i < 9; ++i) collection.CollectItem(7, 1);
    collection.CollectItem(999, 1);
    EXPECT_FALSE(dot.IsNotified());
    EXPECT_FALSE(collection.LevelUpCollection(7));
    collection.CollectItem(7, 1);
    EXPECT_TRUE(dot.IsNotified());
    EXPECT_TRUE(collection.LevelUpCollection(7));
    EXPECT_EQ(GetAttack(), 101.0);
    collection.CollectItem(7, 3);
    EXPECT_TRUE(GetChanges().ends_with("E9 03 01 07 00 00 00 03 00 45 63 69 03 00 00 00 01 00 00 00"));

    Get<InventoryItem>(Gem).Gain(12);
    EXPECT_TRUE(collection.LevelUpCollectionImmediately(7)) << "for 10 gems";
    // 12 - 10 leaves 2 gems, too few for a second time.
    EXPECT_FALSE(collection.LevelUpCollectionImmediately(7));
    // The level was paid in gems, so the three collected ones are still there.
    EXPECT_EQ(collection.GetCollectionItem(7)->GetAmount(), 3);

    int32_t levels = 0;
    const Subscription onLevelUp = collection.OnLevelUpAllEvent.Add([&](int32_t count) { levels = count; });
    collection.CollectItem(8, 30);
    // On top of the 3 already there this exceeds 32 bits. The amount must not wrap around, or the
    // enemy couldn't reach its last level below.
    collection.CollectItem(7, std::numeric_limits<int32_t>::max());
    EXPECT_TRUE(collection.LevelUpCollectionAll());
    // The event carries the levels gained by both enemies together, not the number of enemies.
    EXPECT_EQ(levels, 2 + 3);
    EXPECT_TRUE(collection.GetCollectionItem(7)->IsMaxLevel());
    Save();
    StartAgain();
    EXPECT_EQ(GetAttack(), 102.0);
}
