/*
 * Checks what status effects do to a unit: the status flags, the icon above it, its speed, its
 * place, its health and whom it fights. The fixture writes all content, starts the engine and
 * spawns a target and a caster. Tests build an effect with Make, or build and apply it with Put or
 * Burn, then let game time pass and read the state back through the small static helpers. Time
 * only moves in RunFor, so the waits are chosen to fall just before or after an expected change.
 */
#include "battle/effects/SpriteVFX.h"
#include "battle/game/GlobalGameData.h"
#include "combat/effects/Effectable.h"
#include "combat/effects/ExecutionEffect.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/GameLayers.h"
#include "progression/stats/UnitStats.h"
#include "tests/combat/CombatTest.h"

#include <glm/geometric.hpp>

/// Ghouls that anything can be put on, and one that can't be stunned.
class EffectTest : public CombatTest {
protected:
    // The files come first, then Start, then Setup with the loaded global data; the units are
    // spawned last, when the presets for their icons are in place.
    EffectTest() {
        WriteUnit("ghoul", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable"})");
        WriteUnit("golem", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"}, {"class": "Effectable", "immuneStatus": "Stun"})");
        WriteContent("data/icon.json", R"({"class": "Prefab", "SpriteVFX": {"duration": 0, "sr": "Icon"}, "children": [{"name": "Icon", "SpriteRenderer": {}}]})");
        for (const char* name : {"slow", "stun", "burn"}) {
            WriteContent(std::string("data/") + name + ".svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8"/></svg>)");
        }
        // The place in the list decides which effect a preset belongs to: slow is at 1, stun at 2
        // and burn at 6, counted from 0. The empty ones have no icon to show.
        WriteContent("data/all.json", R"({"class": "GlobalGameData", "statusEffectVFXSpawn": {"referenceGo": "data/icon"}, "statusEffectPresets": [
            {}, {"display": true, "icon": "data/slow"}, {"display": true, "icon": "data/stun"}, {}, {}, {}, {"display": true, "icon": "data/burn"}, {}, {}, {}, {}, {}, {}, {}]})");
        Start();
        Game::Setup(&engine.GetAssets().Require<GlobalGameData>("data/all"));
        ghoul = &Spawn("ghoul", {});
        caster = &Spawn("ghoul", {-3.0f, 0.0f});
    }

    // The caster is set before anybody can apply the effect. Effects such as the knockback take
    // their direction from it.
    template <class Effect>
    std::shared_ptr<Effect> Make(const typename Effect::Settings& settings) {
        auto effect = std::make_shared<Effect>(settings);
        effect->SetCaster(*caster);
        return effect;
    }
    // The effect is returned even if the unit refused it, so look at the unit's status to learn
    // whether it took hold.
    template <class Effect>
    std::shared_ptr<Effect> Put(WorldUnit& unit, const typename Effect::Settings& settings) {
        auto effect = Make<Effect>(settings);
        unit.GetEffectable()->ApplyEffect(effect);
        return effect;
    }
    // Each tick deals half of `damage`, because of the 0.5 in the settings. The processor is moved
    // into the effect, so its damage has to be set before that.
    void Burn(WorldUnit& unit, float duration, int64_t damage) {
        auto burn = Make<BurnEffect>({{duration}, 0.5});
        auto processor = std::make_unique<PlainDamage>(*caster);
        processor->SetDamage(damage);
        burn->SetDamageProcessor(std::move(processor));
        unit.GetEffectable()->ApplyEffect(burn);
    }

    /// The path of the picture above a unit; empty without one.
    static std::string GetIcon(const WorldUnit& unit) {
        // Both the effect object and its picture may be absent, and either case counts as no icon.
        const SpriteVFX* icon = unit.GetObject().GetComponentBelow<SpriteVFX>();
        return icon && icon->GetSr().GetPicture() ? icon->GetSr().GetPicture()->GetPath() : "";
    }
    // The cast is to a reference, so a unit with other stats throws instead of giving a wrong
    // speed.
    static float GetSpeed(WorldUnit& unit) { return dynamic_cast<UnitStats&>(*unit.GetUnitStats()).GetTotalMoveSpeed(); }
    static bool IsUnder(const WorldUnit& unit, EEffectStatus status) { return HasAny(unit.GetEffectable()->GetStatus(), status); }

    WorldEnemy* ghoul;
    WorldEnemy* caster;
};

