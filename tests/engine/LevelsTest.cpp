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
        OpenContent();
    }
    Scene& scene = engine.GetScene();
    Levels& levels = engine.GetLevels();
};

TEST_F(LevelsTest, LevelsComeAndGoByName) {
    const auto one = levels.Load("World1", ELevelMode::Single);
    const auto two = levels.Load("worlds/two", ELevelMode::Additive, false);
    EXPECT_FALSE(one->IsDone());
    engine.RunFrame();
    ASSERT_TRUE(one->GetLevel());
    EXPECT_EQ(one->GetLevel()->GetRoots().size(), 2u);
    EXPECT_EQ(&scene.GetActiveLevel(), scene.FindLevel("World1"));
    EXPECT_TRUE(two->IsDone());
    EXPECT_FALSE(two->GetLevel());

    bool isActivated = false;
    levels.Activate(two, [&] { isActivated = true; });
    engine.RunFrame();
    EXPECT_TRUE(isActivated);
    ASSERT_TRUE(two->GetLevel());

    SceneObject& traveller = *two->GetLevel()->GetRoots().front();
    traveller.SurviveLevels();
    const Ref<SceneObject> ground = one->GetLevel()->GetRoots().front().get();
    EXPECT_TRUE(levels.Unload("World1"));
    EXPECT_TRUE(ground);
    engine.RunFrame();
    EXPECT_FALSE(ground);
    EXPECT_FALSE(levels.Unload("World1"));

    levels.Load("World1", ELevelMode::Single);
    engine.RunFrame();
    EXPECT_FALSE(scene.FindLevel("worlds/two"));
    EXPECT_EQ(traveller.GetName(), "Cave");
}

/// Closes another level as soon as its own appears.
class Gatekeeper final : public Component {
public:
    inline static std::shared_ptr<LevelLoad> other;
    void OnCreate() override { Levels::Get().Unload(std::exchange(other, nullptr)); }
};

TEST_F(LevelsTest, ALevelMayCloseOneThatComesWithIt) {
    engine.GetClasses().Add<Gatekeeper>();
    WriteContent("gate.json", R"({"class": "Level", "children": [{"name": "Gate", "Gatekeeper": {}}]})");
    OpenContent();
    levels.Load("gate", ELevelMode::Additive);
    Gatekeeper::other = levels.Load("World1", ELevelMode::Additive);
    engine.RunFrame();
    EXPECT_TRUE(scene.FindLevel("gate"));
    EXPECT_FALSE(scene.FindLevel("World1"));
}

TEST_F(LevelsTest, AMissingLevelFails) {
    const auto missing = levels.Load("World9", ELevelMode::Additive);
    engine.RunFrame();
    EXPECT_EQ(missing->GetTask().GetStatus(), ETaskStatus::Failed);
    EXPECT_THROW(missing->GetTask().GetResult(), AssetError);
}

TEST_F(LevelsTest, LabelsAreMergedAndHandlesGiveNotice) {
    Assets& assets = engine.GetAssets();
    const std::string labels[] = {"World1", "All"};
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
    handle.Release();
    engine.RunFor(0.1);
    EXPECT_EQ(notices, 1);
}
