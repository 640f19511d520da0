/*
 * Checks the rhythm, the aim and the damage of attacks between units written for each test. A test
 * spawns an attacker with a target, asks for attacks in every frame or once, and compares the
 * times of the hits or the health that is left. Status effects, agents and extensions are added
 * one at a time, to show what each changes.
 */
#include "battle/attacks/ExtendableMeleeAttack.h"
#include "battle/attacks/ColliderOverlapAttackAgent.h"
#include "battle/effects/IEffectable.h"
#include "framework/GameLayers.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

/// Under whatever a test says.
class PlainEffectable final : public Component, public IEffectable {
public:
    // Set directly by the test, since ApplyEffect does nothing here.
    EEffectStatus status = EEffectStatus::None;

    void Initialize(WorldUnit& unit) override { _unit = &unit; }
    void Activate() override {}
    void Deactivate() override {}
    bool IsActiveAndEnabled() const override { return true; }
    WorldUnit& GetUnit() const override { return *_unit; }
    UnitStatCollection* GetAttributeCollection() const override { return nullptr; }
    IMovement* GetMovement() const override { return nullptr; }
    IAttack* GetAttack() const override { return nullptr; }
    EEffectStatus GetStatus() const override { return status; }
    bool IsImmune(EEffectStatus) const override { return false; }
    void ApplyEffect(std::shared_ptr<IStatusEffect>) override {}
    void RemoveEffect(int) override {}

private:
    WorldUnit* _unit = nullptr;
};

class AttackTest : public UnitTest {
protected:
    /// When the target was hit within so many seconds, while a mind asks for an attack in every frame.
    std::vector<double> Fight(WorldEnemy& attacker, WorldUnit& target, double seconds) {
        const double start = Time::Now();
        std::vector<double> hits;
        // Ends with the call, so a second fight against the same target counts afresh. The list is
        // declared before it because the handler writes into it.
        const Subscription hit = target.GetDamageable()->OnHealthChangedEvent.Add([&](int64_t) { hits.push_back(Time::Now() - start); });
        // The small allowance keeps a rounding error in the sum of the frames from adding one
        // more.
        while (Time::Now() - start < seconds - 1e-6) {
            attacker.GetAttackable()->Attack();
            engine.RunFrame();
        }
        return hits;
    }
};

TEST_F(AttackTest, StrikesAtItsPaceUntilTheTargetFalls) {
    WriteUnit("knight", Melee, R"("AttackSpeed": 2)");
    WriteUnit("ghoul", R"({"class": "EmptyAttack"})", R"("Health": 50)");
    WriteUnit("wall", R"({"class": "EmptyAttack"})", R"("Health": 1000000)");
    Start();
    WorldEnemy& ghoul = Spawn("ghoul", {1.0f, 0.0f});
    WorldEnemy& knight = Spawn("knight", {0.0f, 0.0f}, &ghoul);
    const std::vector<double> hits = Fight(knight, ghoul, 3.0);
    // Each hit takes 10, so the fifth uses up the health of 50. Without that, a sixth would come
    // at 2.6 seconds, still within the 3.
    ASSERT_EQ(hits.size(), 5u);
    // The blow lands 0.1 seconds after its attack begins, and at a speed of 2 attacks are 0.5
    // apart: 0.1, 0.6, 1.1, 1.6, 2.1.
    for (size_t i = 0; i < hits.size(); ++i) EXPECT_NEAR(hits[i], 0.1 + 0.5 * double(i), 0.04) << i;
    EXPECT_FALSE(knight.GetAttackable()->HasTarget());
    EXPECT_TRUE(ghoul.IsDespawned());

    WorldEnemy& wall = Spawn("wall", {1.0f, 0.0f});
    knight.GetAttackable()->SetTarget(wall.GetDamageable());
    // Two a second for 60 seconds. Over so long a time, a pace that lost a little with each attack
    // would come out short.
    EXPECT_EQ(Fight(knight, wall, 60.0).size(), 120u);
}

TEST_F(AttackTest, SomeHindrancesHoldItBack) {
    // The class has to be known before a unit's file that names it is loaded.
    engine.GetClasses().Add<PlainEffectable>();
    // At such a speed an attack is over well within the 0.3 seconds between two rounds, so none
    // runs on into the next.
    WriteUnit("knight", std::string(Melee) + R"(, {"class": "PlainEffectable"})", R"("AttackSpeed": 100)");
    Start();
    WorldEnemy& target = Spawn("knight", {1.0f, 0.0f});
    WorldEnemy& knight = Spawn("knight", {0.0f, 0.0f}, &target);
    EEffectStatus& status = knight.GetObject().GetComponent<PlainEffectable>()->status;
    for (int bit = 1; bit <= 13; ++bit) {
        status = static_cast<EEffectStatus>(1 << bit);
        engine.RunFor(0.3);
        knight.GetAttackable()->Attack();
        // The mask holds the bits that hinder. For bit 1, 14892 & 2 is 0 and the attack begins;
        // for bit 2, 14892 & 4 is 4 and it doesn't.
        EXPECT_EQ(knight.GetAttackable()->IsAttacking(), (14892 & (1 << bit)) == 0) << bit;
    }
}

