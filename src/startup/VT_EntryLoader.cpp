/*
 * Takes the player from the start of the program into a stage, or to a popup that says why that
 * failed. LoadAsync runs all steps, while LoadForLevelAsync runs a shorter row for a level that
 * brings the managers with it. Both go through EndWellAsync, which turns whatever the steps throw
 * into a text for the player. The welcome result of ConnectNetworkAsync is handed on as far as
 * StoredGameState, because it decides whether a state may be made and uploaded for him. The order
 * matters: the server is chosen before the connection, and the state is there before the stage.
 */
#include "startup/VT_EntryLoader.h"

#include "app/ApplicationManager.h"
#include "app/LoadState.h"
#include "app/settings/SettingManager.h"
#include "battle/game/GameManager.h"
#include "content/ContentManager.h"
#include "content/menus/MenuManager.h"
#include "engine/core/Log.h"
#include "engine/core/Timers.h"
#include "engine/services/IAuthenticationService.h"
#include "engine/services/OutsideServices.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/TestSwitches.h"
#include "framework/ui/AlertTags.h"
#include "game/tree/DeathTreeManager.h"
#include "game/VT_UserClient.h"
#include "net/NetworkManagerClient.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/services/OnlineServicesController.h"
#include "online/LogServiceClient.h"
#include "online/PostServiceClient.h"
#include "online/RankServiceClient.h"
#include "progression/hero/HeroManager.h"
#include "progression/hero/PlayerData.h"
#include "progression/items/ItemManager.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "startup/EntrySceneController.h"
#include "startup/LocalUser.h"
#include "startup/ServerChoice.h"
#include "startup/StartRefused.h"
#include "startup/StoredGameState.h"
#include "state/CloudSaveServiceClient.h"
#include "ui/loading/UITitleLoadingPanel.h"

// The base's fields come first, then the two that only this loader has.
void VT_EntryLoader::Fields(FieldVisitor& fields) {
    EntryLoader::Fields(fields);
    fields("deathTreeSettings", _deathTreeSettings)("initialGameState", _initialGameState);
}

// ---- the steps

Task<> VT_EntryLoader::LoadAllAsync(CancelToken token) const {
    // The token is looked at after each step, because not every step takes it. Without these
    // checks a cancelled start would run on into the next step.
    co_await CheckApplicationStatusAsync();
    token.ThrowIfCancelled();
    co_await InitializeAsync();
    token.ThrowIfCancelled();
    // Needs InitializeAsync to be over. The reference is passed through all later steps, so they
    // work on the same user.
    VT_UserClient& user = LocalUser::Make(_userSettings, *_playerData);
    co_await SignInAsync(user);
    token.ThrowIfCancelled();
    EWelcomeResult welcome = co_await ConnectNetworkAsync(user, token);
    token.ThrowIfCancelled();
    // May sign in and connect again with another account, so only its result counts from here on,
    // not that of the first connection.
    welcome = co_await FindAccountAsync(user, welcome, token);
    token.ThrowIfCancelled();
    LoadState::Set(ELoadState::AssetLoading);
    co_await AddressablesManager::GetInstance().LoadLevelsAsync(_commonLoadArgs);
    token.ThrowIfCancelled();
    co_await LoadDataAsync(user, welcome, token);
    token.ThrowIfCancelled();
    co_await RetrieveAllAsync(user);
    token.ThrowIfCancelled();
    co_await LoadGameAsync(user);
    token.ThrowIfCancelled();
    LoadState::Set(ELoadState::LoadComplete);
}

