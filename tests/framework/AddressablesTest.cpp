/*
 * Loads and unloads levels through the addressables and follows what that does to the progress
 * figures, the scene, the shared relic collection and the number of held assets. Work that takes
 * time comes back as a Task, which the tests hand to Finish, often after they have started
 * something else that gets in its way. Where scene objects are counted after a level was replaced
 * or unloaded, a frame is run first. The last tests cover single assets, delayed activation and a
 * missing level.
 */
#include "tests/framework/WorldTest.h"

using AddressablesTest = WorldTest;

TEST_F(AddressablesTest, DataIsFoundWhileALevelHoldsIt) {
    const Log::Capture log;
    const CollectionT<Relic>& relics = *Relic::relics;
    int started = 0;
    const Subscription onStarted = GetAddressables().OnLoadStartedEvent.Add([&] { ++started; });
    EXPECT_EQ(GetAddressables().GetLoadTotalPercentComplete(), 0.0f);
    EXPECT_FALSE(GetAddressables().IsLoadDone());

    const Task<> loading = GetAddressables().LoadLevelsAsync({graveyard, swamp});
    // The event comes from within the call, before any frame has run, and once for both levels
    // together.
    EXPECT_EQ(started, 1);
    EXPECT_FALSE(GetAddressables().IsLoadDone());
    Finish(loading);
    EXPECT_TRUE(GetAddressables().IsLoadDone());
    EXPECT_EQ(GetAddressables().GetLoadTotalPercentComplete(), 1.0f);
    EXPECT_EQ(engine.GetScene().GetActiveLevel().GetName(), "Swamp");
    // Three and not four, because a relic that two levels bring is in the collection once.
    EXPECT_EQ(relics.GetAll().size(), 3u);
    EXPECT_EQ(relics.GetAll()[1]->GetPath(), "relics/skull");

    // Both worlds hold the bell.
    Finish(GetAddressables().UnloadLevelAsync("Graveyard"));
    engine.RunFrame();
    EXPECT_FALSE(engine.GetScene().FindLevel("Graveyard"));
    // Relic 1 came with the Graveyard alone and leaves with it; relic 2 is still held by the
    // Swamp.
    EXPECT_FALSE(relics.Get(1));
    EXPECT_TRUE(relics.Get(2));
    // Nothing is left to unload, so the answer is there at once, without Finish.
    EXPECT_FALSE(GetAddressables().UnloadLevelAsync("Graveyard").GetResult());

    // The second list names the levels that go. One that isn't loaded, such as Nowhere, does not
    // make the load fail.
    Finish(GetAddressables().LoadLevelsAsync({graveyard}, {"Swamp", "Nowhere"}));
    EXPECT_TRUE(relics.Get(1));
    EXPECT_TRUE(relics.Get(2));
    EXPECT_FALSE(relics.Get(3));
}

TEST_F(AddressablesTest, ALevelThatIsLoadedAnewReplacesItself) {
    const Log::Capture log;
    Finish(GetAddressables().LoadLevelsAsync({graveyard}));
    const size_t objects = engine.GetScene().GetObjectCount();
    Finish(GetAddressables().LoadLevelsAsync({graveyard}));
    engine.RunFrame();
    EXPECT_EQ(engine.GetScene().GetObjectCount(), objects);
    EXPECT_TRUE(log.Contains("Graveyard is loaded already"));

    // Twice at once; without assets of its own a level is there in no time.
    const AddressablesLoadArgs bare = MakeArgs("Graveyard", {}, true);
    const Task<> first = GetAddressables().LoadLevelsAsync({bare});
    const Task<> second = GetAddressables().LoadLevelsAsync({bare});
    Finish(first);
    Finish(second);
    engine.RunFrame();
    EXPECT_EQ(engine.GetScene().GetObjectCount(), objects);
    Finish(GetAddressables().UnloadLevelAsync("Graveyard"));
    engine.RunFrame();
    // A hold taken by one of the four loads and not given back would keep this above 0.
    EXPECT_EQ(GetAddressables().GetAssetCollection().GetCount(), 0u);
}

