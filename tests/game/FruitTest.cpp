/*
 * Hangs fruits on the tree of a running stage and checks their blows, healing, souls, cadavers and
 * buffs in exact numbers. A test describes its fruits with WriteFruit, starts the stage with Play
 * and equips them with Hang, which runs a frame and returns the fruit in its slot. Files and
 * inventory entries therefore come before Play, also where a test replaces a file of the fixture.
 * RunFor then moves time on, by lengths chosen around the cooldown of 1 second, so that the number
 * of actions is known.
 */
#include "battle/damage/IDamageProcessor.h"
#include "battle/equipments/WorldEquipmentSlot.h"
#include "battle/units/IWorldEquipments.h"
#include "combat/damage/WorldDamageMultiplier.h"
#include "game/damage/FruitBasicAttackDamageProcessor.h"
#include "game/fruits/Fruit.h"
#include "game/fruits/WorldFruit.h"
#include "game/tree/DeathTree.h"
#include "progression/stats/UnitStatModifier.h"
#include "tests/game/TreeStageTest.h"

/// The tree of the stages, with fruits of all kinds. Each one acts every second.
class FruitTest : public TreeStageTest {
protected:
    FruitTest() {
        // The boss multiplier of 3 against 1 for normal enemies makes the target's tag visible in
        // the damage.
        WriteContent("data/player.json", R"({"class": "VT_PlayerData", "defaultDeathTree": "data/tree_data", "defaultHero": {"class": "VT_HeroData",
            "petStatusSettings": {"equipmentsSettings": {"size": 1, "maxPreset": 1, "lockSettings": [{}]}},
            "baseStats": {"MaxCadaver": 7.9, "CadaverLifeSpan": 100, "CadaverSummonRate": 1, "NormalEnemyDamageMultiplier": 1, "BossDamageMultiplier": 3}}})");
        // The number of slots has to agree in several places: size and lockSettings here, the
        // children of the shape, and maxSlotLen of the tree.
        WriteContent("data/tree_data.json", R"({"class": "DeathTreeData", "evolutionPresets": [{"graphic": "data/shape"}],
            "equippedFruitsSettings": {"size": 8, "maxPreset": 1, "lockSettings": [{}, {}, {}, {}, {}, {}, {}, {}]},
            "baseStats": {"Health": 1000, "MaxSoul": 100, "FruitAttackDamage": 101, "FruitDamageMultiplier": 1.5, "FruitHealthRegenMultiplier": 2.5, "FruitSoulRegenMultiplier": 1.5, "EnemyHealthDecrease": 100}})");
        // The entries of equipmentSlots are names of the children below, in the order of the
        // slots.
        WriteContent("data/shape.json", R"({"class": "Prefab", "DeathTreeGraphic": {"equipmentSlots": ["0", "1", "2", "3", "4", "5", "6", "7"]}, "SpriteRenderer": {},
            "children": [{"name": "0"}, {"name": "1"}, {"name": "2"}, {"name": "3"}, {"name": "4"}, {"name": "5"}, {"name": "6"}, {"name": "7"}]})");
        WriteContent("data/tree.json", R"({"class": "Prefab", "name": "Tree", "WorldDeathTree": {}, "PlainAnimator": {}, "ExtendableDamageable": {}, "WorldEquipments": {"maxSlotLen": 8}})");
        WriteContent("data/fruit.json", R"({"class": "Prefab", "name": "Fruit", "WorldBranchFruit": {}, "PlainAnimator": {}})");
        WriteContent("data/blast.json", R"({"class": "Prefab", "name": "Blast", "CircleDamageObject": {}})");
    }

    /// Owned, and acting as its module says.
    void WriteFruit(uint32_t id, const char* type, double strength, const std::string& module = "") {
        // Doubled braces are literal ones for fmt. The strength becomes PctDamage, which the
        // modules below also use as the amount they heal, summon or strengthen by. An empty module
        // leaves an empty list.
        WriteContent(fmt::format("data/fruit{}.json", id), fmt::format(R"({{"class": "FruitData", "guid": "{}", "fruitType": "{}", "lockSettings": {{"unlockType": "ItemHolding", "goals": [{}], "itemAmount": 1}},
            "hasLevel": true, "maxLevel": 9, "levelUpCost": {{"item": "data/gold", "costAmount": "Constant", "amount": 1}},
            "evolutionPresets": [{{"spawn": {{"referenceGo": "data/fruit"}}, "baseStats": {{"PctDamage": {}, "CooldownTime": 1}}, "levelStats": {{"increasePctDamage": {{"IncreaseValue": 2}}}},
                "moduleGenerators": [{}]}}]}})", MakeGuid(id), type, id, strength, module));
        // The inventory says the same as the lock settings above, which want one piece of this
        // item, so the fruit can be equipped without being gained first.
        server.inventory.items[id].isUnlocked = true;
        server.inventory.items[id].amount = 1;
    }

    Fruit& GetFruit(uint32_t id) { return dynamic_cast<Fruit&>(*GetInventory().GetItemById(id)); }
    /// Hangs it there.
    WorldFruit& Hang(uint32_t id, int slot) {
        // The slot has to suit the type. Branch fruits hang in 0 to 2 in these tests, Body fruits
        // in 5, and Root fruits in 6 and 7.
        EXPECT_TRUE(GetUser().GetDeathTree().GetFruitEquipments().Equip(&GetFruit(id), slot));
        // Equipping changes the player's tree; the frame comes before the slot of the tree on the
        // stage is read.
        engine.RunFrame();
        return dynamic_cast<WorldFruit&>(*GetTree().GetEquipments()->GetEquipmentSlot(slot).Equipment);
    }
};

