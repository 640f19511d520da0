/*
 * Follows an item from its JSON content to the player's inventory, its price, its effect on the
 * hero and the saved state. The fixture only writes content; a test may add server state or
 * further files before Start loads them, and Save and StartAgain carry the result through the
 * server and back. The other tests cover cost presets, weighted choice, random reward amounts and
 * reward multipliers, two of them without a player.
 */
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/items/ItemData.h"
#include "progression/items/ItemManager.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/LootManager.h"
#include "progression/rewards/RewardStats.h"
#include "progression/stats/HeroPowerTracer.h"
#include "progression/stats/HeroStats.h"
#include "tests/support/ProgressTest.h"

#include <limits>
#include <set>

// Where a plain amount stops growing, and what a flexible one has to exceed.
static constexpr int64_t Most = std::numeric_limits<int64_t>::max();

/// A player with a purse, a sword that he doesn't have yet, and souls that outgrow 64 bits.
class ItemsTest : public ProgressTest {
protected:
    // Each id is the first group of the guid in the content below, so the two have to be changed
    // together.
    static constexpr uint32_t GoldId = 1, SwordId = 2, SoulsId = 3;

    // Start is left to the tests, because what they put into the server's state has to be there
    // before it is loaded.
    ItemsTest() {
        WriteContent("data/attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage", "strKey": "Stat_AttackDamage"}})");
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData",
            "baseStats": {"AttackDamage": 100, "FinalAttackDamage": 1, "SkillAttackDamage": 10, "FinalSkillAttackDamage": 1}}})");
        WriteContent("data/gold.json", R"({"class": "CurrencyData", "guid": "00000001-0000-0000-0000-000000000000"})");
        WriteContent("data/souls.json", R"({"class": "CurrencyData", "guid": "00000003-0000-0000-0000-000000000000", "hasFlexibleAmount": true})");
        // Owning the sword adds 50 attack, and its first potential doubles the sum through a
        // PercentAdd of 1. Its levels cost 100 and then 200 gold.
        WriteContent("data/sword.json", R"({"class": "EquipmentData", "guid": "00000002-0000-0000-0000-000000000000",
            "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "isSynthesizable": true, "synthesisOutputId": 1,
            "hasLevel": true, "maxLevel": 3, "levelUpCost": {"item": "data/gold", "costAmount": "Step", "amounts": [100, 200]},
            "ownedAbilities": {"abilities": [{"abilityType": "Attribute", "className": "HeroStatAbility", "attributeData": "data/attack",
                "attributeModifier": "FlatAdd", "valueType": "Flat", "buffValue": 50}]},
            "potentialUpRequiredLevels": [1], "potentialUpCosts": [{"item": "data/gold", "costAmount": "Constant", "amount": 5}],
            "potentialAbilities": {"abilities": [{"abilityType": "Attribute", "className": "HeroStatAbility", "attributeData": "data/attack",
                "attributeModifier": "PercentAdd", "valueType": "Flat", "buffValue": 1, "lockSettings": {"unlockType": "ItemPotential", "goals": [1]}}]}})");
    }

    // The result is dereferenced at once: the id must exist in the content, and Start must have
    // run.
    InventoryItem& Get(uint32_t id) { return *GetInventory().GetInventoryItemById(id); }
    // Throws std::bad_cast if the content turns the sword into something that isn't an Item.
    Item& GetSword() { return dynamic_cast<Item&>(Get(SwordId)); }
    double GetAttack() { return GetHero().GetHeroStats().GetStatCollection().GetStatByName("AttackDamage")->GetCurrentValue(); }
};

