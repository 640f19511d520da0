/*
 * Checks what damage objects do once they are spawned, and how many of them a spawner makes, where
 * and when. The constructor writes the ghoul and the objects, and each test writes its own
 * spawner. Launch then starts the engine and sets the spawner up, and Run starts the spawning on
 * the knight and gathers the objects. WriteSpawner must come before Launch, and Launch before Run.
 */
#include "combat/objects/DamageObject.h"
#include "combat/spawners/SkillDamageObjectSpawners.h"
#include "tests/combat/CombatTest.h"

/// A knight at (0, 0) sends damage objects among ghouls, who have 1,000 health and lose 10 with each hit.
class DamageObjectTest : public CombatTest {
protected:
    DamageObjectTest() {
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})");
        WriteObject("cloud", R"({"class": "CircleDamageObject", "damageRadius": 2})");
        WriteObject("blade", R"({"class": "ColliderDamageObject", "col": ".", "isCollisionDuplicationAllowed": false}, {"class": "CircleCollider", "radius": 2})");
        WriteObject("echo", R"({"class": "CircleDamageObject", "damageRadius": 2}, {"class": "IncreaseDamageDOEffect", "damageMultiplier": 2})");
        WriteObject("wheel", R"({"class": "MovableColliderDo", "col": "."}, {"class": "CircleCollider", "radius": 0.5})");
        WriteObject("mine", R"({"class": "CircleMine", "explosionRadius": 2}, {"class": "CircleCollider", "radius": 0.5, "isTrigger": true})");
    }

    /// Its data is "data/spawner".
    void WriteSpawner(const std::string& object, const std::string& stats, const std::string& more = R"("class": "DamageObjectSpawnerGenerator")") {
        // The stats may be empty, but "more" must hold at least the class, as a comma follows it.
        WriteContent("data/spawner.json", "{" + more + R"(, "objectSpawn": {"referenceGo": "data/)" + object + R"("}, "doStats": {)" + stats + "}, " + Hits + "}");
    }

    void Launch() {
        Start();
        // The knight is in the same layer as his targets, so his own objects could hit him. He
        // stands 50 away from the origin, where they appear unless a test sets another position.
        knight = &Spawn("ghoul", {-50.0f, 0.0f});
        knight->SetEnemyMask(1u << *LayerTable::Get().Find("Enemy"));
        spawner = engine.GetAssets().Require<DamageObjectSpawnerGenerator>("data/spawner").GenerateDamageObjectSpawner();
        spawner->SetUnit(*knight);
        // Comes after SetUnit, since the damage is worked out for the unit that sends the objects.
        spawner->GetDOInitializationArgs().damageProcessor->UpdateValues();
    }
    // The objects of every call pile up in the same list, so the newest is at the back.
    void Run(double seconds) {
        knight->StartRoutine(spawner->SpawnRoutine([this](IDamageObject& object) { objects.push_back(dynamic_cast<WorldGameEntity*>(&object)); }));
        engine.RunFor(seconds);
    }

    WorldEnemy* knight = nullptr;
    std::unique_ptr<IDamageObjectSpawner> spawner;
    std::vector<WorldGameEntity*> objects;
};