// The shorter row has no check of the application's status, no search among other accounts and no
// loading of levels or a stage. Instead it waits until the level that is already opening is done.
Task<> VT_EntryLoader::LoadLevelStateAsync(CancelToken token) const {
    // The level has to bring the managers first.
    while (!ApplicationManager::HasInstance()) co_await Delay(0.0, token);
    // It starts the game by itself.
    if (EntrySceneController::HasInstance()) co_return;
    co_await OnlineServicesController::InitializeAsync();
    co_await InitializeAsync();
    VT_UserClient& user = LocalUser::Make(_userSettings, *_playerData);
    co_await SignInAsync(user);
    const EWelcomeResult welcome = co_await ConnectNetworkAsync(user, token);
    while (!AddressablesManager::GetInstance().IsLoadDone()) co_await Delay(0.1, token);
    co_await LoadDataAsync(user, welcome, token);
    co_await RetrieveAllAsync(user);
    // LoadGameAsync does this in the full row. It isn't called here, so the menus have to be made
    // separately.
    MakeMenus();
    LoadState::Set(ELoadState::Run);
}

// ---- its end

static void TellPlayer(const std::string& textKey) {
    // "App_NetworkConnection_ServerFull" gets the tag for the network, "App_Account_Lost" the one
    // for a refused start. A new key has to begin with that prefix to count as a network problem.
    const bool isNetwork = textKey.starts_with("App_NetworkConnection");
    // Closing the alert through its action quits the program, since there is no game to go back
    // to.
    ApplicationManager::OpenAlertPopupAsync(isNetwork ? AlertTags::NetworkConnection : AlertTags::StartRefused, [] { IApplication::Get().Quit(); }, UITextArgs(textKey, true));
}

/// Whatever goes wrong, nobody is left with a title that says nothing.
static Task<> EndWellAsync(Task<> steps, CancelToken token) {
    // Shown for every failure that brings no text of its own.
    std::string textKey = "App_Start_Failed";
    try {
        // Awaited inside the try, so that what the steps throw arrives in the handlers below.
        co_await steps;
        co_return;
    } catch (const StartRefused& refusal) {
        // This may be empty, which means that he has been told already, and then no popup opens
        // below.
        textKey = refusal.textKey;
    } catch (const TaskCancelled&) {
        // A cancelled task without our token being cancelled means that something else gave up.
        // That is an error and is shown as one, while a cancelled token is simply the end.
        if (!token.IsCancelled()) Log::Error("VT_EntryLoader :: something that the game needs was given up");
    } catch (...) {
        Log::CaughtError("VT_EntryLoader");
    }
    if (!token.IsCancelled() && !textKey.empty()) TellPlayer(textKey);
}

Task<> VT_EntryLoader::LoadAsync(CancelToken token) const { return EndWellAsync(LoadAllAsync(token), token); }
Task<> VT_EntryLoader::LoadForLevelAsync(CancelToken token) const { return EndWellAsync(LoadLevelStateAsync(token), token); }

// ---- each step

Task<> VT_EntryLoader::CheckApplicationStatusAsync() const {
    LoadState::Set(ELoadState::AppStatusCheck);
    ApplicationManager& application = ApplicationManager::GetInstance();
    co_await application.HandlePlatformAsync();
    // Comes before the return for test runs, because signing in needs the services in any case.
    co_await OnlineServicesController::InitializeAsync();
    // With the test switches on, the game starts without asking whether the application is
    // available.
    if (TestSwitches::Get().isEnabled) co_return;
    co_await application.CheckApplicationStatusAsync();
    // The check has told him.
    if (!application.IsAppAvailable()) throw StartRefused{};
}

Task<> VT_EntryLoader::InitializeAsync() const {
    LoadState::Set(ELoadState::Initialization);
    // First, because ServerChoice asks DataPersistenceManager for the folder of the local server.
    DataPersistenceManager::InitializeInstance(*_dataPersistenceSettings);
    const NetworkSettings& network = _networkClientSettings->GetNetworkSettings();
    // The address has to be set before SignInAsync and ConnectNetworkAsync follow. A local server
    // is already running when this returns.
    co_await ServerChoice::ApplyAsync(network);
    NetworkManagerClient::InitializeInstance(network);
    co_await GamerServiceManagerClient::InitializeInstanceAsync(*_gamerServicesSettings);
    GamerServiceManagerClient::GetInstance().Activate();
}

