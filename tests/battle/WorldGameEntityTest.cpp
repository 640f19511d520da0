/*
 * Follows entities through their lives in a world: made from the pool, spawned, despawned at once
 * or after a fade, and made again. The fixture registers the classes, writes a knight that cannot
 * respawn and a phoenix that can, and adds a world to hold them. Make only takes an entity out of
 * the pool or creates one, and Spawn then leads it through the steps of a game. Many checks rest
 * on the pool returning the very same object, so that whatever is left of an old life would show.
 */
#include "battle/entities/World.h"
#include "battle/entities/WorldGameEntity.h"
#include "battle/RegisterBattle.h"
#include "tests/framework/WorldTest.h"

/// Turns around, and remembers nothing else.
class TurningGraphic final : public Component, public IGraphic {
public:
    // Counts over all lives, as Initialize resets the scale but not this.
    int flips = 0;

    SceneObject& GetGraphicObject() const override { return GetObject(); }
    void Initialize(WorldGameEntity&) override { GetTransform().SetLocalScale(Vec3(1.0f)); }
    void Activate() override { SetEnabled(true); }
    void Deactivate() override { SetEnabled(false); }
    void Flip() override {
        ++flips;
        GetTransform().SetLocalScale({-GetTransform().GetLocalScale().x, 1.0f, 1.0f});
    }
    std::function<void()> onDestroy;
    void Destroy() override {
        // The callback is emptied before it runs, so it is called once even if it leads back here.
        if (onDestroy) std::exchange(onDestroy, nullptr)();
    }
    void Fade(float, float, float) override {}
    void Flash(float) override {}
};

class WorldGameEntityTest : public WorldTest {
protected:
    WorldGameEntityTest() {
        // The prefabs name these classes, so they are registered before the content is opened.
        RegisterBattle(engine.GetClasses());
        engine.GetClasses().Add<WorldGameEntity>();
        engine.GetClasses().Add<TurningGraphic>();
        WriteKnight("knight", "false");
        WriteKnight("phoenix", "true");
        OpenContent();
        Finish(GetAddressables().LoadLevelsAsync({swamp}));
        world = &engine.GetScene().MakeObject("World").AddComponent<World>();
    }

    void WriteKnight(const std::string& name, const std::string& canRespawn) {
        WriteContent("ghouls/" + name + ".json", R"({"class": "Prefab", "name": ")" + name + R"(", "WorldGameEntity": {"canRespawn": )" + canRespawn +
                                                     R"(}, "children": [{"name": "Graphic", "TurningGraphic": {}}]})");
    }

    // The result is not initialized, in no world list and not enabled. It needs Spawn before it
    // counts as alive.
    WorldGameEntity& Make(const std::string& name) {
        return dynamic_cast<WorldGameEntity&>(*EntityManager::NewEntity(EntitySpawn(GetLink(name)), &world->GetObject()));
    }

    /// As its game does.
    void Spawn(WorldGameEntity& entity, int32_t id) {
        entity.Initialize(id, nullptr, nullptr);
        world->AddGameEntity(entity);
        entity.Activate();
        entity.OnSpawned();
    }

    Ref<World> world;
};

TEST_F(WorldGameEntityTest, ASpawnIsKnownByItsId) {
    WorldGameEntity& knight = Make("knight");
    EXPECT_FALSE(knight.IsEnabled());
    Spawn(knight, 5);
    EXPECT_TRUE(knight.IsEnabled());
    EXPECT_TRUE(knight.IsAlive(5));
    knight.Despawn(true);
    EXPECT_FALSE(knight.IsAlive(5));
    ASSERT_EQ(&Make("knight"), &knight) << "the only one in the pool";
    Spawn(knight, 9);
    // The object is alive again, but under another id. Whoever remembers 5 must not take it for
    // the old one.
    EXPECT_FALSE(knight.IsAlive(5));
    EXPECT_TRUE(knight.IsAlive(9));
}

TEST_F(WorldGameEntityTest, DespawnsAtOnceLaterOrNotAtAll) {
    std::string told;
    const auto listen = [&](WorldGameEntity& entity) {
        return std::pair(entity.OnDespawnedEvent.Add([&](WorldGameEntity&) { told += "despawned "; }), entity.OnDestroyedEvent.Add([&](WorldEntity&) { told += "destroyed "; }));
    };
    WorldGameEntity& knight = Make("knight");
    const auto knightEvents = listen(knight);
    Spawn(knight, 1);
    // It is to fade, so it counts as despawned and leaves the world's list at once, but is
    // destroyed only later. The second call comes too late to hurry it or to tell the news twice.
    knight.Despawn(false);
    knight.Despawn(true);
    EXPECT_EQ(told, "despawned ");
    EXPECT_EQ(world->GetGameEntityCount(), 0);
    // The fade takes between 0.15 and 0.25 seconds, so the two runs stand on either side of its
    // end.
    engine.RunFor(0.15);
    EXPECT_EQ(told, "despawned ");
    engine.RunFor(0.1);
    EXPECT_EQ(told, "despawned destroyed ");
    EXPECT_TRUE(knight.IsInPool());

    told.clear();
    // The pool gives the knight back, so the reference and its listeners serve for the second
    // life.
    Make("knight");
    Spawn(knight, 2);
    // No routine would ever end it there.
    world->GetObject().SetActive(false);
    knight.Despawn(false);
    EXPECT_EQ(told, "despawned destroyed ");
    world->GetObject().SetActive(true);

    told.clear();
    WorldGameEntity& phoenix = Make("phoenix");
    const auto phoenixEvents = listen(phoenix);
    Spawn(phoenix, 3);
    phoenix.Despawn(true);
    // Because it can respawn, a despawn only switches it off. Nobody is told, and it keeps its id
    // and its place in the world until Leave really ends it.
    EXPECT_EQ(told, "");
    EXPECT_FALSE(phoenix.IsEnabled());
    EXPECT_TRUE(phoenix.IsAlive(3));
    EXPECT_EQ(phoenix.GetIndexInWorld(), 0);
    phoenix.Leave(true);
    EXPECT_EQ(told, "despawned destroyed ");
}

