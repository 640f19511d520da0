/*
 * Follows skills from the cast to the moment they are ready again. Most of them are made of
 * WaitingAction, whose counters tell how many actions have begun and how many are still open,
 * while Note collects the times of events. SkillTest covers single skills and the casters of
 * units, with their delays before and after a cast. HeroSkillTest adds a hero whose skills are
 * items in slots, which can be swapped in battle. Content has to be written before Start, and for
 * the hero that means in the constructor.
 */
#include "combat/damage/HeroBasicAttackDamageProcessor.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "combat/skills/HeroSkillCaster.h"
#include "combat/skills/Skill.h"
#include "combat/skills/SkillAttack.h"
#include "combat/skills/SkillCaster.h"
#include "combat/spawners/SkillDamageObjectSpawners.h"
#include "framework/entities/PoolManager.h"
#include "framework/GameLayers.h"
#include "framework/GameTags.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "progression/stats/HeroStats.h"
#include "tests/combat/CombatTest.h"

class SkillTest : public CombatTest {
protected:
    /// A caster of one skill.
    static std::string MakeCaster(const std::string& actions, const std::string& more = "", float cooldown = 0.0f) {
        // Gives two components, the caster and an attack. Further fields are pasted behind the
        // list of skills, so they must bring their own leading comma. Without actions the skill is
        // empty but valid.
        return R"({"class": "SkillCaster", "skillGenerators": [)" + MakeSkill(actions, cooldown) + "]" + more + R"(}, {"class": "EmptyAttack"})";
    }
    static std::string MakeSkill(const std::string& actions, float cooldown = 0.0f) {
        return R"({"class": "SkillGenerator", "cooldownTime": )" + std::to_string(cooldown) + R"(, "skillActionGenerators": [)" + actions + "]}";
    }
    // Here too the further fields begin with a comma.
    static std::string Wait(float seconds, const std::string& more = "") {
        return R"({"class": "WaitingActionGenerator", "duration": )" + std::to_string(seconds) + more + "}";
    }
    ISkill& GetSkill(WorldUnit& unit) { return *unit.GetSkillCaster()->GetSkillAll().at(0); }
    /// Seconds until it can be cast again.
    double WaitForNextCast(ISkill& skill) {
        // Asks by casting, so on return the skill is already running again and the caller has to
        // end it. If it never gets ready, the result is about 100.
        const double start = Time::Now();
        while (!skill.Cast() && Time::Now() - start < 100.0) engine.RunFrame();
        return Time::Now() - start;
    }
};

TEST_F(SkillTest, TheNextCastWaitsForCooldownAndAllActions) {
    // The cooldown of 5 s outlasts the one action of the mage, while the longer action of the sage
    // outlasts the cooldown. The later of the two decides: 5 s for the mage, 8 s for the sage.
    WriteUnit("mage", MakeCaster(Wait(1.0f), "", 5.0f));
    WriteUnit("sage", MakeCaster(Wait(2.0f) + "," + Wait(8.0f), "", 5.0f));
    WriteUnit("fool", MakeCaster(""));
    Start();
    engine.RunFor(10.0);
    ISkill& quick = GetSkill(Spawn("mage", {0.0f, 0.0f}));
    EXPECT_TRUE(quick.Cast());
    EXPECT_FALSE(quick.Cast());
    engine.RunFor(5.0);
    // The cooldown has to be passed and not just reached, so one more frame is needed.
    EXPECT_FALSE(quick.IsReady());
    engine.RunFrame();
    EXPECT_TRUE(quick.Cast());

    ISkill& slow = GetSkill(Spawn("sage", {0.0f, 0.0f}));
    EXPECT_TRUE(slow.Cast());
    EXPECT_NEAR(WaitForNextCast(slow), 8.0, 0.04);
    // Ends the cast that WaitForNextCast has made. The counter covers all casters, so 0 also says
    // that the mage's second cast is over.
    slow.Finish();
    EXPECT_TRUE(slow.IsFinished());
    EXPECT_EQ(WaitingAction::open, 0);

    ISkill& empty = GetSkill(Spawn("fool", {0.0f, 0.0f}));
    // With no action that could report its end, the skill has to finish within Cast itself.
    EXPECT_TRUE(empty.Cast());
    EXPECT_TRUE(empty.IsFinished());
}

