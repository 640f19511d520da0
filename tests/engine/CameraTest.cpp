/*
 * Checks how the tilted orthographic camera maps the ground to the screen and back, in which order
 * sprites are drawn, and how a virtual camera leads a real one. The fixture makes an offscreen
 * window and a camera that is turned by 45 degrees. The expected pixels follow from the size of
 * the window and the camera's orthographic size, which is half the visible height. For the drawing
 * order, sprites get distinct tints, and the tints are read back from the draw list.
 */
#include "engine/assets/Prefab.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/Pictures.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/VirtualCamera.h"
#include "engine/render/Window.h"
#include "tests/support/EngineTest.h"

#include <glm/geometric.hpp>

namespace {

class CameraTest : public EngineTest {
protected:
    CameraTest() {
        RegisterRender(engine.GetClasses());
        SceneObject& object = engine.GetScene().MakeObject("Camera");
        // From here the view goes up by 10 and forward by 10 at 45 degrees, and so meets the
        // ground at (3, 0, 0).
        object.GetTransform().SetLocal({3.0f, -10.0f, -10.0f}, Tilt, Vec3(1.0f));
        camera = &object.AddComponent<Camera>();
        camera->SetOrthographicSize(10.0f);
    }

    // The position is in the world, also for a sprite with a parent.
    SpriteRenderer& AddSprite(Color tint, Vec3 position, SceneObject* parent = nullptr) {
        SceneObject& object = engine.GetScene().MakeObject("Sprite", parent);
        object.GetTransform().SetPosition(position);
        SpriteRenderer& sprite = object.AddComponent<SpriteRenderer>();
        sprite.SetPicture(&Pictures::White());
        sprite.SetTint(tint);
        return sprite;
    }

    /// The tints in the order in which they are drawn.
    std::vector<Color> Draw() {
        DrawList list;
        Camera::DrawAll(list);
        std::vector<Color> colors;
        // A sprite gives four vertices of the same color, so one of every four stands for it.
        for (size_t i = 0; i < list.GetVertices().size(); i += 4) colors.push_back(list.GetVertices()[i].color);
        return colors;
    }

    static inline const Quat Tilt = FromDegrees({-45.0f, 0.0f, 0.0f});
    // With an orthographic size of 10, 2000 pixels show 20 units, which makes 100 pixels to a
    // unit.
    Window window{"", 1200, 2000, Window::EKind::Offscreen};
    Camera* camera;
};

// The tints differ by a step in red, just enough to tell them apart, and are named by the place at
// which they should be drawn.
constexpr Color First{1, 0, 0, 255};
constexpr Color Second{2, 0, 0, 255};
constexpr Color Third{3, 0, 0, 255};
constexpr Color Fourth{4, 0, 0, 255};

}

TEST_F(CameraTest, TheGroundIsSeenAtAnAngle) {
    // 100 pixels to a unit; the camera looks at the origin of the ground, 3 units to the right.
    const Vec2 middle = camera->ToScreen({3.0f, 0.0f, 0.0f});
    EXPECT_NEAR(middle.x, 600.0f, 0.01f);
    EXPECT_NEAR(middle.y, 1000.0f, 0.01f);
    const Vec2 farther = camera->ToScreen({4.0f, 2.0f, 0.0f});
    EXPECT_NEAR(farther.x, 700.0f, 0.01f);
    // Screen y grows downwards. Two units along the ground are foreshortened by the tilt to 200 *
    // 0.707 = 141 pixels, so the point lies at about 859.
    EXPECT_NEAR(farther.y, 1000.0f - 200.0f * std::sqrt(0.5f), 0.01f);
    // A figure that is turned like the camera stands upright, in its full height.
    const Vec2 head = camera->ToScreen(Vec3(3.0f, 0.0f, 0.0f) + Tilt * Vec3(0.0f, 2.0f, 0.0f));
    EXPECT_NEAR(head.y, 800.0f, 0.01f);

    for (const Vec3 point : {Vec3(0.0f), Vec3(-4.0f, 7.0f, 0.0f), Vec3(2.0f, -3.0f, -1.5f)}) {
        // A point on the screen fits a whole line in the world, so the height z has to be given to
        // get the same point back.
        const Vec3 back = camera->ToWorld(camera->ToScreen(point), point.z);
        EXPECT_LT(glm::length(back - point), 0.001f);
    }

    // However tall a phone is, the battle fits between its sides.
    for (const int height : {1920, 2400}) {
        window.SetSize(1080, height);
        // At 1080 x 1920 the 20 units of height give 20 * 1080 / 1920 = 11.25 units of width. At
        // 1080 x 2400 the same height would leave 9, so the view has to grow taller to keep the
        // width.
        EXPECT_NEAR(camera->ToWorld({1080.0f, 0.0f}).x - camera->ToWorld({0.0f, 0.0f}).x, 11.25f, 0.001f);
    }
}

