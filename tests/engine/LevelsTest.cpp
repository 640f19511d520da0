/*
 * Checks how levels are loaded, activated and unloaded, and how the assets behind them are found
 * and reported when they fail. A test writes content, opens it, asks for something and runs a
 * frame, since loading and unloading are only requested by the call and carried out later. The
 * handle from Load() tells how far a level has come, and a level is also found by the name it was
 * asked for. Small components act from inside hooks, to see that the scene stays consistent when
 * levels change while others are being made or taken down.
 */
#include "engine/assets/Levels.h"
#include "engine/assets/Prefab.h"
#include "engine/core/Log.h"
#include "tests/support/EngineTest.h"

class LevelsTest : public EngineTest {
protected:
    LevelsTest() {
        WriteContent("worlds/one.json", R"({"class": "Level", "name": "one", "children": [{"name": "Ground"}, {"name": "Tree"}]})");
        WriteContent("worlds/two.json", R"({"class": "Level", "name": "two", "children": [{"name": "Cave"}]})");
        WriteContent("labels.json", R"({"World1": ["worlds/one"], "All": ["worlds/"]})");
        // Content is opened after it is written, so tests that add files of their own call this
        // again.
        OpenContent();
    }
    Scene& scene = engine.GetScene();
    Levels& levels = engine.GetLevels();
};

TEST_F(LevelsTest, LevelsComeAndGoByName) {
    // "World1" is a label, not a path, and the level goes by that key from here on, not by the
    // name "one" in its file.
    const auto one = levels.Load("World1", ELevelMode::Single);
    const auto two = levels.Load("worlds/two", ELevelMode::Additive, false);
    EXPECT_FALSE(one->IsDone());
    engine.RunFrame();
    ASSERT_TRUE(one->GetLevel());
    EXPECT_EQ(one->GetLevel()->GetRoots().size(), 2u);
    EXPECT_EQ(&scene.GetActiveLevel(), scene.FindLevel("World1"));
    EXPECT_TRUE(two->IsDone());
    // Done means loaded here: a level that waits for activation has no objects yet.
    EXPECT_FALSE(two->GetLevel());

    bool isActivated = false;
    levels.Activate(two, [&] { isActivated = true; });
    engine.RunFrame();
    EXPECT_TRUE(isActivated);
    ASSERT_TRUE(two->GetLevel());

    SceneObject& traveller = *two->GetLevel()->GetRoots().front();
    traveller.SurviveLevels();
    // A weak reference that turns false when the object is gone; it shows that Unload() leaves the
    // objects alive until the next frame.
    const Ref<SceneObject> ground = one->GetLevel()->GetRoots().front().get();
    EXPECT_TRUE(levels.Unload("World1"));
    EXPECT_TRUE(ground);
    engine.RunFrame();
    EXPECT_FALSE(ground);
    EXPECT_FALSE(levels.Unload("World1"));

    // A single level replaces all others, so worlds/two goes, but not the object that was told to
    // survive.
    levels.Load("World1", ELevelMode::Single);
    engine.RunFrame();
    EXPECT_FALSE(scene.FindLevel("worlds/two"));
    EXPECT_EQ(traveller.GetName(), "Cave");
}

/// Closes another level as soon as its own appears.
class Gatekeeper final : public Component {
public:
    // Static because the component is made by the loader, where the test can't reach it. The hook
    // empties it, so no handle is left over.
    inline static std::shared_ptr<LevelLoad> other;
    void OnCreate() override { Levels::Get().Unload(std::exchange(other, nullptr)); }
};

TEST_F(LevelsTest, ALevelMayCloseOneThatComesWithIt) {
    engine.GetClasses().Add<Gatekeeper>();
    WriteContent("gate.json", R"({"class": "Level", "children": [{"name": "Gate", "Gatekeeper": {}}]})");
    OpenContent();
    levels.Load("gate", ELevelMode::Additive);
    // Set after both loads were asked for, yet in time: the hook runs only when the frame makes
    // the objects.
    Gatekeeper::other = levels.Load("World1", ELevelMode::Additive);
    engine.RunFrame();
    EXPECT_TRUE(scene.FindLevel("gate"));
    EXPECT_FALSE(scene.FindLevel("World1"));
}

TEST_F(LevelsTest, AMissingLevelFails) {
    const auto missing = levels.Load("World9", ELevelMode::Additive);
    engine.RunFrame();
    // The failure is kept in the task and is thrown only when somebody asks for the result.
    EXPECT_EQ(missing->GetTask().GetStatus(), ETaskStatus::Failed);
    EXPECT_THROW(missing->GetTask().GetResult(), AssetError);
}