TEST_F(SkillTest, AnActionEndsWhateverHappens) {
    WriteUnit("mage", MakeCaster(Wait(1.0f, R"(, "deed": "Throw")")));
    WriteUnit("doom", MakeCaster(Wait(1.0f, R"(, "deed": "EndBattle")") + "," + Wait(1.0f)));
    Start();
    // Opened before the cast, because the action throws while it is being started.
    const Log::Capture log;
    ISkill& skill = GetSkill(Spawn("mage", {0.0f, 0.0f}));
    EXPECT_TRUE(skill.Cast());
    EXPECT_TRUE(log.Contains("It went wrong"));
    EXPECT_TRUE(skill.IsFinished());

    // It ends the battle, and with it its caster and itself.
    WorldEnemy& doom = Spawn("doom", {0.0f, 0.0f});
    doom.GetSkillCaster()->CastSkillByIndex(0);
    engine.RunFor(0.1);
    EXPECT_TRUE(doom.IsDespawned());
    // The mage has one action and the doom two. One of these three must not begin, since the
    // battle ends while the doom's actions are being started.
    EXPECT_EQ(WaitingAction::begun, 2);
    engine.RunFor(2.0);
    EXPECT_EQ(WaitingAction::open, 0);
}

TEST_F(SkillTest, EachCastFindsItsPools) {
    WriteContent("data/spark.json", R"({"class": "Prefab", "VFX": {}})");
    WriteUnit("mage", MakeCaster(Wait(0.5f, R"(, "poolPresets": [{"referenceGo": "data/spark"}])")));
    Start();
    // Pools are found by the guid of the prefab, which the assets know after Start.
    const Guid spark = engine.GetAssets().Find("data/spark")->guid;
    ISkill& skill = GetSkill(Spawn("mage", {0.0f, 0.0f}));
    // Both rounds use the same skill. If it noted once and for all that its pools exist, the
    // second cast would find none.
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(PoolManager::GetInstance().GetPool(spark));
        skill.Cast();
        engine.RunFor(1.0);
        EXPECT_TRUE(PoolManager::GetInstance().GetPool(spark));
        EXPECT_TRUE(skill.IsFinished());
        // As when the world changes; the hero's skills stay.
        PoolManager::GetInstance().GetPool(spark)->Destroy();
        engine.RunFrame();
    }
    EXPECT_EQ(WaitingAction::begun, 2);
}

TEST_F(SkillTest, RoundsOfObjectsMayOverlap) {
    WriteContent("data/cloud.json", R"({"class": "Prefab", "name": "Cloud", "CircleDamageObject": {"damageRadius": 2}})");
    // Three clouds, one second apart, strike at 0, 1 and 2 s. The action ends with the last of
    // them at 2.0 s and doesn't wait the 0.4 s that the cloud still lives.
    WriteContent("data/rain.json", R"({"class": "ObjectSpawnSkillActionGenerator", "damageObjectSpawnerGenerator": {"class": "SkillDamageObjectSpawnerGenerator",
        "objectSpawn": {"referenceGo": "data/cloud"}, "spawnPoint": "Attached", "doStats": {"repeat": 3, "repeatDelay": 1, "lifeSpan": 0.4},
        "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}}})");
    WriteUnit("mage", MakeCaster(""));
    Start();
    WorldEnemy& target = Spawn("mage", {1.0f, 0.0f});
    // Both units come from the same prefab, so one of them has to change sides to be hit.
    target.GetObject().SetLayer(GameUtils::Layers::Friendly);
    WorldEnemy& mage = Spawn("mage", {0.0f, 0.0f});

    // Used without a skill's Cast, which would refuse a second start while the first is running.
    // This way two rounds can overlap.
    const auto action = engine.GetAssets().Require<SkillActionGenerator>("data/rain").GenerateSkillAction();
    action->SetSkill(&GetSkill(mage));
    action->SetCaster(mage.GetSkillCaster());
    std::vector<double> finished;
    const Subscription note = Note(action->OnFinishedEvent, finished);
    action->Invoke();
    engine.RunFor(0.5);
    action->Invoke();
    engine.RunFor(2.8);
    ExpectTimes(finished, {2.0, 2.5});
    // Two rounds of three hits. A shared counter of repeats would lose some of them.
    EXPECT_EQ(target.GetDamageable()->GetHealth(), 1000 - 6 * 10);

    // From outside it ends them all, and says so once.
    action->Invoke();
    action->Invoke();
    // Each of the two rounds has struck once, at its start, which makes 8 hits in all. Their other
    // repeats must not come in the 3 s that follow, and the two ends are reported as a single one.
    action->Finish();
    engine.RunFor(3.0);
    EXPECT_EQ(finished.size(), 3u);
    EXPECT_EQ(target.GetDamageable()->GetHealth(), 1000 - 8 * 10);
}