TEST_F(ItemsTest, ASwordIsGainedLevelledAndKept) {
    server.inventory.items[GoldId].amount = 250;
    server.inventory.items[GoldId].isUnlocked = true;
    server.inventory.items[99].amount = 7;
    // The capture has to begin before Start, since the unknown id 99 is logged while the state is
    // loaded.
    const Log::Capture log;
    Start();
    EXPECT_TRUE(log.Contains("no thing with the id 99"));
    // The power is traced on a clone that takes over the hero's modifiers as shared ones. What the
    // sword does to the hero must therefore reach the clone as well, which the second look at the
    // power checks.
    const auto battleStats = GetHero().GetHeroStats().Clone();
    battleStats->Initialize();
    battleStats->SetSharedModifierStats(GetHero().GetHeroStats());
    battleStats->Activate();
    HeroPowerTracer power("", "", *battleStats, &GetInventory());
    power.Activate();
    // 100 is the hero's AttackDamage and 10 his SkillAttackDamage from the content.
    EXPECT_EQ(power.GetCurrentPower(), 100 + 5 * 10);

    // Nobody levels what he doesn't have.
    GetSword().LevelUp();
    EXPECT_EQ(GetSword().GetLevel(), 0);
    EXPECT_FALSE(GetSword().GetNotification().IsNotified());

    GetSword().Gain(1);
    EXPECT_TRUE(GetSword().IsUnlocked());
    EXPECT_TRUE(GetSword().GetNotification().IsNotified()) << "its first level can be paid";
    for (const int64_t price : {100, 200}) {
        // The price belongs to the level he has now: 100 at level 0, 200 at level 1.
        const ItemCost cost = GetSword().GetLevelUpCost(GetSword().GetLevel());
        EXPECT_EQ(cost.Amount, price);
        // LevelUp takes no gold itself, so it may only follow a successful payment. The first
        // round pays 100 of 250; in the second RemoveItem refuses 200 with 150 left, and the sword
        // stays at level 1.
        if (GetInventory().RemoveItem(cost.Item->GetId(), cost.Amount)) GetSword().LevelUp();
    }
    EXPECT_EQ(GetSword().GetLevel(), 1);
    EXPECT_FALSE(GetSword().GetNotification().IsNotified()) << "150 gold is too little for the second one";
    EXPECT_EQ(GetAttack(), 150.0);
    EXPECT_EQ(power.GetCurrentPower(), 150 + 5 * 10);

    GetSword().PotentialUp();
    GetSword().PotentialUp();
    // The content knows one potential, so the second call changes nothing.
    EXPECT_EQ(GetSword().GetPotential(), 1);
    // (100 + 50) * (1 + 1) = 300: the flat bonus is added before the percentage applies.
    EXPECT_EQ(GetAttack(), 300.0);
    // The tracer works on the stats and inventory of this run, so it stops before the game is
    // started again.
    power.Deactivate();

    Save();
    EXPECT_EQ(server.inventory.items.At(GoldId).amount, 150);
    EXPECT_EQ(server.inventory.items.At(99).amount, 7) << "a newer game may know it";
    StartAgain();
    EXPECT_TRUE(GetSword().IsUnlocked());
    EXPECT_EQ(GetSword().GetLevel(), 1);
    // This needs both the ownership and the potential to have been saved; without the potential it
    // would be 150.
    EXPECT_EQ(GetAttack(), 300.0);
    EXPECT_EQ(GetUser().GetPersistentDataNew().inventory.items.At(99).amount, 7);
}

// Runs the same steps on gold, a plain number, and on souls, a flexible one, because both have to
// keep the same rules.
TEST_F(ItemsTest, AmountsNeverGrowByASpending) {
    Start();
    for (const uint32_t id : {GoldId, SoulsId}) {
        InventoryItem& item = Get(id);
        int changes = 0;
        const Subscription onChanged = item.OnAmountChangedEvent.Add([&](ISpend&) { ++changes; });
        item.Gain(100);
        EXPECT_FALSE(item.Spend(101));
        // Taking away a negative amount would add to it, so it is refused by the item and by the
        // inventory alike.
        EXPECT_FALSE(item.Spend(-1));
        EXPECT_FALSE(GetInventory().RemoveItem(id, -1));
        // Only the gain has been told; none of the three refusals raises the event.
        EXPECT_EQ(changes, 1);
        EXPECT_TRUE(item.Spend(40));
        // 100 - 40 leaves 60, and exactly 60 can still be spent.
        EXPECT_TRUE(item.CanSpend(60));
        EXPECT_FALSE(item.CanSpend(61));
    }
    // 60 + Most doesn't fit into 64 bits. The amount stops at Most instead of turning negative.
    Get(GoldId).Gain(Most);
    EXPECT_EQ(Get(GoldId).GetAmount(), Most);
    for (int i = 0; i < 2; ++i) Get(SoulsId).Gain(Most);
    // The souls hold 60 + 2 * Most, enough for both spendings.
    EXPECT_TRUE(Get(SoulsId).Spend(Most));
    EXPECT_TRUE(Get(SoulsId).Spend(Most)) << "it counts on where 64 bits end";
}

