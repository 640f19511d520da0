/*
 * Checks the modules that a unit carries and that act by themselves at intervals: buffs, healing,
 * pulses, spawned objects, projectiles, beams and shields. Prepare writes one generator, starts
 * the game with the tower and activates the module made from it; tests that need more content or
 * another carrier do these steps one by one. From then on the module runs on game time, and the
 * tests look at losses, flags and spawned entities. Deactivate is expected to take back what is
 * still in effect. The last test is about a wandering unit and uses no module.
 */
#include "battle/effects/IEffectable.h"
#include "combat/modules/ModuleGenerators.h"
#include "combat/modules/RandomMovement.h"
#include "combat/objects/DamageObject.h"
#include "combat/objects/Shield.h"
#include "combat/projectiles/WorldProjectile.h"
#include "engine/render/LineRenderer.h"
#include "framework/GameLayers.h"
#include "progression/stats/UnitStatCollection.h"
#include "tests/combat/CombatTest.h"

#include <glm/geometric.hpp>

/// A tower at (3, 0) with one module. Ghouls have 1,000 health and lose 10 with each hit.
class ModuleTest : public CombatTest {
protected:
    // The arrow's speed of 0.001 keeps it practically where it was launched, so its place and
    // angle can still be read a moment later.
    ModuleTest() {
        WriteUnit("ghoul", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable"})");
        WriteContent("data/cloud.json", R"({"class": "Prefab", "name": "Cloud", "CircleDamageObject": {"damageRadius": 1}})");
        WriteContent("data/arrow.json", R"({"class": "Prefab", "WorldNonTargetingProjectile": {}, "StraightProjectileTrajectory": {"lookAtMoveDirection": true, "speed": 0.001}, "OverlapProjectileCollisionHandler": {}})");
        WriteContent("data/laser.json", R"({"class": "Prefab", "name": "Laser", "LineRenderer": {}, "children": [{"name": "End", "CircleCollider": {}}],
            "SurfaceLaser": {"beam": ".", "muzzlePoint": ".", "damageCol": "End", "damageInterval": 0.5, "duration": 3}})");
        WriteContent("data/lightning.json", R"({"class": "Prefab", "name": "Lightning", "LineRenderer": {}, "Chain": {"line": "."},
            "ChainLightning": {"chains": ["."], "duration": 1, "damageInterval": 0.6}})");
    }

    // `fields` follows a comma and so must hold at least one field. The class name is given
    // without its "Generator" ending.
    void WriteModule(const std::string& name, const std::string& className, const std::string& fields) {
        WriteContent("data/" + name + ".json", R"({"class": ")" + className + R"(Generator", )" + fields + "}");
    }
    // Puts the tower on the other side: it's spawned from the same prefab as the ghouls, so its
    // layer and its enemy mask are changed for it to fight them. Content is written before this.
    void Start() {
        CombatTest::Start();
        tower = &Spawn("ghoul", {3.0f, 0.0f});
        tower->GetObject().SetLayer(GameUtils::Layers::Friendly);
        tower->SetEnemyMask(GameUtils::Layers::EnemyFlag);
    }
    // The unit has to be known before the module is activated. The member holds just one module,
    // so deactivate the last one before calling this again.
    void Activate(const std::string& name) {
        module = std::dynamic_pointer_cast<IUnitModule>(engine.GetAssets().Require<ModuleGenerator>("data/" + name).GenerateModule());
        module->SetUnit(*tower);
        module->Activate();
    }
    void Prepare(const std::string& className, const std::string& fields) {
        WriteModule("module", className, fields);
        Start();
        Activate("module");
    }
    /// In the order in which they came.
    template <class T>
    std::vector<T*> Find() {
        // These are plain pointers into the world, so search again after time has passed instead
        // of keeping them.
        std::vector<T*> found;
        for (WorldGameEntity* entity : game.GetWorld().GetGameEntityAll()) {
            if (auto* each = dynamic_cast<T*>(entity)) found.push_back(each);
        }
        return found;
    }

    // The carrier of the module; the shield test points it at another unit before it activates
    // anything.
    WorldEnemy* tower = nullptr;
    std::shared_ptr<IUnitModule> module;
};