TEST_F(WorldGameEntityTest, OneThatIsHiddenWhileItFadesStillGoes) {
    WorldGameEntity& knight = Make("knight");
    Spawn(knight, 1);
    knight.Despawn(false);
    // Only the knight is hidden here, not the world, and 0.3 seconds are longer than the fade. It
    // must still reach the pool.
    knight.GetObject().SetActive(false);
    engine.RunFor(0.3);
    EXPECT_TRUE(knight.IsInPool());

    Make("knight");
    Spawn(knight, 2);
    knight.Despawn(false);
    world->GetObject().SetActive(false);
    // No frame runs in between: hiding the whole world ends the fade on the spot.
    EXPECT_TRUE(knight.IsInPool()) << "nobody sees it fade";
}

TEST_F(WorldGameEntityTest, ThePoolWaitsForTheWholeTearDown) {
    WorldGameEntity& knight = Make("knight");
    Spawn(knight, 1);
    WorldGameEntity* next = nullptr;
    const auto& graphic = *knight.GetObject().GetComponentBelow<TurningGraphic>();
    // This runs in the middle of the knight's Destroy. Were the knight already in the pool, it
    // would be handed out and spawned while it is still being taken down.
    const_cast<TurningGraphic&>(graphic).onDestroy = [&] {
        next = &Make("knight");
        Spawn(*next, 2);
    };
    knight.Destroy();
    EXPECT_NE(next, &knight);
    EXPECT_TRUE(next->IsAlive(2));
    // The newcomer gets index 0, so the old knight had left the world's list before its graphic
    // was destroyed.
    EXPECT_EQ(next->GetIndexInWorld(), 0);
    // Once Destroy has returned, the knight is free to be made again.
    EXPECT_EQ(&Make("knight"), &knight);
}

TEST_F(WorldGameEntityTest, WhoeverIsGoneIsInNoList) {
    WorldGameEntity* knights[] = {&Make("knight"), &Make("knight"), &Make("knight")};
    for (WorldGameEntity* knight : knights) Spawn(*knight, EntityManager::GetNewInstanceId());
    // The knights have the indices 0, 1 and 2. The gap at 0 is filled with the last one, so the
    // index of the middle one stays 1.
    knights[0]->Destroy();
    EXPECT_EQ(knights[0]->GetIndexInWorld(), -1);
    EXPECT_EQ(knights[2]->GetIndexInWorld(), 0) << "the last one took its place";
    EXPECT_EQ(knights[1]->GetIndexInWorld(), 1);
    // It is in the list no longer, so removing it once more must not take anyone else out.
    world->RemoveGameEntity(*knights[0]);
    EXPECT_EQ(world->GetGameEntityCount(), 2);

    // By nobody's Destroy.
    knights[1]->GetObject().Destroy();
    engine.RunFrame();
    ASSERT_EQ(world->GetGameEntityCount(), 1);
    EXPECT_EQ(&world->GetGameEntity(0), knights[2]);

    // Both are taken from their parents, so that destroying the world's object does not take the
    // knight along. The knight outlives its world and must not keep an index into it.
    world->GetObject().SetParent(nullptr);
    knights[2]->GetObject().SetParent(nullptr);
    world->GetObject().Destroy();
    engine.RunFrame();
    EXPECT_EQ(knights[2]->GetIndexInWorld(), -1);
}

TEST_F(WorldGameEntityTest, ItsGraphicTurnsOnlyWhenItMust) {
    WorldGameEntity& knight = Make("knight");
    const auto& graphic = *knight.GetObject().GetComponentBelow<TurningGraphic>();
    Spawn(knight, 1);
    knight.UpdateForward({-1.0f, 0.0f, 0.0f});
    // It already faces left, so the same direction again must not turn it back.
    knight.UpdateForward({-1.0f, 0.0f, 0.0f});
    EXPECT_EQ(graphic.flips, 1);
    // Straight up is neither left nor right, so the graphic stays as it is.
    knight.UpdateForward({0.0f, 1.0f, 0.0f});
    EXPECT_EQ(graphic.flips, 1);
    knight.Despawn(true);
    Make("knight");
    Spawn(knight, 2);
    // It was facing left when it went. The new life starts facing right, with the graphic's scale
    // no longer mirrored.
    EXPECT_EQ(knight.GetForward(), Vec3(1.0f, 0.0f, 0.0f));
    EXPECT_EQ(graphic.GetTransform().GetLocalScale().x, 1.0f);
}
