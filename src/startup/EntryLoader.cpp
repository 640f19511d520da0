/*
 * Takes the program from the finished loading into the running battle. FinishLoad acts only in the
 * state LoadComplete and hands RunGame to the nickname step as a callback, so the game may start
 * much later than the button press. RunGame therefore checks the state again, then starts game,
 * stage, offline rewards and music in turn, and sets the state to Run. What is missing on the way
 * is skipped.
 */
#include "startup/EntryLoader.h"

#include "app/LoadState.h"
#include "app/settings/SettingManager.h"
#include "app/sound/SoundManager.h"
#include "battle/game/Game.h"
#include "battle/game/GameManager.h"
#include "battle/game/GlobalGameData.h"
#include "battle/input/InputManager.h"
#include "content/ContentManager.h"
#include "content/ContentSettings.h"
#include "content/menus/MenuCollectionData.h"
#include "content/offline/OfflineRewardContent.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/persistence/DataPersistenceSettings.h"
#include "game/lucky/LuckyStage.h"
#include "net/NetworkSettings.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/GamerServiceSettings.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/hero/PlayerData.h"
#include "progression/items/ItemManagerSettings.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldManagerSettings.h"
#include "startup/EntrySceneController.h"
#include "tutorial/TutorialSceneController.h"
#include "ui/hud/UIGame.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

// A derived loader that overrides this has to call it too, or the members here keep their
// defaults.
void EntryLoader::Fields(FieldVisitor& fields) {
    fields("userSettings", _userSettings)("dataPersistenceSettings", _dataPersistenceSettings)("settingManagerSettings", _settingManagerSettings);
    fields("gamerServicesSettings", _gamerServicesSettings)("networkClientSettings", _networkClientSettings)("playerData", _playerData);
    fields("heroSettings", _heroSettings)("itemSettings", _itemSettings)("worldSettings", _worldSettings);
    fields("contentSettings", _contentSettings)("menuCollection", _menuCollection);
    fields("commonLoadArgs", _commonLoadArgs)("uiGameLoadArgs", _uiGameLoadArgs)("tutorialLoadArgs", _tutorialLoadArgs);
}

void EntryLoader::FinishLoad() const {
    if (LoadState::Get() != ELoadState::LoadComplete) return;
    // Nothing that lies over the battle may close the dialog that asks for his name.
    UIManager::GetPopupOpener().SetPopupContainer(UIManager::GetInstance().GetAlertContainer());
    // The callback keeps a plain pointer to this loader, which has to live until the name is
    // settled.
    AuthServiceClient::GetInstance().HandleNickname(*UserClient::GetLocal(), [this] { RunGame(); });
}

void EntryLoader::RunGame() const {
    // While he thought of a name, the button may have been pressed again, or the window been closed.
    if (LoadState::Get() != ELoadState::LoadComplete || !UserClient::GetLocal()) return;
    // Popups leave the alert container that FinishLoad gave them. Without a loaded UIGame they
    // stay there.
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) UIManager::GetPopupOpener().SetPopupContainer(screen->GetPopupContainer());
    if (InputManager::HasInstance()) InputManager::GetInstance().Activate();
    // The game runs before its stage starts. It is fetched anew after StartStage rather than kept,
    // so the code below doesn't depend on it being the same one.
    if (Game* game = GameManager::GetInstance().GetGame()) game->Run();
    if (Stage* stage = StageManager::GetInstance().GetCurrentStage()) stage->StartStage();
    if (Game* game = GameManager::GetInstance().GetGame()) LuckyStage::PayBrokenRun(*game);
    // The rewards are worked out before the trace starts, both for the same local user.
    if (auto* offline = ContentManager::Find<OfflineRewardContent>()) {
        offline->SimulateOfflineRewards(*UserClient::GetLocal());
        offline->StartTrace(*UserClient::GetLocal());
    }
    if (const GlobalGameData* data = Game::GetGlobalGameData()) SoundManager::GetInstance().PlayMusic(data->GetBgmRef());
    // The entry level goes only now, when the battle is already running.
    if (EntrySceneController::HasInstance())
        AddressablesManager::GetInstance().UnloadLevelBySceneManager(EntrySceneController::GetInstance().GetLevelAssetLabelReference());
    // From here on FinishLoad and a late callback of RunGame return at their first check, so
    // nothing above happens twice. The tutorial starts after it and already finds the state Run.
    LoadState::Set(ELoadState::Run);
    if (TutorialSceneController* tutorial = TutorialSceneController::GetInstance()) tutorial->StartTutorial();
}
