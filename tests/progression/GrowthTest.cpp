/*
 * Tests what a hero grows by: experience and levels, stat points, enhancement lines, and
 * promotions with their dice. The fixture composes its JSON from small helpers and puts 1'000 gold
 * on the server. Purchases go through HeroManager, and their effect is read as attack, gold and
 * events. Tests that need a stored state write it to server before Start(), and StartAgain() shows
 * what was kept. The last two tests run a level system and an evolution system by themselves,
 * without a game.
 */
#include "engine/core/JsonFields.h"
#include "engine/core/Random.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/IStageLoader.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/LevelSystemSettings.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/stats/HeroStats.h"
#include "tests/support/ProgressTest.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

/// A hero with 100 attack, a purse, and everything that he can grow by.
class GrowthTest : public ProgressTest {
protected:
    static constexpr uint32_t GoldId = 1;
    static constexpr uint32_t AttackId = 5, LockedStatId = 6;
    static constexpr uint32_t LineId = 9, LockedLineId = 10;
    static constexpr uint32_t TierIds[] = {0x11, 0x12, 0x13, 0x14};

    // The id becomes the first eight hex digits, so 0x11 gives 00000011 and then zeros, with the
    // JSON quotes included. The stored maps and the lookups know the entry by the same number.
    static std::string Guid(uint32_t id) { return fmt::format(R"("{:08x}-0000-0000-0000-000000000000")", id); }
    static std::string Attack(std::string_view modifier, double value) {
        // Doubled braces come out as single ones; fmt would take single ones for placeholders.
        return fmt::format(R"({{"abilityType": "Attribute", "className": "HeroStatAbility", "attributeData": "data/attack", "attributeModifier": "{}", "valueType": "Flat", "buffValue": {}}})", modifier, value);
    }
    static std::string Abilities(std::string_view modifier, double value) { return R"("abilitySettings": {"abilities": [)" + Attack(modifier, value) + "]}"; }

    GrowthTest() {
        server.inventory.items[GoldId].amount = 1'000;
        WriteContent("data/gold.json", R"({"class": "CurrencyData", "guid": )" + Guid(GoldId) + "}");
        WriteContent("data/attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage", "strKey": "Stat_AttackDamage"}})");
        // The first stat adds 10 attack per level and ends at level 3. The second costs 2 points
        // per level and opens at hero level 3.
        WriteContent("data/stats.json", R"({"class": "StatSettings", "statPointResetCost": {"item": "data/gold", "costAmount": "Constant", "amount": 300}, "stats": [
            {"id": )" + Guid(AttackId) + R"(, "maxLevel": 3, )" + Abilities("FlatAdd", 10) + R"(},
            {"id": )" + Guid(LockedStatId) + R"(, "maxLevel": 9, "levelUpPrice": {"amountPerLevel": 2}, "lockSettings": {"unlockType": "HeroLevel", "goals": [3]}, )" + Abilities("FlatAdd", 1) + "}]}");
        // The first line has two steps: up to level 10 for 1, 2 and from then on 3 gold, and up to
        // level 20 for 50 gold a level. Going from one to the other needs hero level 2. The second
        // line opens at hero level 1 and adds 1'000 attack per level.
        WriteContent("data/enhancements.json", R"({"class": "EnhancementSettings", "enhancements": [
            {"id": )" + Guid(LineId) + R"(, "tag": "Hero", )" + Abilities("FlatAdd", 1) + R"(, "steps": [
                {"maxLevel": 10, "levelUpCost": {"item": "data/gold", "costAmount": "Step", "amounts": [1, 2, 3]}, "stepUpLockSettings": {"unlockType": "HeroLevel", "goals": [2]}},
                {"maxLevel": 20, "levelUpCost": {"item": "data/gold", "costAmount": "Constant", "amount": 50}}]},
            {"id": )" + Guid(LockedLineId) + R"(, "lockSettings": {"unlockType": "HeroLevel", "goals": [1]}, )" + Abilities("FlatAdd", 1000) + R"(, "steps": [{"maxLevel": 5}]}]})");
        std::string promos, dice;
        for (size_t i = 0; i < std::size(TierIds); ++i) {
            // Just the fourth tier's slot has a lock, which opens at rank 2. The other three take
            // dice from the start.
            const char* const slotLock = i == 3 ? R"(, "abilityLockSettings": {"unlockType": "HeroPromo", "promoLevel": 2})" : "";
            promos += (i ? "," : "") + (R"({"id": )" + Guid(TierIds[i])) + R"(, "worldId": 77, )" + Abilities("FlatAdd", 100'000) + slotLock + "}";
        }
        // Grade n adds n times the attack. The weight equals the grade, so grade 0 has no weight,
        // and what is rolled shows in the attack.
        for (int grade = 0; grade < 6; ++grade) dice += (grade ? "," : "") + fmt::format(R"({{"grade": {}, "weight": {}, "ability": {}}})", grade, grade, Attack("PercentAdd", grade));
        // The dice price depends on how many slots the player has locked: 10 gold for none, 25 for
        // one.
        WriteContent("data/promos.json", R"({"class": "PromoSettings", "maxPreset": 3, "presetSlotLength": 4, "promos": [)" + promos + R"(], "diceAbilities": [)" + dice +
                                             R"(], "abilityDiceCostAtLockedSlotCount": {"item": "data/gold", "costAmount": "Step", "amounts": [10, 25, 70]}})");
        // The next level costs 100 + 50 * level experience: 100 for the first, 150 for the second.
        WriteContent("data/hero.json", R"({"class": "HeroData", "baseStats": {"AttackDamage": 100}, "enhancements": "data/enhancements", "stats": "data/stats", "promos": "data/promos",
            "levelSettings": {"maxStep": 20, "levelUpExp": {"BaseValue": 100, "IncreaseValue": 50}}})");
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": "data/hero"})");
        WriteContent("manager.json", R"({"class": "HeroManagerSettings", "enhancements": "data/enhancements", "stats": "data/stats", "promos": "data/promos"})");
    }

    void Start() {
        ProgressTest::Start();
        // Comes second because the settings are taken from the assets of the game that has just
        // started.
        HeroManager::InitializeInstance(engine.GetAssets().Require<HeroManagerSettings>("manager"));
    }

    HeroManager& GetManager() { return HeroManager::GetInstance(); }
    Enhancement& GetLine(uint32_t id) { return *GetHero().GetEnhancements().GetEnhancement(id); }
    Promo& GetTier(size_t index) { return *GetHero().GetPromos().GetPromoByIndex(index); }
    // Looks in the preset that is active now, so after ActivatePreset() the same index means
    // another slot.
    AbilityPresetSlot& GetPresetSlot(size_t index) { return *GetHero().GetPromos().GetPresets().GetActivatedPreset().GetSlot(index); }
    int64_t GetGold() { return GetInventory().GetItemById(GoldId)->GetAmount(); }
    double GetAttack() { return GetHero().GetHeroStats().GetStatCollection().GetStatByName("AttackDamage")->GetCurrentValue(); }
    /// Whatever order its maps are in.
    nlohmann::json GetState() { return nlohmann::json::parse(ToJson(GetUser().GetPersistentDataNew().hero)); }
};

