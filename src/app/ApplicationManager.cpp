/*
 * Keeps the running application in order: it pauses and resumes the game as line and disk come and
 * go, runs the tasks of each minute and day, and decides at the start whether the game may be
 * played. Events from load state, network, input and engine arrive through subscriptions made in
 * OnEnable. HandleNetworkConnected is where play resumes, and it refuses while _isShutOut or
 * _diskFull is set, so these have to be up to date before it is called. Alerts and messages go
 * through GameUi.
 */
#include "app/ApplicationManager.h"

#include "app/AppVersion.h"
#include "app/ApplicationSettings.h"
#include "app/LoadState.h"
#include "app/platform/IPlatformHandler.h"
#include "app/power/PowerSaveHandler.h"
#include "engine/core/Log.h"
#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/render/Pictures.h"
#include "engine/services/IRemoteConfigService.h"
#include "framework/DelayAction.h"
#include "framework/Scheduler.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "net/services/OnlineServicesController.h"
#include "records/values/TimeUtils.h"
#include "state/CloudSaveServiceClient.h"
#include "state/PlayedDays.h"

#include <fmt/format.h>

#include <algorithm>

SharedState<Event<>> ApplicationManager::OnApplicationFocusEvent;
SharedState<Event<>> ApplicationManager::OnApplicationQuitEvent;
static SharedState<Event<>> everyMinuteTasks;
static SharedState<Event<>> everyDayTasks;

static void RunEveryDayTasks() {
    // PlayedDays takes note of the new day before the registered tasks run.
    PlayedDays::HandleDayChanged();
    (*everyDayTasks)();
}

Subscription ApplicationManager::RegisterEveryMinuteTask(std::function<void()> task) { return everyMinuteTasks->Add(std::move(task)); }
Subscription ApplicationManager::RegisterEveryDayTask(std::function<void()> task) { return everyDayTasks->Add(std::move(task)); }

ApplicationManager::ApplicationManager() = default;
ApplicationManager::~ApplicationManager() = default;

void ApplicationManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("settings", _settings);
}

void ApplicationManager::OnCreate() {
    Singleton::OnCreate();
    IApplication::Set(this);
    _powerSaveHandler = std::make_unique<PowerSaveHandler>(*_settings, GetObject());
    _platformHandler = IPlatformHandler::Make(Device::GetIdentity().platform);
}

void ApplicationManager::OnDestroy() {
    // A manager that isn't the singleton's instance leaves the registered application alone when
    // it goes.
    if (HasInstance() && &GetInstance() == this) IApplication::Set(nullptr);
}

void ApplicationManager::OnEnable() {
    _whileEnabled += LoadState::OnLoadStateChangedEvent->Add([this](ELoadState state) { HandleLoadStateChanged(state); });
    _whileEnabled += NetworkManagerClient::OnConnectedEvent->Add([this] { HandleNetworkConnected(); });
    _whileEnabled += NetworkManagerClient::OnDisconnectedEvent->Add([this] { HandleNetworkDisconnected(); });
    // The flag is only ever added to here, so a later welcome with another result doesn't lift a
    // ban.
    _whileEnabled += NetworkManagerClient::OnWelcomeEvent->Add([this](EWelcomeResult result, const auto&) { _isShutOut |= result == EWelcomeResult::Banned; });
    _whileEnabled += Input::Get().GetEvent().Add([this](const InputEvent& event) {
        if (event.kind == EInput::Suspended || event.kind == EInput::Resumed) HandleSuspended(event.kind == EInput::Suspended);
    });
    _whileEnabled += Engine::Get().GetQuitEvent().Add([] {
        if (NetworkManagerClient::HasInstance()) NetworkManagerClient::GetInstance().Disconnect();
    });
    // The load state may have moved on before the subscription above existed, so the present state
    // is handled once by hand.
    HandleLoadStateChanged(LoadState::Get());
}

void ApplicationManager::OnDisable() { _whileEnabled.Reset(); }

