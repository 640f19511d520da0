/*
 * Checks projectiles from launch to end, and then the launchers that send them. The first half
 * spawns single projectiles with Shoot, which fills in the arguments a launcher would give, and
 * looks at their path, their hits and how they end. The second half builds launchers from
 * generators and runs their routines on the archer, or lets an attack do it, and looks at how many
 * come, where, and at whom they aim. Projectiles vanish as soon as they end, so tests follow one
 * through an EntityRef and touch the plain reference only while it lives.
 */
#include "battle/attacks/BaseAttack.h"
#include "battle/effects/VFX.h"
#include "combat/projectiles/IProjectileLauncher.h"
#include "combat/projectiles/PassingFollowProjectileTrajectory.h"
#include "combat/projectiles/ProjectileAction.h"
#include "combat/projectiles/ProjectileCollisionHandlers.h"
#include "combat/projectiles/ProjectileLauncherGenerator.h"
#include "combat/projectiles/SkillLaunchers.h"
#include "combat/projectiles/StraightProjectileTrajectory.h"
#include "combat/projectiles/WorldNonTargetingProjectile.h"
#include "combat/projectiles/WorldTargetingProjectile.h"
#include "combat/skills/Skill.h"
#include "framework/GameLayers.h"
#include "tests/combat/CombatTest.h"

#include <glm/geometric.hpp>

/// An archer at (0, 0) and some who can be hit. Its shots take 10.
class ProjectileTest : public CombatTest {
protected:
    ProjectileTest() {
        WriteUnit("archer", R"({"class": "EmptyAttack"})");
        WriteContent("data/boom.json", R"({"class": "Prefab", "VFX": {"duration": 0}})");
        // Every end of an arrow leaves a boom behind, which CountExplosions can count.
        WriteProjectile("arrow", R"("WorldNonTargetingProjectile": {"explosionSpawn": {"referenceGo": "data/boom"}},
            "StraightProjectileTrajectory": {"lookAtMoveDirection": true}, "OverlapProjectileCollisionHandler": {})");
        WriteProjectile("missile", R"("WorldTargetingProjectile": {}, "FollowProjectileTrajectory": {})");
    }

    void WriteProjectile(const std::string& name, const std::string& components) {
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + "\", " + components + "}");
    }
    /// `stats` and `more` are fields.
    void WriteLauncher(const std::string& name, const std::string& className, const std::string& projectile, const std::string& stats, const std::string& more) {
        // `stats` may be empty, but `more` follows a comma and has to hold at least one field.
        WriteContent("data/" + name + ".json", R"({"class": ")" + className + R"(", "projectileSpawn": {"referenceGo": "data/)" + projectile +
                                                   R"("}, "launcherStats": {)" + stats + "}, " + Hits + ", " + more + "}");
    }

    void Start() {
        CombatTest::Start();
        archer = &Spawn("archer", {0.0f, 0.0f});
        // All projectiles from Shoot share this processor, so a test that wants another amount
        // sets it before shooting.
        damage = std::make_shared<PlainDamage>(*archer);
        damage->SetDamage(10);
    }

    WorldEnemy& SpawnTarget(Vec2 place) {
        WorldEnemy& target = Spawn("archer", place);
        // The layer is what makes a target: Shoot and the archer's launchers look for the friendly
        // one.
        target.GetObject().SetLayer(GameUtils::Layers::Friendly);
        return target;
    }

    template <class Projectile>
    Projectile& Shoot(const std::string& name, LauncherStats stats, Vec3 place = {}) {
        // The arguments live on the stack and are handed over by address, so they serve only
        // during the spawn itself. A prefab without the wanted class makes the cast throw.
        ProjectileInitializationArgs args;
        args.launcherStats = stats;
        args.targetMask = GameUtils::Layers::FriendlyFlag;
        args.damageProcessor = damage;
        args.unit = *archer;
        return dynamic_cast<Projectile&>(game.SpawnGameEntity(GetSpawn(name), place, &args));
    }

    std::unique_ptr<IProjectileLauncher> MakeLauncher(const std::string& name) {
        auto launcher = engine.GetAssets().Require<ProjectileLauncherGenerator>("data/" + name).GenerateProjectileLauncher();
        launcher->SetUnit(*archer);
        // No attack or skill is there to bring the damage up to date, so it's done here, once the
        // unit is known.
        launcher->GetProjectileInitializationArgs().damageProcessor->UpdateValues();
        return launcher;
    }
    /// In the order in which they came.
    std::vector<WorldProjectile*> GetProjectiles() {
        // The pointers are good only until the projectiles end, so fetch the list again after time
        // has passed.
        std::vector<WorldProjectile*> all;
        for (WorldGameEntity* entity : game.GetWorld().GetGameEntityAll()) {
            if (auto* projectile = dynamic_cast<WorldProjectile*>(entity)) all.push_back(projectile);
        }
        return all;
    }
    static void ExpectPlace(Vec2 place, Vec2 expected, float tolerance = 0.001f) {
        EXPECT_LT(glm::distance(place, expected), tolerance) << place.x << ", " << place.y << " is not " << expected.x << ", " << expected.y;
    }
    static Vec2 GetPlace(const Component& component) { return Vec2(component.GetTransform().GetPosition()); }
    // Goes through all levels because an effect doesn't hang on its projectile. The booms have a
    // duration of 0 and keep running, so the count adds up over a test.
    size_t CountExplosions() {
        size_t count = 0;
        for (const auto& level : engine.GetScene().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                for (const VFX* effect : root->GetComponentsBelow<VFX>()) count += effect->IsRunning();
            }
        }
        return count;
    }

    WorldEnemy* archer = nullptr;
    std::shared_ptr<PlainDamage> damage;
};