TEST_F(FruitTest, GrowsWhileItHangsAndKeepsWhatHelpsIt) {
    WriteFruit(0x40, "Branch", 1.0);
    Play();
    WorldFruit& fruit = Hang(0x40, 2);
    // A reference, so that the changes below show in it without fetching the stats again.
    const FruitStats& stats = fruit.GetFruitStats();
    fruit.GetUnitStats()->GetStatCollection().GetStatByName("PctDamage")->AddModifier(std::make_shared<UnitStatModifier>(EStatModifierOperator::PercentAdd, 0.5, this));
    EXPECT_DOUBLE_EQ(stats.PctDamage, 1.5);
    GetFruit(0x40).LevelUp();
    // The level adds 2 to the base of 1.0 and the modifier stays on: 3.0 * 1.5 = 4.5. Had it been
    // lost, this would be 3.0.
    EXPECT_DOUBLE_EQ(stats.PctDamage, 4.5);

    ASSERT_TRUE(GetUser().GetDeathTree().GetFruitEquipments().Unequip(2));
    // No frame runs in between: the slot is already empty when Unequip returns.
    EXPECT_FALSE(GetTree().GetEquipments()->GetEquipmentSlot(2).Equipment);
}

TEST_F(FruitTest, StrikesWithTheStrengthOfTreeAndHero) {
    WriteFruit(0x40, "Branch", 0.5);
    Play();
    // Gives the stage time to bring an enemy, since front needs at least one.
    engine.RunFor(1.0);
    WorldFruit& fruit = Hang(0x40, 0);
    IDamageable& target = *GetEnemies().front()->GetDamageable();
    WorldDamageMultiplier::Current->fruitBasicAttackDamageMultiplier = 2.0;

    // The tag decides which of the hero's multipliers counts. Health is filled up first, so that
    // one strike doesn't wear the target down for the next.
    const auto strike = [&](IDamageProcessor& processor, const char* tag) {
        target.GetUnit().GetObject().SetTag(tag);
        target.SetHealthToMax(false);
        processor.ProcessDamage(target);
        return processor.GetFinalDamage();
    };
    const auto plain = FruitBasicAttackDamageProcessorGenerator().GenerateDamageProcessor(fruit);
    plain->UpdateValues();
    // 101 * 0.5 = 50.5, cut to 50 before anything else is multiplied.
    EXPECT_EQ(plain->GetDamage(), 50);
    // 50 * 1.5 from the tree * 2 from the world * 3 for a boss = 450. Cutting only at the end
    // would give 454.
    EXPECT_EQ(strike(*plain, "Boss"), 450);
    EXPECT_EQ(strike(*plain, "Enemy"), 150);

    const auto fixed = FruitFixedAttackDamageProcessorGenerator().GenerateDamageProcessor(fruit);
    fixed->UpdateValues();
    // Explosions and the like hit with a copy.
    EXPECT_EQ(strike(*fixed->Clone(false), "Boss"), 75);
}

