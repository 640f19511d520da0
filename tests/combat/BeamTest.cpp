/*
 * Checks when beams hit, whom they hit, where they end and when they are over. The Make functions
 * build a prefab from JSON, and Launch writes it, starts the engine and spawns a knight and his
 * beam, switched off. A test then places its ghouls, calls Activate and SetTarget in this order,
 * and lets time pass. The last test goes without Launch: there the beams hang on the hand of a
 * unit and are driven by its attack.
 */
#include "battle/attacks/BaseAttack.h"
#include "combat/beams/BaseLaser.h"
#include "combat/beams/ChainLightning.h"
#include "engine/render/LineRenderer.h"
#include "framework/GameLayers.h"
#include "tests/combat/CombatTest.h"

/// A knight at (0, 0) with a beam of damage 100, and ghouls with 1,000 health.
class BeamTest : public CombatTest {
protected:
    BeamTest() { WriteUnit("ghoul", R"({"class": "EmptyAttack"})"); }

    // The components stand between two commas, so they must not be empty. "Muzzle" and "End" are
    // there for the components to refer to.
    static std::string MakeLaser(const std::string& components) {
        return R"({"class": "Prefab", "name": "Beam", "LineRenderer": {}, )" + components + R"(, "children": [{"name": "Muzzle"}, {"name": "End", "CircleCollider": {"radius": 0.5}}]})";
    }
    static std::string MakeLightning(const std::string& fields) {
        std::string chains;
        for (int i = 0; i < 3; ++i) chains += std::string(i > 0 ? ", " : "") + R"({"name": "Chain)" + std::to_string(i) + R"(", "LineRenderer": {}, "Chain": {"line": "."}})";
        return R"({"class": "Prefab", "name": "Lightning", "ChainLightning": {"chains": ["Chain0", "Chain1", "Chain2"], )" + fields + R"(}, "children": [)" + chains + "]}";
    }

    // The prefab must be written before Start, and the args must be filled before the spawn that
    // reads them. The knight is a ghoul moved to the Friendly layer, so a beam that looks for
    // EnemyFlag passes him by. If the prefab holds no Beam, the cast throws std::bad_cast.
    template <class Beam, class Args>
    Beam& Launch(const std::string& prefab) {
        WriteContent("data/beam.json", prefab);
        Start();
        knight = &Spawn("ghoul", {});
        knight->GetObject().SetLayer(GameUtils::Layers::Friendly);
        Args args;
        args.targetMask = GameUtils::Layers::EnemyFlag;
        args.damageProcessor = std::make_shared<PlainDamage>(*knight);
        args.damageProcessor->SetDamage(100);
        auto& beam = dynamic_cast<Beam&>(game.SpawnGameEntity(GetSpawn("beam"), {}, &args));
        beam.Deactivate();
        return beam;
    }
    BaseLaser& LaunchLaser(const std::string& components) { return Launch<BaseLaser, LaserInitializationArgs>(MakeLaser(components)); }

    // Null until Launch has run.
    WorldEnemy* knight = nullptr;
};

