/*
 * Opens the level "dev/units" and goes through its menu: first the grid of enemies, then a fight
 * against the scarecrow. Script taps and direct calls on TestSceneController take turns, and the
 * controller exists only once the level has loaded, so the first script has to come before it is
 * asked for.
 */
#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "devtools/TestSceneController.h"
#include "engine/scene/Scene.h"
#include "startup/VT_EntryLoader.h"
#include "tests/startup/StartupTest.h"

/// The level in which units are looked at, and skills tried on a scarecrow.
TEST(UnitSceneTest, UnitsLieInRowsAndTheScarecrowIsHit) {
    const TemporaryFolder device;
    ProgramRun run(device.GetPath(), {}, "dev/units");
    // Declared after the run, so it is destroyed first, while the engine still exists.
    const CancelSource loading;
    run.engine.GetAssets().Require<VT_EntryLoader>("data/settings/entry").LoadForLevelAsync(loading.GetToken());
    ASSERT_EQ(run.Play("wait NormalEnemy 30\ntap NormalEnemy\nstep 0.1"), "");
    TestSceneController& scene = TestSceneController::GetInstance();
    const SceneObject& enemies = *scene.GetObject().FindPath("GridContainer/NormalEnemy");
    // Index 5 is used below, so there must be more than one row.
    ASSERT_GT(enemies.GetChildCount(), 6u);
    // A row holds five.
    const auto getPlace = [&enemies](size_t index) { return enemies.GetChild(index)->GetTransform().GetPosition(); };
    // Places 0 to 4 share a height. Place 5 begins the next row: below or above place 0, but at
    // the same x.
    EXPECT_EQ(getPlace(4).y, getPlace(0).y);
    EXPECT_EQ(getPlace(5).x, getPlace(0).x);
    EXPECT_NE(getPlace(5).y, getPlace(0).y);

    const int32_t shape = scene.GetEvolutionLevel();
    // Neither value leads to an existing shape, so both calls must leave the level as it was.
    scene.ChangeEvolution(-1);
    scene.ChangeEvolution(1000);
    EXPECT_EQ(scene.GetEvolutionLevel(), shape);

    ASSERT_EQ(run.Play("tap Common/Battle\nstep 1\ntap Battle/Attack\nstep 1"), "");
    const SceneObject* scarecrow = Scene::Get().FindByTag("Enemy");
    ASSERT_TRUE(scarecrow);
    EXPECT_LT(scarecrow->GetComponent<IDamageable>()->GetNormalizedHealth(), 1.0f);
    for (int i = 0; i < 5; ++i) scene.AwakeningUpHeroSkillAll();
    // Five calls, but awakening stops at 3.
    EXPECT_EQ(scene.GetHeroSkillAwakening(), 3);
}
