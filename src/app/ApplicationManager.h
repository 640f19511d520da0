#pragma once

#include "engine/core/Async.h"
#include "framework/Singleton.h"
#include "framework/ui/UITextArgs.h"
#include "net/IApplication.h"
#include "records/values/DateTime.h"

#include <memory>
#include <optional>
#include <span>
#include <string>

class ApplicationSettings;
class IPlatformHandler;
class PowerSaveHandler;
enum class ELoadState : int32_t;

enum class EApplicationStatus { None, RemoteConfigFetchFailed, UpdateRequired, ServerClosed, Success };

/// The program as a whole, from the first level to its end: whether it has the focus, how it ends, what it does every
/// minute and at midnight, and whether the game may be played at all. While the line to the server is cut, the game
/// stands still.
class ApplicationManager final : public Singleton<ApplicationManager>, public IApplication {
public:
    /// When IsFocused has changed.
    static SharedState<Event<>> OnApplicationFocusEvent;
    /// Before it ends, and when its server closes: whoever is still at work stops.
    static SharedState<Event<>> OnApplicationQuitEvent;

    // ---- work that comes again, from the start of the game on; it may be registered before
    /// Not while another program has the focus.
    [[nodiscard]] static Subscription RegisterEveryMinuteTask(std::function<void()> task);
    /// At midnight on the player's clock.
    [[nodiscard]] static Subscription RegisterEveryDayTask(std::function<void()> task);

    ApplicationManager();
    ~ApplicationManager() override;

    const ApplicationSettings& GetSettings() const { return *_settings; }
    PowerSaveHandler& GetPowerSaveHandler() const { return *_powerSaveHandler; }

    bool IsFocused() const override { return !_isSuspended; }
    void Quit() override;

    // ---- the speed of the game
    void PauseGame() override { SetGameSpeed(0.0f); }
    void ResumeGame() { SetGameSpeed(1.0f); }
    void SetGameSpeed(float speed);
    /// In steps, for trying things out.
    void SpeedUp();
    void SpeedDown();
    /// In game time; at once without a delay.
    void DelayAction(float delay, std::function<void()> action);

    // ---- the main thread, from any other
    void ExecuteOnMainThread(std::function<void()> action) const { _mainThread->Post(std::move(action)); }
    /// What the function returns or throws.
    template <class Function>
    auto ExecuteOnMainThreadAsync(Function function) const -> Task<std::invoke_result_t<Function>>;

    // ---- whether the game may be played
    /// First of all in the start-up.
    Task<> HandlePlatformAsync();
    /// Asks what the game's makers say, and tells the player when he can't play.
    Task<EApplicationStatus> CheckApplicationStatusAsync();
    /// Also when nobody could be asked.
    bool IsAppAvailable() const;
    /// This program is older. Of a text that is no version nobody can say that.
    static bool IsAppUpdateRequired(std::string_view minVersion);
    static bool IsServerClosed(std::string_view serverStatus) { return serverStatus == "closed"; }

    // ---- the disk
    /// The server inside the program can't save. The pictures that are kept make room; the player is told, and the game
    /// stands still until a save succeeds.
    void HandleDiskFull();

    /// A preset of ui/alerts, also while the game is still starting.
    static Task<> OpenAlertPopupAsync(std::string presetTag, std::function<void()> onConfirmed, std::optional<UITextArgs> message = {});

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    void HandleLoadStateChanged(ELoadState state);
    void StartScheduledTasks();
    void HandleSuspended(bool isSuspended);
    void HandleNetworkConnected();
    void HandleNetworkDisconnected();
    Task<> HandleConfigUpdateAsync(std::vector<std::string> updatedKeys);
    void OpenMaintenanceAlert();

    const ApplicationSettings* _settings = nullptr;
    const std::shared_ptr<TaskQueue> _mainThread = TaskQueue::GetCurrent();
    std::unique_ptr<PowerSaveHandler> _powerSaveHandler;
    std::unique_ptr<IPlatformHandler> _platformHandler;

    EApplicationStatus _applicationStatus = EApplicationStatus::None;
    bool _isSuspended = false;
    /// The server is closed to the player, or to everybody: no new line lets him play on.
    bool _isShutOut = false;
    /// The alert, as long as the disk is full.
    std::optional<CancelSource> _diskFull;
    Subscription _onSaved;
    std::optional<CancelSource> _scheduledTasksCts;
    /// When the services were made; the player comes soon after.
    std::optional<DateTime> _dayOfStart;
    Subscriptions _whileEnabled;
    Subscription _onConfigUpdate;
    Subscription _powerSaveCheck;
};

template <class Function>
auto ApplicationManager::ExecuteOnMainThreadAsync(Function function) const -> Task<std::invoke_result_t<Function>> {
    using Result = std::invoke_result_t<Function>;
    TaskSource<Result> source;
    ExecuteOnMainThread([source, function = std::move(function)]() mutable {
        try {
            if constexpr (std::is_void_v<Result>) {
                function();
                source.SetResult();
            } else {
                source.SetResult(function());
            }
        } catch (...) {
            source.Fail(std::current_exception());
        }
    });
    return source.GetTask();
}