Task<> VT_EntryLoader::SignInAsync(VT_UserClient& user) const {
    LoadState::Set(ELoadState::Authentication);
    const IAuthenticationService& authentication = *OutsideServices::Get().authentication;
    co_await AuthServiceClient::GetInstance().SignInAsync(user);
    // An account that isn't on the disk would be gone at the next start, so he doesn't go on with
    // it. He is told of the full disk and the sign-in is repeated every second until it can be
    // kept.
    while (authentication.IsAccountUnsaved()) {
        ApplicationManager::GetInstance().HandleDiskFull();
        co_await Delay(1.0);
        co_await AuthServiceClient::GetInstance().SignInAsync(user);
    }
    if (authentication.IsAccountLost()) throw StartRefused{"App_Account_Lost"};
}

// Ends the wait only when the connection fails. After a success the result comes from the welcome
// event, or from the time limit if no welcome follows. An exception is logged and counts as a
// failure.
static Task<> ConnectAsync(TaskSource<EWelcomeResult> welcome) {
    bool isConnected = false;
    try {
        isConnected = co_await NetworkManagerClient::GetInstance().ConnectAsync();
    } catch (const std::exception&) {
        Log::CaughtError("ConnectNetworkAsync");
    }
    if (!isConnected) welcome.SetResult(EWelcomeResult::None);
}

Task<EWelcomeResult> VT_EntryLoader::ConnectNetworkAsync(VT_UserClient& user, CancelToken token) const {
    // For the line and the welcome together.
    static constexpr double TimeOut = 10.0;
    LoadState::Set(ELoadState::NetworkConnection);
    // One source for all possible ends of the wait: the welcome, a failed connection, the time
    // limit and the player's quitting.
    const TaskSource<EWelcomeResult> welcome;
    // The wait holds its own source: nobody else would end it when the player quits.
    const Subscription onCancel = token.OnCancel(welcome.GetCanceller());
    // The handler refers to user and to locals of this coroutine, so the subscription must not
    // outlive it. It is added before connecting, so that a quick welcome isn't missed.
    const Subscription onWelcome = NetworkManagerClient::OnWelcomeEvent->Add([&](EWelcomeResult result, const std::optional<std::string>& nickname) {
        if (nickname) user.GetAuth().SetNickname(*nickname);
        welcome.SetResult(result);
    });
    // Holds its own copy of the source and ends the wait with None, which the switch below treats
    // as a failed connection.
    const Subscription timeOut = Timers::Get().After(TimeOut, [welcome] { welcome.SetResult(EWelcomeResult::None); });
    // Deliberately not awaited. Awaiting it would leave a connection that hangs outside the time
    // limit.
    ConnectAsync(welcome);
    const EWelcomeResult result = co_await welcome.GetTask();
    // A failed authentication goes on as well: FindAccountAsync may find another account, and
    // StoredGameState refuses the start if a state would have to be made without one.
    switch (result) {
    case EWelcomeResult::Success:
    case EWelcomeResult::AuthenticationFailed: break;
    case EWelcomeResult::OneOrMoreConnected: throw StartRefused{"App_NetworkConnection_OneOrMoreConnected"};
    case EWelcomeResult::ServerFull: throw StartRefused{"App_NetworkConnection_ServerFull"};
    // The connection has told him.
    case EWelcomeResult::Banned: throw StartRefused{};
    default: throw StartRefused{"App_NetworkConnection_Failed"};
    }
    NetworkManagerClient::GetInstance().RunConnectionCheck();
    co_return result;
}