void ApplicationManager::HandleLoadStateChanged(ELoadState state) {
    // Every state from Initialization on gets here, and the second condition keeps it to one
    // subscription.
    if (state >= ELoadState::Initialization && !_onConfigUpdate) {
        _onConfigUpdate = OnlineServicesController::GetRemoteConfig().OnConfigUpdateEvent.Add([this](const IRemoteConfigService::Update& update) {
            if (!update.hasError) HandleConfigUpdateAsync(update.updatedKeys);
        });
    }
    if (state == ELoadState::Initialization) _dayOfStart = TimeUtils::Now();
    // The token source doubles as a mark that the schedules run, so entering Run again doesn't
    // start them twice. The daily schedule begins only now: if the day changed between
    // Initialization and Run, nothing has run its tasks yet, and the comparison below makes up for
    // that.
    if (state == ELoadState::Run && !_scheduledTasksCts) {
        StartScheduledTasks();
        // The player was loaded on another day than that on which he pressed the title's button.
        if (_dayOfStart && !TimeUtils::IsSameDay(*_dayOfStart, TimeUtils::Now())) RunEveryDayTasks();
        // The line may have been cut while the player looked at the title.
        HandleNetworkDisconnected();
    }
}

// ---- what comes again

void ApplicationManager::StartScheduledTasks() {
    static constexpr int32_t Minute = 60'000;
    _powerSaveCheck = RegisterEveryMinuteTask([this] { _powerSaveHandler->HandleAutoActivation(); });
    _scheduledTasksCts.emplace();
    const auto runMinute = [this] {
        // A minute that ends without focus is skipped and not made up later. The daily tasks have
        // no such condition.
        if (IsFocused()) (*everyMinuteTasks)();
    };
    Scheduler::ScheduleLoopAsync(Minute, runMinute, _scheduledTasksCts->GetToken());
    Scheduler::ScheduleEveryDayAsync(RunEveryDayTasks, _scheduledTasksCts->GetToken());
}

// ---- focus and end

void ApplicationManager::HandleSuspended(bool isSuspended) {
    // A repeated signal raises no second event. The new value is stored before the event, which
    // carries no argument, so listeners that ask for the state get the new one.
    if (_isSuspended == isSuspended) return;
    _isSuspended = isSuspended;
    (*OnApplicationFocusEvent)();
}

// Listeners get their turn before the engine is asked to quit.
void ApplicationManager::Quit() {
    (*OnApplicationQuitEvent)();
    Engine::Get().Quit();
}

// ---- the speed of the game

void ApplicationManager::SetGameSpeed(float speed) { Time::SetScale(speed); }
void ApplicationManager::SpeedUp() { SetGameSpeed(std::clamp(Time::GetScale() + 0.1f, 0.000001f, 5.0f)); }
// The lower bound keeps the scale above zero: a step down from 0.05 would give -0.05 and ends at
// 0.000001 instead.
void ApplicationManager::SpeedDown() { SetGameSpeed(std::clamp(Time::GetScale() - 0.1f, 0.000001f, 4.0f)); }

void ApplicationManager::DelayAction(float delay, std::function<void()> action) {
    if (!action) return;
    // Without a positive delay the action runs inside this call, before the caller goes on.
    if (delay > 0.0f) StartRoutine(GameUtils::DelayActionRoutine(delay, std::move(action)));
    else action();
}

// ---- the line

void ApplicationManager::HandleNetworkConnected() {
    // The line is checked again because HandleDiskFull's callback also calls this after a save,
    // whatever the state of the line.
    if (!LoadState::IsRun() || !NetworkManagerClient::GetInstance().IsConnected()) return;
    GameUi::Get().ClearMessages(true);
    if (!_isShutOut && !_diskFull) ResumeGame();
}

void ApplicationManager::HandleNetworkDisconnected() {
    // HandleLoadStateChanged calls this too when Run begins, so with a standing line it has to do
    // nothing.
    if (!LoadState::IsRun() || !NetworkManagerClient::HasInstance() || NetworkManagerClient::GetInstance().IsConnected()) return;
    // The pause comes before the decision about the message: the game stops even where another
    // alert explains why.
    PauseGame();
    GameUi::Get().ClearMessages(true);
    // It says that the line comes back, and would lie over the alert that knows better.
    if (_isShutOut || _diskFull || !NetworkManagerClient::GetInstance().IsLineKept()) return;
    GameUi::Get().ForceShowMessageImmediately({"Network_Disconnected", true}, _settings->GetUnscaledTimeMessageSpawn());
}

// ---- the disk

