/*
 * Follows health from the first hit to death, pooling and the next life. The fixture starts a
 * game, the tests spawn units into it, and Listen() writes what their health announces into one
 * string, so one comparison checks the events, their amounts and their order. A pooled unit comes
 * back as the same object, which is why several tests spawn again and look for leftovers of the
 * former life.
 */
#include "battle/effects/VFX.h"
#include "battle/health/ExtendableDamageable.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IShield.h"
#include "engine/physics/CircleCollider.h"
#include "engine/render/SpriteRenderer.h"
#include "tests/battle/BattleTest.h"

class HalfShield final : public WorldGameEntity, public IShield {
public:
    WorldGameEntity& GetEntity() override { return *this; }
    // Returns the damage that still gets through. Odd damage is rounded up: 10 leaves 5, and 5
    // leaves 3.
    int64_t Defend(int64_t damage) override { return damage - damage / 2; }
};

class DamageableTest : public BattleTest {
protected:
    // The member initializers run before this body, so Play() has already started the game when
    // HalfShield is registered. The tests add their shields later than that.
    DamageableTest() { engine.GetClasses().Add<HalfShield>(); }

    /// Everything that its health tells, in a row.
    Subscriptions Listen(IDamageable& health) {
        Subscriptions events;
        events += health.OnHealthChangedEvent.Add([this](int64_t amount) { told += "health " + std::to_string(amount) + ", "; });
        events += health.OnDeadChangedEvent.Add([this](IDamageable& health) { told += health.IsDead() ? "dead, " : "alive, "; });
        events += health.OnDisableEvent.Add([this](IDamageable&) { told += "disabled, "; });
        return events;
    }
    size_t CountSparks() {
        size_t count = 0;
        for (const VFX* effect : engine.GetScene().FindFirst<World>()->GetObject().GetComponentsBelow<VFX>()) count += !effect->IsInPool();
        return count;
    }

    std::string told;
    Game& game = Play();
};

TEST_F(DamageableTest, AHitThatKills) {
    PlainUnit& knight = Spawn(game, "knight", {3.0f, 0.0f, 0.0f});
    IDamageable& health = *knight.GetDamageable();
    Subscriptions events = Listen(health);
    // Between them, the negative and the zero hit give a single "health 0" event and leave the
    // health alone: 1000 - 900 is the 100 checked below.
    health.TakeDamage(-5);
    health.TakeDamage(0);
    health.TakeDamage(900);
    EXPECT_EQ(health.GetHealth(), 100);
    // The hit is reported in full as 700, though 100 health was left, and the 1.5 doesn't multiply
    // it. The unit is disabled and dead before the health event goes out.
    health.TakeDamage(700, 1.5);
    EXPECT_EQ(told, "health 0, health 900, disabled, dead, health 700, ");
    EXPECT_EQ(health.GetHealth(), 0);
    health.TakeDamage(5);
    health.Heal(5, true);
    ASSERT_EQ(ui.numbers.size(), 3u) << "nothing happens to the dead";
    EXPECT_EQ(ui.numbers[2].kind, GameUi::EFloatingPopup::CriticalDamage);
    EXPECT_EQ(ui.numbers[2].amount, 700);
    EXPECT_EQ(ui.numbers[2].position.x, 3.0f);
    engine.RunFor(0.3);
    EXPECT_TRUE(knight.IsInPool());
    // The next one is in full health.
    EXPECT_EQ(Spawn(game, "knight").GetDamageable()->GetHealth(), 1000);
}

TEST_F(DamageableTest, HealsUpToTheTop) {
    IDamageable& health = *Spawn(game, "knight").GetDamageable();
    health.TakeDamage(100);
    Subscriptions events = Listen(health);
    // From 900, the first heal can restore just 100 of its 500, and that is the amount announced
    // and shown. The second finds nothing to restore and stays silent.
    health.Heal(500, true);
    health.Heal(500, true);
    EXPECT_EQ(told, "health 100, ");
    EXPECT_EQ(ui.numbers.back().amount, 100);
}

TEST_F(DamageableTest, SparksComeInBursts) {
    IDamageable& health = *Spawn(game, "knight").GetDamageable();
    // Hits at 0, 0.03, 0.06 and 0.09 s bring three sparks, so not each hit gets its own. After the
    // pause a single hit sparks again.
    for (int i = 0; i < 4; ++i) {
        health.TakeDamage(1);
        engine.RunFor(0.03);
    }
    EXPECT_EQ(CountSparks(), 3u);
    engine.RunFor(0.54);
    EXPECT_EQ(CountSparks(), 0u);
    health.TakeDamage(1);
    engine.RunFrame();
    EXPECT_EQ(CountSparks(), 1u);
}

TEST_F(DamageableTest, ShieldsTakeTheirPart) {
    auto& health = dynamic_cast<ExtendableDamageable&>(*Spawn(game, "phoenix").GetDamageable());
    auto& first = engine.GetScene().MakeObject("First").AddComponent<HalfShield>();
    auto& second = engine.GetScene().MakeObject("Second").AddComponent<HalfShield>();
    for (HalfShield* shield : {&first, &second}) {
        shield->Initialize(EntityManager::GetNewInstanceId(), &game, nullptr);
        health.AddShield(*shield);
    }
    // The shields work one after the other: 10 becomes 5, then 3, and 1000 - 3 is 997. Despawning
    // one is enough to take it off, so the next 10 costs 5.
    health.TakeDamage(10);
    EXPECT_EQ(health.GetHealth(), 997);
    first.Despawn(true);
    health.TakeDamage(10);
    EXPECT_EQ(health.GetHealth(), 992);
    health.SetInvincible(true);
    health.TakeDamage(5000);
    EXPECT_EQ(health.GetHealth(), 992);
    EXPECT_EQ(ui.numbers.back().amount, 5000);
}

