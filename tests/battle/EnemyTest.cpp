/*
 * Covers how an enemy gets its stats, size and tag from its wave, and how its state machine then
 * makes it move, hit and cast. Units and state machine generators are written as JSON before
 * Start(). UseMind() then puts a generator into a global slot, from which an enemy takes its mind
 * when it spawns, so it has to come before the Spawn() it is meant for. The tests let the game run
 * and judge by places, health and recorded casts.
 */
#include "battle/ai/EnemyAI.h"
#include "battle/units/EnemyData.h"
#include "battle/units/OverrideEnemyStats.h"
#include "engine/core/JsonFields.h"
#include "progression/skills/ISkillCaster.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

class EnemyTest : public UnitTest {
protected:
    // The quote of the class name is opened here but not closed, so fields has to begin with the
    // bare name, its closing quote and then the further fields.
    void WriteMind(const std::string& name, const std::string& fields) { WriteContent("data/" + name + ".json", R"({"class": ")" + fields + "}"); }
    void UseMind(const std::string& name) { *EnemyAI::GlobalStateMachineGenerator = &engine.GetAssets().Require<StateMachineGeneratorT<WorldEnemy>>("data/" + name); }
    static std::string GetMinded(const std::string& movement = "UnitMovement") { return R"({"class": ")" + movement + R"("}, {"class": "EnemyAI"}, )" + Melee; }
};

TEST_F(EnemyTest, IsWhatItsWaveSays) {
    WriteContent("data/ghoul.json", R"({"class": "Prefab", "name": "Ghoul", "tag": "Grave", "components": [
        {"class": "WorldEnemy", "overlayPoint": ".", "enemyData": {"class": "EnemyData", "baseStats": {"Health": 300, "Armor": 7, "MoveSpeed": 2, "PctSkillDamage": 1.5}}},
        {"class": "Damageable"}, {"class": "PlainAnimator"}]})");
    Start();
    OverrideEnemyStats curves;
    FromJson(R"({"MoveSpeed": 3, "stepHealth": {"MinStep": 1, "BaseValue": 100, "IncreaseValue": 10}})", curves);
    struct Case {
        int step;
        int64_t health;
        EUnitScaleType scale;
        float size;
        std::string tag;
        size_t overlays;
    };
    // The health curve starts at step 1, so step 0 keeps the base 300; step 1 gives 100 and step 5
    // gives 100 + 4 * 10 = 140. MoveSpeed 3 replaces the base 2 in all three cases. The overlays
    // add up from case to case: the boss adds none, the other two one each.
    for (const Case& expected : {Case{0, 300, EUnitScaleType::Large, 3.0f, "Boss", 0}, Case{1, 100, EUnitScaleType::Default, 1.0f, "Grave", 1},
                                 Case{5, 140, EUnitScaleType::Medium, 1.5f, "Grave", 2}}) {
        WorldEnemy& ghoul = Spawn("ghoul", {}, nullptr, expected.scale, curves.NewAtStep(expected.step));
        EXPECT_EQ(ghoul.GetDamageable()->GetHealth(), expected.health);
        EXPECT_EQ(ghoul.GetEnemyStats()->Armor, 7);
        EXPECT_EQ(ghoul.GetEnemyStats()->MoveSpeed, 3.0f);
        EXPECT_EQ(ghoul.GetEnemyStats()->GetTotalPctSkillDamage(), 1.5);
        EXPECT_EQ(ghoul.GetTransform().GetLocalScale(), Vec3(expected.size));
        EXPECT_EQ(ghoul.GetObject().GetTag(), expected.tag);
        // With its first wound, once; a boss never.
        for (int i = 0; i < 2; ++i) ghoul.GetDamageable()->TakeDamage(1);
        EXPECT_EQ(ui.overlays.size(), expected.overlays);
        ghoul.Despawn(true);
    }

    OverrideEnemyInverseStats inverse;
    FromJson(R"({"stepHealth": {"MinStep": 1, "BaseValue": 100, "IncreaseValue": 10, "A": 1, "B": 1}})", inverse);
    // With the same base and increase, the curve above would give 120 at step 3.
    EXPECT_EQ(inverse.NewAtStep(3)->GetHealth(), 123);
}

TEST_F(EnemyTest, RushesAfterWhoeverWalksAway) {
    WriteUnit("ghoul", GetMinded(), R"("MoveSpeed": 4, "AttackRange": 1.5)");
    WriteUnit("tree", R"({"class": "EmptyAttack"})");
    WriteMind("rush", R"(RushEnemyStateMachineGenerator")");
    WriteMind("idle", R"(IdleEnemyStateMachineGenerator")");
    Start();
    UseMind("rush");
    WorldEnemy& tree = Spawn("tree", {6.0f, 0.0f});
    WorldEnemy& ghoul = Spawn("ghoul", {0.0f, 0.0f}, &tree);
    // Whoever is there already keeps its mind.
    UseMind("idle");
    // The first place leaves 4.5 units to walk until the range of 1.5 is reached, a little over a
    // second at speed 4. The second makes the ghoul set out again. Health is read anew each time,
    // so a loss proves fresh hits.
    for (const Vec2 place : {Vec2(6.0f, 0.0f), Vec2(-3.0f, 2.0f)}) {
        tree.GetTransform().SetPosition(Vec3(place, 0.0f));
        const int64_t health = tree.GetDamageable()->GetHealth();
        engine.RunFor(6.0);
        EXPECT_LE(glm::distance(GetPlace(ghoul), place), 1.5f);
        EXPECT_LT(tree.GetDamageable()->GetHealth(), health);
    }
    tree.Despawn(true);
    engine.RunFor(1.0);
    EXPECT_EQ(ghoul.GetAnimator().GetState(), EAnimatorState::Idle);
}

