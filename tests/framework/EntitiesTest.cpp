/*
 * Spawns entities with and without pools and checks where they appear, which one is used again,
 * how often their end is told and what remains afterwards. The fixture loads the Swamp first,
 * because spawning at once needs a prefab that is loaded, and sets a container for entities that
 * are given no parent. Destroy puts a pooled entity back for its next life, while a single one is
 * gone after a frame. The later tests use the async calls and clear pools, destroy parents or swap
 * levels while those are under way.
 */
#include "tests/framework/WorldTest.h"

/// Wants its entity gone whenever it is hidden, also on the way back to the pool.
class Shy final : public Component {
public:
    // Comes from inside the Destroy that hides the object. The second call must do nothing, or the
    // entity would lie in its pool twice and could be handed out to two users.
    void OnDisable() override { GetObject().GetComponent<WorldEntity>()->Destroy(); }
};

class EntitiesTest : public WorldTest {
protected:
    EntitiesTest() {
        Finish(GetAddressables().LoadLevelsAsync({swamp}));
        container = &engine.GetScene().MakeObject("Container");
        EntityManager::SetDefaultContainer(container.Get());
    }

    // Takes the name of any prefab, not just the ghoul, and leaves the entity in the default
    // container.
    WorldEntity& Spawn(const std::string& ghoul) { return *Ref<WorldEntity>(EntityManager::NewEntity(EntitySpawn(GetLink(ghoul)), nullptr)); }

    Ref<SceneObject> container;
};

TEST_F(EntitiesTest, TheOneThatCameBackFirstGoesOutFirst) {
    WorldEntity& first = Spawn("ghoul");
    WorldEntity& second = Spawn("ghoul");
    WorldEntity& third = Spawn("ghoul");
    EXPECT_EQ(first.GetObject().GetParent(), container.Get());
    EXPECT_TRUE(first.GetObject().IsActive());

    second.GetObject().AddComponent<Shy>();
    // Goes back before first does, and so must be handed out before it. The return is done at
    // once, without a frame.
    second.Destroy();
    first.Destroy();
    EXPECT_TRUE(second.IsInPool());
    EXPECT_FALSE(second.GetObject().IsActive());
    EXPECT_EQ(&Spawn("ghoul"), &second);
    EXPECT_EQ(&Spawn("ghoul"), &first);
    WorldEntity& fourth = Spawn("ghoul");
    // The third was never given back, so it must not be handed out a second time.
    EXPECT_NE(&fourth, &third);
    // A pool is known by the guid of its prefab.
    EXPECT_EQ(fourth.GetPool()->GetId(), GetLink("ghoul").guid);
}

TEST_F(EntitiesTest, WhereTheyAppear) {
    container->GetTransform().SetPosition({10.0f, 0.0f, 0.0f});
    const Quat turned = FromDegrees2D(90.0f);
    const EntitySpawn pooled(GetLink("ghoul"));
    const EntitySpawn single(GetLink("ghoul"), false);
    // For a pooled entity the position counts from its container: 10 + 1 gives x = 11. The single
    // one below takes the same numbers as a place in the world.
    EXPECT_EQ(EntityManager::NewEntity(pooled, {1.0f, 2.0f, 0.0f}, turned, nullptr)->GetTransform().GetPosition(), Vec3(11.0f, 2.0f, 0.0f));
    const Ref<WorldEntity> entity = EntityManager::NewEntity(single, {1.0f, 2.0f, 0.0f}, turned, nullptr);
    EXPECT_EQ(entity->GetTransform().GetPosition(), Vec3(1.0f, 2.0f, 0.0f));
    EXPECT_EQ(entity->GetTransform().GetAngles().z, 90.0f);

    const Ref<WorldEntity> alone = entity;
    entity->Destroy();
    engine.RunFrame();
    // A Ref does not keep the entity alive; after Destroy and a frame it reads as null.
    EXPECT_FALSE(alone);

    const int32_t id = EntityManager::GetNewInstanceId();
    EXPECT_EQ(EntityManager::GetNewInstanceId(), id + 1);
    EXPECT_FALSE(EntitySpawn().IsValid());
}

