/*
 * Sends a hero and a tower against 200 ghouls for a simulated minute, and checks that the battle
 * can be repeated exactly and gives its entities back to their pools. The constructor writes the
 * prefabs as JSON. Fight then starts the engine, seeds the random numbers, spawns both sides and
 * sums up what the ghouls' events report. Afterwards it clears the field, waits and counts the
 * entities in the scene. The test compares results of separate Arena objects, so nothing may carry
 * over from one fight to the next.
 */
#include "battle/ai/EnemyAI.h"
#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "framework/entities/WorldEntity.h"
#include "framework/PlaneMath.h"
#include "progression/hero/Hero.h"
#include "tests/combat/CombatTest.h"

/// A hero with five skills and a tower with beams and volleys of its own, against 200 ghouls.
class Arena final : public CombatTest {
public:
    struct Result {
        int64_t damage = 0;
        int32_t fallen = 0;
        size_t entities = 0;
        /// Those that should be in their pool, and are not.
        size_t lost = 0;

        // Two fights are alike only if damage, fallen, entities and lost all match.
        bool operator==(const Result&) const = default;
    };

    Arena() {
        WriteContent("data/player.json", R"({"class": "PlayerData", "defaultHero": {"class": "HeroData",
            "baseStats": {"MoveSpeed": 3, "AttackDamage": 10, "FinalAttackDamage": 1, "AttackSpeed": 2, "AttackRange": 1.5, "SkillCooldownTimeMultiplier": 1}}})");
        WriteThing("cloud", R"("CircleDamageObject": {"damageRadius": 2})");
        WriteThing("hole", R"("TriggerNotifyColliderDamageObject": {"col": "."}, "CircleCollider": {"radius": 3, "isTrigger": true})");
        // The missile names data/boom, which is written further down. The order doesn't matter,
        // since Fight starts the engine after all the files exist.
        WriteThing("missile", R"("WorldTargetingProjectile": {"explosionSpawn": {"referenceGo": "data/boom"}}, "FollowProjectileTrajectory": {})");
        WriteThing("arrow", R"("WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {}, "OverlapProjectileCollisionHandler": {})");
        WriteThing("boom", R"("VFX": {"duration": 0.3})");
        WriteThing("laser", R"("Laser": {"beam": ".", "muzzlePoint": "."}, "LineRenderer": {}, "LaserDamageHandler": {"damageInterval": 0.2})");
        // A dot means the object that holds the component, a name means a child. The names in
        // "chains" must match those of the children.
        WriteThing("lightning", R"("ChainLightning": {"chains": ["First", "Second"], "delay": 0.1, "duration": 0.5, "damageInterval": 0.2, "scanRadius": 3},
            "children": [{"name": "First", "Chain": {"line": "."}, "LineRenderer": {}}, {"name": "Second", "Chain": {"line": "."}, "LineRenderer": {}}])");

        // Each entry begins in the middle of an object, with the value of "class". The loop below
        // puts the key and the opening brace before it, and closes that object again.
        const std::string skills[] = {
            R"("ObjectSpawnSkillActionGenerator", "damageObjectSpawnerGenerator": {"class": "SkillDamageObjectSpawnerGenerator", "spawnPoint": "Attached",
                "objectSpawn": {"referenceGo": "data/cloud"}, "doStats": {"damageInterval": 0.5}, )" + Hit(R"({"class": "BurnEffectGenerator", "duration": 3})") + "}",
            R"("ProjectileLauncherSkillActionGenerator", "projectileLauncherGenerator": {"class": "SkillTargetLauncherGenerator", "targetScanEnabled": true, "targetScanRadius": 8,
                "projectileSpawn": {"referenceGo": "data/missile"}, "launcherStats": {"projectileCount": 6, "launchInterval": 0.1}, )" + Hit(R"({"class": "StunEffectGenerator", "duration": 1})") + "}",
            R"("ProjectileLauncherSkillActionGenerator", "projectileLauncherGenerator": {"class": "SkillNonTargetLauncherGenerator", "launcherType": "CircularLauncher", "circularMaxAngle": 360,
                "projectileSpawn": {"referenceGo": "data/arrow"}, "launcherStats": {"projectileCount": 12}, )" + Hit(R"({"class": "SlowEffectGenerator", "duration": 2, "slowMultiplier": 0.5})") + "}",
            R"("BlackHoleGenerator", "duration": 2, "scanRadius": 6, "blackHoleEffectGenerator": {"class": "BlackHoleEffectGenerator", "duration": 60, "spd": 2},
                "blackHoleDOSpawnerGenerator": {"class": "DamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/hole"}, "doStats": {"lifeSpan": 0}, )" + Hit("") + "}",
            R"("RushGenerator", "duration": 3, "maxDash": 3, "dashScanRadius": 9, "rushOverDist": 1, "rushEffectGenerator": {"class": "RushEffectGenerator", "duration": 60, "rushSpeed": 15},
                "rushDOSpawnerGenerator": {"class": "DamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/cloud"}, "doStats": {"lifeSpan": 0, "damageInterval": 0.2}, )" + Hit(R"({"class": "KnockbackEffectGenerator"})") + "}"};
        std::string generators;
        for (const std::string& skill : skills) {
            generators += std::string(generators.empty() ? "" : ", ") + R"({"class": "SkillGenerator", "cooldownTime": 4, "skillActionGenerators": [{"class": )" + skill + "}]}";
        }
        WriteContent("data/hero.json", R"({"class": "Prefab", "name": "Hero", "layer": "Friendly", "components": [{"class": "WorldPlayer", "enemyMask": "Enemy"}, {"class": "CircleCollider"},
            {"class": "PlainAnimator"}, {"class": "EmptyDamageable"}, {"class": "HeroMovement"}, {"class": "PlayerController"}, {"class": "Effectable"}, )" + std::string(Melee) + R"(,
            {"class": "PhysicsScanner", "maxScanLen": 8, "scanRadius": 20, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius"},
            {"class": "HeroSkillCaster", "initialSkillGenerators": [)" + generators + "]}]}");

        const std::string seek = R"("interval": 1, "scanRadius": 6, )" + Hit("");
        WriteContent("data/tower.json", R"({"class": "Prefab", "name": "Tower", "layer": "Friendly", "CircleCollider": {}, "PlainAnimator": {}, "EmptyDamageable": {},
            "ExtendableWorldEnemy": {"enemyMask": "Enemy", "enemyData": {"class": "EnemyData", "baseStats": {"AttackDamage": 10}}, "moduleGenerators": [
                {"class": "LaserGenModuleGenerator", "laserDuration": 2, "laserSpawn": {"referenceGo": "data/laser"}, )" + seek + R"(},
                {"class": "LightningGenModuleGenerator", "lightningSpawn": {"referenceGo": "data/lightning"}, )" + seek + R"(},
                {"class": "DOSpawnModuleGenerator", "spawnPoint": "Random", "doSpawn": {"referenceGo": "data/cloud"}, )" + seek + R"(},
                {"class": "ProjectileLauncherModuleGenerator", "launcherType": "Targeting", "projectileSpawn": {"referenceGo": "data/missile"}, )" + seek + "}]}}");
        // GetLoss counts from 1,000 and would be wrong by 200 here, so Fight adds up the health
        // events instead.
        WriteUnit("ghoul", R"({"class": "UnitMovement"}, {"class": "EnemyAI"}, {"class": "Effectable"}, )" + std::string(Melee), R"("Health": 1200)");
        WriteContent("data/rush.json", R"({"class": "RushEnemyStateMachineGenerator", "chaseDistance": 20})");
    }

    // Plays one battle and returns its sums. The seed is set after Start, so that nothing Start
    // may draw from Random can shift the ghouls. A new draw before or between the spawns moves
    // those that follow.
    Result Fight(uint64_t seed) {
        Start();
        Random::SetSeed(seed);
        const HeroInitializationArgs hero(&GetHero());
        game.SpawnGameEntity(GetSpawn("hero"), {}, &hero);
        WorldEnemy& tower = Spawn("tower", {1.0f, 0.0f});
        *EnemyAI::GlobalStateMachineGenerator = &engine.GetAssets().Require<StateMachineGeneratorT<WorldEnemy>>("data/rush");

        Result result;
        std::vector<Subscription> events;
        for (int i = 0; i < 200; ++i) {
            // Ghouls start 4 to 16 from the origin. The tower at (1, 0) is then at most 17 away,
            // within the chaseDistance of 20.
            WorldEnemy& ghoul = Spawn("ghoul", GameUtils::ToVectorFromAngle(Random::Range(0.0f, 360.0f)) * Random::Range(4.0f, 16.0f), &tower);
            events.push_back(ghoul.GetDamageable()->OnHealthChangedEvent.Add([&result](int64_t damage) { result.damage += damage; }));
            events.push_back(ghoul.OnDespawnedEvent.Add([&result](WorldGameEntity&) { ++result.fallen; }));
        }
        engine.RunFor(60.0);
        // The subscriptions end before the field is cleared. Otherwise the survivors, despawned by
        // force, would count as fallen too.
        events.clear();
        game.DespawnGameEntityAll(true);
        // Gives what is still under way time to run out before the count.
        engine.RunFor(2.0);
        for (const auto& level : engine.GetScene().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                for (const WorldEntity* entity : root->GetComponentsBelow<WorldEntity>()) {
                    // Entities in their pool count as well, so two fights that leave a different
                    // number of objects in the scene are not alike.
                    ++result.entities;
                    result.lost += !entity->IsInPool();
                }
            }
        }
        return result;
    }