TEST_F(SkillTest, ABossWindsUpAndRests) {
    // The stages add up: 1.5 s of delay, 2 s of action and 0.5 s of rest end at 4.0 s.
    WriteUnit("boss", MakeCaster(Wait(2.0f), R"(, "castDelay": 1.5, "castFinishDelay": 0.5)"));
    Start();
    WorldEnemy& boss = Spawn("boss", {0.0f, 0.0f});
    auto& caster = dynamic_cast<SkillCaster&>(*boss.GetSkillCaster());
    std::vector<double> ready, started, finished, told;
    const Subscription notes[] = {Note(caster.OnSkillCastReadyEvent, ready), Note(caster.OnSkillCastStartedEvent, started), Note(caster.OnSkillCastFinishedEvent, finished)};
    const double start = Time::Now();
    const auto tell = [&](ISkill*) { told.push_back(Time::Now() - start); };
    caster.CastSkillByIndex(0, tell);
    // There is no skill 7, but the one who asks is still told, and at once. That is why 0.0 stands
    // before 4.0 in the list, though this call came second.
    caster.CastSkillByIndex(7, tell);
    engine.RunFor(5.0);
    ExpectTimes(ready, {0.0});
    ExpectTimes(started, {1.5});
    ExpectTimes(finished, {4.0});
    ExpectTimes(told, {0.0, 4.0});

    caster.CastSkillByIndex(0, tell);
    // 1.5 s of delay have passed, so the action is half a second old when the boss goes.
    engine.RunFor(2.0);
    EXPECT_EQ(WaitingAction::open, 1);
    boss.Despawn(true);
    EXPECT_EQ(WaitingAction::open, 0);
    engine.RunFor(5.0);
    // Who asked for a cast isn't told any more once the boss has gone: the 2 are from before.
    EXPECT_EQ(told.size(), 2u);
}

TEST_F(SkillTest, ABossCastsOneAfterTheOtherAndOnlyWhatIsReady) {
    // The cooldown of 60 s lets the third skill run once in this test. The other two take turns
    // and are limited by their 6 s.
    WriteUnit("boss", R"({"class": "SkillCaster", "isAutoCast": true, "castDelay": 0.5, "skillGenerators": [)" + MakeSkill(Wait(2.0f), 6.0f) + "," + MakeSkill(Wait(1.0f), 6.0f) + "," +
                          MakeSkill(Wait(1.0f), 60.0f) + R"(]}, {"class": "EmptyAttack"})");
    Start();
    WorldEnemy& boss = Spawn("boss", {0.0f, 0.0f});
    auto& caster = dynamic_cast<SkillCaster&>(*boss.GetSkillCaster());
    std::vector<double> ready;
    const Subscription note = Note(caster.OnSkillCastReadyEvent, ready);
    // Somebody else asks for the last one first.
    caster.CastSkillByIndex(2);
    for (int i = 0; i < 100; ++i) {
        engine.RunFor(0.1);
        // Checked all along, since two casts that overlap for a moment would not show in the times
        // below.
        EXPECT_LE(WaitingAction::open, 1);
    }
    // The skill that was asked for takes 0.5 + 1 = 1.5 s, then the first of the others follows.
    // Two more fit into the 10 s. The entries are read by index, hence the assert.
    ASSERT_EQ(ready.size(), 4u);
    EXPECT_NEAR(ready[1], 1.6, 0.1) << "after the one that was asked for";
    // The cooldown counts from the start of the skill, 0.5 s after its ready event: 0.5 + 6 = 6.5
    // s.
    EXPECT_NEAR(ready[3] - ready[1], 6.5, 0.2) << "not before it is ready";
}

