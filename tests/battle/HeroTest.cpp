/*
 * Takes the hero through fights, stat changes and clothing. The constructor writes all the content
 * and calls Start() last. Each test spawns a hero for battle from the lasting one that GetHero()
 * returns. Changes to the lasting hero's stats and equipment reach the one in battle, while stats
 * changed in battle don't reach the lasting hero.
 */
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/DrawList.h"
#include "engine/render/View.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/EquippableItem.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatModifier.h"
#include "progression/stats/UnitStatNames.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

class HeroTest : public UnitTest {
protected:
    HeroTest() {
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData", "baseStats":
            {"MoveSpeed": 3, "AttackDamage": 10, "FinalAttackDamage": 1, "AttackSpeed": 2, "AttackRange": 1.5},
            "equippedEquipmentsSettings": {"size": 1, "lockSettings": [{}]}, "equippedCostumesSettings": {"size": 2, "lockSettings": [{}, {}]}}})");
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "layer": "Friendly", "components": [{"class": "WorldPlayer", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "EmptyDamageable"}, {"class": "HeroMovement"}, {"class": "PlayerController"}, )" +
                                           std::string(Melee) + R"(,
            {"class": "PhysicsScanner", "maxScanLen": 8, "scanRadius": 20, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius"}],
            "children": [{"name": "Graphic", "SkeletalGraphic": {"spriteAttacher": {"slot": "hand"}}, "SkeletonAnimation": {"skeleton": {"class": "Skeleton", "picture": "monk", "parts": {"hand": "root"}, "skins": {"dusk": "dusk"}, "motions": {"idle": {"isLooped": true}}}}}]})");
        // All four pictures hold the same white square as their hand, so it is the place on the
        // atlas that tells them apart. That is what look() compares further down.
        for (const char* picture : {"monk", "dusk", "sword", "broom"}) WriteContent(std::string(picture) + ".svg", R"(<svg viewBox="0 0 8 8"><g id="hand"><rect width="8" height="8" fill="#fff"/></g></svg>)");
        WriteItem("sword", R"("EquipmentData", "equipmentType": "Weapon", "weaponSkin": "sword")");
        WriteItem("broom", R"("CostumeData", "costumeType": "Weapon", "icon": "broom")");
        WriteItem("cloak", R"("CostumeData", "costumeType": "Body", "skinName": "dusk")");
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})", R"("Health": 50)");
        Start();
    }

    // Here fields begins with the class name in its own quotes, since the text before it ends
    // after the colon.
    void WriteItem(const std::string& name, const std::string& fields) {
        WriteContent("data/" + name + ".json", R"({"lockSettings": {"unlockType": "ItemHolding", "itemAmount": 1}, "class": )" + fields + "}");
    }

    /// His own from now on, and worn.
    void Wear(const std::string& name, Equipments& equipments, int32_t slot) {
        auto& item = dynamic_cast<EquippableItem&>(*GetInventory().GetItemById(engine.GetAssets().Find("data/" + name)->guid.GetShortId()));
        // Gaining one meets the itemAmount of 1 from WriteItem(), so it comes before Equip(). A
        // failing ASSERT leaves just this helper; the test itself goes on.
        item.Gain(1);
        ASSERT_TRUE(equipments.Equip(&item, slot));
    }

    WorldPlayer& SpawnHero() {
        // args is gone when this returns, so it serves for the spawning alone.
        const HeroInitializationArgs args(&GetHero());
        return dynamic_cast<WorldPlayer&>(game.SpawnGameEntity(GetSpawn("hero"), Vec3(0.0f), &args));
    }
};

TEST_F(HeroTest, GoesFromFoeToFoe) {
    WorldPlayer& hero = SpawnHero();
    WorldEnemy& near = Spawn("ghoul", {4.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {-6.0f, 0.0f});
    // The nearer ghoul comes first: 2.5 units to walk at speed 3 until it is within 1.5. Then it
    // is 6 units back to the other one, where he stops at -6 + 1.5 = -4.5.
    engine.RunFor(3.9);
    EXPECT_TRUE(near.IsDespawned());
    EXPECT_FALSE(far.IsDespawned());
    engine.RunFor(5.6);
    EXPECT_TRUE(far.IsDespawned());
    // As near as it had to, and no farther.
    EXPECT_NEAR(GetPlace(hero).x, -4.5f, 0.1f);
}

TEST_F(HeroTest, WhatThePlayerGrowsCountsAtOnce) {
    WorldPlayer& hero = SpawnHero();
    EXPECT_EQ(hero.GetHeroStats().GetTotalAttackDamage(), 10);
    const int source = 0;
    const auto add = [&](HeroStats& stats, double value) {
        stats.GetStatCollection().GetStatByName(UnitStatNames::AttackDamage)->AddModifier(std::make_shared<UnitStatModifier>(EStatModifierOperator::FlatAdd, value, &source));
    };
    add(GetHero().GetHeroStats(), 5.0);
    EXPECT_EQ(hero.GetHeroStats().GetTotalAttackDamage(), 15);
    // What happens in a battle stays there.
    add(hero.GetHeroStats(), 100.0);
    // The next hero has 10 + 5 again; the 100 was added to the battle's own stats and went with
    // them.
    hero.Despawn(true);
    EXPECT_EQ(SpawnHero().GetHeroStats().GetTotalAttackDamage(), 15);
}

TEST_F(HeroTest, IsSeenInWhatHeWears) {
    WorldPlayer& hero = SpawnHero();
    // Where on the atlas his hand is taken from.
    const auto look = [&] {
        DrawList list;
        hero.GetObject().GetComponentBelow<SkeletonAnimation>()->Draw(list, View());
        return list.GetVertices()[0].texture;
    };
    Equipments& equipment = GetHero().GetEquipmentEquipments();
    Equipments& costumes = GetHero().GetCostumeEquipments();
    const Vec2 bare = look();
    Wear("broom", costumes, 1);
    const Vec2 broom = look();
    EXPECT_NE(broom, bare);
    Wear("sword", equipment, 0);
    EXPECT_EQ(look(), broom) << "the costume hides it";
    Wear("cloak", costumes, 0);
    EXPECT_EQ(look(), broom) << "another body holds the same";
    EXPECT_TRUE(costumes.Unequip(1));
    const Vec2 sword = look();
    EXPECT_NE(sword, broom);
    EXPECT_NE(sword, bare);

    // While he waits for the battle to begin.
    hero.Deactivate();
    // The sword comes off while the hero is inactive, so he has to be up to date once he is active
    // again. With no weapon left, the hand of the cloak's skin shows for the first time.
    EXPECT_TRUE(equipment.Unequip(0));
    hero.Activate();
    const Vec2 dusk = look();
    EXPECT_NE(dusk, sword);
    EXPECT_NE(dusk, bare);
    EXPECT_TRUE(costumes.Unequip(0));
    EXPECT_EQ(look(), bare);
}