TEST_F(AddressablesTest, ALevelCanBeUnloadedWhileItLoads) {
    const size_t objects = engine.GetScene().GetObjectCount();
    // Each round lets the load get one frame further before the unload, from not a single frame up
    // to five. Whatever the stage, the load's task must still finish and leave no objects, assets
    // or progress.
    for (int frames = 0; frames < 6; ++frames) {
        const Task<> loading = GetAddressables().LoadLevelsAsync({graveyard});
        for (int i = 0; i < frames; ++i) engine.RunFrame();
        Finish(GetAddressables().UnloadLevelAsync("Graveyard"));
        Finish(loading);
        engine.RunFrame();
        EXPECT_EQ(engine.GetScene().GetObjectCount(), objects) << frames;
        EXPECT_EQ(GetAddressables().GetAssetCollection().GetCount(), 0u) << frames;
        EXPECT_EQ(GetAddressables().GetLoadTotalPercentComplete(), 0.0f) << frames;
    }
}

TEST_F(AddressablesTest, SingleAssetsLeaveWithTheActiveLevel) {
    const AssetLink<Prefab> ghoul = GetLink("ghoul");
    // Asks anew at each call, so the same request can be compared without a level, with one, and
    // after it has gone.
    const auto load = [&] { return GetAddressables().LoadSingleAssetAsync(ghoul); };
    EXPECT_FALSE(load().GetResult());
    Finish(GetAddressables().LoadLevelsAsync({graveyard}));
    // Loading the level does not load the ghoul by itself; it has to be asked for.
    EXPECT_FALSE(GetAddressables().GetLoadedAsset(ghoul));

    const Task<const Prefab*> loading = load();
    Finish(loading);
    EXPECT_EQ(GetAddressables().GetLoadedAsset(ghoul), loading.GetResult());
    // Once loaded, the same prefab is given without waiting.
    EXPECT_EQ(load().GetResult(), loading.GetResult());
    const Log::Capture log;
    // An unknown link gives null and a message, not an exception.
    EXPECT_FALSE(GetAddressables().LoadSingleAssetAsync(AssetLink<Prefab>{Guid::FromName("nobody")}).GetResult());
    EXPECT_TRUE(log.Contains("Not Registered Asset!"));

    // The level goes while something is loaded through it.
    const Task<const Prefab*> late = GetAddressables().LoadSingleAssetAsync(GetLink("banshee"));
    Finish(GetAddressables().UnloadLevelAsync("Graveyard"));
    Finish(late);
    // A load that loses its level still finishes, but with null.
    EXPECT_FALSE(late.GetResult());
    EXPECT_FALSE(GetAddressables().GetLoadedAsset(ghoul));
    EXPECT_FALSE(GetAddressables().GetActiveAssetLoader());
    EXPECT_FALSE(load().GetResult());
}

TEST_F(AddressablesTest, LevelsCanWaitForTheirActivation) {
    AddressablesLoadArgs waiting;
    // Activation isn't mentioned here, so it keeps its default. The load then counts as finished
    // while the level is not in the scene yet; ActivateLevelAll and a frame bring it in.
    FromJson(R"({"loadLevelArgs": {"key": "Graveyard", "mode": "Additive", "isActiveLevel": true}})", waiting);
    Finish(GetAddressables().LoadLevelsAsync({waiting}));
    EXPECT_FALSE(engine.GetScene().FindLevel("Graveyard"));
    GetAddressables().ActivateLevelAll();
    engine.RunFrame();
    EXPECT_EQ(engine.GetScene().GetActiveLevel().GetName(), "Graveyard");
}

TEST_F(AddressablesTest, ALevelThatIsMissingFailsItsLoad) {
    // The missing level stands first, and its failure also keeps the Graveyard out. The error
    // stays in the task until GetResult throws it, so Finish can be called before.
    const Task<> loading = GetAddressables().LoadLevelsAsync({MakeArgs("Nowhere", {}, false), graveyard});
    Finish(loading);
    EXPECT_THROW(loading.GetResult(), AssetError);
    EXPECT_FALSE(engine.GetScene().FindLevel("Graveyard"));
}
