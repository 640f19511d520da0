/*
 * Brings the player from the start of the program to a running game in one chain of coroutines:
 * services, choice of server, managers, user, sign-in, connection and at last the stored game
 * state. StartAsync is the outer end of the chain and turns an exception into a log entry and an
 * alert that quits. LoadState goes to Initialization early on and to Run as the last step. The
 * object owns the user, while the services and the cloud save reach it through what the destructor
 * takes back.
 */
#include "app/startup/Connection.h"

#include "app/LoadState.h"
#include "app/LocalServer.h"
#include "app/settings/SettingManager.h"
#include "content/ContentManager.h"
#include "content/menus/MenuManager.h"
#include "content/quests/QuestSettings.h"
#include "engine/assets/Assets.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/services/OutsideServices.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "game/VT_UserClient.h"
#include "net/NetworkManagerClient.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/services/OnlineServicesController.h"
#include "progression/hero/HeroManager.h"
#include "progression/hero/PlayerData.h"
#include "progression/items/ItemManager.h"
#include "stages/worlds/WorldManager.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

// The handlers are in place before StartAsync, since that begins to run within this call.
Connection::Connection(std::string server, std::filesystem::path dataFolder) {
    IApplication::Set(this);
    _onInput = Input::Get().GetEvent().Add([this](const InputEvent& event) { HandleInput(event); });
    // The player may quit before ChooseServerAsync has made the network manager, so its existence
    // is checked first.
    _onQuit = Engine::Get().GetQuitEvent().Add([] {
        if (NetworkManagerClient::HasInstance()) NetworkManagerClient::GetInstance().Disconnect();
    });
    StartAsync(std::move(server), std::move(dataFolder));
}

// This body runs before the members go, so nobody is left with the raw pointer to _user or with
// the source that captures this.
Connection::~Connection() {
    if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SetGameStateSource(nullptr);
    if (GamerServiceManagerClient::HasInstance()) GamerServiceManagerClient::GetInstance().SetLocalUser(nullptr);
    IApplication::Set(nullptr);
}

std::string_view Connection::GetStateText() {
    const bool isConnected = NetworkManagerClient::HasInstance() && NetworkManagerClient::GetInstance().IsConnected();
    return isConnected ? "Connected" : "Disconnected";
}

// A server named by the caller wins. Otherwise the network settings count as soon as their address
// or port differs from a default NetworkSettings; with another port alone, no local server is
// made. Only when both are untouched does the server run inside the program. In each case the
// choice is made before the network manager is initialized.
static Task<> ChooseServerAsync(std::string server, std::filesystem::path folder) {
    const NetworkSettings& settings = Assets::Get().Require<NetworkClientSettings>("data/settings/network").GetNetworkSettings();
    const NetworkSettings unset;
    if (!server.empty()) {
        NetworkManagerClient::SetServer(co_await ServerAddress::FindAsync(server));
    } else if (settings.ipAddr == unset.ipAddr && settings.port == unset.port) {
        ServerSettings local;
        local.dataFolder = folder / "server";
        // Port 0 is the usual way to ask the system for a free port, so the real one is read back
        // from the server on the next line.
        local.port = 0;
        NetworkManagerClient::SetServer({local.address, LocalServer::Make(local).GetPort(), true});
    }
    NetworkManagerClient::InitializeInstance(settings);
}

Task<> Connection::StartAsync(std::string server, std::filesystem::path dataFolder) {
    try {
        co_await SignInAndConnectAsync(std::move(server), std::move(dataFolder));
        // Success leaves here, and what follows the handler is for failure alone. The wait and the
        // alert stand outside it because C++ allows no co_await in a catch block.
        co_return;
    } catch (const std::exception&) {
        Log::CaughtError("Connection");
    }
    // A full disk, for one. The first level has to bring the interface before the player can be told.
    co_await Delay(1.0);
    GameUi::Get().OpenAlertAsync(AlertTags::NetworkConnection, [] { Engine::Get().Quit(); }, UITextArgs("App_Start_Failed", true), GameUi::EAlertPath::Direct);
}