// ---- what flies

TEST_F(ProjectileTest, AnArrowFliesHitsAndEndsOnce) {
    Start();
    WorldEnemy& target = SpawnTarget({6.0f, 8.0f});
    // A damage scale of 3 leaves the direct hit at 10.
    auto& arrow = Shoot<WorldNonTargetingProjectile>("arrow", {.lifeSpan = 2.0f, .damageScale = 3.0f});
    const EntityRef<WorldProjectile> life = arrow;
    // Only the direction counts, not the length of 5: the arrow covers 5 units in 0.5 s, which
    // puts it at (3, 4), and needs about a second for the 10 units to the target. The angle is
    // that of 4 over 3.
    arrow.Launch(Vec3(3.0f, 4.0f, 0.0f));
    EXPECT_NEAR(arrow.GetTransform().GetAngles().z, 53.13f, 0.01f);
    engine.RunFor(0.5);
    ExpectPlace(GetPlace(arrow), {3.0f, 4.0f}, 0.2f);
    engine.RunFor(0.6);
    EXPECT_FALSE(life);
    EXPECT_EQ(GetLoss(target), 10);
    EXPECT_EQ(CountExplosions(), 1u);

    // Past everybody, until its time is over.
    const EntityRef<WorldProjectile> lost = Shoot<WorldNonTargetingProjectile>("arrow", {.lifeSpan = 0.5f});
    engine.RunFor(0.45);
    EXPECT_TRUE(lost);
    engine.RunFor(0.1);
    EXPECT_FALSE(lost);
    EXPECT_EQ(CountExplosions(), 2u);
    EXPECT_EQ(GetLoss(target), 10);
}

TEST_F(ProjectileTest, APiercingOneHitsEachOnce) {
    WriteProjectile("wheel", R"("WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {"speed": 0}, "OverlapProjectileCollisionHandler": {})");
    WriteProjectile("saw", R"("WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {"speed": 0},
        "OverlapProjectileCollisionHandler": {"allowMultipleCollision": true})");
    Start();
    // Both have a radius of 0.5: at scale 2 the wheel reaches up to 1.5.
    WorldEnemy& near = SpawnTarget({1.45f, 0.0f});
    WorldEnemy& far = SpawnTarget({1.55f, 0.0f});
    // It doesn't end when it hits and stays on top of the target, so a second hit would show
    // within the 0.9 s.
    Shoot<WorldProjectile>("wheel", {.projectileScale = 2.0f, .explodeOnHit = false});
    engine.RunFor(0.9);
    EXPECT_EQ(GetLoss(near), 10);
    EXPECT_EQ(GetLoss(far), 0);
    // Lets the wheel run out, so that only the saw is at work afterwards.
    engine.RunFor(0.5);

    // Hits fall at 0, 0.12 and so on up to 1.08 s, which makes ten; the eleventh would be due at
    // 1.2 s, just after the end at 1.19 s.
    Shoot<WorldProjectile>("saw", {.lifeSpan = 1.19f, .projectileScale = 2.0f, .explodeOnHit = false});
    engine.RunFor(2.0);
    // Every 0.12 s.
    EXPECT_EQ(GetLoss(near), 10 + 10 * 10);
}