TEST_F(ModuleTest, ABuffIsOnForAPartOfEachInterval) {
    Prepare("FriendBuffModule", R"("interval": 5, "buffDuration": 2, "buffStatName": "MoveSpeed", "buffStatModifierOperator": "PercentAdd", "buffValue": 0.5)");
    const UnitStat& speed = *tower->GetUnitStats()->GetStatCollection().GetStatByName("MoveSpeed");
    const double start = Time::Now();
    // The buff is on from 5 s to 7 s and again from 10 s. The map keeps the seconds sorted, which
    // matters because time can only go forward.
    for (const auto& [second, value] : std::map<double, double>{{4.9, 1.0}, {5.1, 1.5}, {6.9, 1.5}, {7.1, 1.0}, {9.9, 1.0}, {10.1, 1.5}}) {
        // Runs up to a moment counted from `start`, so that rounding to frames doesn't add up over
        // the steps.
        engine.RunFor(start + second - Time::Now());
        EXPECT_DOUBLE_EQ(speed.GetCurrentValue(), value) << second;
    }
    // This falls at 10.1 s, while the buff is on, so it has to be taken back at once. The 6 s
    // after it are longer than an interval and would show another one.
    module->Deactivate();
    EXPECT_DOUBLE_EQ(speed.GetCurrentValue(), 1.0);
    engine.RunFor(6.0);
    EXPECT_DOUBLE_EQ(speed.GetCurrentValue(), 1.0);
}

TEST_F(ModuleTest, HealsWhoIsAlive) {
    Prepare("SelfHealModule", R"("interval": 1, "healthRegen": 30)");
    tower->GetDamageable()->TakeDamage(500);
    // Two heals of 30 fit into 2.1 s: 500 - 60 = 440.
    engine.RunFor(2.1);
    EXPECT_EQ(GetLoss(*tower), 440);
}