TEST_F(LevelsTest, LabelsAreMergedAndHandlesGiveNotice) {
    Assets& assets = engine.GetAssets();
    const std::string labels[] = {"World1", "All"};
    // "World1" covers one level and "All", through its folder, both. The first label alone gives
    // 1, both together 2, and what they share is 1.
    EXPECT_EQ(assets.FindByLabels(labels, EMergeMode::First).size(), 1u);
    EXPECT_EQ(assets.FindByLabels(labels, EMergeMode::Union).size(), 2u);
    EXPECT_EQ(assets.FindByLabels(labels, EMergeMode::Intersection).size(), 1u);

    AssetHandle handle = assets.StartLoad(*assets.Find("worlds/one"));
    int notices = 0;
    const Subscription released = handle.GetReleasedEvent().Add([&] { ++notices; });
    EXPECT_FALSE(handle.IsDone());
    engine.RunFrame();
    EXPECT_EQ(handle.GetStatus(), AssetHandle::EStatus::Succeeded);
    handle.Release();
    // A second release must not count again, as the single notice below shows.
    handle.Release();
    engine.RunFor(0.1);
    EXPECT_EQ(notices, 1);
}

TEST_F(LevelsTest, ALevelActivatedLaterIsForgottenWhenAnotherTakesItsPlace) {
    const auto one = levels.Load("World1", ELevelMode::Single, false);
    engine.RunFrame();
    // The exception must not cost the level its activation, which is checked after the frame.
    levels.Activate(one, [] { throw std::runtime_error("the listener failed"); });
    const Log::Capture log;
    engine.RunFrame();
    ASSERT_TRUE(one->GetLevel());

    levels.Load("worlds/two", ELevelMode::Single);
    engine.RunFrame();
    EXPECT_FALSE(one->GetLevel());
    // The handle is out of date by now, and unloading through it must not hit the level that came
    // after.
    levels.Unload(one);
    EXPECT_TRUE(scene.FindLevel("worlds/two"));
}

/// Unloads a level in an update hook, and notes how many objects there are once that is said to be done.
class Sweeper final : public Component {
public:
    std::shared_ptr<LevelLoad> level;
    size_t objectsLeft = 0;

    void OnUpdate() override {
        // Takes the handle out first, so the following updates don't start the unloading again.
        if (level) SweepAsync(std::exchange(level, nullptr));
    }

private:
    // Takes the handle by value, since the coroutine goes on after its caller has returned.
    Task<> SweepAsync(std::shared_ptr<LevelLoad> old) {
        co_await Levels::Get().Unload(std::move(old));
        objectsLeft = Scene::Get().GetObjectCount();
    }
};

TEST_F(LevelsTest, UnloadingIsDoneWhenTheObjectsAreGone) {
    const auto one = levels.Load("World1", ELevelMode::Additive);
    engine.RunFrame();
    auto& sweeper = scene.MakeObject("Sweeper").AddComponent<Sweeper>();
    sweeper.level = one;
    engine.RunFor(0.1);
    // Only the sweeper itself is left of three objects. The field starts at 0, so 1 also proves
    // that the wait came to an end.
    EXPECT_EQ(sweeper.objectsLeft, 1u);
}

TEST_F(LevelsTest, WhatCantBeReadIsNoAsset) {
    WriteContent("broken.json", R"({"class": )");
    WriteContent("stranger.json", R"({"class": "Nobody"})");
    WriteContent("gone.txt", "text");
    OpenContent();
    // Removed only after the content was opened, so the asset is still found but its file can't be
    // read.
    std::filesystem::remove(GetFolder() / "gone.txt");
    const Log::Capture log;
    for (const char* path : {"broken", "stranger", "gone"}) {
        const AssetHandle handle = engine.GetAssets().StartLoad(*engine.GetAssets().Find(path));
        engine.RunFrame();
        EXPECT_EQ(handle.GetStatus(), AssetHandle::EStatus::Failed) << path;
        EXPECT_TRUE(log.Contains(path));
    }
}

/// Does something in a hook of its level.
class Janitor final : public Component {
public:
    inline static std::function<void()> onEnable;
    inline static std::function<void()> onDestroy;
    void OnEnable() override {
        // The function is taken out before it is called, so it runs once and not for levels loaded
        // later.
        if (onEnable) std::exchange(onEnable, nullptr)();
    }
    void OnDestroy() override {
        if (onDestroy) std::exchange(onDestroy, nullptr)();
    }
};

TEST_F(LevelsTest, WhatHappensInTheHooksOfALevelBelongsToIt) {
    engine.GetClasses().Add<Janitor>();
    WriteContent("crypt.json", R"({"class": "Level", "children": [{"name": "Crypt", "Janitor": {}}]})");
    OpenContent();
    // Unloaded by its own hook: the name then stands for the one that comes after it.
    Janitor::onEnable = [&] { levels.Unload("crypt"); };
    levels.Load("crypt", ELevelMode::Additive);
    engine.RunFrame();
    EXPECT_FALSE(scene.FindLevel("crypt"));
    levels.Load("crypt", ELevelMode::Single);
    engine.RunFrame();
    const size_t objects = scene.GetObjectCount();
    EXPECT_EQ(objects, 1u);

    // Made while the level is being taken down, this object has to go with it, or the count at the
    // end would be 1.
    Janitor::onDestroy = [&] { scene.MakeObject("dust"); };
    EXPECT_TRUE(levels.Unload("crypt"));
    engine.RunFrame();
    EXPECT_FALSE(scene.FindLevel("crypt"));
    EXPECT_EQ(scene.GetObjectCount(), 0u);
}
