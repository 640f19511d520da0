/*
 * Checks how a shake takes the camera away from the virtual camera that follows the hero, and how
 * it hands it back. The hero walks on in each stretch of time, so the eye falls behind while
 * following is switched off. The steps build on each other: a shake, a second one that overlaps
 * it, the return, and a call with the global switch off.
 */
#include "battle/cameras/CameraShaker.h"
#include "battle/RegisterBattle.h"
#include "engine/assets/Prefab.h"
#include "engine/render/Camera.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/VirtualCamera.h"
#include "tests/support/EngineTest.h"

#include <glm/geometric.hpp>

TEST_F(EngineTest, TheRigWaitsForTheEndOfTheLastShakeAndGoesOnSoftly) {
    RegisterRender(engine.GetClasses());
    RegisterBattle(engine.GetClasses());
    WriteContent("rig.json", R"({"class": "Prefab", "name": "Rig", "children": [
        {"name": "Hero"}, {"name": "Eye", "Camera": {}},
        {"name": "Virtual", "VirtualCamera": {"camera": "../Eye", "follow": "../Hero"}},
        {"name": "Shaker", "CameraShaker": {"camera": "../Eye", "vCam": "../Virtual", "duration": 0.3, "positionStrength": [0.2, 0.2, 0], "rotationStrength": [0, 0, 2]}}]})");
    OpenContent();
    SceneObject& rig = Instantiate(engine.GetAssets().Require<Prefab>("rig"));
    VirtualCamera& virtualCamera = *rig.GetComponentBelow<VirtualCamera>();
    Transform& eye = rig.FindChild("Eye")->GetTransform();
    Transform& hero = rig.FindChild("Hero")->GetTransform();
    // Moves the hero 0.05 units a frame and returns the longest way the eye went in one frame, so
    // a single jump shows up wherever the eye ends.
    const auto walk = [&](double seconds) {
        float farthest = 0.0f;
        for (double time = 0.0; time < seconds; time += 1.0 / 60.0) {
            const Vec3 before = eye.GetPosition();
            hero.SetPosition(hero.GetPosition() + Vec3(0.05f, 0.0f, 0.0f));
            engine.RunFrame();
            farthest = std::max(farthest, glm::length(eye.GetPosition() - before));
        }
        return farthest;
    };
    walk(0.5);

    CameraShaker::Shake();
    EXPECT_FALSE(virtualCamera.IsEnabled());
    EXPECT_GT(walk(0.1), 0.02f);
    CameraShaker::Shake();
    // That makes 0.37 s since the first shake, past its duration of 0.3 s, but 0.27 s since the
    // second.
    walk(0.27);
    EXPECT_FALSE(virtualCamera.IsEnabled()) << "the first shake would have ended by now";
    // By now the hero is more than a unit ahead.
    EXPECT_LT(walk(0.3), 0.2f);
    EXPECT_TRUE(virtualCamera.IsEnabled());

    *CameraShaker::GlobalEnabled = false;
    CameraShaker::Shake();
    EXPECT_TRUE(virtualCamera.IsEnabled());
}