TEST_F(GrowthTest, WhatAHeroHasGrownStays) {
    // Fixes the dice, so that the comparison of the first and second roll below doesn't depend on
    // luck.
    Random::SetSeed(3);
    // The content has no stat 99. Its level must survive saving and the restart all the same.
    server.hero.stats.stats[99].level = 4;
    Start();
    // 300 - 100 - 150 leaves 50 experience at level 2. The two levels give two stat points, which
    // the next line spends.
    GetHero().GetLevelSystem().AddExp(300);
    EXPECT_TRUE(GetManager().LevelUpStat(GetHero().GetStatSystem(), AttackId, 2));
    EXPECT_EQ(GetHero().GetStatSystem().GetStatPoint().GetAmount(), 0);
    EXPECT_EQ(GetAttack(), 120.0);
    GetTier(0).Clear();
    EXPECT_EQ(GetAttack(), 100'120.0);

    int32_t bestGrade = 0;
    const Subscription onDice = GetManager().OnPromoAbilityDiceEvent.Add([&](int32_t grade) { bestGrade = grade; });
    ASSERT_TRUE(GetManager().DicePromoAbility(GetUser()));
    EXPECT_EQ(GetGold(), 1'000 - 10);
    EXPECT_TRUE(GetTier(3).GetAbilitySlot().IsEmpty()) << "its slot is closed until the second rank";
    int32_t grades = 0, best = 0;
    for (size_t i = 0; i < 3; ++i) {
        grades += GetTier(i).GetAbilitySlot().GetPromoAbility()->Grade;
        best = std::max(best, GetTier(i).GetAbilitySlot().GetPromoAbility()->Grade);
    }
    EXPECT_EQ(bestGrade, best);
    // The three bonuses are summed before they multiply: grades 2, 3 and 1 would make 1 + 6 = 7
    // times the attack, not 3 * 4 * 2 = 24.
    EXPECT_EQ(GetAttack(), 100'120.0 * (1 + grades));

    // A slot that the player locks keeps its ability while the others are rolled again, and the
    // dice then cost 25 instead of 10.
    GetPresetSlot(1).SetIsLocked(true);
    const auto kept = GetTier(1).GetAbilitySlot().GetPromoAbility();
    const auto rolled = GetTier(0).GetAbilitySlot().GetPromoAbility();
    ASSERT_TRUE(GetManager().DicePromoAbility(GetUser()));
    EXPECT_EQ(GetGold(), 1'000 - 10 - 25);
    EXPECT_EQ(GetTier(1).GetAbilitySlot().GetPromoAbility(), kept);
    EXPECT_NE(GetTier(0).GetAbilitySlot().GetPromoAbility(), rolled);
    const double withDice = GetAttack();

    // Preset 2 holds no abilities, so the bonus from the dice goes while those of stat and tier
    // stay. It is left active for the restart, which shows that the choice of preset is stored
    // too.
    GetHero().GetPromos().GetPresets().ActivatePreset(2);
    EXPECT_EQ(GetAttack(), 100'120.0);
    const nlohmann::json state = GetState();
    StartAgain();
    EXPECT_EQ(GetState(), state);
    EXPECT_EQ(GetAttack(), 100'120.0);
    EXPECT_EQ(GetHero().GetLevelSystem().GetExp(), 50);
    EXPECT_EQ(GetUser().GetPersistentDataNew().hero.stats.stats.At(99).level, 4) << "a newer game may know it";
    GetHero().GetPromos().GetPresets().ActivatePreset(0);
    EXPECT_EQ(GetAttack(), withDice);
}

TEST_F(GrowthTest, ExperienceIsSavedWithItsLevel) {
    server.hero.level.step = 3;
    Start();
    GetHero().GetLevelSystem().AddExp(1);
    // Set behind the game's back. The level hasn't changed in this run, but the experience has,
    // and the save must write both together: otherwise experience gained at level 3 would stand
    // beside level 12.
    server.hero.level.step = 12;
    Save();
    EXPECT_EQ(server.hero.level.step, 3) << "or it would pass for that of a run in which he came farther";
}

TEST_F(GrowthTest, NoMoreIsBoughtThanThereIs) {
    server.hero.level.step = 12;
    server.hero.stats.statPoint = 12;
    Start();
    StatSystem& stats = GetHero().GetStatSystem();
    std::vector<int32_t> levels;
    const Subscription onStat = GetManager().OnStatLevelUpEvent.Add([&](Stat&, int32_t gained) { levels.push_back(gained); });
    const Subscription onLine = GetManager().OnEnhancementLevelUpEvent.Add([&](Enhancement&, int32_t gained) { levels.push_back(gained); });

    // Ten levels are asked for, but the stat ends at 3, so three points are taken, 12 - 3 = 9. A
    // lack of points is treated otherwise: the 5 levels below are refused as a whole, not cut down
    // to the 4 that 9 points would pay for.
    EXPECT_TRUE(GetManager().LevelUpStat(stats, AttackId, 10));
    EXPECT_EQ(stats.GetStatPoint().GetAmount(), 9);
    EXPECT_EQ(GetManager().LevelUpStat(stats, AttackId, 1).Text.Text, "Stat_LevelUpFailed");
    EXPECT_FALSE(GetManager().LevelUpStat(stats, LockedStatId, 0));
    EXPECT_FALSE(GetManager().LevelUpStat(stats, LockedStatId, 5)) << "it would take 10 points";
    EXPECT_TRUE(GetManager().LevelUpStat(stats, LockedStatId, 4));
    EXPECT_EQ(stats.GetStatPoint().GetAmount(), 1);
    // Exactly the price of the level after 12, which brings one more point.
    GetHero().GetLevelSystem().AddExp(100 + 12 * 50);
    EXPECT_EQ(stats.GetStatPoint().GetAmount(), 2);

    EXPECT_TRUE(GetManager().ResetStats(GetUser(), stats));
    // 3 * 1 and 4 * 2 points come back on top of the 2 that were left, 13 in all. The reset costs
    // 300 gold.
    EXPECT_EQ(stats.GetStatPoint().GetAmount(), 13);
    EXPECT_EQ(GetAttack(), 100.0);
    EXPECT_EQ(GetGold(), 700);
    EXPECT_FALSE(GetManager().ResetStats(GetUser(), stats)) << "nothing would come back";
    EXPECT_EQ(GetGold(), 700);

    Enhancements& lines = GetHero().GetEnhancements();
    // A line has to be at the last level of its step, here 10, before it can go on.
    EXPECT_FALSE(GetLine(LineId).StepUp()) << "not from its first level";
    EXPECT_EQ(GetManager().LevelUpEnhancement(GetUser(), lines, LineId, 0).Text.Text, "Common_NotEnough");
    EXPECT_TRUE(GetManager().LevelUpEnhancement(GetUser(), lines, LineId, 99));
    // The 99 levels are cut to the step's maxLevel of 10. Past the end of the list its last amount
    // goes on, so eight levels cost 3 each and the whole comes to 27.
    EXPECT_EQ(GetGold(), 700 - (1 + 2 + 8 * 3));
    EXPECT_TRUE(GetLine(LineId).StepUp());
    EXPECT_TRUE(GetManager().LevelUpEnhancement(GetUser(), lines, LineId, 20));
    EXPECT_EQ(GetLine(LineId).GetLevel(), 20);
    // maxLevel counts from the beginning of the line, not of the step, so 20 leaves ten more
    // levels to buy.
    EXPECT_EQ(GetGold(), 700 - (1 + 2 + 8 * 3) - 10 * 50);
    EXPECT_FALSE(GetManager().ResetStats(GetUser(), stats)) << "too little gold";
    // The events carry the levels really gained, 3 for the first 10 asked for and 10 for the 99.
    // Refused purchases raise none.
    EXPECT_EQ(levels, (std::vector<int32_t>{3, 4, 10, 10}));
}

TEST_F(GrowthTest, ALineWorksWithItsStoredLevelOnceItOpens) {
    server.hero.enhancements.enhancements[LockedLineId].level = 2;
    Start();
    EXPECT_EQ(GetAttack(), 100.0);
    // The stored level 2 has no effect until hero level 1 opens the line. Then it counts in full,
    // 100 + 2 * 1'000.
    GetHero().GetLevelSystem().AddExp(100);
    EXPECT_TRUE(GetLine(LockedLineId).IsUnlocked());
    EXPECT_EQ(GetAttack(), 2'100.0);
    StartAgain();
    EXPECT_EQ(GetAttack(), 2'100.0);
}

TEST_F(GrowthTest, RanksAreTakenInTheirOrder) {
    // Agrees to whatever it is asked and notes the world, so once it is in use a refusal comes
    // from the promotion rules.
    struct Stages final : Lifetime, IStageLoader {
        TryResult CanLoadStage(UserClient&, uint32_t, int32_t, int32_t) const override { return TryResult::Done(); }
        Task<TryResult> LoadStageAsync(UserClient&, uint32_t worldId, int32_t, int32_t) override {
            loaded.push_back(worldId);
            co_return TryResult::Done();
        }
        std::vector<uint32_t> loaded;
    };
    Start();
    EXPECT_FALSE(GetManager().CanChallengePromo(GetUser(), TierIds[0])) << "there are no stages";
    Stages stages;
    IStageLoader::Use(stages);
    EXPECT_FALSE(Finish(GetManager().ChallengePromoAsync(GetUser(), TierIds[1]))) << "the first comes first";
    for (const size_t tier : {0, 1, 3}) GetTier(tier).Clear();
    // Rank counts the unbroken run from the first tier. The fourth is cleared but the third isn't,
    // so the second is the highest, and these two are enough to open the fourth slot.
    EXPECT_EQ(GetHero().GetPromos().GetHighestClearPromo(), &GetTier(1));
    EXPECT_TRUE(GetTier(3).GetAbilitySlot().IsUnlocked());

    EXPECT_FALSE(Finish(GetManager().ChallengePromoAsync(GetUser(), TierIds[0]))) << "it is his already";
    EXPECT_FALSE(Finish(GetManager().ChallengePromoAsync(GetUser(), 1234)));
    EXPECT_TRUE(Finish(GetManager().ChallengePromoAsync(GetUser(), TierIds[2]))) << "he has won a later one, and catches up";
    // Of the four challenges just the last one got as far as a stage; a refusal must not load
    // anything.
    EXPECT_EQ(stages.loaded, std::vector<uint32_t>{77});
}

TEST_F(GrowthTest, DiceThatCanChangeNothingAreFree) {
    Start();
    // Three slots are locked by the player and the fourth is closed until rank 2, so there is
    // nothing left to roll and no gold may be taken.
    for (size_t i = 0; i < 3; ++i) GetPresetSlot(i).SetIsLocked(true);
    EXPECT_FALSE(GetManager().CanDicePromoAbility(GetUser()));
    EXPECT_EQ(GetManager().DicePromoAbility(GetUser()).Text.Text, "Promo_NoSelectedSlot");
    EXPECT_EQ(GetGold(), 1'000);
}

/// Fewer steps, presets and dice than when it was stored, and a rank that was stored without its slot.
TEST_F(GrowthTest, AStateOfAnotherVersionIsRead) {
    NewModels::Hero& hero = server.hero;
    // The stored step lies beyond the two that the line has, and is read as the last of them, 1.
    hero.enhancements.enhancements[LineId] = {true, 12, 7};
    hero.promos.promos[TierIds[3]].isUnlocked = true;
    hero.promos.abilityPresets.activatedPresetId = 8;
    hero.promos.abilityPresets.presets[8].slots[0].abilityId = 1;
    auto& slots = hero.promos.abilityPresets.presets[0].slots;
    // Stored ability ids count from 1, with 0 for none, so 3 is the third dice entry, grade 2. No
    // entry has the id 99, and there is no slot 50.
    slots[0] = {false, 3, false};
    slots[1] = {false, 0, false};
    slots[2] = {false, 99, true};
    slots[50] = {false, 1, false};
    Start();
    EXPECT_EQ(GetLine(LineId).GetStep(), 1);
    EXPECT_EQ(GetHero().GetPromos().GetPresets().GetActivatedPresetId(), 0u);
    EXPECT_EQ(GetTier(0).GetAbilitySlot().GetPromoAbility()->Grade, 2);
    for (size_t i = 1; i < 4; ++i) EXPECT_TRUE(GetTier(i).GetAbilitySlot().IsEmpty());
    // The fourth tier is stored as unlocked, but without those before it rank 2 isn't reached, so
    // its slot stays closed.
    EXPECT_FALSE(GetTier(3).GetAbilitySlot().IsUnlocked());
    const auto written = GetUser().GetPersistentDataNew().hero.promos.abilityPresets.presets;
    // The unknown ability and the extra preset read as absent above, yet they are written back.
    EXPECT_EQ(written.At(0).slots.At(2).abilityId, 99u);
    EXPECT_TRUE(written.Contains(8));
    // With maxPreset 3 the ids run from 0 to 2, so 3 is the first one that is refused.
    GetHero().GetPromos().GetPresets().ActivatePreset(3);
    EXPECT_EQ(GetHero().GetPromos().GetPresets().GetActivatedPresetId(), 0u);
}

TEST(LevelSystem, CountsExperienceIntoLevels) {
    struct Case {
        int32_t maxStep;
        std::vector<int64_t> gained;
        int32_t step;
        int64_t exp;
        int levelUps, changes;
    };
    // 300 at once pays 100 and 150: level 2 with 50 left, and a single level-up event for both
    // levels. The second case gains its levels in separate calls and gets two events. At maxStep
    // the surplus is dropped, here 1'000 - 250, and later gains raise no event. Neither do zero or
    // negative amounts.
    const Case cases[] = {
        {10, {300}, 2, 50, 1, 1},
        {10, {99, 1, 150}, 2, 0, 2, 3},
        {2, {1'000}, 2, 0, 1, 1},
        {2, {1'000, 5}, 2, 0, 1, 1},
        {10, {0, -5}, 0, 0, 0, 0},
    };
    for (const Case& test : cases) {
        NewLevelSystemSettings settings;
        FromJson(fmt::format(R"({{"maxStep": {}, "levelUpExp": {{"BaseValue": 100, "IncreaseValue": 50}}}})", test.maxStep), settings);
        LevelSystem level(settings);
        int levelUps = 0, changes = 0;
        const Subscription onLevelUp = level.OnLevelUpEvent.Add([&] { ++levelUps; });
        const Subscription onExpChanged = level.OnExpChangedEvent.Add([&] { ++changes; });
        for (const int64_t exp : test.gained) level.AddExp(exp);
        EXPECT_EQ(std::tuple(level.GetStep(), level.GetExp(), levelUps, changes), std::tuple(test.step, test.exp, test.levelUps, test.changes));
    }
}

TEST(EvolutionSystem, EndsAtItsLastStep) {
    EvolutionSystemSettings settings{3};
    EvolutionSystem evolution(settings);
    int evolved = 0;
    const Subscription onEvolved = evolution.OnEvolvedEvent.Add([&] { ++evolved; });
    for (int i = 0; i < 4; ++i) evolution.Evolve();
    // The fourth call finds the evolution at its last step, so it does nothing and raises no
    // event.
    EXPECT_EQ(evolved, 3);
    // A stored step above the maximum of 3 is kept and not cut down, but Evolve() goes no further
    // from there.
    evolution.LoadPersistentDataNew({5});
    evolution.Evolve();
    EXPECT_EQ(evolution.GetStep(), 5) << "there may have been more steps";
}