TEST_F(FruitTest, HelpsTreeAndSummoner) {
    WriteFruit(0x40, "Body", 10.0, R"({"class": "FruitHealModuleGenerator"})");
    WriteFruit(0x41, "Root", 3.0, R"({"class": "FruitSoulRegenModuleGenerator"})");
    WriteFruit(0x42, "Root", 2.0, R"({"class": "FruitCadaverSummonModuleGenerator"})");
    Play();
    // Without a loss first, the healing would have no room to show.
    GetTree().GetDamageable().TakeDamage(100);
    Hang(0x40, 5);
    Hang(0x41, 6);
    Hang(0x42, 7);
    // Just over one cooldown, so each fruit acts once.
    engine.RunFor(1.05);
    // 900 are left, and 10.0 * 2.5 = 25 come back.
    EXPECT_EQ(GetTree().GetDamageable().GetHealth(), 925);
    EXPECT_EQ(GetTree().GetSoul(), 4) << "4.5";
    // A strength of 2.0 at a CadaverSummonRate of 1 makes two.
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 2);
}

TEST_F(FruitTest, UsesUpTheDeadAsFarAsThereAreAny) {
    WriteFruit(0x40, "Branch", 1.0, R"({"class": "FruitBranchDOSpawnModuleGenerator", "doType": "Cadaver", "doStats": {"spawnCount": 3}, "doSpawn": {"referenceGo": "data/blast"},
        "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "FruitBasicAttackDamageProcessorGenerator"}}})");
    Play();
    Hang(0x40, 0);
    for (int i = 0; i < 2; ++i) GetSummoner().SummonCadaver({}, false);
    engine.RunFor(1.05);
    // spawnCount is 3, but each blast needs a cadaver of its own, and there are two.
    EXPECT_EQ(Count("Blast"), 2);
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 0);
}

TEST_F(FruitTest, StrengthensThoseThatHangInCertainPlaces) {
    WriteFruit(0x40, "Branch", 1.0);
    WriteFruit(0x41, "Branch", 1.0);
    WriteFruit(0x42, "Root", 1.0);
    WriteFruit(0x43, "Root", 0.5, R"({"class": "FruitBuffModuleGenerator", "buffType": "Fruit", "buffStatName": "PctDamage", "buffStatModifierOperator": "PercentAdd", "buffDuration": 0.5, "targetFruitSlots": [0, 5, 6]})");
    Play();
    const std::vector<WorldFruit*> others{&Hang(0x40, 0), &Hang(0x41, 1), &Hang(0x42, 6)};
    // Hung last, so that the others are in place when it first acts. Of its target slots 5 stays
    // empty, and slot 1 isn't among them.
    Hang(0x43, 7);
    const auto getStrengths = [&] { return std::vector{others[0]->GetFruitStats().PctDamage, others[1]->GetFruitStats().PctDamage, others[2]->GetFruitStats().PctDamage}; };
    engine.RunFor(1.1);
    EXPECT_EQ(getStrengths(), (std::vector{1.5, 1.0, 1.5}));
    // About 1.6 seconds have passed: the buff given at about 1 has run out after 0.5, and the next
    // isn't due before 2.
    engine.RunFor(0.5);
    EXPECT_EQ(getStrengths(), (std::vector{1.0, 1.0, 1.0}));
}