TEST_F(ItemsTest, AnAmountOutlivesAnotherWayOfCounting) {
    // Each amount is stored in the form that its item doesn't use: souls as a plain number, gold
    // as a flexible one. The parts of the latter count in steps of 10,000, so 2345 + 1 * 10,000 =
    // 12,345.
    server.inventory.items[SoulsId].amount = 12'345;
    server.inventory.items[GoldId].fAmount = NewModels::FlexibleNumber{{2345, 1}};
    Start();
    EXPECT_TRUE(Get(SoulsId).CanSpend(12'345));
    EXPECT_EQ(Get(GoldId).GetAmount(), 12'345);
}

TEST_F(ItemsTest, FiveCanBecomeSomethingBetter) {
    Start();
    // The same notification is watched throughout: it has to go on at the fifth sword and off
    // again when one is spent.
    Notification& dot = *GetSword().GetSynthesisNotification();
    GetSword().Gain(4);
    EXPECT_FALSE(dot.IsNotified());
    GetSword().Gain(1);
    EXPECT_TRUE(dot.IsNotified());
    EXPECT_TRUE(GetSword().Spend(1));
    EXPECT_FALSE(dot.IsNotified());
}

TEST_F(ItemsTest, PricesByStep) {
    Start();
    struct Case {
        const char* preset;
        int32_t step, count;
        int64_t amount;
    };
    const char* const steps = R"({"item": "data/gold", "costAmount": "Step", "amounts": [10, 20, 30]})";
    const char* const vast = R"({"item": "data/gold", "costAmount": "Constant", "amount": 4000000000000000000})";
    // Past the end of the steps the last price repeats: step 1 with count 3 is 20 + 30 + 30 = 80.
    // Without an item the amount isn't multiplied, so 7 stays 7. Incremental prices start at 10 +
    // 1 * 5 = 15. Three times the vast price would be 12 * 10^18, beyond 64 bits, and stops at
    // Most.
    const Case cases[] = {
        {steps, 5, 1, 30}, {steps, 1, 3, 80}, {steps, 0, 0, 0}, {steps, 7, 2, 60},
        {R"({"item": "data/gold", "costAmount": "Constant", "amount": 7})", 3, 4, 28},
        {R"({"amount": 7})", 3, 4, 7},
        {R"({"item": "data/gold", "costAmount": "Incremental", "incrementalAmount": {"BaseValue": 10, "IncreaseValue": 5}})", 1, 3, 15 + 20 + 25},
        {vast, 0, 3, Most},
    };
    int number = 0;
    for (const Case& test : cases) {
        // Each case gets a file of its own, and the content is opened again after writing it so
        // that Require can find it.
        const std::string path = "price" + std::to_string(number++);
        WriteContent("more/" + path + ".json", std::string(R"({"class": "ItemData", "levelUpCost": )") + test.preset + "}");
        OpenContent();
        const ItemCostPreset& cost = engine.GetAssets().Require<ItemData>("more/" + path).GetLevelUpCost();
        EXPECT_EQ(cost.GetItemCost(test.step, test.count).Amount, test.amount) << test.preset << " " << test.step << " " << test.count;
        // The overload without a count must agree with a count of one.
        if (test.count == 1) EXPECT_EQ(cost.GetItemCost(test.step).Amount, test.amount);
    }
}

TEST(Chance, PicksByWeightAndNeverWhatWeighsNothing) {
    struct Loot final : ILoot {
        explicit Loot(float weight) : weight(weight) {}
        float GetWeight() const override { return weight; }
        float weight;
    };
    // A fixed seed makes the draws repeatable, so the tolerance below can't fail by chance from
    // one run to the next.
    Random::SetSeed(1);
    const std::vector<Loot> loots{Loot(1.0f), Loot(0.0f), Loot(3.0f)};
    int counts[3] = {};
    // Select returns an index into the list.
    for (int i = 0; i < 4'000; ++i) ++counts[LootManager::Select(loots)];
    // The weight 1 out of 1 + 0 + 3 is a quarter of the 4,000 draws.
    EXPECT_NEAR(counts[0], 1'000, 100);
    EXPECT_EQ(counts[1], 0);
    // With nothing to choose from the index is -1, which a caller has to check before using it.
    EXPECT_EQ(LootManager::Select(std::vector<Loot>{Loot(0.0f)}), -1);
}

TEST_F(ItemsTest, BothEndsOfARandomRewardComeOut) {
    WriteContent("data/chest.json", R"({"class": "ChestData", "rewardsAtLevel": [
        {"rewards": [{"item": "data/gold", "valueType": "Random", "amount": 1, "minAmount": 3, "maxAmount": 4}]}]})");
    Start();
    const RewardPreset& reward = engine.GetAssets().Require<ChestData>("data/chest").GetRewardsAtLevel().at(0).GetRewards().at(0);
    EXPECT_EQ(reward.GetRewardClassName(), "InventoryItemReward");
    std::set<int64_t> amounts;
    // Both limits are included, and the plain amount of 1 plays no part for the type Random.
    for (int i = 0; i < 100; ++i) amounts.insert(reward.GetAmount(0));
    EXPECT_EQ(amounts, (std::set<int64_t>{3, 4}));
}

TEST(RewardStats, MultiplyWhatCountsForTheTag) {
    RewardStats stats;
    stats.Add(1, {"AllStage", [] { return 1.2; }});
    stats.Add(1, {"TicketStage", [] { return 2.0; }});
    // AllStage counts for every stage tag asked here, TicketStage only for its own: 1.2 alone,
    // then 1.2 * 2.0 = 2.4. An id without entries gives the neutral factor 1.
    EXPECT_DOUBLE_EQ(stats.GetTotalRewardMultiplier(1, "NormalStage"), 1.2);
    EXPECT_DOUBLE_EQ(stats.GetTotalRewardMultiplier(1, "TicketStage"), 2.4);
    EXPECT_DOUBLE_EQ(stats.GetTotalRewardMultiplier(2, "TicketStage"), 1.0);
}