private:
    // GoogleTest's Test declares this pure virtual. The empty body lets the test make Arena
    // objects itself, several in a row. GoogleTest doesn't run them, so it calls no SetUp or
    // TearDown on them.
    void TestBody() override {}

    void WriteThing(const std::string& name, const std::string& components) {
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "layer": "EnemyDetector", "name": ")" + name + "\", " + components + "}");
    }
    // Returns a field with its own braces closed and no comma around it. An empty effect leaves an
    // empty list, for hits that only do damage.
    static std::string Hit(const std::string& effect) {
        return R"("damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}, "statusEffectProcessor": {"statusEffectGenerators": [)" + effect + "]}}";
    }
};

TEST(ArenaTest, AMinuteOfEverythingLeavesNothingBehindAndEndsAlike) {
    const Log::Capture log;
    const Arena::Result first = Arena().Fight(7);
    // Read before the later fights, so only messages of the first one fail the test.
    for (const std::string& message : log.GetMessages()) ADD_FAILURE() << message;
    EXPECT_GT(first.fallen, 100);
    EXPECT_EQ(first.lost, 0u);
    EXPECT_EQ(Arena().Fight(7), first);
    // Shows that the seed has an influence. Without it, the comparison above would also pass if
    // every fight were the same.
    EXPECT_NE(Arena().Fight(8).damage, first.damage);
}