// Icons work like a stack: slow, burn and stun are put on in that order, and as the stun runs out
// and the others are removed, the newest one left shows. The burn takes only 1 per tick, so the
// ghoul lives through it.
TEST_F(EffectTest, TheNewestShowsItsIcon) {
    Put<SlowEffect>(*ghoul, {{10.0f}, 0.5});
    Burn(*ghoul, 10.0f, 2);
    Put<StunEffect>(*ghoul, {1.0f});
    // One that isn't shown leaves the others alone.
    Put<RootEffect>(*ghoul, {10.0f});
    EXPECT_EQ(GetIcon(*ghoul), "data/stun");
    engine.RunFor(1.1);
    EXPECT_EQ(GetIcon(*ghoul), "data/burn");
    ghoul->GetEffectable()->RemoveEffect(BurnEffect::ID);
    EXPECT_EQ(GetIcon(*ghoul), "data/slow");
    EXPECT_EQ(ghoul->GetEffectable()->GetStatus(), EEffectStatus::Slow | EEffectStatus::Root);
    ghoul->GetEffectable()->RemoveEffect(SlowEffect::ID);
    EXPECT_EQ(GetIcon(*ghoul), "");

    WorldEnemy& golem = Spawn("golem", {});
    // The golem is immune to stuns, so the effect leaves no flag behind.
    Put<StunEffect>(golem, {1.0f});
    EXPECT_EQ(golem.GetEffectable()->GetStatus(), EEffectStatus::None);
}

TEST_F(EffectTest, TheStrongerOneStays) {
    Put<StunEffect>(*ghoul, {2.5f});
    engine.RunFor(1.0);
    Put<StunEffect>(*ghoul, {1.0f});
    engine.RunFor(1.3);
    EXPECT_TRUE(IsUnder(*ghoul, EEffectStatus::Stun));
    Put<StunEffect>(*ghoul, {1.0f});
    engine.RunFor(0.9);
    EXPECT_TRUE(IsUnder(*ghoul, EEffectStatus::Stun));
    engine.RunFor(0.2);
    EXPECT_FALSE(IsUnder(*ghoul, EEffectStatus::Stun));

    // The number of a slow is the share of speed that remains, and the greater number holds: 0.3
    // doesn't replace 0.5, but 0.7 does.
    Put<SlowEffect>(*ghoul, {{1.0f}, 0.5});
    Put<SlowEffect>(*ghoul, {{1.0f}, 0.3});
    EXPECT_FLOAT_EQ(GetSpeed(*ghoul), 0.5f);
    Put<SlowEffect>(*ghoul, {{1.0f}, 0.7});
    EXPECT_FLOAT_EQ(GetSpeed(*ghoul), 0.7f);
    engine.RunFor(1.1);
    EXPECT_FLOAT_EQ(GetSpeed(*ghoul), 1.0f);
}

TEST_F(EffectTest, FireBurnsOnceASecond) {
    // Ticks come at full seconds, and one that falls on the very end still counts: 3 s give three.
    // Each takes 21 * 0.5 = 10.5, cut to 10.
    const std::pair<float, int64_t> cases[] = {{0.9f, 0}, {1.5f, 1}, {3.0f, 3}};
    for (const auto& [duration, ticks] : cases) {
        WorldEnemy& target = Spawn("ghoul", {});
        Burn(target, duration, 21);
        // Longer than any of the durations, so a tick too many would show up as well.
        engine.RunFor(5.0);
        EXPECT_EQ(1000 - target.GetDamageable()->GetHealth(), ticks * 10) << duration;
    }
}