TEST_F(SkillTest, AnAttackCanBeASkill) {
    // One component is both the attack and the skill caster of its unit. It may strike without a
    // target, since nobody else is on the field.
    WriteUnit("mage", R"({"class": "SkillAttack", "canAttackWithoutTarget": true, "castDelay": 0.5, "skillGenerator": )" + MakeSkill(Wait(1.0f)) + "}");
    Start();
    WorldEnemy& mage = Spawn("mage", {0.0f, 0.0f});
    auto& attack = dynamic_cast<SkillAttack&>(*mage.GetAttackable());
    EXPECT_EQ(mage.GetSkillCaster(), &attack);
    std::vector<double> ready, started, finished;
    const Subscription notes[] = {Note(attack.OnSkillCastReadyEvent, ready), Note(attack.OnSkillCastStartedEvent, started), Note(attack.OnSkillCastFinishedEvent, finished)};
    attack.Attack();
    engine.RunFor(1.4);
    // At 1.4 s the cast is still running, as 0.5 s of delay and 1 s of action end at 1.5 s.
    EXPECT_TRUE(attack.IsAttacking());
    engine.RunFor(0.2);
    EXPECT_FALSE(attack.IsAttacking());
    ExpectTimes(ready, {0.0});
    ExpectTimes(started, {0.5});
    ExpectTimes(finished, {1.5});

    attack.Attack();
    engine.RunFor(1.0);
    // Ends the action in the middle. That is no finished cast, so the event stays silent.
    mage.Deactivate();
    EXPECT_EQ(WaitingAction::open, 0);
    engine.RunFor(2.0);
    EXPECT_EQ(finished.size(), 1u);

    // Risen again.
    mage.Activate();
    engine.RunFrame();
    attack.Attack();
    engine.RunFor(2.0);
    // What was cut off must not block the attack for good: after the return a whole cast goes
    // through again.
    EXPECT_EQ(finished.size(), 2u);
}