/// No answer is no reason to become somebody else.
static Task<bool> IsUnknownAsync(EWelcomeResult welcome) {
    // The server has already said that it doesn't know him, so there is no need to ask for a
    // state.
    if (welcome == EWelcomeResult::AuthenticationFailed) co_return true;
    const std::optional<LoadGameStateResponse> stored = co_await CloudSaveServiceClient::GetInstance().LoadGameStateAsync("");
    // True only for an answer that there is no state. A lost answer gives false and leaves the
    // account as it is.
    co_return stored && !stored->Success;
}

Task<EWelcomeResult> VT_EntryLoader::FindAccountAsync(VT_UserClient& user, EWelcomeResult welcome, CancelToken token) const {
    IAuthenticationService& authentication = *OutsideServices::Get().authentication;
    const int others = authentication.GetOtherCount();
    // With two other accounts, 1 and 2 are tried in turn, and the third round chooses 0, the
    // player's own. The loop then ends, since 4 is above others + 1. The question to the server
    // stands last in the condition, so a device without other accounts never asks it, and the
    // search stops at the first account that isn't unknown.
    for (int account = 1; account <= others + 1 && others > 0 && co_await IsUnknownAsync(welcome); ++account) {
        // None of them: he begins as himself.
        authentication.Choose(account <= others ? account : 0);
        // The line belongs to the account before, so it is closed before signing in with the next
        // one.
        NetworkManagerClient::GetInstance().Disconnect();
        // The welcome sets a nickname only if it brings one. Without this, that of the account
        // before would stay.
        user.GetAuth().SetNickname("");
        co_await SignInAsync(user);
        welcome = co_await ConnectNetworkAsync(user, token);
    }
    co_return welcome;
}

Task<> VT_EntryLoader::LoadDataAsync(VT_UserClient& user, EWelcomeResult welcome, CancelToken token) const {
    DataPersistenceManager& persistence = DataPersistenceManager::GetInstance();
    // Has to come before the state, since an old save is read through this manager.
    persistence.Activate();
    RankServiceClient& ranks = RankServiceClient::GetInstance();
    persistence.CreateDirectoryInPersistentDataPath(LogServiceClient::GetInstance().GetLogPersistentDataPath());
    persistence.CreateDirectoryInPersistentDataPath(ranks.GetLeaderboards().GetPersistentDataPath());
    *UITitleLoadingPanel::RetrieveRankers = [&ranks] { return ranks.RetrieveRankers(); };
    LoadState::Set(ELoadState::DataLoading);
    // Each InitializeInstance makes the manager that later code fetches with GetInstance. They are
    // all set up before a state is loaded into the user and before he is activated.
    HeroManager::InitializeInstance(*_heroSettings);
    ItemManager::InitializeInstance(*_itemSettings);
    WorldManager::InitializeInstance(*_worldSettings);
    DeathTreeManager::InitializeInstance(*_deathTreeSettings);
    SettingManager::InitializeInstance(*_settingManagerSettings);
    ContentManager::InitializeInstance(_contentSettings);
    ContentManager::GetInstance().Activate();

    const bool isBorrowed = TestSwitches::Get().IsStateBorrowed();
    if (isBorrowed) co_await StoredGameState::BorrowAsync(user, TestSwitches::Get());
    else co_await StoredGameState::LoadAsync(user, GetInitialGameState(), welcome, token);
    // Only now has the server given or accepted a state for this account. A refused start throws
    // before this line, and a borrowed state says nothing about his own account.
    if (!isBorrowed) OutsideServices::Get().authentication->HandleAccepted();
    // After the state has been loaded, so that he becomes active with his own data and not with an
    // empty state.
    user.Activate();
    // Without a source nothing goes up: two states would become a mixture.
    if (!isBorrowed) CloudSaveServiceClient::GetInstance().SetGameStateSource([&user] { return user.GetPersistentDataNew(); });
}

/// What the server has for him besides his state: his mail, for one.
Task<> VT_EntryLoader::RetrieveAllAsync(VT_UserClient& user) const {
    // Only the mail is waited for. The ranking is merely requested here, and its answer may come
    // after the game has begun.
    LogServiceClient::GetInstance().LoadLogs();
    RankServiceClient::GetInstance().RequestFetchRanker();
    co_await PostServiceClient::GetInstance().RetrievePostAsync(user);
}