TEST_F(EnemyTest, WandersUntilSomebodyComesNear) {
    WriteUnit("ghoul", GetMinded(), R"("MoveSpeed": 3, "AttackRange": 1.5)");
    WriteUnit("tree", R"({"class": "EmptyAttack"})");
    WriteMind("wander", R"(WanderEnemyStateMachineGenerator", "chaseDistance": 4, "wanderInCircle": true, "wanderInCircleBoundMin": [-2, -2], "wanderInCircleBoundMax": [2, 2])");
    Start();
    UseMind("wander");
    WorldEnemy& tree = Spawn("tree", {20.0f, 0.0f});
    WorldEnemy& ghoul = Spawn("ghoul", {0.0f, 0.0f}, &tree);
    for (int i = 0; i < 100; ++i) {
        engine.RunFor(0.1);
        // A corner of the wandering box is 2.83 from the origin, so 3 leaves little room for
        // straying. The tree is the target all along, but at 20 it is beyond the chase distance of
        // 4.
        EXPECT_LT(glm::length(GetPlace(ghoul)), 3.0f);
    }
    tree.GetTransform().SetPosition({3.0f, 0.0f, 0.0f});
    engine.RunFor(3.0);
    EXPECT_LT(tree.GetDamageable()->GetHealth(), 1000);
}

/// Its one skill takes a second.
class PlainCaster final : public Component, public ISkillCaster {
public:
    std::vector<double> casts;

    float GetCastDelay() const override { return 0.0f; }
    WorldUnit& GetUnit() const override { return *GetObject().GetComponent<WorldUnit>(); }
    HeroStats* GetHeroStats() const override { return nullptr; }
    std::vector<ISkill*> GetSkillAll() const override { return {}; }
    void CastSkillByIndex(int) override {}
    void CastSkillByIndex(int, std::function<void(ISkill*)> onFinished) override {
        casts.push_back(Time::Now());
        StartRoutine(CastRoutine(std::move(onFinished)));
    }
    // The qualified name matters: without it the method would call itself.
    RoutineHandle StartRoutine(Routine routine) override { return Component::StartRoutine(std::move(routine)); }

private:
    // Takes the callback by value so that the coroutine's frame owns it during the wait; a
    // reference could outlive what it refers to.
    static Routine CastRoutine(std::function<void(ISkill*)> onFinished) {
        co_await Seconds(1.0);
        onFinished(nullptr);
    }
};

TEST_F(EnemyTest, BossesCastAndMoveByTheirTimers) {
    engine.GetClasses().Add<PlainCaster>();
    WriteUnit("boss", GetMinded() + R"(, {"class": "PlainCaster"})", R"("MoveSpeed": 4, "AttackRange": 100)");
    // The tree has to outlast the hits of both bosses, since it is made a target again near the
    // end.
    WriteUnit("tree", R"({"class": "EmptyAttack"})", R"("Health": 1000000)");
    WriteMind("default", R"(SkillDefaultEnemyStateMachineGenerator", "moveTimer": 10)");
    WriteMind("after", R"(MoveAfterSkillEnemyStateMachineGenerator", "skillTimerRand": 0)");
    Start();
    WorldEnemy& tree = Spawn("tree", {0.0f, 0.0f});

    UseMind("default");
    WorldEnemy& boss = Spawn("boss", {4.0f, 0.0f}, &tree);
    const std::vector<double>& casts = boss.GetObject().GetComponent<PlainCaster>()->casts;
    const double start = Time::Now();
    // A range of 100 lets the boss hit from where it stands, so it is still at 4 after this
    // stretch. Casts are recorded when they begin, so the gaps of 4 s checked below include the
    // second that a cast takes.
    engine.RunFor(5.3);
    ASSERT_EQ(casts.size(), 1u);
    EXPECT_GE(casts[0] - start, 3.0);
    EXPECT_LT(tree.GetDamageable()->GetHealth(), 1000000);
    EXPECT_EQ(GetPlace(boss).x, 4.0f);
    engine.RunFor(12.0);
    EXPECT_LE(GetPlace(boss).x, 0.5f) << "on the other side";
    for (size_t i = 1; i < casts.size(); ++i) EXPECT_GE(casts[i] - casts[i - 1], 4.0);

    // It loses its target when it is about to cast: nothing is cast, and it goes on.
    UseMind("after");
    WorldEnemy& other = Spawn("boss", {4.0f, 0.0f}, &tree);
    other.GetAttackable()->SetTarget(nullptr);
    engine.RunFor(4.2);
    EXPECT_TRUE(other.GetObject().GetComponent<PlainCaster>()->casts.empty());
    EXPECT_NE(GetPlace(other).x, 4.0f);
    // With its target back it casts: the missed chance has left nothing that blocks the next one.
    other.GetAttackable()->SetTarget(tree.GetDamageable());
    engine.RunFor(8.0);
    EXPECT_EQ(other.GetObject().GetComponent<PlainCaster>()->casts.size(), 1u);
}