Task<> Connection::SignInAndConnectAsync(std::string server, std::filesystem::path dataFolder) {
    OutsideServices::UseLocal(dataFolder);
    co_await OnlineServicesController::InitializeAsync();
    LoadState::Set(ELoadState::Initialization);
    co_await ChooseServerAsync(server, dataFolder);
    co_await GamerServiceManagerClient::InitializeInstanceAsync(Assets::Get().Require<GamerServicesSettingsSo>("data/settings/gamerServices"));
    GamerServiceManagerClient& services = GamerServiceManagerClient::GetInstance();
    services.Activate();
    ItemManager::InitializeInstance(Assets::Get().Require<ItemManagerSettings>("data/settings/items"));
    HeroManager::InitializeInstance(Assets::Get().Require<HeroManagerSettings>("data/settings/hero"));
    WorldManager::InitializeInstance(Assets::Get().Require<WorldManagerSettings>("data/settings/worlds"));
    SettingManager::InitializeInstance(Assets::Get().Require<SettingManagerSettings>("data/settings/choices"));
    _contentSettings = {&Assets::Get().Require<QuestSettings>("data/settings/quests")};
    ContentManager::InitializeInstance(_contentSettings);
    ContentManager::GetInstance().Activate();
    _user = std::make_unique<VT_UserClient>(UserSettings{}, Assets::Get().Require<PlayerData>("data/player"));
    services.SetLocalUser(_user.get());
    // Subscribed after _user exists, which the handler needs, and before ConnectAsync, so that the
    // first welcome isn't missed. A welcome without a nickname leaves the present one.
    _onWelcome = NetworkManagerClient::OnWelcomeEvent->Add([this](EWelcomeResult, const std::optional<std::string>& nickname) {
        if (nickname) _user->GetAuth().SetNickname(*nickname);
    });

    co_await AuthServiceClient::GetInstance().SignInAsync(*_user);
    co_await NetworkManagerClient::GetInstance().ConnectAsync();
    NetworkManagerClient::GetInstance().RunConnectionCheck();
    co_await LoadGameStateAsync();
}

Task<> Connection::LoadGameStateAsync() {
    CloudSaveServiceClient& cloudSave = CloudSaveServiceClient::GetInstance();
    NewModels::VT_GameState gameState;
    // Goes on until there is a state that the server holds, however long that takes. No answer at
    // all means another try after a second, and never a new game, which could otherwise be saved
    // over an old one.
    while (true) {
        std::optional<LoadGameStateResponse> loaded = co_await cloudSave.LoadGameStateAsync("");
        // Only a server that says so has none.
        bool isStored = loaded && loaded->Success;
        if (loaded && !isStored) {
            // The new player's state is filled in within the response itself, so that the same
            // object is saved and then moved out below. The frame rate isn't set here;
            // ApplySettings copes with one of 0.
            NewModels::GameSettings& settings = loaded->GameState.gameSettings;
            settings.musicVolume = settings.soundVolume = 1.0f;
            settings.vfxEnabled = settings.floatingPopupEnabled = settings.displayAcquiredEnabled = settings.cameraShakerEnabled = true;
            loaded->GameState.contents.quests.guideQuestId = 1;
            const auto saved = co_await cloudSave.SaveGameStateAsync(loaded->GameState);
            // An unconfirmed save counts as nothing stored: the loop waits and asks the server
            // again.
            isStored = saved && saved->Result == ESaveGameStateResult::Success;
        }
        if (isStored) {
            gameState = std::move(loaded->GameState);
            break;
        }
        co_await Delay(1.0);
    }
    co_await WaitForDataAsync();
    // Loading fills the parts of the user and Activate sets them going, so the order matters. The
    // menus follow when the user is active.
    _user->LoadPersistentDataNew(gameState);
    _user->Activate();
    MenuManager::InitializeInstance(Assets::Get().Require<MenuCollectionData>("data/settings/menus"));
    MenuManager::GetInstance().Setup();
    MenuManager::GetInstance().ActivateMenuAll();
    // Set only now, because a save taken before the loading would hold an empty state in place of
    // the player's progress.
    cloudSave.SetGameStateSource([this] { return _user->GetPersistentDataNew(); });
    LoadState::Set(ELoadState::Run);
}

Task<> Connection::WaitForDataAsync() {
    while (!AddressablesManager::HasInstance() || !AddressablesManager::GetInstance().IsLoadDone()) co_await Delay(0.1);
}

void Connection::HandleInput(const InputEvent& event) {
    // Other events leave the flag alone. IsFocused returns its opposite.
    if (event.kind == EInput::Suspended) _isSuspended = true;
    if (event.kind == EInput::Resumed) _isSuspended = false;
}

void Connection::PauseGame() { Time::SetScale(0.0f); }
void Connection::Quit() { Engine::Get().Quit(); }