TEST_F(EntitiesTest, EachLifeBeginsAsAuthoredAndEndsOnce) {
    int ends = 0;
    WorldEntity& pooled = Spawn("ghoul");
    const Subscription pooledEnds = pooled.OnDestroyedEvent.Add([&](WorldEntity&) { ++ends; });
    pooled.GetTransform().SetLocalScale(Vec3(3.0f));
    pooled.GetTransform().SetLocalPosition({5.0f, 0.0f, 0.0f});
    pooled.Destroy();
    // It already lies in the pool, so the second Destroy tells nobody and ends stays at 1.
    pooled.Destroy();
    EXPECT_EQ(ends, 1);
    // The ghouls spawned on the way are not given back, so those that wait ahead in the pool run
    // out and the turn of this one comes.
    while (&Spawn("ghoul") != &pooled) {}
    // Scale and position were changed in the last life and must be as authored in this one.
    EXPECT_EQ(pooled.GetTransform().GetLocalScale(), Vec3(1.0f));
    EXPECT_EQ(pooled.GetTransform().GetLocalPosition(), Vec3(0.0f));

    WorldEntity& single = *EntityManager::NewEntity(EntitySpawn(GetLink("ghoul"), false), nullptr);
    const Subscription singleEnds = single.OnDestroyedEvent.Add([&](WorldEntity&) { ++ends; });
    // The subscription outlasts the stay in the pool, so the pooled ghoul's second life counts as
    // well: 1 + 1, and 1 for the single one.
    container->Destroy();
    engine.RunFrame();
    EXPECT_EQ(ends, 3) << "both went down with what they lay in";
}

TEST_F(EntitiesTest, WhatIsNotLoadedCannotAppearAtOnce) {
    Finish(GetAddressables().LoadLevelsAsync({graveyard}, {"Swamp"}));
    const EntitySpawn pooled(GetLink("ghoul"));
    // A single entity that isn't loaded comes back as a null Ref, which throws as soon as it is
    // used; a pooled one throws in NewEntity itself.
    EXPECT_FALSE(EntityManager::NewEntity(EntitySpawn(GetLink("ghoul"), false), nullptr));
    EXPECT_THROW(EntityManager::NewEntity(EntitySpawn(GetLink("ghoul"), false), nullptr)->Activate(), NullRefError);
    EXPECT_THROW(EntityManager::NewEntity(pooled, nullptr), std::runtime_error);

    SceneObject& grave = engine.GetScene().MakeObject("Grave");
    // All three ask for the same pool before it exists, so they have to share one creation. This
    // one loses its parent meanwhile and ends without an entity, but the others must not suffer
    // from that.
    const Task<Ref<WorldEntity>> buried = EntityManager::NewEntityAsync(pooled, &grave);
    const Task<Ref<WorldEntity>> first = EntityManager::NewEntityAsync(pooled, nullptr);
    const Task<Ref<WorldEntity>> second = EntityManager::NewEntityAsync(pooled, nullptr);
    grave.Destroy();
    Finish(first);
    Finish(second);
    EXPECT_FALSE(buried.GetResult());
    ASSERT_TRUE(first.GetResult());
    EXPECT_EQ(first.GetResult()->GetPool(), second.GetResult()->GetPool());
    EXPECT_EQ(GetPools().GetPoolCount(), 1u);

    const EntitySpawn nobody(AssetLink<Prefab>{Guid::FromName("nobody")});
    const Log::Capture log;
    const Task<Ref<WorldEntity>> none = EntityManager::NewEntityAsync(nobody, nullptr);
    Finish(none);
    EXPECT_FALSE(none.GetResult());
    // A creation that failed must not stay marked as under way.
    EXPECT_FALSE(GetPools().IsPoolCreating(Guid::FromName("nobody")));
}

TEST_F(EntitiesTest, EntitiesMayAskForEachOthersPools) {
    Spawn("summoner");
    // One spawn brings three pools, as the summoner needs others besides its own. Pools that ask
    // for each other must not wait for each other without end.
    EXPECT_EQ(GetPools().GetPoolCount(), 3u);
    GetPools().ClearAll();
    EXPECT_EQ(GetPools().GetPoolCount(), 0u);
    // Asked for in the other order, and for two of them, it comes to three again.
    Finish(GetPools().CreatePoolsAsync({{EPoolType::EntityPool, GetLink("summoned")}, {EPoolType::EntityPool, GetLink("summoner")}}));
    EXPECT_EQ(GetPools().GetPoolCount(), 3u);
}