// Shared by both ways of starting. The instance has to be made first, then set up, then activated.
void VT_EntryLoader::MakeMenus() const {
    MenuManager::InitializeInstance(*_menuCollection);
    MenuManager::GetInstance().Setup();
    MenuManager::GetInstance().ActivateMenuAll();
}

namespace {

// What ForceLoadStageAsync needs to know. FindStart returns a world that has a stage generator for
// this difficulty.
struct Start {
    WorldProgress* world;
    int32_t difficulty;
    int32_t step;
};

}

/// Where he was last, or what has taken its place since.
static Start FindStart(const UserClient& user) {
    WorldProgresses& worlds = user.GetWorldProgresses();
    WorldProgress* world = worlds.GetLastProgressWorld();
    int32_t difficulty = worlds.GetLastProgressStageDifficulty();
    // The saved world may be gone, or may no longer have the saved difficulty. Then he begins in
    // the first normal world at difficulty 0, which therefore has to have a generator.
    if (!world || !world->GetStageGenerator(difficulty)) {
        // He has played in one that isn't there any more.
        world = worlds.GetFirstOrderWorldProgress(EStageType::Normal);
        difficulty = 0;
    }
    // Gives the progress of the stage that a world has at the chosen difficulty. It dereferences
    // the generator, so it may only be called for a world that has one there. It reads difficulty
    // by reference and so sees the fallback set above.
    const auto find = [&](const WorldProgress& of) { return user.GetStageProgresses().GetStageProgress(of.GetStageGenerator(difficulty)->GetStageData().GetId()); };
    const int32_t step = find(*world)->GetLastStep();
    if (!find(*world)->GetStageData().HasStep(step)) {
        // It belongs to another world by now.
        for (WorldProgress* other : worlds.GetWorldProgressesByType(EStageType::Normal)) {
            const BaseStageGenerator* generator = other->GetStageGenerator(difficulty);
            // The loop has no break, so if several worlds have the step, the last of them is
            // taken. If none has it, the world stays as it was.
            if (generator && generator->GetStageData().HasStep(step)) world = other;
        }
        // Written back to the world that was found, so that the saved progress agrees with where
        // he starts now and the next start finds the step there directly.
        find(*world)->SetLastStep(step);
        worlds.SetLastSavedWorldId(world->GetId(), difficulty);
    }
    return {world, difficulty, step};
}

// Loads the levels for the interface and the world together, then sets up the game and enters the
// stage at the saved step.
Task<> VT_EntryLoader::LoadGameAsync(VT_UserClient& user) const {
    MakeMenus();
    const auto [world, difficulty, step] = FindStart(user);
    // A copy, since the levels of the world are appended for this start only and the loader's own
    // list must stay as it is.
    std::vector<AddressablesLoadArgs> levels = _uiGameLoadArgs;
    const std::vector<AddressablesLoadArgs>& worldLevels = world->GetData().GetAddressablesLoadArgsList();
    levels.insert(levels.end(), worldLevels.begin(), worldLevels.end());
    // The tutorial's levels are loaded only for a player who hasn't completed it, unless a test
    // switch skips it.
    if (!user.GetPersistentDataNew().tutorials.isCompleted && !TestSwitches::Get().skipTutorial)
        levels.insert(levels.end(), _tutorialLoadArgs.begin(), _tutorialLoadArgs.end());
    co_await AddressablesManager::GetInstance().LoadLevelsAsync(levels);

    LoadState::Set(ELoadState::GameLoading);
    GameManager::GetInstance().Setup();
    // Waits until the stage is loaded, so LoadAllAsync doesn't announce LoadComplete before he can
    // be in it.
    co_await StageManager::GetInstance().ForceLoadStageAsync(world, false, false, difficulty, step);
}
