/*
 * Runs the luck stage to its end in many ways and checks that each pays once and gives the player
 * his own equipment back. The constructor writes a stage that borrows enemies and rewards from the
 * pit, and the items and records the server knows. Enter loads the stage and waits until it
 * fights, and ClearSteps goes on from step to step. The first test compares gold, worn items and
 * power before and after each way out, then covers a quit and a killed program. The second looks
 * at what is worn and fought during a run.
 */
#include "battle/health/ExtendableDamageable.h"
#include "game/lucky/LuckyStage.h"
#include "game/lucky/LuckyStageEquipmentsCollection.h"
#include "game/VT_UserClient.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "progression/skills/SkillEquipments.h"
#include "progression/stats/HeroPowerTracer.h"
#include "stages/waves/DungeonWave.h"
#include "tests/stages/StageTest.h"

/// "luck" has four steps against the crowd of the dungeon. The player owns five swords, of which he wears one, and two
/// skills for five slots, both the other way round than luck would put them.
class LuckyStageTest : public StageTest {
protected:
    // Item ids count upwards from Sword and Skill, 0x50 to 0x54 and 0x60 to 0x61, so the two
    // ranges must not meet.
    static constexpr uint32_t Luck = 0x13, LuckStage = 0x23, Sword = 0x50, Skill = 0x60;

    LuckyStageTest() {
        WriteContent("labels.json", R"({"Managers": ["managers"], "World": ["world"], "Data": ["data/"], "Swamp": ["levels/swamp"], "Hill": ["levels/hill"], "Bats": ["data/bat"]})");
        WriteContent("data/player.json", R"({"class": "VT_PlayerData", "defaultHero": {"class": "VT_HeroData", "baseStats": {"AttackDamage": 10, "FinalAttackDamage": 1},
            "equippedEquipmentsSettings": {"size": 3, "maxPreset": 2, "lockSettings": [{}, {}, {}]}, "equippedSkillsSettings": {"size": 5, "maxPreset": 1, "lockSettings": [{}, {}, {}, {}, {}]}}})");
        WriteContent("data/attack.json", R"({"class": "UnitStatData", "localizedName": {"str": "AttackDamage", "strKey": "Stat_AttackDamage"}})");
        for (uint32_t i = 0; i < 5; ++i) {
            // Sword i adds 100 * (i + 1) attack: the worn one, Sword + 3, gives 400. As the five
            // differ, another choice shows in the hero's power.
            WriteItem(Sword + i, fmt::format(R"("class": "EquipmentData", "equipmentType": "Weapon", "equippedAbilities": {{"abilities": [{{"abilityType": "Attribute", "className": "HeroStatAbility",
                "attributeData": "data/attack", "attributeModifier": "FlatAdd", "valueType": "Incremental", "incrementalValue": {{"BaseValue": {}}}}}]}})", 100 * (i + 1)));
            if (i < 2) WriteItem(Skill + i, R"("class": "SkillData", "skillType": "Active")");
        }
        WriteWorld("pit", Pit, "Daily", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 3, R"("waveGenerator": "data/crowd", "timer": 30, "stageRecords": [{"stageRecordType": "Reward"}])"), R"("maxEnter": 9)");
        WriteContent("data/luck_waves.json", R"({"class": "VT_DungeonStageWaveGenerator", "waveType": "LuckyWave", "goalUnitCount": 9, "luckyWave": {"units": [{"unitType": "Default"}]}})");
        // With n cleared steps the reward is multiplied by 1 + 0.5 * (n - 1). Only the first entry
        // names the pit, from which luck borrows; the second must not be paid.
        WriteContent("data/luck_pay.json", fmt::format(R"({{"class": "StageRewardGenerator", "rewardHandlerType": "Lucky", "luckyStageRewardHandler": {{"baseRewardMultiplier": 1, "increaseRewardMultiplier": 0.5,
            "rewards": [{{"rewardItem": "data/gold", "targetStageIds": [{}]}}, {{"rewardItem": "data/gold", "targetStageIds": [{}, 99]}}]}}}})", PitStage, GraveStage));
        std::string stage = MakeStage(LuckStage, "Lucky", 1, 4, fmt::format(R"("waveGenerator": "data/luck_waves", "stageRewardGenerator": "data/luck_pay", "timer": 30,
            "luckyStageSpawns": [{{"stageId": {}, "loadAssetArgs": [{{"assetLabelReferences": ["Bats"]}}]}}])", PitStage));
        // Changes the first place where the name occurs; 14 is its length. If MakeStage no longer
        // wrote this name, replace would throw std::out_of_range.
        stage.replace(stage.find("StageGenerator"), 14, "VT_StageGenerator");
        WriteWorld("luck", Luck, "Daily", 0, "Hill", "{}", stage, R"("enterLimitation": "DailyLimited", "maxEnter": 9)");
        WriteWorlds({"grave", "peak", "pit", "luck"});
        // The gold is reckoned from this record of the pit: two cleared steps pay 1'000 * 1.5 =
        // 1'500.
        server.stages.stages[PitStage].stageRecords.emplace_back().highestRecord.values = {1'000};
        NewModels::EquipmentPresets& worn = server.hero.equipmentEquipments.presets;
        worn.presets[0].slots[0] = {false, Sword + 3};
        server.hero.skills.equipments.presets.presets[0].slots[1] = {false, Skill};
    }

    void WriteItem(uint32_t id, const std::string& data) {
        // The data goes in as an argument, so fmt doesn't read its braces. It has to be JSON
        // fields without braces around them.
        WriteContent(fmt::format("data/item{}.json", id), fmt::format(R"({{"guid": "{}", "lockSettings": {{"unlockType": "ItemHolding", "itemAmount": 1}}, {}}})", MakeGuid(id), data));
        server.inventory.items[id].isUnlocked = true;
        server.inventory.items[id].amount = 1;
    }
    // Three equipment slots come first and five skill slots after them, so skills begin at index
    // 3. An empty slot gives 0.
    std::vector<uint32_t> GetWorn() {
        std::vector<uint32_t> ids;
        // The cast gives both entries the same pointer type, which the braced list needs.
        for (Equipments* worn : {&GetHero().GetEquipmentEquipments(), static_cast<Equipments*>(&GetHero().GetSkillEquipments())}) {
            for (const EquipmentSlot& slot : worn->GetSlotAll()) ids.push_back(slot.HasEquipment() ? slot.GetEquipment()->GetId() : 0);
        }
        return ids;
    }
    /// Until it fights.
    void WaitForStart() {
        // GetStage is asked only when nothing is loading. After 100 frames the wait ends and the
        // assertion fails.
        for (int i = 0; i < 100 && (GetManager().IsStageLoading() || !GetStage().IsStarted()); ++i) engine.RunFrame();
        ASSERT_TRUE(GetStage().IsStarted());
    }
    void Enter() {
        ASSERT_TRUE(Load(Luck, 1)) << "entries are shared with the dungeon";
        WaitForStart();
    }
    // Waits for another step after each clear, so it can clear at most three of the four.
    void ClearSteps(int count) {
        for (int i = 0; i < count; ++i) {
            Clear();
            WaitForStart();
        }
    }
};

