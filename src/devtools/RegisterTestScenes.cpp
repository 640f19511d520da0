/*
 * Enters the classes of the test scenes in the registry. RegisterDevtools calls this before adding
 * its own, and classes without content are handed over apart, as spares.
 */
#include "devtools/RegisterTestScenes.h"

#include "devtools/CollisionTest.h"
#include "devtools/StageSimulator.h"
#include "devtools/TestMove.h"
#include "devtools/TestPetSummoner.h"
#include "devtools/TestPlayerController.h"
#include "devtools/TestSceneController.h"
#include "devtools/TestUnit.h"
#include "devtools/UIBattleTest.h"
#include "devtools/UICommonTest.h"
#include "devtools/UIGridTest.h"
#include "devtools/UITestUnit.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareTestScenes(Classes& classes) {
    classes.Add<TestUnit>();
    classes.Add<UITestUnit>();
}

void RegisterTestScenes(Classes& classes) {
    classes.Add<CollisionTest>();
    // A second class from the header of CollisionTest; adding the one does not add the other.
    classes.Add<CollisionTestTrigger>();
    classes.Add<StageSimulator>();
    // Move is bound by name, so content can call it on a TestMove.
    classes.Add<TestMove>().Action("Move", &TestMove::Move);
    classes.Add<TestPetSummoner>();
    classes.Add<TestPlayerController>();
    classes.Add<TestSceneController>();
    classes.Add<UIBattleTest>();
    classes.Add<UICommonTest>();
    classes.Add<UIGridTest>();
    classes.AddSpares(RegisterSpareTestScenes);
}