TEST_F(ProjectileTest, OneThatTouchesSomebodyHitsOrBouncesOff) {
    WriteProjectile("spear", R"("CircleCollider": {"radius": 0.5}, "WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {}, "ColliderProjectileCollisionHandler": {"col": "."})");
    WriteProjectile("ball", R"("layer": "FriendlyDetector", "CircleCollider": {"radius": 0.5, "isTrigger": true}, "WorldNonTargetingProjectile": {},
        "StraightProjectileTrajectory": {}, "TriggerProjectileCollisionHandler": {"bounceOnCollision": true})");
    Start();
    WorldEnemy& target = SpawnTarget({3.0f, 0.0f});
    // The spear reports its hit through a solid collider and ends with it, while the ball below
    // uses a trigger and turns back.
    Shoot<WorldNonTargetingProjectile>("spear", {}).Launch(Vec3(1.0f, 0.0f, 0.0f));
    engine.RunFor(0.5);
    EXPECT_EQ(GetLoss(target), 10);
    EXPECT_TRUE(GetProjectiles().empty());

    auto& ball = Shoot<WorldNonTargetingProjectile>("ball", {.explodeOnHit = false});
    ball.Launch(Vec3(1.0f, 0.0f, 0.0f));
    // At 10 units per second the ball touches the target at x = 2 after 0.2 s, since both radii
    // are 0.5. The other 0.6 s take it back past its start.
    engine.RunFor(0.8);
    EXPECT_EQ(GetLoss(target), 20);
    EXPECT_LT(GetPlace(ball).x, -1.0f);
}

TEST_F(ProjectileTest, AMissileGoesAfterItsTarget) {
    WriteProjectile("bullet", R"("WorldTargetingProjectile": {}, "FollowProjectileTrajectory": {"speed": 1000})");
    Start();
    WorldEnemy& target = SpawnTarget({3.0f, 0.0f});
    auto& missile = Shoot<WorldTargetingProjectile>("missile", {.lifeSpan = 5.0f});
    EntityRef<WorldProjectile> life = missile;
    missile.Launch(*target.GetDamageable());
    // Moved after the launch, so a missile that kept its first direction would miss.
    target.GetTransform().SetPosition({0.0f, 5.0f, 0.0f});
    engine.RunFor(0.6);
    EXPECT_FALSE(life);
    EXPECT_EQ(GetLoss(target), 10);

    // Too fast to be seen near it.
    Shoot<WorldTargetingProjectile>("bullet", {}).Launch(*target.GetDamageable());
    engine.RunFor(0.1);
    EXPECT_EQ(GetLoss(target), 20);

    // Its target falls: it ends where that one was.
    WorldEnemy& other = SpawnTarget({0.0f, 5.0f});
    auto& late = Shoot<WorldTargetingProjectile>("missile", {.lifeSpan = 5.0f});
    life = late;
    late.Launch(*target.GetDamageable());
    engine.RunFor(0.2);
    // The missile drops its target at once but flies on to the last place. Somebody else stands on
    // that very spot and must not be hurt.
    target.Despawn(true);
    engine.RunFor(0.1);
    EXPECT_TRUE(life);
    EXPECT_EQ(late.GetTarget(), nullptr);
    engine.RunFor(0.3);
    EXPECT_FALSE(life);
    EXPECT_EQ(GetLoss(other), 0);
}

TEST_F(ProjectileTest, APassingOneGoesFromTargetToTarget) {
    // The bat doesn't end on reaching a target: it flies 3 units beyond it and looks for the next
    // one within 2.
    WriteProjectile("bat", R"("WorldTargetingProjectile": {"explodeOnReached": false},
        "PassingFollowProjectileTrajectory": {"speed": 10, "passingDistance": 3, "scanRadius": 2})");
    Start();
    // Passing the first by 3 takes the bat to (6, 0). From there the second is 1.5 away and is
    // chosen, while the third is 8 away and stays out of reach.
    WorldEnemy& first = SpawnTarget({3.0f, 0.0f});
    WorldEnemy& second = SpawnTarget({6.0f, 1.5f});
    WorldEnemy& away = SpawnTarget({6.0f, -8.0f});
    auto& bat = Shoot<WorldTargetingProjectile>("bat", {.lifeSpan = 3.0f, .explodeOnHit = false});
    const EntityRef<WorldProjectile> life = bat;
    bat.Launch(*first.GetDamageable());
    engine.RunFor(2.5);
    EXPECT_EQ(GetLoss(first), 10);
    EXPECT_EQ(GetLoss(second), 10);
    EXPECT_EQ(GetLoss(away), 0);
    // Nobody else was near; it has gone on.
    EXPECT_TRUE(life);
    EXPECT_GT(glm::distance(GetPlace(bat), GetPlace(second)), 10.0f);
}

