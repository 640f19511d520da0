/*
 * Brings the parts of the program together at the start: RegisterAll enters their classes,
 * RegisterAllObjects prepares the collections and the factories, and CheckAllRules runs the
 * content checks of all parts. The program calls the first two in that order before it opens the
 * assets.
 */
#include "startup/RegisterAll.h"

#include "app/RegisterApp.h"
#include "battle/RegisterBattle.h"
#include "combat/RegisterCombat.h"
#include "content/RegisterContent.h"
#include "devtools/RegisterDevtools.h"
#include "engine/animation/RegisterAnimation.h"
#include "engine/assets/Assets.h"
#include "engine/audio/RegisterAudio.h"
#include "engine/physics/RegisterPhysics.h"
#include "engine/render/RegisterRender.h"
#include "engine/scene/Classes.h"
#include "engine/ui/RegisterUi.h"
#include "framework/FactoryInitializer.h"
#include "framework/RegisterFramework.h"
#include "game/RegisterGame.h"
#include "game/VT_Collections.h"
#include "net/RegisterNet.h"
#include "online/RegisterOnline.h"
#include "progression/RegisterProgression.h"
#include "stages/RegisterStages.h"
#include "startup/EntrySceneController.h"
#include "startup/KeyRules.h"
#include "startup/ObjectFactoryRegistriesClient.h"
#include "startup/ReferenceRules.h"
#include "startup/StartupRules.h"
#include "startup/UsageRules.h"
#include "startup/VT_EntryLoader.h"
#include "startup/VT_MasterSettings.h"
#include "state/RegisterState.h"
#include "tutorial/RegisterTutorial.h"
#include "ui/hud/RegisterHud.h"
#include "ui/menus/RegisterMenus.h"
#include "ui/RegisterScreens.h"
#include "ui/RegisterWidgets.h"

/// Ready, but no content uses them yet.
static void RegisterSpareStartup(Classes& classes) {
    classes.Add<MasterSettings>();
    classes.Add<VT_MasterSettings>();
}

// A part whose function isn't called here leaves its classes out of the given registry.
void RegisterAll(Classes& classes) {
    RegisterAnimation(classes);
    RegisterAudio(classes);
    RegisterPhysics(classes);
    RegisterRender(classes);
    RegisterUi(classes);
    RegisterFramework(classes);
    RegisterNet(classes);
    RegisterApp(classes);
    classes.Add<EntrySceneController>();
    classes.Add<VT_EntryLoader>();
    RegisterProgression(classes);
    RegisterBattle(classes);
    RegisterCombat(classes);
    RegisterStages(classes);
    RegisterGame(classes);
    RegisterContent(classes);
    RegisterOnline(classes);
    RegisterHud(classes);
    RegisterMenus(classes);
    RegisterScreens(classes);
    RegisterWidgets(classes);
    RegisterTutorial(classes);
#ifdef BARROWLIGHT_DEVTOOLS
    // Present only in builds that define the switch, so content of the game itself mustn't rely on
    // these classes.
    RegisterDevtools(classes);
#endif
    // Hands over the function itself and doesn't call it here.
    classes.AddSpares(RegisterSpareStartup);
}

void RegisterAllObjects() {
    VT_Collections::InitializeInstance();
    FactoryInitializer::InitializeFactories(ObjectFactoryRegistriesClient::GetFactoryInitializationArgs());
}

void CheckAllRules() {
    // A new group of rules must be added to this list to be run by this function. Each check takes
    // nothing and returns nothing; what it finds goes to the asset reports.
    for (void (*check)() : {CheckFrameworkRules, CheckAbilityRules, CheckStageRules, CheckQuestAndMenuRules, CheckOnlineRules, CheckShopRules, CheckScreenRules,
                            CheckTutorialRules, CheckStartupRules, CheckReferenceRules, CheckKeyRules, CheckUsageRules}) {
        try {
            check();
        } catch (const std::exception& error) {
            // An exception ends only its own check and becomes a problem itself. If the third one
            // throws, the remaining nine still run.
            Assets::Get().Report("content", "", error.what());
        }
    }
}