TEST_F(EffectTest, DeathAndAFallTakeAllOfThem) {
    Put<SlowEffect>(*ghoul, {{10.0f}, 0.5});
    Put<StunEffect>(*ghoul, {10.0f});
    // The first tick takes 2000 of 1000 health, so the ghoul falls after one second with all four
    // effects on it.
    Burn(*ghoul, 10.0f, 4000);
    Put<RootEffect>(*ghoul, {10.0f});
    engine.RunFor(1.1);
    EXPECT_TRUE(ghoul->IsDespawned());
    EXPECT_EQ(ghoul->GetEffectable()->GetStatus(), EEffectStatus::None);
    EXPECT_EQ(GetIcon(*ghoul), "");

    // Whoever rises again in the same life.
    IEffectable& effectable = *caster->GetEffectable();
    Put<SlowEffect>(*caster, {{10.0f}, 0.5});
    // Deactivating removes the slow, and the stun put on in between must not come to life with
    // Activate.
    effectable.Deactivate();
    Put<StunEffect>(*caster, {10.0f});
    effectable.Activate();
    EXPECT_FLOAT_EQ(GetSpeed(*caster), 1.0f);
    EXPECT_EQ(effectable.GetStatus(), EEffectStatus::None);
}

TEST_F(EffectTest, SomeMoveTheUnit) {
    KnockbackEffect::Settings push;
    // The caster stands at -3, so the push goes to the right, along x alone.
    Put<KnockbackEffect>(*ghoul, push);
    engine.RunFor(0.5);
    EXPECT_NEAR(GetPlace(*ghoul).x, 1.6f, 0.2f);
    EXPECT_NEAR(GetPlace(*ghoul).y, 0.0f, 0.01f);

    // The charmer is at -3.
    Put<CharmEffect>(*ghoul, {4.0f});
    engine.RunFor(3.0);
    EXPECT_NEAR(GetPlace(*ghoul).x, -2.0f, 0.05f);

    // At speed 5 the way from -2 to 3 takes about a second: not arrived after 0.5 s, but arrived
    // after 1.5 s. The test keeps the pointer to ask the effect itself.
    const auto rush = Make<RushEffect>({{2.0f}, 5.0f});
    rush->SetTargetPoint({3.0f, 0.0f, 0.0f});
    ghoul->GetEffectable()->ApplyEffect(rush);
    engine.RunFor(0.5);
    EXPECT_FALSE(rush->IsArrived());
    // Nothing stops it.
    Put<KnockbackEffect>(*ghoul, push);
    EXPECT_FALSE(IsUnder(*ghoul, EEffectStatus::Knockback));
    engine.RunFor(1.0);
    EXPECT_TRUE(rush->IsArrived());
    EXPECT_NEAR(GetPlace(*ghoul).x, 2.5f, 0.1f);

    // The rush lasts 2 s and is still on, so it's taken off before the hole pulls.
    ghoul->GetEffectable()->RemoveEffect(RushEffect::ID);
    const auto hole = Make<BlackHoleEffect>({{3.0f}, 2.0f, 0.5f});
    hole->SetHolePoint({0.0f, 2.0f, 0.0f});
    ghoul->GetEffectable()->ApplyEffect(hole);
    engine.RunFor(2.9);
    EXPECT_LT(glm::distance(GetPlace(*ghoul), Vec2(0.0f, 2.0f)), 0.5f);
}

TEST_F(EffectTest, TheStolenComeBack) {
    const LayerMask enemies = GameUtils::Layers::EnemyFlag;
    ghoul->SetEnemyMask(enemies);
    // The second round shows that the mask to return to is stored afresh and not lost after the
    // first theft.
    for (int i = 0; i < 2; ++i) {
        Put<StolenEffect>(*ghoul, {{1.0f}, nullptr});
        EXPECT_EQ(ghoul->GetEnemyMask(), LayerMask(GameUtils::Layers::FriendlyFlag));
        engine.RunFor(1.1);
        EXPECT_EQ(ghoul->GetEnemyMask(), enemies);
    }
}

TEST_F(EffectTest, TheWeakAreExecuted) {
    IDamageable& damageable = *ghoul->GetDamageable();
    // The limit is strict: with 300 of 1000 health left the unit is at exactly 0.3 and is spared,
    // with 290 it's executed.
    ExecutionEffect execution(0.3, {}, {});
    execution.SetTarget(*ghoul->GetEffectable());
    damageable.TakeDamage(700);
    EXPECT_FALSE(execution.Apply());
    damageable.TakeDamage(10);
    EXPECT_TRUE(execution.Apply());
    EXPECT_TRUE(ghoul->IsDespawned());
}