TEST_F(FruitTest, StrikesWhereTheDeadLieAndHealsTheTreeByIt) {
    WriteContent("data/ghoul.json", R"({"class": "Prefab", "tag": "Enemy", "layer": "Enemy", "WorldEnemy": {"enemyData": {"class": "EnemyData", "baseStats": {"Health": 100}}},
        "PlainAnimator": {}, "Damageable": {}, "CircleCollider": {}})");
    // The blast and the fruit are written to the same paths as in the fixture and replace those.
    // This has to happen before Play.
    WriteContent("data/blast.json", R"({"class": "Prefab", "name": "Blast", "CircleDamageObject": {"damageRadius": 1}, "DeathTreeHealDOEffect": {"healMultiplier": 0.25}})");
    WriteContent("data/fruit.json", R"({"class": "Prefab", "name": "Fruit", "WorldBranchFruit": {"enemyMask": "Enemy"}, "PlainAnimator": {}, "ObjectSpawnAttack": {"canAttackWithoutTarget": true,
        "objectSpawnerGenerator": {"class": "FruitAttackCadaverDamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/blast"}, "doStats": {"spawnCount": 4},
            "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "FruitBasicAttackDamageProcessorGenerator"}}}}})");
    WriteFruit(0x40, "Branch", 0.5);
    Play();
    engine.RunFor(1.0);
    const Vec3 place(50.0f, 50.0f, 0.0f);
    // The enemy stands where the cadavers lie, so that blasts with a radius of 1 reach it.
    GetEnemies().front()->GetTransform().SetPosition(place);
    for (int i = 0; i < 2; ++i) GetSummoner().SummonCadaver(place, false);
    GetTree().GetDamageable().TakeDamage(100);
    // The attack is called directly, so the test doesn't wait for a cooldown.
    // canAttackWithoutTarget lets it go ahead with no target chosen.
    Hang(0x40, 0).GetAttackable()->Attack();
    engine.RunFor(0.2);
    EXPECT_EQ(Count("Blast"), 2);
    // Unlike the spawn module in the test above, this attack leaves the cadavers where they are.
    EXPECT_EQ(GetSummoner().GetSummonedCadaverCount(), 2);
    // Each blast heals 75 * 0.25 = 18.75, cut to 18, which makes 900 + 36. Cutting the sum of 37.5
    // instead would give 937.
    EXPECT_EQ(GetTree().GetDamageable().GetHealth(), 936) << "a quarter of 75, twice";
}

TEST_F(FruitTest, ABeamForTheTreeHealsItWithoutLookingForEnemies) {
    // The damage interval of 0.1 fits just once into the laser's duration of 0.15, so a beam
    // strikes a single time.
    WriteContent("data/ray.json", R"({"class": "Prefab", "name": "Ray", "LaserDamageHandler": {"damageInterval": 0.1}, "children": [{"name": "Beam", "LineRenderer": {"points": [[0, 0, 0], [0, 0, 0]]}}],
        "ExtendableLaser": {"beam": "Beam", "muzzlePoint": "Beam", "laserEffectGenerators": [{"class": "DeathTreeHealLaserEffectGenerator", "healMultiplier": 2}]}})");
    WriteFruit(0x40, "Branch", 0.5, R"({"class": "DeathTreeTargetLaserGenModuleGenerator", "interval": 1, "laserDuration": 0.15, "laserSpawn": {"referenceGo": "data/ray"},
        "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "FruitBasicAttackDamageProcessorGenerator"}}})");
    Play();
    GetTree().GetDamageable().TakeDamage(500);
    Hang(0x40, 0);
    // Long enough for the beam that starts after 1 second to end, and too short for a second one.
    engine.RunFor(1.5);
    // 500 - 75 + 2 * 75 = 575.
    EXPECT_EQ(GetTree().GetDamageable().GetHealth(), 575) << "75 lost, and twice as much won";
}
