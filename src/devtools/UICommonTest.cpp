/*
 * Passes button clicks on to the TestSceneController, and keeps no state of its own besides the
 * buttons.
 */
#include "devtools/UICommonTest.h"

#include "devtools/TestSceneController.h"

void UICommonTest::Listen(Subscriptions& on) {
    const auto onClick = [&on](const UIButtonController& button, std::function<void(TestSceneController&)> action) {
        // The controller is looked up at the click, not when the button is wired. The action is
        // moved into the handler, which outlives Listen.
        on += button.GetButton().OnClickedEvent.Add([action = std::move(action)] { action(TestSceneController::GetInstance()); });
    };
    onClick(*_gridBtn, [](TestSceneController& scene) { scene.SetTestMode(TestSceneController::ETestMode::Grid); });
    onClick(*_battleBtn, [](TestSceneController& scene) { scene.SetTestMode(TestSceneController::ETestMode::Battle); });
    onClick(*_zoomInBtn, [](TestSceneController& scene) { scene.ZoomCamera(-1.0f); });
    onClick(*_zoomOutBtn, [](TestSceneController& scene) { scene.ZoomCamera(1.0f); });
    // The level is read at the click, so each click is one step from the present one. No limit is
    // checked here.
    onClick(*_deathTreeEvolveUpBtn, [](TestSceneController& scene) { scene.ChangeEvolution(scene.GetEvolutionLevel() + 1); });
    onClick(*_deathTreeEvolveDownBtn, [](TestSceneController& scene) { scene.ChangeEvolution(scene.GetEvolutionLevel() - 1); });
}