TEST_F(BeamTest, ALaserBurnsMoreAndMoreAndFollowsItsTarget) {
    BaseLaser& laser = LaunchLaser(R"("Laser": {"beam": ".", "muzzlePoint": "Muzzle", "startDelay": 0.5},
        "LaserIncreaseDamageHandler": {"damageInterval": 0.2, "damageMultiplierIncrease": 0.5, "maxDamageMultiplier": 2})");
    WorldEnemy& ghoul = Spawn("ghoul", {3.0f, 0.0f});
    std::vector<int64_t> losses;
    // Notes the total loss at each hit. The multiplier goes 1, 1.5, 2 and stays at its maximum of
    // 2, so the hits of 100, 150, 200 and 200 add up to 100, 250, 450 and 650.
    const Subscription hits = laser.OnDamagedEvent.Add([&] { losses.push_back(GetLoss(ghoul)); });
    laser.Activate();
    laser.SetTarget(*ghoul.GetDamageable());
    engine.RunFor(0.45);
    const auto& beam = *laser.GetObject().GetComponent<LineRenderer>();
    // After 0.45 seconds the startDelay of 0.5 isn't over yet.
    EXPECT_FALSE(beam.IsEnabled());
    ghoul.GetTransform().SetPosition({0.0f, 2.0f, 0.0f});
    engine.RunFor(1.0);
    EXPECT_EQ(losses, (std::vector<int64_t>{100, 250, 450, 650}));
    EXPECT_TRUE(beam.IsEnabled());
    EXPECT_EQ(beam.GetPoints().at(1), Vec3(0.0f, 2.0f, 0.0f));

    // The next ghoul is the same object in another life.
    ghoul.Despawn(true);
    // The laser must not take the new ghoul for its old target, though the object is the same. It
    // has to be finished at once, without another frame.
    Spawn("ghoul", {3.0f, 0.0f});
    EXPECT_TRUE(laser.IsFinished());
    laser.Deactivate();
    EXPECT_FALSE(beam.IsEnabled());
}

TEST_F(BeamTest, ABoxBetweenItsEndsHitsOnceWithoutAnInterval) {
    BaseLaser& laser = LaunchLaser(R"("NonTargetLaser": {"beam": ".", "muzzlePoint": "Muzzle", "delay": 0.2, "totalDuration": 1, "maxLen": 8},
        "LaserBoxAreaDamageHandler": {"damageDelay": 0.5, "damageInterval": 0, "boxSize": [8, 1]})");
    // The box is 8 long and 1 wide and lies along the beam, which points up from (0, 0). It covers
    // the ghoul at (0, 7), while the one at (2, 3) stands beside it.
    WorldEnemy& target = Spawn("ghoul", {0.0f, 3.0f});
    WorldEnemy& behind = Spawn("ghoul", {0.0f, 7.0f});
    WorldEnemy& beside = Spawn("ghoul", {2.0f, 3.0f});
    laser.Activate();
    laser.SetTarget(*target.GetDamageable());
    // It aims at where the lost one was last.
    target.Despawn(true);
    engine.RunFor(0.9);
    EXPECT_EQ(laser.GetEndPoint(), Vec3(0.0f, 8.0f, 0.0f));
    EXPECT_FALSE(laser.IsFinished());
    EXPECT_EQ(GetLoss(behind), 100);
    EXPECT_EQ(GetLoss(beside), 0);
    // This makes 1.1 seconds in all. The delay of 0.2 is part of the totalDuration of 1, or the
    // laser would last until 1.2.
    engine.RunFor(0.2);
    EXPECT_TRUE(laser.IsFinished());
}

TEST_F(BeamTest, TheEndOfASurfaceLaserCreepsOn) {
    // The end starts 1 from the muzzle and moves at 2 per second for 2 seconds: 1 + 2 * 2 = 5,
    // just where the far ghoul stands. The near one at 1 is hit right away.
    BaseLaser& laser = LaunchLaser(R"("SurfaceLaser": {"beam": ".", "muzzlePoint": "Muzzle", "damageCol": "End", "damageInterval": 0.5, "laserSpeed": 2, "duration": 2, "startPointDistance": 1})");
    WorldEnemy& near = Spawn("ghoul", {1.0f, 0.0f});
    WorldEnemy& far = Spawn("ghoul", {5.0f, 0.0f});
    laser.Activate();
    laser.SetTarget(*far.GetDamageable());
    engine.RunFor(0.1);
    EXPECT_EQ(GetLoss(near), 100);
    EXPECT_EQ(GetLoss(far), 0);
    engine.RunFor(2.5);
    EXPECT_NEAR(laser.GetEndPoint().x, 5.0f, 0.1f);
    EXPECT_GT(GetLoss(far), 0);
    EXPECT_TRUE(laser.IsFinished());
}

