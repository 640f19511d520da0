/*
 * Takes games through loading, running and unloading and checks what is left afterwards. Loading
 * places the player, who stays disabled until Run(). Spawned units count as entities of the game's
 * world until they despawn, and UnloadGame() removes the rest. The checks go on asking a Game for
 * its state and its world after it was unloaded.
 */
#include "battle/cameras/Cameras.h"
#include "engine/scene/Scene.h"
#include "tests/battle/BattleTest.h"

#include <fmt/format.h>

class GameTest : public BattleTest {};

// Rounded to whole degrees, so that the angles can be compared exactly.
static Vec3 GetAngles(const WorldGameEntity& entity) { return glm::round(entity.GetTransform().GetAngles()); }

TEST_F(GameTest, IsLoadedRunsAndIsOver) {
    std::string told;
    const Subscription events[] = {Game::OnLoadedEvent->Add([&] { told += "loaded "; }), Game::OnRunEvent->Add([&] { told += "runs "; }),
                                   Game::OnUnloadedEvent->Add([&] { told += "unloaded "; })};
    const Task<Ref<Game>> loading = GetManager().LoadGameAsync(&world, true);
    Finish(loading);
    Game& game = *loading.GetResult();
    EXPECT_EQ(&game, GetManager().GetGame());
    EXPECT_TRUE(game.IsLoaded());
    auto& hero = dynamic_cast<TestHero&>(*game.GetLocalPlayer());
    EXPECT_EQ(hero.GetTransform().GetPosition(), world.spawn.position);
    EXPECT_FALSE(hero.IsEnabled()) << "it waits";
    EXPECT_EQ(Cameras::GetActiveLevelCameras(), game.GetCameras());

    game.Run();
    EXPECT_TRUE(hero.IsEnabled());
    EXPECT_TRUE(game.IsRunning());
    Spawn(game, "knight").Despawn(false);
    EXPECT_EQ(game.GetWorld().GetGameEntityCount(), 1);

    GetManager().UnloadGame();
    // The second call must do nothing: told holds a single "unloaded" at the end.
    GetManager().UnloadGame();
    EXPECT_FALSE(game.IsLoaded() || game.IsRunning());
    EXPECT_EQ(game.GetWorld().GetGameEntityCount(), 0);
    EXPECT_TRUE(hero.IsInPool());
    EXPECT_EQ(told, "loaded runs unloaded ");
}

TEST_F(GameTest, AfterOneThatCouldNotBeLoadedTheNextCan) {
    GetManager().UnloadGame();
    world.spawn.entitySpawn = GetSpawn("knight");
    const Task<Ref<Game>> loading = GetManager().LoadGameAsync(&world, true);
    Finish(loading);
    // Finish() lets the failure pass, and GetResult() throws it. The failed game stays the current
    // one with the knight in it, so it is unloaded before the next is played.
    EXPECT_THROW(loading.GetResult(), std::logic_error) << "a knight is no player";
    EXPECT_EQ(GetManager().GetGame()->GetWorld().GetGameEntityCount(), 1);
    GetManager().UnloadGame();
    world.spawn.entitySpawn = GetSpawn("hero");
    EXPECT_EQ(Play().GetWorld().GetGameEntityCount(), 1);
}

TEST_F(GameTest, EverythingIsTiltedAlike) {
    Game& game = Play();
    EXPECT_EQ(GetAngles(Spawn(game, "knight")), Vec3(315, 0, 0));
    // The x angle is replaced and the others are kept: 30 becomes 315, while 90 and 10 stay.
    EXPECT_EQ(GetAngles(game.SpawnGameEntity(GetSpawn("knight"), {}, FromDegrees({30, 90, 10}), nullptr)), Vec3(315, 90, 10));
    const int32_t first = Spawn(game, "knight").GetInstanceId();
    GetManager().UnloadGame();
    Game& next = Play();
    EXPECT_GT(Spawn(next, "knight").GetInstanceId(), first) << "ids go on from game to game";
    EXPECT_THROW(next.SpawnGameEntity(GetSpawn("spark")), std::runtime_error) << "an effect belongs to no game";
}

TEST_F(GameTest, NobodyStaysBehindWhateverHappensAtTheEnd) {
    Game& game = Play();
    PlainUnit& first = Spawn(game, "knight");
    PlainUnit& second = Spawn(game, "knight");
    PlainUnit& third = Spawn(game, "phoenix");
    // One takes another with it, and one calls for help.
    const Subscription falls = third.OnDespawnedEvent.Add([&](WorldGameEntity&) { first.Despawn(true); });
    int calls = 0;
    // This spawns into a world that is just being emptied, so unloading has to take newcomers too
    // and can't rely on the units it began with.
    const Subscription calling = second.OnDespawnedEvent.Add([&](WorldGameEntity&) { ++calls, Spawn(game, "phoenix"); });
    GetManager().UnloadGame();
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(game.GetWorld().GetGameEntityCount(), 0);
    engine.RunFor(0.5);
    for (PlainUnit* unit : engine.GetScene().FindFirst<World>()->GetObject().GetComponentsBelow<PlainUnit>()) EXPECT_TRUE(unit->IsInPool());
}

TEST_F(GameTest, AHundredGamesLeaveNothingBehind) {
    // Of these, none was ever loaded.
    for (int i = 0; i < 101; ++i) WriteContent(fmt::format("late/{}.json", i), R"({"class": "Prefab", "PlainUnit": {}, "AnimatorWrapper": {}})");
    OpenContent();
    size_t objects = 0;
    // The first round gives the number of objects to compare with, and the hundred after it must
    // not add to it. Each round has a late prefab of its own, which no earlier round has loaded,
    // so that spawn is still waiting when the game is unloaded.
    for (int i = 0; i < 101; ++i) {
        Game& game = Play();
        for (const char* name : {"knight", "phoenix", "knight"}) Game::SpawnGameEntityAsync(&game, GetSpawn(name), Vec3(0.0f), nullptr);
        Spawn(game, "knight").GetDamageable()->TakeDamage(5000);
        const EntitySpawn wraith(AssetLink<Prefab>{engine.GetAssets().Find(fmt::format("late/{}", i))->guid});
        const auto late = Game::SpawnGameEntityAsync(&game, wraith, Vec3(0.0f), nullptr);
        ASSERT_TRUE(late.IsRunning());
        GetManager().UnloadGame();
        // The effects of the hit end by themselves.
        engine.RunFor(0.7);
        // The prefab gets its pool all the same, but no unit comes of it because its game is over.
        EXPECT_FALSE(late.GetResult());
        EXPECT_TRUE(PoolManager::GetInstance().GetPool(wraith.GetReferenceGo().guid));
        PoolManager::GetInstance().ClearAll();
        engine.RunFrame();
        EXPECT_EQ(game.GetWorld().GetGameEntityCount(), 0);
        EXPECT_EQ(game.GetWorld().GetObject().GetChildCount(), 0u);
        if (i == 0) objects = engine.GetScene().GetObjectCount();
    }
    EXPECT_EQ(engine.GetScene().GetObjectCount(), objects);
    EXPECT_EQ(PoolManager::GetInstance().GetPoolCount(), 0u);
}
