/*
 * Plays short scenes and checks what a viewer would see: which motion a figure shows, how a won
 * coin is scaled and flies off, which sprites count as lights, and whom a trigger at the edge
 * removes. The fixture supplies pictures, skeleton and prefabs as text and starts one game, which
 * the tests share with the engine. Each test spawns from these prefabs, changes a state or a
 * place, lets engine time pass and looks again. Pooled objects come back at the same address, so
 * references from an earlier life stay usable.
 */
#include "battle/drops/WorldItem.h"
#include "battle/game/Lights.h"
#include "battle/graphics/SkeletonAnimator.h"
#include "battle/triggers/DespawnOnTriggerEnter.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/physics/CircleCollider.h"
#include "engine/render/SpriteRenderer.h"
#include "progression/items/CurrencyData.h"
#include "tests/battle/BattleTest.h"

/// What is seen of units and of what they leave.
class LooksTest : public BattleTest {
protected:
    // The sizes matter: post is 100 high and tower 200, so a coin whose icon is the tower must
    // shrink by half. Of the three motions strike alone is not looped, and its 0.5 seconds are the
    // length of an attack.
    LooksTest() : BattleTest({
        {"post.svg", R"(<svg viewBox="0 0 100 100"><g id="trunk"><rect width="100" height="100" fill="#fff"/></g></svg>)"},
        {"tower.svg", R"(<svg viewBox="0 0 100 200"><rect width="100" height="200" fill="#fff"/></svg>)"},
        {"post.skeleton.json", R"({"class": "Skeleton", "picture": "post", "parts": {"trunk": "root"}, "motions": {
            "idle": {"seconds": 1, "isLooped": true}, "walk": {"seconds": 1, "isLooped": true}, "strike": {"seconds": 0.5}}})"},
        {"coin.json", R"({"class": "CurrencyData", "icon": "tower"})"},
        {"ghouls/dummy.json", R"({"class": "Prefab", "PlainUnit": {}, "SkeletonAnimator": {}, "SkeletonAnimation": {"skeleton": "post.skeleton"}})"},
        {"ghouls/coin.json", R"({"class": "Prefab", "CurrencyGo": {"secondMoveSpeed": 10, "sr": "Icon"},
            "children": [{"name": "Icon", "scale": [0.8, 0.6, 1], "SpriteRenderer": {"picture": "post"}}]})"},
        {"lamp.json", R"({"class": "Prefab", "Lights": {}, "children": [{"name": "Post", "SpriteRenderer": {}},
            {"name": "Light", "SpriteRenderer": {"material": {"class": "Material", "isGlowing": true}}}]})"},
    }) {
        engine.GetClasses().Add<CurrencyData>();
    }

    // A member initialiser runs before the constructor's body, so the game is already started when
    // CurrencyData is registered. The coin is first required later, inside a test.
    Game& game = Play();
};

TEST_F(LooksTest, AnAttackIsPlayedToItsEnd) {
    using enum EAnimatorState;
    PlainUnit& dummy = Spawn(game, "dummy");
    auto& animator = dynamic_cast<SkeletonAnimator&>(dummy.GetAnimator());
    const auto& figure = *dummy.GetObject().GetComponent<SkeletonAnimation>();
    EXPECT_EQ(figure.GetMotion(), "idle");
    animator.SetState(Attack);
    // The move waits for the strike to end. The next 0.6 seconds outlast its 0.5, and then the
    // walk begins without another call.
    animator.SetState(Move);
    EXPECT_EQ(figure.GetMotion(), "strike");
    engine.RunFor(0.6);
    EXPECT_EQ(figure.GetMotion(), "walk");
    EXPECT_EQ(animator.GetState(), Move);
    // Who changes his mind twice is obeyed.
    animator.SetState(Attack);
    animator.SetState(Idle);
    animator.SetState(Move);
    EXPECT_EQ(figure.GetMotion(), "walk");

    // It is despawned in the middle of a strike, so a leftover motion would show in the next life.
    animator.SetState(Attack);
    dummy.Despawn(true);
    ASSERT_EQ(&Spawn(game, "dummy"), &dummy);
    EXPECT_EQ(figure.GetMotion(), "idle");
}

TEST_F(LooksTest, WhatIsWonFliesToWhereItIsKept) {
    const ItemInitializationArgs args(engine.GetAssets().Require<CurrencyData>("coin"));
    auto& coin = dynamic_cast<WorldItem&>(game.SpawnGameEntity(GetSpawn("coin"), Vec3(0.0f), &args));
    // The authored scale is 0.8 by 0.6 for a picture 100 high. The icon is 200 high, so both
    // factors are multiplied by 100 / 200.
    const Vec3 scale = coin.GetObject().GetComponentBelow<SpriteRenderer>()->GetTransform().GetLocalScale();
    EXPECT_FLOAT_EQ(scale.x, 0.4f) << "as tall as the authored picture";
    EXPECT_FLOAT_EQ(scale.y, 0.3f);

    SceneObject& purse = engine.GetScene().MakeObject("Purse");
    purse.GetTransform().SetPosition({5.0f, 0.0f, 0.0f});
    coin.Drop(purse);
    // The coin still lies where it fell after 0.95 seconds. The purse moves before the flight
    // starts, and the coin must head for the new place, so y grows.
    engine.RunFor(0.95);
    EXPECT_EQ(coin.GetTransform().GetPosition().x, 0.0f);
    purse.GetTransform().SetPosition({0.0f, 3.0f, 8.0f});
    engine.RunFor(0.2);
    EXPECT_GT(coin.GetTransform().GetPosition().y, 0.1f);
    EXPECT_FALSE(coin.IsInPool());
    engine.RunFor(1.0);
    EXPECT_TRUE(coin.IsInPool());

    // Seen flat, this coin lies exactly on the purse, but 3 units away in depth. At speed 10 that
    // depth would take 0.3 seconds, and at most 0.1 is left after the rest of 0.95 seconds seen
    // above.
    auto& near = dynamic_cast<WorldItem&>(game.SpawnGameEntity(GetSpawn("coin"), {0.0f, 3.0f, 5.0f}, &args));
    near.Drop(purse);
    engine.RunFor(1.05);
    EXPECT_TRUE(near.IsInPool()) << "depth doesn't count";
}

TEST_F(LooksTest, LevelsKnowTheirLightsAndLimits) {
    const auto& lights = *Instantiate(engine.GetAssets().Require<Prefab>("lamp")).GetComponent<Lights>();
    // The plain Post sprite is left out, as only the other has a glowing material. The assertion
    // stops the test before an empty array is indexed.
    ASSERT_EQ(lights.GetLightArray().size(), 1u);
    EXPECT_EQ(lights.GetLightArray()[0]->GetObject().GetName(), "Light");

    WriteContent("edge.json", R"({"class": "Prefab", "DespawnOnTriggerEnter": {"despawnTargetTag": "Enemy"}, "CircleCollider": {"isTrigger": true}})");
    // The prefab was written after the game had started, so the content is opened again before it
    // is required.
    OpenContent();
    Instantiate(engine.GetAssets().Require<Prefab>("edge"));
    PlainUnit& friendly = Spawn(game, "knight");
    PlainUnit& enemy = Spawn(game, "knight");
    // Both knights come from the same prefab, so the tag is all that tells them apart for the
    // trigger.
    enemy.GetObject().SetTag("Enemy");
    engine.RunFor(0.1);
    EXPECT_FALSE(friendly.IsDespawned());
    EXPECT_TRUE(enemy.IsInPool());
}