/// The next stage can't be entered.
struct FailingUi final : GameUi, StageUi {
    bool hasFailed = false;

    void CreateStageProgress(const EntitySpawn&, Stage&) override {
        // The flag is set before the throw, so a loop that waits for it ends. Later calls do
        // nothing.
        if (!std::exchange(hasFailed, true)) throw std::runtime_error("there is no such display");
    }
};

TEST_F(LuckyStageTest, TheRunEndsOnceOnEveryWayOut) {
    struct Way {
        const char* name;
        int clears;
        std::function<void()> leave;
        int64_t gold;
    };
    // The gold counts the steps cleared inside leave as well. In "there is no next step" that
    // makes four: 1'000 * (1 + 0.5 * 3) = 2'500. With none cleared nothing is paid.
    const Way ways[] = {
        {"lost at once", 0, [&] { GetStage().FinishStage(false); }, 0},
        {"three clears and a loss", 3, [&] { GetStage().FinishStage(false); }, 2'000},
        {"another stage is chosen", 2, [&] { EXPECT_TRUE(Load(Grave, 1)); }, 1'500},
        {"there is no next step", 3, [&] { Clear(); }, 2'500},
        {"the last one falls on the way out", 1, [&] {
             // The way to the other stage has already begun when step 2 is cleared, and the step
             // still counts.
             const Task<TryResult> load = GetManager().LoadStageAsync(GetUser(), Grave, 0, 1);
             while (!GetStage().IsFinished()) ASSERT_TRUE(Kill());
             EXPECT_TRUE(Finish(load));
         }, 1'500},
        {"it is left before the next step has started", 1, [&] {
             // The number moves on to 3 once step 2 is cleared. Step 3 hasn't been fought, so two
             // steps are paid.
             while (GetStage().GetStep() == 2) {
                 Kill();
                 engine.RunFrame();
             }
             EXPECT_FALSE(GetStage().IsStarted());
             while (GetManager().IsStageLoading()) engine.RunFrame();
             EXPECT_TRUE(Load(Grave, 1));
         }, 1'500},
        {"the next step can't be loaded", 1, [&] {
             FailingUi failing;
             GameUi::Use(&failing);
             while (!failing.hasFailed) {
                 Kill();
                 engine.RunFrame();
             }
             // Put back before failing goes out of scope, so that no pointer to it stays in use.
             GameUi::Use(&ui);
         }, 1'500},
    };
    Play();
    const int64_t power = GetUser().GetUserStats().GetHeroPower();
    bool wasStronger = false;
    const std::vector<uint32_t> own = GetWorn();
    EXPECT_EQ(own, (std::vector<uint32_t>{Sword + 3, 0, 0, 0, Skill, 0, 0, 0}));
    for (const Way& way : ways) {
        SCOPED_TRACE(way.name);
        const int64_t gold = GetGold();
        Enter();
        ClearSteps(way.clears);
        EXPECT_EQ(GetStage().GetStep(), way.clears + 1);
        EXPECT_EQ(GetUser().GetUserStats().GetHeroPower(), power);
        // The user's own power stays as it was during a run, while the traced one may follow what
        // luck has dealt. A single run isn't required to differ, so one among them all is enough.
        wasStronger |= *HeroPowerTracer::HeroPower != power;
        way.leave();
        // Leaves time for the way back: whether lost, won or left, the run ends in the grave
        // world.
        for (int i = 0; i < 100; ++i) engine.RunFrame();

        EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), Grave);
        EXPECT_EQ(GetWorn(), own);
        EXPECT_EQ(LuckyStage::GetLuckyEquipmentsCollection(), nullptr);
        // These switches are shared by the whole program; one left off would outlast the run.
        EXPECT_TRUE(*Equipments::IsGlobalEnabled && *EquipmentPresets::IsGlobalEnabled && *EquipmentPresets::IsReplicationEnabled);
        EXPECT_EQ(GetGold() - gold, way.gold);
        EXPECT_EQ(GetUser().GetUserStats().GetHeroPower(), power);
    }
    EXPECT_TRUE(wasStronger);

    const auto getProgress = [&]() -> StageProgress& { return *GetUser().GetStageProgresses().GetStageProgress(LuckStage); };
    {
        SCOPED_TRACE("the program ends");
        const int64_t gold = GetGold();
        Enter();
        ClearSteps(2);
        // The unpaid step is the one being fought, so 3 stands for two cleared steps.
        EXPECT_EQ(getProgress().GetUnpaidStep(), 3);
        // No frame runs after this, so the payment and the return of the equipment are done when
        // it returns.
        GetManager().HandleQuit();
        EXPECT_EQ(getProgress().GetUnpaidStep(), 0);
        EXPECT_EQ(GetWorn(), own);
        EXPECT_EQ(GetGold() - gold, 1'500);
    }
    // A program that was killed there leaves this.
    getProgress().SetUnpaidStep(3);
    StartAgain();
    Play();
    const int64_t gold = GetGold();
    // The first call pays for the two cleared steps and the second finds nothing left. Gold is
    // read after Play, so these calls are what pays.
    for (int i = 0; i < 2; ++i) LuckyStage::PayBrokenRun(*GameManager::GetInstance().GetGame());
    EXPECT_EQ(GetGold() - gold, 1'500);

    // The last entry of the day. From inside the run it can't be begun anew.
    Enter();
    EXPECT_FALSE(Load(Luck, 1));
    ClearSteps(1);
    // The refused load hasn't disturbed the run: it goes on to step 2.
    EXPECT_EQ(GetStage().GetStep(), 2);
}

TEST_F(LuckyStageTest, LuckFillsTheFirstSlotsAndBorrowsBosses) {
    // Replaces the crowd of the pit by a boss wave before Play, as luck takes its enemies from
    // there.
    WriteContent("data/crowd.json", R"({"class": "DungeonStageWaveGenerator", "waveType": "DungeonBossWave", "isBossInvincible": true, "goalUnitCount": 1, "enemies": [{"spawn": {"referenceGo": "data/king"}}],
        "bossSubWaves": [{"units": [{"unitType": "Large", "spawn": {"referenceGo": "data/king"}}]}]})");
    WriteContent("data/king.json", R"({"class": "Prefab", "tag": "Enemy", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 100}}}, "PlainAnimator": {}, "ExtendableDamageable": {}})");
    Play();
    Enter();
    const std::vector<uint32_t> worn = GetWorn();
    // Both skills lie in the first two of the five skill slots, in either order, so their sum is
    // compared.
    EXPECT_EQ(worn[3] + worn[4], Skill + Skill + 1);
    EXPECT_EQ(worn[5] + worn[6] + worn[7], 0u);
    EXPECT_FALSE(GetHero().GetEquipmentEquipments().Unequip(0)) << "what luck has brought stays on";

    EXPECT_EQ(GetEnemies().size(), 1u);
    WorldEnemy* boss = dynamic_cast<LuckyStage&>(GetStage()).GetBoss();
    ASSERT_TRUE(boss);
    EXPECT_EQ(boss->GetScaleType(), EUnitScaleType::Large);
    // 500 against a health of 100 has to kill it, although the pit's wave sets isBossInvincible:
    // luck doesn't take that over.
    boss->GetDamageable()->TakeDamage(500);
    EXPECT_TRUE(boss->GetDamageable()->IsDead());
    EXPECT_EQ(ui.popups.size(), 1u);
}
