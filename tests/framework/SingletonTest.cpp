/*
 * Checks how a component that is a singleton is found, replaced and kept beyond its level.
 */
#include "engine/assets/Levels.h"
#include "framework/Singleton.h"
#include "tests/support/EngineTest.h"

class Bellringer final : public Singleton<Bellringer> {};

using SingletonTest = EngineTest;

TEST_F(SingletonTest, TheLaterOneTakesOver) {
    EXPECT_FALSE(Bellringer::HasInstance());
    // Asking without an instance throws, so a caller that can do without one has to ask
    // HasInstance first.
    EXPECT_THROW(Bellringer::GetInstance(), std::logic_error);
    SceneObject& tower = engine.GetScene().MakeObject("Tower");
    const Bellringer& first = tower.AddComponent<Bellringer>();
    EXPECT_EQ(&Bellringer::GetInstance(), &first);
    SceneObject& other = engine.GetScene().MakeObject("Other");
    const Bellringer& second = other.AddComponent<Bellringer>();
    // The second component is already there and isn't added anew: once the tower is gone, it alone
    // answers.
    tower.Destroy();
    engine.RunFrame();
    EXPECT_EQ(&Bellringer::GetInstance(), &second);
    other.Destroy();
    engine.RunFrame();
    EXPECT_FALSE(Bellringer::HasInstance());
}

TEST_F(SingletonTest, SomeSurviveTheirLevel) {
    engine.GetClasses().Add<Bellringer>();
    WriteContent("church.json", R"({"class": "Level", "children": [{"name": "Church", "children": [
        {"name": "Tower", "components": [{"class": "Bellringer", "dontDestroyOnLoad": true}]}]}]})");
    OpenContent();
    const auto church = engine.GetLevels().Load("church", ELevelMode::Additive);
    engine.RunFrame();
    // With dontDestroyOnLoad the tower has left Church and has no parent. As a child of it, it
    // would go when the level is unloaded.
    EXPECT_FALSE(Bellringer::GetInstance().GetObject().GetParent());
    engine.GetLevels().Unload(church);
    engine.RunFrame();
    EXPECT_TRUE(Bellringer::HasInstance());
}