void ApplicationManager::HandleDiskFull() {
    // Runs on each report of a full disk, even while the alert is already open, since every call
    // may free some room.
    Pictures::ClearCacheFolder();
    if (_diskFull) return;
    // The one object is both the mark that the disk is full and the source of the token handed to
    // the alert.
    _diskFull.emplace();
    if (LoadState::IsRun()) PauseGame();
    GameUi::Get().ClearMessages(true);
    GameUi::Get().OpenAlertAsync(AlertTags::DiskFull, [] { IApplication::Get().Quit(); }, {}, GameUi::EAlertPath::Direct, _diskFull->GetToken());
    _onSaved = CloudSaveServiceClient::OnSavedEvent->Add([this] {
        // One successful save is enough, so the subscription ends itself. _diskFull has to be
        // cleared before HandleNetworkConnected, which wouldn't resume the game otherwise.
        _onSaved.Reset();
        _diskFull.reset();
        HandleNetworkConnected();
    });
}

// ---- whether the game may be played

Task<> ApplicationManager::HandlePlatformAsync() { co_await _platformHandler->HandlePlatformAsync(); }

Task<EApplicationStatus> ApplicationManager::CheckApplicationStatusAsync() {
    // Set in advance, so that the early return without a configuration reports the failed fetch.
    _applicationStatus = EApplicationStatus::RemoteConfigFetchFailed;
    const std::optional<RemoteConfigFetchData> config = co_await OnlineServicesController::FetchRemoteConfigAsync();
    if (!config) co_return _applicationStatus;

    const bool isUpdateRequired = IsAppUpdateRequired(config->LatestVersion);
    // While the game's makers try out the next version, older ones see what everybody sees.
    const bool isClosed = IsServerClosed(config->ServerStatus) || (config->ServerStatus == "testAllowedClosed" && isUpdateRequired);
    // Being closed goes before a needed update. With "testAllowedClosed" and 1.10.0 as
    // LatestVersion, 1.9.0 gets the maintenance alert while 1.10.0 gets in.
    if (isClosed) {
        _applicationStatus = EApplicationStatus::ServerClosed;
        OpenMaintenanceAlert();
    } else if (isUpdateRequired) {
        _applicationStatus = EApplicationStatus::UpdateRequired;
        OpenAlertPopupAsync(AlertTags::Update, [] { AppStores::OpenStoreUrl(); });
    } else {
        _applicationStatus = EApplicationStatus::Success;
    }
    co_return _applicationStatus;
}

// A failed fetch still counts as available; just the two definite refusals don't.
bool ApplicationManager::IsAppAvailable() const {
    return _applicationStatus != EApplicationStatus::UpdateRequired && _applicationStatus != EApplicationStatus::ServerClosed;
}

bool ApplicationManager::IsAppUpdateRequired(std::string_view minVersion) {
    const auto own = ParseAppVersion(Device::GetIdentity().version);
    const auto wanted = ParseAppVersion(minVersion);
    // Vectors compare number by number, so 1.9.0 is older than 1.10.0, although as text it would
    // sort after it.
    if (own && wanted) return *own < *wanted;
    // One slip of the pen in the configuration mustn't lock everybody out.
    Log::Error(fmt::format("ApplicationManager :: \"{}\" and \"{}\" can't be compared as versions", Device::GetIdentity().version, minVersion));
    return false;
}

// The keys are taken by value because the coroutine goes on after its caller has returned, when a
// reference could dangle.
Task<> ApplicationManager::HandleConfigUpdateAsync(std::vector<std::string> updatedKeys) {
    co_await OnlineServicesController::GetRemoteConfig().ActivateAsync();
    if (!IsServerClosed(OnlineServicesController::GetRemoteConfigValueFrom("serverStatus", updatedKeys))) co_return;
    // Set before anything else happens, so that a line that comes back while the alert is open
    // doesn't resume the game.
    _isShutOut = true;
    PauseGame();
    (*OnApplicationQuitEvent)();
    OpenMaintenanceAlert();
}

void ApplicationManager::OpenMaintenanceAlert() {
    OpenAlertPopupAsync(AlertTags::Maintenance, [] { IApplication::Get().Quit(); });
}

Task<> ApplicationManager::OpenAlertPopupAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message) {
    // While the game runs the alert is queued; before that it opens directly.
    const auto path = LoadState::IsRun() ? GameUi::EAlertPath::Queued : GameUi::EAlertPath::Direct;
    return GameUi::Get().OpenAlertAsync(std::move(presetTag), std::move(onConfirmed), std::move(message), path);
}
