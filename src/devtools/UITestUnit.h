/*
 * Wires four buttons to the camera zoom and the evolution level of the TestSceneController, all
 * within Listen.
 */
#pragma once

#include "devtools/TestSceneController.h"
#include "ui/panels/UIWidgets.h"

/// The camera and the tree alone, for a scene without the other panels.
class UITestUnit final : public UIView {
protected:
    void Listen(Subscriptions& on) override {
        // The actions capture nothing: each looks up the controller when it is clicked, so no
        // pointer to it is kept between clicks.
        const auto onClick = [&on](const UIButtonController& button, auto action) { on += button.GetButton().OnClickedEvent.Add(action); };
        onClick(*_zoomInBtn, [] { TestSceneController::GetInstance().ZoomCamera(1.0f); });
        onClick(*_zoomOutBtn, [] { TestSceneController::GetInstance().ZoomCamera(-1.0f); });
        // The new level is counted from the one at the time of the click, so repeated clicks add
        // up. Limits are not checked here.
        onClick(*_deathTreeEvolveUpBtn, [] { TestSceneController::GetInstance().ChangeEvolution(TestSceneController::GetInstance().GetEvolutionLevel() + 1); });
        onClick(*_deathTreeEvolveDownBtn, [] { TestSceneController::GetInstance().ChangeEvolution(TestSceneController::GetInstance().GetEvolutionLevel() - 1); });
    }

private:
    UIPart<UIButtonController> _zoomInBtn{this, "ZoomIn"};
    UIPart<UIButtonController> _zoomOutBtn{this, "ZoomOut"};
    UIPart<UIButtonController> _deathTreeEvolveUpBtn{this, "EvolveUp"};
    UIPart<UIButtonController> _deathTreeEvolveDownBtn{this, "EvolveDown"};
};