TEST_F(ModuleTest, APulseHurtsWhoStandsAroundAndMayEndTheBattle) {
    Prepare("DamageModule", std::string(R"("interval": 1, "damageRadius": 2, )") + Hits);
    // The tower is at 3 and the radius is 2, so this one at distance 1 is inside and the next at
    // distance 3 is outside.
    WorldEnemy& near = Spawn("ghoul", {4.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {0.0f, 0.0f});
    engine.RunFor(1.1);
    EXPECT_EQ(GetLoss(near), 10);
    EXPECT_EQ(GetLoss(far), 0);

    const std::weak_ptr<IUnitModule> dropped = module;
    // The second pulse sets this off from within the module's own work: the hit clears the world,
    // stops the module and drops the test's pointer to it. The module must get through the rest of
    // its pulse and still be freed afterwards, which the weak pointer shows.
    const Subscription end = near.GetDamageable()->OnHealthChangedEvent.Add([this](int64_t) {
        game.DespawnGameEntityAll(true);
        module->Deactivate();
        module.reset();
    });
    engine.RunFor(1.1);
    EXPECT_TRUE(dropped.expired());
}

TEST_F(ModuleTest, AStatusEffectLastsAsLongAsTheModuleSays) {
    // The module's 0.5 s replace the 60 s of the generator. The stun comes at 1 s and is gone at
    // 1.5 s, so the check at 1.6 s falls before the next pulse.
    Prepare("StatusEffectModule", R"("interval": 1, "duration": 0.5, "effectRadius": 2, "statusEffectProcessor": {"statusEffectGenerators": [{"class": "StunEffectGenerator", "duration": 60}]})");
    const WorldEnemy& ghoul = Spawn("ghoul", {4.0f, 0.0f});
    engine.RunFor(1.1);
    EXPECT_EQ(ghoul.GetEffectable()->GetStatus(), EEffectStatus::Stun);
    engine.RunFor(0.5);
    EXPECT_EQ(ghoul.GetEffectable()->GetStatus(), EEffectStatus::None);
}

TEST_F(ModuleTest, ABurstStaysWhereItsTargetWasAndGoesWithTheModule) {
    // A life span of 0 doesn't end the clouds by itself; with `manageDoLife` they last until the
    // module is deactivated.
    Prepare("DOSpawnModule", std::string(R"("interval": 1, "scanRadius": 2, "spawnPoint": "Target", "manageDoLife": true, "doSpawn": {"referenceGo": "data/cloud"},
        "doStats": {"spawnCount": 3, "spawnInterval": 0.5, "lifeSpan": 0}, )") + Hits);
    // It looks around the middle of the field, not around itself.
    WorldEnemy& bystander = Spawn("ghoul", {4.0f, 0.0f});
    engine.RunFor(1.2);
    EXPECT_TRUE(Find<DamageObject>().empty());
    WorldEnemy& target = Spawn("ghoul", {0.0f, 1.0f});
    // The cast falls at about 2 s and its clouds at 2, 2.5 and 3 s. The target is moved while the
    // burst is under way, yet all three have to appear at its first place.
    engine.RunFor(1.0);
    target.GetTransform().SetPosition({-9.0f, 0.0f, 0.0f});
    engine.RunFor(1.0);
    const std::vector<DamageObject*> clouds = Find<DamageObject>();
    ASSERT_EQ(clouds.size(), 3u);
    for (const DamageObject* cloud : clouds) EXPECT_EQ(Vec2(cloud->GetTransform().GetPosition()), Vec2(0.0f, 1.0f));
    EXPECT_EQ(GetLoss(bystander), 0);
    engine.RunFor(0.5);
    module->Deactivate();
    EXPECT_TRUE(Find<DamageObject>().empty());
}

TEST_F(ModuleTest, LaunchersFanOutOrFireFromARing) {
    // The scan radius of 2 is again around the middle of the field, which is why the ghoul stands
    // at -1.5 and not beside the tower.
    static constexpr const char* Common = R"("interval": 1, "scanRadius": 2, "projectileSpawn": {"referenceGo": "data/arrow"}, )";
    WriteModule("fan", "ProjectileLauncherModule", std::string(Common) + Hits + R"(, "launcherType": "NonTargeting", "maxAngle": 90, "launcherStats": {"projectileCount": 3})");
    WriteModule("ring", "ProjectileLauncherModule", std::string(Common) + Hits + R"(, "launcherType": "Circle", "circleRadius": 3, "launcherStats": {"projectileCount": 4})");
    Start();
    Spawn("ghoul", {-1.5f, 0.0f});
    struct Shot {
        Vec2 from;
        float degrees;
    };
    // The fan starts straight at the target and adds 90 / 3 = 30 degrees per shot. The ring starts
    // at angle 0 and goes round in quarters, each arrow turned to the target from its own place:
    // from (3, 3) to (-1.5, 0) the way is (-4.5, -3), or 180 + 33.69 degrees.
    const std::map<std::string, std::vector<Shot>> expected{
        {"fan", {{{3.0f, 0.0f}, 180.0f}, {{3.0f, 0.0f}, 210.0f}, {{3.0f, 0.0f}, 240.0f}}},
        {"ring", {{{6.0f, 0.0f}, 180.0f}, {{3.0f, 3.0f}, 213.69f}, {{0.0f, 0.0f}, 180.0f}, {{3.0f, -3.0f}, 146.31f}}}};
    for (const auto& [name, shots] : expected) {
        Activate(name);
        engine.RunFor(1.1);
        const std::vector<WorldProjectile*> projectiles = Find<WorldProjectile>();
        ASSERT_EQ(projectiles.size(), shots.size()) << name;
        for (size_t i = 0; i < shots.size(); ++i) {
            const Transform& transform = projectiles[i]->GetTransform();
            EXPECT_LT(glm::distance(Vec2(transform.GetPosition()), shots[i].from), 0.01f) << name << i;
            EXPECT_NEAR(transform.GetAngles().z, shots[i].degrees, 0.1f) << name << i;
        }
        // The wait lets the old arrows end, or they would be counted with those of the next
        // launcher.
        module->Deactivate();
        engine.RunFor(1.1);
    }
}

TEST_F(ModuleTest, BeamsHangOnTheirUnitShotByShot) {
    Prepare("LaserGenModule", std::string(R"("interval": 1, "scanRadius": 2, "laserDuration": 1, "laserSpawn": {"referenceGo": "data/laser"}, )") + Hits);
    Spawn("ghoul", {4.0f, 0.0f});
    // The beam exists under the tower from activation on and is merely switched on and off. This
    // reference is good until Deactivate, which removes the object.
    const LineRenderer& line = *tower->GetObject().GetComponentBelow<LineRenderer>();
    EXPECT_EQ(line.GetTransform().GetPosition(), Vec3(3.0f, 0.0f, 0.0f));
    // The next interval counts from the end of a shot: on from 1 s to 2 s, off until 3 s, then on
    // again. The checks fall at 0.9, 1.1, 1.9, 2.2 and 3.2 s.
    for (const auto& [wait, isOn] : std::vector<std::pair<double, bool>>{{0.9, false}, {0.2, true}, {0.8, true}, {0.3, false}, {1.0, true}}) {
        engine.RunFor(wait);
        EXPECT_EQ(line.IsEnabled(), isOn) << Time::Now();
    }
    module->Deactivate();
    EXPECT_EQ(tower->GetObject().GetComponentBelow<LineRenderer>(), nullptr);
}

TEST_F(ModuleTest, AShieldHangsOnItsTargetUntilItExplodes) {
    // The carrier needs a damageable that accepts shields, so the usual ghoul won't do here.
    WriteContent("data/golem.json", R"({"class": "Prefab", "layer": "Friendly", "WorldEnemy": {"enemyMask": "Enemy", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 1000, "AttackDamage": 10}}},
        "CircleCollider": {}, "PlainAnimator": {}, "EmptyAttack": {}, "ExtendableDamageable": {"isShieldable": true}})");
    WriteContent("data/shield.json", R"({"class": "Prefab", "Shield": {"duration": 2, "defendRatio": 0.5, "hasExplosion": true, "explosionRadius": 3}})");
    WriteModule("module", "SelfShieldModule", std::string(R"("interval": 1, "scanRadius": 2, "shieldSpawn": {"referenceGo": "data/shield"}, )") + Hits);
    Start();
    tower = &Spawn("golem", {1.0f, 0.0f});
    Activate("module");
    const WorldEnemy& ghoul = Spawn("ghoul", {});
    engine.RunFor(1.1);
    // With a ratio of 0.5 the shield keeps off half of the 100.
    tower->GetDamageable()->TakeDamage(100);
    EXPECT_EQ(GetLoss(*tower), 50);
    // The shield came at 1 s and lasts 2 s, so at 3.2 s it has run out and its explosion has hit
    // the ghoul.
    engine.RunFor(2.1);
    EXPECT_TRUE(Find<Shield>().empty());
    EXPECT_EQ(GetLoss(ghoul), 10);
    // Taken away early it doesn't explode.
    engine.RunFor(1.1);
    EXPECT_EQ(Find<Shield>().size(), 1u);
    module->Deactivate();
    engine.RunFor(1.0);
    EXPECT_TRUE(Find<Shield>().empty());
    EXPECT_EQ(GetLoss(ghoul), 10);
}

TEST_F(ModuleTest, AWandererKeepsItsPaceAndLooksAhead) {
    WriteUnit("wanderer", R"({"class": "RandomMovement"}, {"class": "Animator"})");
    CombatTest::Start();
    WorldEnemy& wanderer = Spawn("wanderer", {});
    // The wanderer starts at (0, 0), below its area, and gets 3 s to walk in before anything is
    // checked.
    wanderer.GetObject().GetComponent<RandomMovement>()->Initialize({-3.0f, 1.0f}, {3.0f, 2.0f}, 5);
    EXPECT_EQ(wanderer.GetObject().GetLayer(), 5);
    engine.RunFor(3.0);
    int turns = 0;
    for (int i = 0; i < 600; ++i) {
        const Vec2 before = GetPlace(wanderer);
        const float forward = wanderer.GetForward().x;
        engine.RunFrame();
        const Vec2 way = GetPlace(wanderer) - before;
        // In the frame of a turn the way may still belong to the old direction, so only the other
        // frames are compared: there the step and the look must have the same sign.
        if (forward != wanderer.GetForward().x) ++turns;
        else if (way.x != 0.0f) EXPECT_GT(way.x * forward, 0.0f);
        // At most 2 units per second, in frames of a sixtieth, with a little room for rounding.
        EXPECT_LT(glm::length(way), 2.0f / 60.0f + 0.001f);
        EXPECT_GE(GetPlace(wanderer).y, 0.999f);
    }
    EXPECT_GT(turns, 1);
}
