/*
 * Makes the tutorial's asset, scene controller, screen and panel known to the class registry that
 * the caller passes in.
 */
#include "tutorial/RegisterTutorial.h"

#include "engine/scene/Classes.h"
#include "tutorial/TutorialGenerator.h"
#include "tutorial/TutorialSceneController.h"
#include "tutorial/UITutorialPanel.h"

void RegisterTutorial(Classes& classes) {
    classes.Add<TutorialGenerator>();
    classes.Add<TutorialSceneController>();
    classes.Add<UITutorial>();
    classes.Add<UITutorialPanel>();
}