TEST_F(CameraTest, WhoStandsLowerIsDrawnInFront) {
    // It stands farthest up and would be drawn first by its place; the sorting order outweighs
    // that.
    AddSprite(Fourth, {0.0f, 5.0f, 0.0f}).SetSortingOrder(1);
    SpriteRenderer& body = AddSprite(Second, {0.0f, -1.0f, 0.0f});
    AddSprite(First, {0.0f, 1.0f, 0.0f});
    // Raised in the plane of the figure, it lies neither before nor behind it; what hangs on something is above it.
    AddSprite(Third, Vec3(0.0f, -1.0f, 0.0f) + Tilt * Vec3(0.0f, 0.3f, 0.0f), &body.GetObject());
    EXPECT_EQ(Draw(), (std::vector{First, Second, Third, Fourth}));

    // Hiding the body hides what hangs on it. When both come back they have to take their old
    // places and not go to the end.
    body.GetObject().SetActive(false);
    EXPECT_EQ(Draw(), (std::vector{First, Fourth}));
    body.GetObject().SetActive(true);
    EXPECT_EQ(Draw(), (std::vector{First, Second, Third, Fourth}));
}

TEST_F(CameraTest, AVirtualCameraFollowsWithinItsBounds) {
    // The rig finds its camera by the name Eye, and the order of 1 makes that one the main camera
    // in place of the fixture's.
    WriteContent("rig.json", R"({"class": "Prefab", "name": "Rig", "rotation": [-45, 0, 0], "components": [
        {"class": "VirtualCamera", "camera": "Eye", "distance": 10, "damping": 0.1, "orthographicSize": 5, "boundMin": [-2, 0, 0], "boundMax": [2, 0, 0]}],
        "children": [{"name": "Eye", "components": [{"class": "Camera", "order": 1}]}]})");
    OpenContent();
    VirtualCamera& rig = *Instantiate(engine.GetAssets().Require<Prefab>("rig")).GetComponent<VirtualCamera>();
    Camera& eye = *Camera::GetMain();
    EXPECT_NE(&eye, camera);
    SceneObject& target = engine.GetScene().MakeObject("Target");
    rig.SetFollow(&target);
    // How far the target is from the middle of the window, in pixels. At size 5, a unit is 2000 /
    // 10 = 200 pixels.
    const auto getLag = [&] { return eye.ToScreen(target.GetTransform().GetPosition()) - window.GetSize() * 0.5f; };

    target.GetTransform().SetPosition({1.0f, 1.0f, 0.0f});
    // The first frame after a target is set jumps straight to it; the damping applies to later
    // moves.
    engine.RunFrame();
    EXPECT_LT(glm::length(getLag()), 1.0f) << "it begins where it belongs";
    EXPECT_EQ(eye.GetOrthographicSize(), 5.0f);

    target.GetTransform().SetPosition({-1.0f, 4.0f, 0.0f});
    engine.RunFrame();
    EXPECT_GT(glm::length(getLag()), 100.0f) << "it moves softly";
    // The target is now at y = 4 although both bounds have y = 0, and the camera still reaches it,
    // so here the bounds hold it in x alone.
    engine.RunFor(3.0);
    EXPECT_LT(glm::length(getLag()), 1.0f);

    target.GetTransform().SetPosition({4.0f, 4.0f, 0.0f});
    engine.RunFor(3.0);
    // The target stands at x = 4 and the camera stops at 2, which leaves 2 units of 200 pixels
    // each.
    EXPECT_NEAR(getLag().x, 2.0f * 200.0f, 1.0f) << "the bound is 2 units away";

    // While it is enabled, the rig would move the camera back to the target in the next frame.
    rig.SetEnabled(false);
    eye.GetTransform().SetPosition(Vec3(0.0f));
    engine.RunFrame();
    EXPECT_LT(glm::length(eye.GetTransform().GetPosition()), 0.001f) << "now it can be shaken";
}