TEST_F(EntitiesTest, ClearAllKnowsThreeKindsOfPools) {
    // Held as a Ref because the ghoul is destroyed together with its pool. The banshee is taken
    // back into a pool that stays, and the ferryman is left outside, so plain references do for
    // those two.
    const Ref<WorldEntity> ghoul = &Spawn("ghoul");
    WorldEntity& banshee = Spawn("banshee");
    WorldEntity& ferryman = Spawn("ferryman");
    GetPools().ClearAll();
    engine.RunFrame();
    EXPECT_FALSE(ghoul);
    EXPECT_TRUE(banshee.IsInPool());
    EXPECT_FALSE(ferryman.IsInPool());
    EXPECT_EQ(&Spawn("banshee"), &banshee);
}

TEST_F(EntitiesTest, AClearedCreationDoesNotDisturbTheNext) {
    Finish(GetAddressables().LoadLevelsAsync({graveyard}, {"Swamp"}));
    const Guid ghoul = GetLink("ghoul").guid;
    // The ghoul isn't loaded after the change of level, so this creation is still under way when
    // ClearAll comes. It must end with null, without removing or replacing the pool that the later
    // call makes.
    const Task<Ref<IPool>> early = GetPools().CreatePoolAsync(ghoul, EPoolType::EntityPool);
    GetPools().ClearAll();
    const Task<Ref<IPool>> late = GetPools().CreatePoolAsync(ghoul, EPoolType::EntityPool);
    Finish(early);
    Finish(late);
    EXPECT_FALSE(early.GetResult());
    ASSERT_TRUE(late.GetResult());
    EXPECT_EQ(GetPools().GetPool(ghoul), late.GetResult().Get());
}

TEST_F(EntitiesTest, FiftyWorldsLeaveNothingBehind) {
    const Log::Capture log;
    Finish(GetAddressables().LoadLevelsAsync({graveyard}, {"Swamp"}));
    engine.RunFrame();
    // Counted once the Graveyard alone is loaded and a frame has run, the state to which each
    // round has to return.
    const size_t objects = engine.GetScene().GetObjectCount();
    const size_t assets = GetAddressables().GetAssetCollection().GetCount();
    const size_t relics = Relic::relics->GetAll().size();

    for (int i = 0; i < 50; ++i) {
        Finish(GetAddressables().LoadLevelsAsync({swamp}, {"Graveyard"}));
        // Moved below a root of the level, so these entities go down with it and not with the
        // container.
        for (int k = 0; k < 200; ++k) Spawn(k % 2 ? "ghoul" : "summoner").GetObject().SetParent(engine.GetScene().GetActiveLevel().GetRoots().front().get());
        // In the other rounds the pools are still there when the Swamp is unloaded.
        if (i % 3 == 0) GetPools().ClearAll();
        const Task<Ref<WorldEntity>> pooled = EntityManager::NewEntityAsync(EntitySpawn(GetLink("summoned")), nullptr);
        const Task<Ref<WorldEntity>> single = EntityManager::NewEntityAsync(EntitySpawn(GetLink("ghoul"), false), nullptr);
        const Task<> loading = GetAddressables().LoadLevelsAsync({graveyard}, {"Swamp"});
        // Asked for after the change of level has begun, so it may come in time or not; its result
        // may be null, like that of the other two.
        const Task<Ref<WorldEntity>> late = EntityManager::NewEntityAsync(EntitySpawn(GetLink("banshee")), nullptr);
        // Zero to three frames move the moment at which ClearAll strikes. Together with the
        // clearing in each third round this gives 12 different courses before they repeat.
        for (int frame = 0; frame < i % 4; ++frame) engine.RunFrame();
        GetPools().ClearAll();
        Finish(loading);
        for (const auto& spawned : {pooled, single, late}) {
            Finish(spawned);
            if (spawned.GetResult()) spawned.GetResult()->Destroy();
        }
        GetPools().ClearAll();
        engine.RunFrame();
        // The persistent pool of the banshee is there from the first time it was in time.
        const size_t persistent = GetPools().GetPoolCount() * 2;
        ASSERT_LE(GetPools().GetPoolCount(), 1u);
        ASSERT_EQ(engine.GetScene().GetObjectCount(), objects + persistent) << i;
        ASSERT_EQ(Relic::relics->GetAll().size(), relics);
    }
    // One more than at the start is allowed, in step with the single pool that may stay.
    EXPECT_LE(GetAddressables().GetAssetCollection().GetCount(), assets + 1);
}