TEST_F(ProjectileTest, ABoomerangComesBack) {
    WriteProjectile("boomerang", R"("WorldNonTargetingProjectile": {}, "BoomerangProjectileTrajectory": {"radius": 2, "angle": -45, "speed": 1})");
    Start();
    auto& boomerang = Shoot<WorldNonTargetingProjectile>("boomerang", {.lifeSpan = 10.0f});
    const EntityRef<WorldProjectile> life = boomerang;
    boomerang.Launch(Vec3(1.0f, 0.0f, 0.0f));
    // It flies out on a quarter of a circle with radius 2 around (1.414, -1.414) and back on the
    // mirrored one. A speed of 1 means one radian per second, so a step of 0.7854 s is an eighth
    // of a turn.
    for (const Vec2 place : {Vec2(1.414f, 0.586f), Vec2(2.828f, 0.0f), Vec2(1.414f, -0.586f)}) {
        engine.RunFor(0.7854);
        ExpectPlace(GetPlace(boomerang), place, 0.05f);
    }
    // The whole way takes 3.1416 s. This stops at about 3.106 s, just before the end, and the next
    // 0.1 s go past it. The life span of 10 s plays no part.
    engine.RunFor(0.75);
    EXPECT_TRUE(life);
    ExpectPlace(GetPlace(boomerang), {0.0f, 0.0f}, 0.12f);
    engine.RunFor(0.1);
    EXPECT_FALSE(life);
}

TEST_F(ProjectileTest, AnExplosionHurtsAllAround) {
    WriteProjectile("bomb", R"("WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {}, "OverlapProjectileCollisionHandler": {},
        "ProjectileExplosionEffect": {"explosionRadius": 1, "damageMultiplier": 1.5})");
    Start();
    damage->SetDamage(101);
    WorldEnemy& target = SpawnTarget({3.0f, 0.0f});
    WorldEnemy& neighbour = SpawnTarget({3.0f, 2.0f});
    // The damage scale widens the explosion: a radius of 1 alone wouldn't reach the neighbour 2
    // units away. It doesn't raise the losses, which are 101 from the hit and 101 * 1.5 = 151.5,
    // cut to 151, from the explosion.
    Shoot<WorldNonTargetingProjectile>("bomb", {.damageScale = 2.0f}).Launch(Vec3(1.0f, 0.0f, 0.0f));
    engine.RunFor(0.5);
    EXPECT_EQ(GetLoss(target), 101 + 151);
    EXPECT_EQ(GetLoss(neighbour), 151);
}

TEST_F(ProjectileTest, ItCanLeaveSomethingBehind) {
    WriteContent("data/cloud.json", R"({"class": "Prefab", "name": "Cloud", "CircleDamageObject": {"damageRadius": 1}})");
    WriteContent("data/leave.json", R"({"class": "ProjectileDamageObjectSpawnAction", "damageMultiplier": 0.5, "damageObjectSpawnerGenerator":
        {"class": "DamageObjectSpawnerGenerator", "objectSpawn": {"referenceGo": "data/cloud"}, "doStats": {"repeat": 2, "repeatDelay": 0.5, "lifeSpan": 0.2}}})");
    Start();
    WorldEnemy& target = SpawnTarget({3.0f, 0.0f});
    // Starts 0.8 away from the target, close enough to hit at once, and the clouds with a radius
    // of 1 reach it from there too.
    auto& arrow = Shoot<WorldProjectile>("arrow", {.lifeSpan = 0.1f}, {2.2f, 0.0f, 0.0f});
    // The action is called by hand while the arrow is alive. It leaves two clouds, 0.5 s apart,
    // and each takes half of 10.
    engine.GetAssets().Require<ProjectileAction>("data/leave").Invoke(arrow);
    engine.RunFor(1.0);
    EXPECT_EQ(GetLoss(target), 10 + 2 * 5);
}