// A hero with two slots and two presets. He owns the skills 1 to 3, and skill 1 is in slot 0
// before he is spawned.
class HeroSkillTest : public SkillTest {
protected:
    HeroSkillTest() {
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData",
            "baseStats": {"MoveSpeed": 3, "AttackDamage": 10, "FinalAttackDamage": 1, "AttackSpeed": 2, "AttackRange": 1.5, "SkillCooldownTimeMultiplier": 1},
            "equippedSkillsSettings": {"size": 2, "maxPreset": 2, "lockSettings": [{}, {}]}}})");
        // This skill is his own and needs no slot. It takes no time and has a cooldown of 1 s, so
        // its casts show up in the begun counter but leave nothing open.
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "layer": "Friendly", "components": [{"class": "WorldPlayer", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "EmptyDamageable"}, {"class": "EmptyAttack"},
            {"class": "HeroSkillCaster", "initialSkillGenerators": [)" + MakeSkill(Wait(0.0f), 1.0f) + "]}]}");
        for (const uint32_t id : {1u, 2u}) WriteSkill(id, Wait(10.0f));
        WriteContent("data/cloud.json", R"({"class": "Prefab", "name": "Cloud", "CircleDamageObject": {"damageRadius": 2}})");
        WriteSkill(3, R"({"class": "ObjectSpawnSkillActionGenerator", "damageObjectSpawnerGenerator": {"class": "SkillDamageObjectSpawnerGenerator",
            "objectSpawn": {"referenceGo": "data/cloud"}, "spawnPoint": "Attached", "doStats": {"repeat": 3, "repeatDelay": 1, "lifeSpan": 0.4},
            "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}}})");
        // Enough health to live through any number of hits here.
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})", R"("Health": 100000)");
        WriteContent("data/spawner.json", R"({"class": "SkillDamageObjectSpawnerGenerator", "doStats": {"damageMultiplier": 1}, "awakeningStats": {"damageMultiplier": [0.55], "spawnCount": [2]},
            "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}})");
        Start();
        // Equipped before the hero exists, so this one is ready at once, unlike what he is given
        // in battle.
        EXPECT_TRUE(GetSlots().Equip(&GetItem(1), 0));
        const HeroInitializationArgs args(&GetHero());
        hero = &dynamic_cast<WorldPlayer&>(game.SpawnGameEntity(GetSpawn("hero"), Vec3(0.0f), &args));
    }

    /// One that he has.
    void WriteSkill(uint32_t id, const std::string& action) {
        // The id fills the last place of the first group of the guid, so it must have one digit.
        // The inventory finds the item under the same number.
        WriteContent("data/skill" + std::to_string(id) + ".json", R"({"class": "SkillData", "guid": "0000000)" + std::to_string(id) +
            R"(-0000-0000-0000-000000000000", "skillType": "Active", "lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "baseStats": {"CooldownTime": 3}, "skillActionGenerators": [)" + action + "]}");
        // One piece is what the lock setting asks for. The server has to hold it before Start.
        server.inventory.items[id].amount = 1;
        server.inventory.items[id].isUnlocked = true;
    }

    SkillEquipments& GetSlots() { return GetHero().GetSkillEquipments(); }
    ItemSkill& GetItem(uint32_t id) { return dynamic_cast<ItemSkill&>(*GetInventory().GetInventoryItemById(id)); }

    WorldPlayer* hero = nullptr;
};

TEST_F(HeroSkillTest, CastsAtOnceWhenTheSkillIsReady) {
    ISkillCaster& caster = *hero->GetSkillCaster();
    std::vector<double> started;
    const Subscription note = Note(caster.OnSkillCastStartedEvent, started);
    // His own skill has run at about 0, 1 and 2 s. It doesn't raise the started event, as the list
    // below shows.
    engine.RunFor(2.95);
    // By himself he only does what he always can.
    EXPECT_EQ(WaitingAction::begun, 3);
    caster.CastSkillByIndex(0);
    // Three requests without effect follow: the skill is running, slot 1 is empty, and there is no
    // slot 5.
    caster.CastSkillByIndex(0);
    caster.CastSkillByIndex(1);
    caster.CastSkillByIndex(5);
    ExpectTimes(started, {2.95});

    GetSlots().ToggleAutoCast(true);
    // Long enough for one cooldown of 3 s and too short for two, so one cast by himself joins the
    // one that was asked for.
    engine.RunFor(3.2);
    EXPECT_EQ(started.size(), 2u);
}

TEST_F(HeroSkillTest, WhatLeavesASlotIsOver) {
    ISkillCaster& caster = *hero->GetSkillCaster();
    engine.RunFrame();
    caster.CastSkillByIndex(0);
    EXPECT_EQ(WaitingAction::open, 1);
    // In battle a new one begins with its cooldown.
    EXPECT_TRUE(GetSlots().Equip(&GetItem(2), 1));
    // Filling one slot must not disturb the skill that runs in the other.
    EXPECT_EQ(WaitingAction::open, 1);
    EXPECT_FALSE(GetItem(2).IsReady());
    EXPECT_TRUE(GetSlots().Unequip(0));
    // No frame has run since Unequip, so the action ends within that call.
    EXPECT_EQ(WaitingAction::open, 0);
    engine.RunFor(3.1);
    EXPECT_TRUE(GetItem(2).IsReady());

    EXPECT_TRUE(GetSlots().Equip(&GetItem(1), 0));
    engine.RunFor(3.1);
    GetSlots().GetPresets().ActivatePreset(1);
    // The second preset is empty. The list keeps its length and has null for each empty slot, so
    // who reads it must expect that.
    EXPECT_EQ(caster.GetSkillAll(), (std::vector<ISkill*>{nullptr, nullptr}));
    GetSlots().GetPresets().ActivatePreset(0);
    EXPECT_EQ(caster.GetSkillAll(), (std::vector<ISkill*>{&GetItem(1), &GetItem(2)}));
    // It was ready before the change. Coming back into a slot counts as new and starts the
    // cooldown again.
    EXPECT_FALSE(GetItem(2).IsReady());

    hero->Deactivate();
    hero->Activate();
    engine.RunFrame();
    // A return to the field is a new beginning: both are ready without waiting out their
    // cooldowns.
    EXPECT_TRUE(GetItem(1).IsReady());
    EXPECT_TRUE(GetItem(2).IsReady());
}