TEST_F(DamageableTest, ShieldsOutlastAWhileInHiding) {
    auto& health = dynamic_cast<ExtendableDamageable&>(*Spawn(game, "phoenix").GetDamageable());
    auto& shield = engine.GetScene().MakeObject("Shield").AddComponent<HalfShield>();
    shield.Initialize(EntityManager::GetNewInstanceId(), &game, nullptr);
    health.AddShield(shield);
    health.Deactivate();
    health.Activate();
    health.TakeDamage(10);
    EXPECT_EQ(health.GetHealth(), 995);
}

TEST_F(DamageableTest, WhoeverIsSentAwayTwiceGoesOnce) {
    PlainUnit& knight = Spawn(game, "knight");
    int despawned = 0;
    PlainUnit* next = nullptr;
    const Subscription count = knight.OnDespawnedEvent.Add([&](WorldGameEntity&) { ++despawned; });
    const Subscription again = knight.GetDamageable()->OnDisableEvent.Add([&](IDamageable&) {
        // next is set after the inner Despawn() and Spawn() have returned, so this stops the
        // disable events that come later than that. The outer Despawn() then goes on with a unit
        // that already lives again, and must neither count twice nor send the new life away.
        if (next) return;
        knight.Despawn(true);
        next = &Spawn(game, "knight");
    });
    knight.Despawn(true);
    EXPECT_EQ(despawned, 1);
    EXPECT_EQ(next, &knight) << "out of its pool";
    EXPECT_FALSE(next->IsDespawned());
}

TEST_F(DamageableTest, WhoeverIsHiddenWhileItLiesRisesWhenItIsShown) {
    PlainUnit& phoenix = Spawn(game, "phoenix");
    phoenix.GetDamageable()->TakeDamage(1000);
    engine.RunFor(0.5);
    phoenix.GetObject().SetActive(false);
    // Time spent hidden doesn't raise it: it is still dead when it is shown, and rises within the
    // next second.
    engine.RunFor(5.0);
    phoenix.GetObject().SetActive(true);
    EXPECT_TRUE(phoenix.GetDamageable()->IsDead());
    engine.RunFor(1.0);
    EXPECT_EQ(phoenix.GetDamageable()->GetHealth(), 1000);
    EXPECT_TRUE(phoenix.GetCollider()->IsEnabled());
}

TEST_F(DamageableTest, RisesAsOftenAsItMay) {
    PlainUnit& phoenix = Spawn(game, "phoenix");
    IDamageable& health = *phoenix.GetDamageable();
    Subscriptions events = Listen(health);
    health.TakeDamage(1000);
    // What kills at once doesn't kill the fallen again.
    health.Dead();
    // A fall it can rise from tells dead before disabled; the final death below tells them the
    // other way round. The extra Dead() adds nothing.
    EXPECT_EQ(told, "dead, disabled, health 1000, ");
    EXPECT_EQ(phoenix.GetAnimator().GetState(), EAnimatorState::Dead);
    engine.RunFor(0.85);
    EXPECT_EQ(phoenix.GetAnimator().GetState(), EAnimatorState::Revival);
    told.clear();
    engine.RunFor(0.8);
    EXPECT_EQ(told, "alive, ");
    EXPECT_EQ(health.GetHealth(), 1000);
    told.clear();
    health.Dead();
    EXPECT_EQ(told, "disabled, dead, ");
    engine.RunFor(0.3);
    ASSERT_EQ(&Spawn(game, "phoenix"), &phoenix);
    // The respawned unit has its revival back, and a fallen unit that will rise still counts as
    // alive.
    health.Dead();
    EXPECT_TRUE(phoenix.IsAlive(phoenix.GetInstanceId())) << "a new life, a new chance";
}

TEST_F(DamageableTest, FlashesAndFades) {
    PlainUnit& knight = Spawn(game, "knight");
    auto& renderer = *knight.GetObject().GetComponentBelow<SpriteRenderer>();
    EXPECT_EQ(renderer.GetTint().a, 0);
    engine.RunFor(0.35);
    EXPECT_EQ(renderer.GetTint().a, 255);

    knight.GetDamageable()->TakeDamage(1);
    EXPECT_TRUE(renderer.GetMaterial());
    engine.RunFor(0.05);
    // The first flash began 0.05 s ago. This hit must not prolong it, so the material is gone 0.1
    // s after the first.
    knight.GetDamageable()->TakeDamage(1);
    engine.RunFor(0.05);
    EXPECT_FALSE(renderer.GetMaterial()) << "the second flash was none";

    knight.GetDamageable()->TakeDamage(5000);
    engine.RunFor(0.22);
    ASSERT_EQ(&Spawn(game, "knight"), &knight);
    EXPECT_FALSE(renderer.GetMaterial());
    engine.RunFor(0.35);
    EXPECT_EQ(renderer.GetTint().a, 255) << "the old fading ended with the old life";
}