TEST_F(BeamTest, ALightningJumpsOnAndHurtsAllOfThem) {
    auto& lightning = Launch<ChainLightning, LightningInitializationArgs>(MakeLightning(R"("delay": 0.2, "duration": 1, "damageInterval": 0.5, "scanRadius": 3)"));
    WorldEnemy& first = Spawn("ghoul", {2.0f, 0.0f});
    WorldEnemy& second = Spawn("ghoul", {4.0f, 0.0f});
    // It stands 5 from the second ghoul, beyond the scanRadius of 3. The second is 2 from the
    // first and within reach.
    WorldEnemy& distant = Spawn("ghoul", {9.0f, 0.0f});
    lightning.Activate();
    lightning.SetTarget(*first.GetDamageable());
    // Each jump takes the delay of 0.2, and then the lightning stays for its duration of 1: 0.2 +
    // 0.2 + 1 = 1.4 seconds. The limit of 5 in the loop ends the test if the routine never does.
    const double start = Time::Now();
    const RoutineHandle chain = knight->StartRoutine(lightning.ChainRoutine());
    while (chain.IsRunning() && Time::Now() - start < 5.0) engine.RunFrame();
    // Two jumps, of which the second finds nobody.
    EXPECT_NEAR(Time::Now() - start, 1.4, 0.1);
    EXPECT_EQ(GetLoss(first), 300);
    EXPECT_EQ(GetLoss(second), 200);
    EXPECT_EQ(GetLoss(distant), 0);
    const std::vector<LineRenderer*> lines = lightning.GetObject().GetComponentsBelow<LineRenderer>();
    // The lines come in the order of the children. The second one leads from the first ghoul to
    // the second, and the third stays off because its jump found nobody.
    EXPECT_EQ(lines[1]->GetPoints(), (std::vector<Vec3>{{2.0f, 0.0f, -1.0f}, {4.0f, 0.0f, -1.0f}}));
    EXPECT_FALSE(lines[2]->IsEnabled());
    lightning.Deactivate();
    EXPECT_FALSE(lines[0]->IsEnabled());
}

TEST_F(BeamTest, AnAttackWithABeamLastsAsLongAsItAndTakesItAlong) {
    const std::map<std::string, std::string> beams{
        {"LaserAttack", MakeLaser(R"("Laser": {"beam": ".", "muzzlePoint": "Muzzle"}, "LaserDamageHandler": {"damageInterval": 0.2})")},
        {"LightningAttack", MakeLightning(R"("delay": 0.2, "duration": 9, "damageInterval": 0.2, "scanRadius": 3)")}};
    WriteUnit("bearer", R"({"class": "UnitMovement"})");
    for (const auto& [name, beam] : beams) {
        WriteContent("data/beam_" + name + ".json", beam);
        // The name is file name, unit and key of the attack component in one, so the keys of the
        // map must be names of attack classes.
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "prefab": "data/bearer", ")" + name + R"(": {"attackPoint": "Hand", )" + Hits +
                                                   R"(}, "children": [{"name": "Hand", "children": [{"prefab": "data/beam_)" + name + R"("}]}]})");
    }
    Start();
    for (const auto& [name, beam] : beams) {
        WorldEnemy& bearer = Spawn(name, {});
        WorldEnemy& ghoul = Spawn("ghoul", {0.5f, 0.0f});
        ghoul.GetObject().SetLayer(GameUtils::Layers::Friendly);
        bearer.GetAttackable()->SetTarget(ghoul.GetDamageable());
        bearer.GetAttackable()->Attack();
        engine.RunFor(0.75);
        EXPECT_TRUE(bearer.GetAttackable()->IsAttacking()) << name;
        EXPECT_GT(GetLoss(ghoul), 0) << name;
        const LineRenderer& line = *bearer.GetObject().GetComponentBelow<LineRenderer>();
        EXPECT_TRUE(line.IsEnabled()) << name;
        // The attack is still going on here. The line has to vanish with its bearer at once,
        // before another frame runs.
        bearer.Despawn(false);
        EXPECT_FALSE(line.IsEnabled()) << name;
        game.DespawnGameEntityAll(true);
    }
}
