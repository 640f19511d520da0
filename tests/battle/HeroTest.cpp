#include "progression/hero/Hero.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatModifier.h"
#include "progression/stats/UnitStatNames.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

class HeroTest : public UnitTest {
protected:
    HeroTest() {
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData", "baseStats":
            {"MoveSpeed": 3, "AttackDamage": 10, "FinalAttackDamage": 1, "AttackSpeed": 2, "AttackRange": 1.5}}})");
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "layer": "Friendly", "components": [{"class": "WorldPlayer", "enemyMask": "Enemy"},
            {"class": "CircleCollider"}, {"class": "PlainAnimator"}, {"class": "EmptyDamageable"}, {"class": "HeroMovement"}, {"class": "PlayerController"}, )" +
                                           std::string(Melee) + R"(,
            {"class": "PhysicsScanner", "maxScanLen": 8, "scanRadius": 20, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius"}]})");
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})", R"("Health": 50)");
        Start();
    }

    WorldPlayer& SpawnHero() {
        const HeroInitializationArgs args(&GetHero());
        return dynamic_cast<WorldPlayer&>(game.SpawnGameEntity(GetSpawn("hero"), Vec3(0.0f), &args));
    }
};

TEST_F(HeroTest, GoesFromFoeToFoe) {
    WorldPlayer& hero = SpawnHero();
    WorldEnemy& near = Spawn("ghoul", {4.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {-6.0f, 0.0f});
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
    hero.Despawn(true);
    EXPECT_EQ(SpawnHero().GetHeroStats().GetTotalAttackDamage(), 15);
}