// ---- what sends them

TEST_F(ProjectileTest, VolleysSpread) {
    WriteLauncher("fan", "NonTargetLauncherGenerator", "arrow", R"("projectileCount": 3)", R"("launcherType": "CircularLauncher", "circularMaxAngle": 90)");
    WriteProjectile("moon", R"("WorldNonTargetingProjectile": {}, "CircleProjectileTrajectory": {"radius": 1, "speed": 2})");
    WriteLauncher("ring", "NonTargetLauncherGenerator", "moon", R"("projectileCount": 4)", R"("launcherType": "CircleLauncher", "circleRadius": 2)");
    Start();
    const auto fan = MakeLauncher("fan");
    dynamic_cast<NonTargetLauncher&>(*fan).SetTargetPoint({5.0f, 0.0f, 0.0f});
    // The routine runs up to its first wait right away, so the projectiles are there before any
    // frame has passed.
    archer->StartRoutine(fan->LaunchRoutine());
    std::vector<WorldProjectile*> all = GetProjectiles();
    ASSERT_EQ(all.size(), 3u);
    // As in the modules, the first goes straight at the target and the others follow in steps of
    // 90 / 3 degrees.
    for (size_t i = 0; i < 3; ++i) EXPECT_NEAR(all[i]->GetTransform().GetAngles().z, 30.0f * float(i), 0.01f);
    // Clears the field for the ring. The pointers in the list aren't used again before it's filled
    // anew.
    for (WorldProjectile* projectile : all) projectile->Explode();

    const auto ring = MakeLauncher("ring");
    archer->StartRoutine(ring->LaunchRoutine());
    all = GetProjectiles();
    ASSERT_EQ(all.size(), 4u);
    const Vec2 places[] = {{2.0f, 0.0f}, {0.0f, 2.0f}, {-2.0f, 0.0f}, {0.0f, -2.0f}};
    for (size_t i = 0; i < 4; ++i) ExpectPlace(GetPlace(*all[i]), places[i]);
    // Each circles around its own place, a quarter ahead of the one before.
    engine.RunFor(0.7854);
    // At speed 2 a moon turns by 2 * 0.7854 radians, a quarter, in this time. The first is then 1
    // above its place, the second 1 to the left of its own, and so on round.
    const Vec2 later[] = {{2.0f, 1.0f}, {-1.0f, 2.0f}, {-2.0f, -1.0f}, {1.0f, -2.0f}};
    for (size_t i = 0; i < 4; ++i) ExpectPlace(GetPlace(*all[i]), later[i], 0.05f);
}

TEST_F(ProjectileTest, VolleysAreRepeatedAndTargetsShared) {
    WriteLauncher("swarm", "TargetLauncherGenerator", "missile", R"("projectileCount": 5, "repeat": 3, "repeatDelay": 0.5, "lifeSpan": 9)",
                  R"("targetLauncherTracer": "Multi", "targetScanEnabled": true, "targetScanRadius": 10)");
    WriteLauncher("blind", "TargetLauncherGenerator", "missile", "", R"("targetScanEnabled": false)");
    Start();
    WorldEnemy& first = SpawnTarget({9.0f, 0.0f});
    WorldEnemy& second = SpawnTarget({0.0f, 9.0f});
    const auto blind = MakeLauncher("blind");
    // Without a scan and without a target it sends nothing; one missile from it would make the
    // count below 6.
    archer->StartRoutine(blind->LaunchRoutine());
    const auto swarm = MakeLauncher("swarm");
    const RoutineHandle run = archer->StartRoutine(swarm->LaunchRoutine());
    engine.RunFor(0.1);
    const std::vector<WorldProjectile*> all = GetProjectiles();
    ASSERT_EQ(all.size(), 5u);
    // The targets take turns, so of five missiles the first gets three and the second two.
    for (size_t i = 0; i < 5; ++i) EXPECT_EQ(dynamic_cast<WorldTargetingProjectile*>(all[i])->GetTarget(), (i % 2 ? second : first).GetDamageable()) << i;
    engine.RunFor(0.5);
    EXPECT_EQ(GetProjectiles().size(), 10u);
    // At 1.1 s the third volley is out and no delay follows it, so the routine is over while
    // missiles are still flying.
    engine.RunFor(0.5);
    EXPECT_FALSE(run.IsRunning());
    engine.RunFor(1.5);
    // Three volleys of three missiles for the first and of two for the second.
    EXPECT_EQ(GetLoss(first), 3 * 3 * 10);
    EXPECT_EQ(GetLoss(second), 3 * 2 * 10);
}