TEST_F(HeroSkillTest, ASkillKeepsItsDamageWhileOthersChange) {
    const WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    EXPECT_TRUE(GetSlots().Equip(&GetItem(3), 0));
    // Put into a slot in battle, the skill first has to wait out its 3 s.
    engine.RunFor(3.1);
    hero->GetSkillCaster()->CastSkillByIndex(0);
    engine.RunFor(0.5);
    // Falls between the first and the second of three clouds. The change of equipment must not
    // alter the damage of those still to come.
    EXPECT_TRUE(GetSlots().Equip(&GetItem(2), 1));
    engine.RunFor(2.5);
    EXPECT_EQ(ghoul.GetDamageable()->GetMaxHealth() - ghoul.GetDamageable()->GetHealth(), 3 * 10);
}

TEST_F(HeroSkillTest, HisHitsCountByStageAndTarget) {
    WorldEnemy& ghoul = Spawn("ghoul", {9.0f, 0.0f});
    WorldDamageMultiplier::Current->heroBasicAttackDamageMultiplier = 1.2;
    HeroStats& stats = hero->GetHeroStats();
    stats.BasicAttackDamageMultiplier = 1.5;
    stats.NormalEnemyDamageMultiplier = 2.0;
    stats.BossDamageMultiplier = 3.0;
    const auto processor = std::make_shared<HeroBasicAttackDamageProcessor>(*hero);
    processor->UpdateValues();
    EXPECT_EQ(processor->GetDamage(), 10);
    // 1000 * 1.2 * 1.5 would be 1800, but 1.2 * 1.5 comes out slightly below 1.8 as a floating
    // point number and the rest is cut off, not rounded: 1799. The tags then double or triple the
    // product, with the same loss. Another order of the factors can change the last digit.
    processor->SetDamage(1000);
    struct Case {
        std::string_view tag;
        int64_t expected;
    };
    // Crow is neither of the two known tags and gets no bonus for its kind.
    for (const Case& each : {Case{"Crow", 1799}, Case{GameUtils::Tags::Enemy, 3599}, Case{GameUtils::Tags::Boss, 5399}}) {
        ghoul.GetObject().SetTag(std::string(each.tag));
        processor->ProcessDamage(*ghoul.GetDamageable());
        EXPECT_EQ(processor->GetFinalDamage(), each.expected) << each.tag;
    }
}

TEST_F(HeroSkillTest, WhatItSendsDoesNotGrowWithEachCast) {
    const auto spawner = engine.GetAssets().Require<DamageObjectSpawnerGenerator>("data/spawner").GenerateDamageObjectSpawner();
    // The same spawner seen from its other side. The skill is set before UpdateValues, which needs
    // its awakening.
    auto& forSkill = dynamic_cast<ISkillDamageObjectSpawner&>(*spawner);
    forSkill.SetSkill(GetItem(1));
    spawner->SetUnit(*hero);
    for (int i = 0; i < 2; ++i) {
        // Each call has to start from the base and not from its last result: 10 * (1 + 0.55) =
        // 15.5 is cut to 15, and 1 + 2 gives 3. Added up, the second call would give 21 and 5.
        forSkill.UpdateValues();
        EXPECT_EQ(spawner->GetDOInitializationArgs().damageProcessor->GetDamage(), 15);
        EXPECT_EQ(spawner->GetDOStats().spawnCount, 3);
    }
}
