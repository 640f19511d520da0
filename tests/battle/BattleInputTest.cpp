/*
 * Sends events of mouse, wheel and keys through the engine's input into a running game, and checks
 * what the camera, the popups and the alerts make of them. Events handed over together arrive in
 * the same frame, which is how the tests make a release and a wheel step coincide. The last test
 * loads a second camera rig beside that of the level.
 */
#include "battle/cameras/Cameras.h"
#include "battle/cameras/VirtualCameraController.h"
#include "battle/input/InputManager.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/RegisterUi.h"
#include "tests/battle/BattleTest.h"

/// A mouse over the field of a game. The lower half of the screen is a menu.
class BattleInputTest : public BattleTest {
protected:
    BattleInputTest() {
        RegisterUi(engine.GetClasses());
        WriteContent("menu.json", R"({"class": "Prefab", "Canvas": {}, "children": [{"name": "Menu", "RectTransform": {"left": 0, "right": 0, "bottom": 0, "height": 960}, "Image": {}}]})");
        OpenContent();
        Instantiate(engine.GetAssets().Require<Prefab>("menu"));
        Play();
        engine.RunFrame();
    }

    // One frame for all of them, so their order within the list is all that tells them apart.
    void Do(std::vector<InputEvent> events) {
        for (InputEvent& event : events) engine.GetInput().Push(std::move(event));
        engine.RunFrame();
    }
    static InputEvent Mouse(EInput kind, float x, float y) { return {.kind = kind, .position = {x, y}}; }
    static InputEvent Wheel(float steps) { return {.kind = EInput::Wheel, .position = {100, 100}, .scroll = {0, steps}}; }
    void ExpectCamera(float x, float y) {
        const Vec3 place = GetCamera().GetTransform().GetPosition();
        EXPECT_NEAR(place.x, x, 0.001f);
        EXPECT_NEAR(place.y, y, 0.001f);
    }
    Camera& GetCamera() { return Cameras::GetActiveLevelCameras()->GetCameraController()->GetCamera(); }
};

TEST_F(BattleInputTest, TheMouseDragsTheFieldAndZooms) {
    // Above the menu: y grows downwards, and the menu begins halfway down.
    Do({Mouse(EInput::PointerDown, 100, 100)});
    Do({Mouse(EInput::PointerMove, 50, 200)});
    // What is dragged follows the mouse: to the left and down.
    ExpectCamera(0.5f, 1.0f);
    // 800 pixels below the start would be 8 units at 0.01 each, but the camera's bounds end at 5.
    Do({Mouse(EInput::PointerMove, 50, 900)});
    ExpectCamera(0.5f, 5.0f);
    // From 8, one step of 0.5 leads to 7.5. Twenty steps back would make 17.5, and stop at the
    // largest size, 10.
    Do({Wheel(1)});
    EXPECT_EQ(GetCamera().GetOrthographicSize(), 7.5f);
    Do({Wheel(-20)});
    EXPECT_EQ(GetCamera().GetOrthographicSize(), 10.0f);
    // A release that comes with the wheel counts.
    Do({Mouse(EInput::PointerUp, 50, 900), Wheel(1)});
    // Nothing is held any more, so this move mustn't drag.
    Do({Mouse(EInput::PointerMove, 100, 100)});
    ExpectCamera(0.5f, 5.0f);
}

TEST_F(BattleInputTest, AClickOnTheInterfaceIsNoDrag) {
    engine.RunFor(3.0);
    EXPECT_GT(InputManager::GetTimeFromLastInteraction(), 2.9);
    // On the menu. It counts as an interaction, but the move that follows leaves the camera alone.
    Do({Mouse(EInput::PointerDown, 100, 1500)});
    EXPECT_LT(InputManager::GetTimeFromLastInteraction(), 0.1);
    Do({Mouse(EInput::PointerMove, 100, 100)});
    ExpectCamera(0.0f, 0.0f);
}

TEST_F(BattleInputTest, EscapeClosesWhatIsOpenBeforeItOffersToQuit) {
    const InputEvent escape{.kind = EInput::KeyDown, .key = EKey::Escape};
    ui.OpenPopup({}, nullptr);
    // The release lets the next Escape count as a new press.
    Do({escape, {.kind = EInput::KeyUp, .key = EKey::Escape}});
    EXPECT_TRUE(ui.popups.empty());
    EXPECT_TRUE(ui.alerts.empty());
    Do({escape});
    ASSERT_EQ(ui.alerts.size(), 1u);
    EXPECT_EQ(ui.alerts[0].tag, "Quit");
    InputManager::GetInstance().Deactivate();
    // A new press again, but with the input deactivated it brings nothing.
    Do({{.kind = EInput::KeyUp, .key = EKey::Escape}, escape});
    EXPECT_EQ(ui.alerts.size(), 1u);
}

TEST_F(BattleInputTest, AVirtualCameraShowsEnoughAndFollows) {
    WriteContent("rig.json", R"({"class": "Prefab", "Cameras": {}, "children": [{"name": "Camera", "Camera": {}},
        {"name": "Virtual", "VirtualCamera": {"camera": "Camera"}, "VirtualCameraController": {"camera": "Camera", "widthUnitMin": 9, "heightUnitMin": 10, "zoomMinSize": 3, "zoomMaxSize": 9}}]})");
    OpenContent();
    SceneObject& rig = Instantiate(engine.GetAssets().Require<Prefab>("rig"));
    auto& controller = *rig.GetComponentBelow<VirtualCameraController>();
    EXPECT_EQ(rig.GetComponent<Cameras>()->GetCameraController(), &controller);
    controller.UpdateRes();
    engine.RunFrame();
    // The size is half the height. A width of 9 on a screen of 9 to 16 needs a height of 16, so 8;
    // the height of 10 alone would need only 5. The larger one wins, and lies within the zoom's 3
    // to 9.
    EXPECT_FLOAT_EQ(controller.GetCamera().GetOrthographicSize(), 8.0f);
    controller.SetFollow(&Spawn(*GetManager().GetGame(), "knight", {7.0f, 0.0f, 0.0f}).GetObject());
    engine.RunFor(1.0);
    EXPECT_NEAR(controller.GetCamera().GetTransform().GetPosition().x, 7.0f, 0.05f);

    // The level's own and the rig's; a destroyed rig has to leave the list.
    EXPECT_EQ(Cameras::GetRegisteredCameras().size(), 2u);
    rig.Destroy();
    engine.RunFrame();
    EXPECT_EQ(Cameras::GetRegisteredCameras().size(), 1u);
}