TEST_F(ProjectileTest, HeldOnesWaitForSomebody) {
    WriteLauncher("held", "MultiTargetLauncherGenerator", "missile", R"("projectileCount": 2, "lifeSpan": 3)", R"("delay": 1, "randPointDistance": 1, "scanRadius": 5)");
    Start();
    auto held = MakeLauncher("held");
    archer->StartRoutine(held->LaunchRoutine());
    engine.RunFor(0.5);
    archer->StartRoutine(held->LaunchRoutine());
    // Both volleys are still waiting. They have to go on without the launcher, which the test
    // gives up here.
    held.reset();
    engine.RunFor(0.4);
    EXPECT_EQ(GetProjectiles().size(), 4u);
    engine.RunFor(0.2);
    // Nobody was there for the first two.
    EXPECT_EQ(GetProjectiles().size(), 2u);
    // The first volley's wait ended at 1 s with nobody in range, and its two missiles vanished.
    // The second ends its wait at 1.5 s, finds this target and hits it twice.
    WorldEnemy& target = SpawnTarget({4.0f, 0.0f});
    engine.RunFor(1.0);
    EXPECT_EQ(GetLoss(target), 20);
}

TEST_F(ProjectileTest, AwakeningAddsToEachCastAnew) {
    WriteLauncher("storm", "SkillTargetLauncherGenerator", "missile", R"("projectileCount": 1, "damage": 5)",
                  R"("targetLauncherTracer": "Multi", "targetScanEnabled": true, "awakeningStats": {"projectileCount": [0, 1, 2]}, "levelStats": {"damage": {"BaseValue": 7}})");
    Start();
    struct : Skill {
        using Skill::Skill;
        // The test changes this between the updates and the launcher reads it through the skill,
        // so the skill must outlive the launcher.
        int32_t awakening = 0;
        int32_t GetAwakening() const override { return awakening; }
    } skill(0.0f, {});
    const auto& generator = engine.GetAssets().Require<ProjectileLauncherGenerator>("data/storm");
    // The 5 of the launcher and the 7 of the first level.
    EXPECT_EQ(generator.GetDamageAt(1), 12);
    const auto launcher = generator.GenerateProjectileLauncher();
    auto& skillLauncher = dynamic_cast<ISkillProjectileLauncher&>(*launcher);
    skillLauncher.SetSkill(skill);
    launcher->SetUnit(*archer);
    // The awakening is an index into the list: 2 adds 2 to the one projectile, and 3 lies past the
    // end and adds nothing. The repeated 2 shows that an update starts from the base again; adding
    // to the last result would give 5.
    for (const auto& [awakening, count] : {std::pair(2, 3), std::pair(2, 3), std::pair(3, 1)}) {
        skill.awakening = awakening;
        skillLauncher.UpdateValues();
        EXPECT_EQ(launcher->GetProjectileInitializationArgs().launcherStats->projectileCount, count);
    }
}

TEST_F(ProjectileTest, AnArcherShootsAtItsTarget) {
    WriteLauncher("bow", "AttackTargetLauncherGenerator", "missile", R"("projectileCount": 2, "launchInterval": 0.5, "lifeSpan": 5)", R"("randomOffset": false)");
    WriteUnit("bowman", R"({"class": "ShootingAttack", "projectileLauncherGenerator": "data/bow"})", R"("AttackSpeed": 0.1)");
    Start();
    WorldEnemy& target = SpawnTarget({8.0f, 0.0f});
    WorldEnemy& bowman = Spawn("bowman", {0.0f, 0.0f}, &target);
    bowman.GetAttackable()->Attack();
    // The second missile is due 0.5 s after the first. At 0.55 s only one has left, and the attack
    // still counts as going on.
    engine.RunFor(0.55);
    EXPECT_TRUE(bowman.GetAttackable()->IsAttacking());
    EXPECT_EQ(GetProjectiles().size(), 1u);
    // By 0.7 s the second has left too. The attack ends then and doesn't wait for the missiles to
    // arrive.
    engine.RunFor(0.15);
    EXPECT_FALSE(bowman.GetAttackable()->IsAttacking());
    engine.RunFor(2.0);
    EXPECT_EQ(GetLoss(target), 20);
}