TEST_F(AttackTest, HitsWhomItAimsAtInTheMomentOfTheBlow) {
    WriteUnit("knight", Melee);
    Start();
    WorldEnemy& first = Spawn("knight", {1.0f, 0.0f});
    WorldEnemy& second = Spawn("knight", {0.0f, 1.0f});
    WorldEnemy& knight = Spawn("knight", {0.0f, 0.0f}, &first);
    IAttack& attack = *knight.GetAttackable();
    attack.Attack();
    // The attack has begun but the blow hasn't fallen, so the target can still change.
    first.Despawn(false);
    EXPECT_FALSE(attack.HasTarget());
    attack.SetTarget(second.GetDamageable());
    // Past the 0.1 seconds after which the blow lands. It takes 10 of 1000 from the second unit,
    // though the attack began against the first.
    engine.RunFor(0.15);
    EXPECT_EQ(second.GetDamageable()->GetHealth(), 990);

    // Somebody else by now, in the same object.
    second.Despawn(true);
    knight.Deactivate();
    attack.SetTarget(first.GetDamageable());
    EXPECT_FALSE(attack.HasTarget());
}

TEST_F(AttackTest, AnAgentTakesOver) {
    WriteUnit("knight", R"({"class": "ExtendableMeleeAttack", "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}})");
    WriteUnit("wall", R"({"class": "EmptyAttack"})", R"("Health": 1000000)");
    // The box reaches 6 to each side of its middle, and so beyond the wall at 4.9, which is also
    // just within the range of 5.
    WriteContent("data/agent.json", R"({"class": "Prefab", "name": "Agent", "ColliderOverlapAttackAgent": {"attackRange": 5, "attackInterval": 0.4, "damageCol": "Area"},
        "children": [{"name": "Area", "BoxCollider": {"size": [12, 1]}}]})");
    Start();
    WorldEnemy& wall = Spawn("wall", {4.9f, 0.0f});
    wall.GetObject().SetLayer(GameUtils::Layers::Friendly);
    WorldEnemy& knight = Spawn("knight", {0.0f, 0.0f}, &wall);
    auto& attack = dynamic_cast<ExtendableMeleeAttack&>(*knight.GetAttackable());
    // Without the agent the wall is too far away; below, the agent's range counts instead.
    EXPECT_FALSE(attack.IsTargetInAttackRange());

    auto& agent = dynamic_cast<ColliderOverlapAttackAgent&>(game.SpawnGameEntity(GetSpawn("agent"), Vec3(0.0f), &knight.GetObject()));
    const auto damage = std::make_shared<PlainDamage>(knight);
    damage->SetDamage(1);
    agent.SetDamageProcessor(damage);
    agent.SetDamageScale(1.0f);
    attack.SetAttackAgent(&agent);
    EXPECT_TRUE(attack.IsTargetInAttackRange());
    const std::vector<double> hits = Fight(knight, wall, 2.0);
    ASSERT_EQ(hits.size(), 5u);
    // Five hits have four gaps of the agent's 0.4 seconds between them.
    EXPECT_NEAR(hits[4] - hits[0], 1.6, 0.05);
}

TEST_F(AttackTest, DamageGrowsWithEachHit) {
    WriteUnit("knight", R"({"class": "ExtendableMeleeAttack", "damageProcessorGenerator": {"damageProcessorGenerator": {"class": "PlainDamageGenerator"}}},
        {"class": "DamageIncreaseAttackExtension", "damageIncreaseMultiplier": 1.1, "maxHealthIncreaseMultiplier": 0.01})", R"("AttackDamage": 100)");
    Start();
    WorldEnemy& target = Spawn("knight", {1.0f, 0.0f});
    WorldEnemy& knight = Spawn("knight", {0.0f, 0.0f}, &target);
    Fight(knight, target, 2.0);
    // After the first hit, 100 * 1.1 plus a hundredth of the health of 1000 makes 120, which the
    // second hit deals.
    EXPECT_EQ(target.GetDamageable()->GetHealth(), 1000 - 100 - 120);
    // Already raised for a third hit: 120 * 1.1 + 10 = 142.
    EXPECT_EQ(dynamic_cast<UnitStats&>(*knight.GetUnitStats()).GetTotalAttackDamage(), 142);
}