TEST_F(DamageObjectTest, HurtsAgainAndAgainUntilItsTimeIsOver) {
    // Hits fall at 0, 0.5 and 1 second, which makes 30. The next would be due at 1.5, after the
    // life of 1.3 is over.
    WriteSpawner("cloud", R"("damageInterval": 0.5, "lifeSpan": 1.3)");
    Launch();
    WorldEnemy& near = Spawn("ghoul", {1.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {4.0f, 0.0f});
    Run(3.0);
    EXPECT_EQ(GetLoss(near), 30);
    EXPECT_EQ(GetLoss(far), 0);
    EXPECT_TRUE(objects.front()->IsDespawned());
}

TEST_F(DamageObjectTest, ABladeHitsEachOnlyOnce) {
    WriteSpawner("blade", R"("damageInterval": 0.2, "lifeSpan": 1)");
    Launch();
    WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    Run(0.5);
    // Being hit once is counted for each ghoul by itself: the latecomer is still hit, though the
    // blade has already struck the other.
    WorldEnemy& late = Spawn("ghoul", {0.0f, 1.0f});
    engine.RunFor(1.0);
    EXPECT_EQ(GetLoss(ghoul), 10);
    EXPECT_EQ(GetLoss(late), 10);
}

TEST_F(DamageObjectTest, HitsCanGrowFromTargetToTarget) {
    WriteSpawner("echo", "");
    Launch();
    std::vector<WorldEnemy*> ghouls;
    // The last one spawned is hit first. The damage doubles with each target, so it goes 10, 20,
    // 40 from the back of the list to the front.
    for (int i = 0; i < 3; ++i) ghouls.push_back(&Spawn("ghoul", {0.3f * float(i), 0.0f}));
    Run(0.5);
    EXPECT_EQ(GetLoss(*ghouls[2]), 10);
    EXPECT_EQ(GetLoss(*ghouls[1]), 20);
    EXPECT_EQ(GetLoss(*ghouls[0]), 40);
}

TEST_F(DamageObjectTest, AMineWaitsForSomebody) {
    // A lifeSpan of 0 sets no limit, so the mine is still there after a second.
    WriteSpawner("mine", R"("lifeSpan": 0)");
    Launch();
    Run(1.0);
    EXPECT_FALSE(objects.front()->IsDespawned());
    // At 1.8 the bystander is within the explosionRadius of 2 but doesn't touch the trigger of
    // 0.5. The mine waits for the one at 0.3, and then hurts both.
    WorldEnemy& bystander = Spawn("ghoul", {1.8f, 0.0f});
    engine.RunFor(0.2);
    EXPECT_EQ(GetLoss(bystander), 0);
    WorldEnemy& unlucky = Spawn("ghoul", {0.3f, 0.0f});
    engine.RunFor(0.2);
    EXPECT_EQ(GetLoss(bystander), 10);
    EXPECT_EQ(GetLoss(unlucky), 10);
    EXPECT_TRUE(objects.front()->IsDespawned());
}

TEST_F(DamageObjectTest, ComeInRoundsAndTurned) {
    WriteSpawner("cloud", R"("spawnCount": 3, "repeat": 2, "repeatDelay": 0.5)", R"("class": "RotationDamageObjectSpawnerGenerator", "rotationAngle": 120)");
    Launch();
    Run(0.1);
    ASSERT_EQ(objects.size(), 3u);
    // The remainder folds full turns away, so -120 degrees is accepted for 240.
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(std::remainder(ToDegrees(objects[size_t(i)]->GetTransform().GetRotation()).z - 120.0f * float(i), 360.0f), 0.0f, 0.1f);
    engine.RunFor(0.5);
    EXPECT_EQ(objects.size(), 6u);
}

TEST_F(DamageObjectTest, AWheelRollsAndLooksWhereItGoes) {
    WriteSpawner("wheel", R"("damageInterval": 0.1)");
    Launch();
    WorldEnemy& ghoul = Spawn("ghoul", {0.0f, 4.0f});
    struct Case {
        Vec3 way;
        float side;
    };
    // The way is the speed per second, and so also the place after one second from the origin.
    // Only the wheel that rolls to the right looks right; the one going straight up has no x and
    // gets -1.
    for (const Case& each : {Case{{2.0f, 0.0f, 0.0f}, 1.0f}, Case{{0.0f, 2.0f, 0.0f}, -1.0f}}) {
        spawner->SetDOInitializationArgs(std::make_unique<MovableColliderDoInitializationArgs>(spawner->GetDOInitializationArgs(), each.way));
        Run(1.0);
        EXPECT_NEAR(glm::distance(objects.back()->GetTransform().GetPosition(), each.way), 0.0f, 0.1f);
        EXPECT_EQ(objects.back()->GetTransform().GetLocalScale().x, each.side);
    }
    // The second wheel has come to y = 2 and needs another second to reach the ghoul at y = 4.
    EXPECT_EQ(GetLoss(ghoul), 0);
    engine.RunFor(1.0);
    EXPECT_GT(GetLoss(ghoul), 0);
}

TEST_F(DamageObjectTest, SeveralAppearBeforeTheUnitAndNeverMoreThanThereAre) {
    // One object comes from each of the two spawns. The spawnCount of 5 and the third set of stats
    // add none.
    WriteSpawner("cloud", "", R"("class": "DamageObjectSpawnerGenerator", "spawnerType": "Multiple", "spawnOffset": 1,
        "multipleDoSpawns": [{"referenceGo": "data/cloud"}, {"referenceGo": "data/echo"}], "multipleDoStats": [{"spawnCount": 5}, {}, {}])");
    Launch();
    spawner->SetSpawnPosition({3.0f, 2.0f, 0.0f});
    // Turned by 90 degrees, the spawnOffset of 1 points up, so (3, 2) becomes (3, 3).
    spawner->SetSpawnRotation(FromDegrees2D(90.0f));
    Run(0.1);
    ASSERT_EQ(objects.size(), 2u);
    for (const WorldGameEntity* object : objects) EXPECT_NEAR(glm::distance(object->GetTransform().GetPosition(), Vec3(3.0f, 3.0f, 0.0f)), 0.0f, 0.001f);
}

TEST_F(DamageObjectTest, FindTheirTargets) {
    WriteSpawner("cloud", R"("spawnCount": 3)", R"("class": "ScannableDamageObjectSpawnerGenerator", "scanEnabled": true, "scanRadius": 5, "randomPointRadius": 1)");
    Launch();
    Spawn("ghoul", {4.0f, 0.0f});
    Run(0.1);
    ASSERT_EQ(objects.size(), 3u);
    int onTarget = 0;
    // The single ghoul draws one of the three clouds to x = 4. The other two must not land on it
    // as well.
    for (const WorldGameEntity* object : objects) onTarget += object->GetTransform().GetPosition().x > 3.9f;
    EXPECT_EQ(onTarget, 1);
}
