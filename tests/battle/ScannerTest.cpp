/*
 * Sets foes around watching units and checks whom the scanners pick, keep and give up. The fixture
 * writes watchers that differ in their scanner's settings, and each carries a melee attack that
 * holds the chosen target. Scanning happens while the engine runs, so tests let a few frames pass
 * before they ask GetTarget. Distances are chosen so that each rule picks a different foe.
 */
#include "battle/scanners/PlayerMultipleScanner.h"
#include "framework/GameLayers.h"
#include "tests/battle/UnitTest.h"

class ScannerTest : public UnitTest {
protected:
    ScannerTest() {
        WriteUnit("ghoul", R"({"class": "EmptyAttack"})");
        WriteWatcher("watcher", R"("maxScanLen": 3, "scanRadius": 5, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius")");
        // It scans as far as its attack reaches, which WriteWatcher sets to 3, so no scanRadius is
        // given.
        WriteWatcher("archer", R"("maxScanLen": 8, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "OutOfAttackRange", "radius": "AttackRange")");
        // The scanAlgorithm is left out on purpose: this one finds nobody, however near they are.
        WriteWatcher("sleeper", R"("maxScanLen": 8, "scanRadius": 5, "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius")");
        WriteWatcher("guard", R"("maxScanLen": 8, "scanRadius": 5, "originScanRadius": 2, "scanAlgorithm": "Nearest", "scanPoint": "Self", "scanAllow": "NoTarget", "radius": "ScanRadius")",
                     "PlayerMultipleScanner");
        Start();
    }

    void WriteWatcher(const std::string& name, const std::string& fields, const std::string& scanner = "PhysicsScanner") {
        WriteUnit(name, R"({"class": ")" + scanner + R"(", )" + fields + "}, " + Melee, R"("AttackRange": 3)");
    }

    // Ghouls are enemies like the watchers, whose mask is Friendly. Moving a ghoul to that layer
    // after its spawn is what makes it visible to them.
    WorldEnemy& SpawnFoe(Vec2 place) {
        WorldEnemy& foe = Spawn("ghoul", place);
        foe.GetObject().SetLayer(GameUtils::Layers::Friendly);
        return foe;
    }

    // Returns the unit rather than its damageable part, so that tests can compare it with what
    // they spawned. Without a target it is null.
    static const WorldUnit* GetTarget(const WorldEnemy& unit) {
        const IDamageable* target = unit.GetAttackable()->GetTarget();
        return target ? &target->GetUnit() : nullptr;
    }
};

TEST_F(ScannerTest, KeepsItsTargetUntilItIsLost) {
    WorldEnemy& watcher = Spawn("watcher", {10.0f, 0.0f});
    engine.RunFor(0.1);
    EXPECT_EQ(GetTarget(watcher), nullptr);
    WorldEnemy& far = SpawnFoe({13.0f, 0.0f});
    engine.RunFor(0.1);
    EXPECT_EQ(GetTarget(watcher), &far);
    WorldEnemy& near = SpawnFoe({11.0f, 0.0f});
    WorldEnemy& same = SpawnFoe({9.0f, 0.0f});
    // Three are as many as it sees.
    SpawnFoe({10.0f, 0.5f});
    engine.RunFor(0.2);
    // The first foe is 3 units away and the later ones 1 or less, yet it stays the target, because
    // this watcher looks around only when it has none.
    EXPECT_EQ(GetTarget(watcher), &far);
    far.Despawn(false);
    // No frame has run since. The target is gone at once, although the foe was not told to vanish
    // immediately.
    EXPECT_EQ(GetTarget(watcher), nullptr);
    engine.RunFor(0.1);
    EXPECT_NE(GetTarget(watcher), nullptr);
    EXPECT_NE(GetTarget(watcher), &same) << "the older of two equals, or a nearer one";
    near.Despawn(true);
    EXPECT_EQ(GetTarget(Spawn("sleeper", {10.0f, 0.0f})), nullptr);
}

TEST_F(ScannerTest, LooksForWhomItCanReach) {
    WorldEnemy& archer = Spawn("archer", {10.0f, 0.0f});
    WorldEnemy& first = SpawnFoe({12.0f, 0.0f});
    engine.RunFor(0.1);
    WorldEnemy& second = SpawnFoe({10.0f, 1.0f});
    engine.RunFor(0.1);
    // The second foe is nearer, at 1 against 2, but the first is still within the attack range of
    // 3 and is kept.
    EXPECT_EQ(GetTarget(archer), &first);
    // Now it is 10 away and out of range, so the archer looks again and finds the other.
    first.GetTransform().SetPosition({20.0f, 0.0f, 0.0f});
    engine.RunFor(0.1);
    EXPECT_EQ(GetTarget(archer), &second);
    second.GetTransform().SetPosition({20.0f, 0.0f, 0.0f});
    engine.RunFor(0.1);
    // With nobody in range the old target is dropped rather than kept.
    EXPECT_EQ(GetTarget(archer), nullptr);
}

TEST_F(ScannerTest, TheMiddleOfTheWorldComesFirst) {
    SpawnFoe({3.5f, 0.0f});
    // It is about 4.1 from the guard, while the other foe is only 0.5 away. It wins because it is
    // 1 from the origin, inside the originScanRadius of 2.
    WorldEnemy& intruder = SpawnFoe({0.0f, 1.0f});
    WorldEnemy& guard = Spawn("guard", {4.0f, 0.0f});
    WorldEnemy& sleeper = Spawn("sleeper", {4.0f, 0.0f});
    engine.RunFor(0.1);
    EXPECT_EQ(GetTarget(guard), &intruder);
    EXPECT_EQ(GetTarget(sleeper), nullptr) << "a setting is None";
}
