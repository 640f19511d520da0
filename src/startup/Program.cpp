/*
 * Runs the program from its options to its exit status. The constructor prepares clock, classes
 * and assets; Run then opens the data folder, makes the window, loads the first level and hands
 * control to one of three loops: a script's driver, frames with a window or frames without one.
 * Draw is shared by the window loop and the driver. Folder, window and level must come in that
 * order, since loading and drawing build on what was opened before.
 */
#include "startup/Program.h"

#include "app/LoadState.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/platform/Device.h"
#include "engine/render/Camera.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/OutsideServices.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Texts.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "records/values/TimeUtils.h"
#include "server/GameStates.h"
#include "stages/stages/StageManager.h"
#include "startup/ContentCheck.h"
#include "startup/driver/Driver.h"
#include "startup/driver/StateValue.h"
#include "startup/EntrySceneController.h"
#include "startup/LocalUser.h"
#include "startup/LostAccount.h"
#include "startup/MenuPictures.h"
#include "startup/RegisterAll.h"
#include "startup/ServerChoice.h"
#include "startup/VT_EntryLoader.h"
#include "state/UserClient.h"
#include "ui/dialogs/AdDialog.h"

#include <fmt/format.h>

#include <cmath>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <random>
#include <utility>

static bool HasDisplay() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

// Ctrl-C in a terminal, or the system shutting down, ends the game like its player would. The second time it ends at
// once.
static void QuitOnSignals() {
    struct sigaction action{};
    action.sa_handler = [](int) {
        if (Engine::Exists()) Engine::Get().Quit();
    };
    // Puts the default action back once a signal is caught, and that action ends the process. Each
    // signal counts for itself: SIGTERM after a first Ctrl-C still asks the engine to quit.
    action.sa_flags = SA_RESETHAND;
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaction(signal, &action, nullptr);
    // The game doesn't end with whoever read its log.
    std::signal(SIGPIPE, SIG_IGN);
}

Program::Program(const Options& options) : _options(options), _engine(options.isDriven ? Clock::EKind::Virtual : Clock::EKind::Real) {
    // Moves the clock by the distance to the wanted date. A date one hour ahead gives 3600.0
    // seconds, so 3600000 milliseconds are added to the current time.
    if (options.date) _engine.GetClock().SetUnixMilliseconds(Time::GetUnixMilliseconds() + std::llround(TimeUtils::GetTotalSecondsUntil(*options.date) * 1000.0));
    Device::SetIdentity({.name = "Barrowlight", .version = BARROWLIGHT_VERSION, .identifier = "barrowlight.game"});
    RegisterAll(_engine.GetClasses());
    RegisterAllObjects();
    IGameView::Use(&_gameView);
    _engine.GetAssets().Open(Assets::FindFolder());
}

// After this body the members go in reverse order of declaration: the window before the engine,
// the engine before the folder lock, and the temporary folder last. Moving them in the class
// changes that.
Program::~Program() {
    // What is on the screen still shows the player.
    _engine.GetScene().DestroyAll();
    LocalUser::Release();
}

/// Who knows no Korean will rather know English, also where nobody has said.
static void SpeakLike(std::string_view language) {
    // "en", "fr" and an empty text all lead to English; for "ko" the language stays as it is.
    if (language != "ko") Texts::SetLanguage(ELanguage::English);
}

// For players with a window: an exception from OpenDataFolder becomes a message on the title
// instead of ending the program.
bool Program::TryOpenDataFolder() {
    try {
        OpenDataFolder();
        return true;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        // Tells a folder that another holder has locked from every other failure, as the two get
        // different messages.
        const bool isTaken = dynamic_cast<const FolderLock::Taken*>(&error) != nullptr;
        EntrySceneController::Refuse({isTaken ? "App_Folder_Taken" : "App_Folder_Closed", true});
        // Without a level name LoadFirstLevel goes to the title, where the refusal can be read.
        _options.level.clear();
        return false;
    }
}

// Gives 0 for success, 1 for problems in the content or a failed script, and 2 when the data
// folder couldn't be opened.
int Program::Run() {
    if (_options.checksContent) {
        const int problems = CheckContent();
        fmt::print("{} files of content, {} problems\n", _engine.GetAssets().GetEntries().size(), problems);
        return problems ? 1 : 0;
    }
    // Checked before a folder is locked or a window made, so a mistyped name leaves nothing
    // behind.
    if (!_options.level.empty() && !_engine.GetAssets().Find(_options.level)) throw OptionError("there is no level \"" + _options.level + "\"");
    // Scripts always read the same.
    if (!_options.isDriven) SpeakLike(Device::GetLanguage());
    const bool isVisible = _options.hasWindow && !_options.isDriven && HasDisplay();
    // Can only turn false with a visible window. Without one the exception from OpenDataFolder
    // leaves Run.
    bool isOpen = true;
    // Who has a window doesn't look at a terminal.
    if (isVisible) isOpen = TryOpenDataFolder();
    else OpenDataFolder();
    if (_options.hasWindow && !_options.isDriven && !isVisible) Log::Info("There is no display: playing without a window.");
    // Exists without a display too, because the driver and Draw use it without asking.
    _window = std::make_unique<Window>("Barrowlight", _options.width, _options.height, isVisible ? Window::EKind::Visible : Window::EKind::Offscreen);
    if (isVisible) _engine.GetAudio().Open();
    LoadFirstLevel();

    bool isSuccess = true;
    if (_options.isDriven) {
        isSuccess = RunDriver();
    } else {
        QuitOnSignals();
        // Scripts don't get here, so no random seed is set for them and their runs can repeat.
        Random::SetSeed(std::random_device{}());
        if (isVisible) RunWithWindow();
        else RunWithoutWindow();
    }
    // Presents are given when their popups close: now they can still be saved.
    if (LoadState::IsRun()) GameUi::Get().ClosePopupAll();
    if (StageManager::HasInstance()) StageManager::GetInstance().HandleQuit();
    _engine.RunLastFrame();
    // Comes before the other result: a player who closes the refused title normally still leaves
    // status 2.
    if (!isOpen) return 2;
    return isSuccess ? 0 : 1;
}

static std::optional<std::string> ReadState(std::string_view path) {
    // Answered before a player is needed, so a script can ask for the connection at any time.
    // Other paths give nothing until a local player is active.
    if (path == "connection") return NetworkManagerClient::HasInstance() && NetworkManagerClient::GetInstance().IsConnected() ? "Connected" : "Disconnected";
    return UserClient::IsLocalActive() ? FindStateValue(UserClient::GetLocal()->GetPersistentDataNew(), path) : std::nullopt;
}

bool Program::RunDriver() {
    // The first level is there before the first command.
    _engine.RunFor(0.1);
    // The driver gets its own way to draw, since only RunWithWindow gives the engine one.
    Driver driver(_engine, *_window, [this] { Draw(); }, ReadState);
    return driver.Run(std::cin, std::cout);
}

void Program::OpenDataFolder() {
    // A folder given in the options wins over both fallbacks below. Otherwise a script gets a
    // temporary one, and a named level a folder of that name inside the usual one.
    std::filesystem::path folder = _options.dataFolder;
    // A script begins in an empty house, and leaves the player's own saves alone.
    if (folder.empty() && _options.isDriven) folder = _temporaryFolder.emplace().GetPath();
    // So does a level that is tried out; it finds its own again.
    if (folder.empty()) folder = Device::GetUsualDataFolder() / _options.level;
    // Locked before the cache, the accounts and the services below are pointed at the folder. If
    // the lock fails, none of them has been.
    _dataLock.emplace(folder);
    DataPersistenceManager::SetPersistentDataFolder(folder);
    Pictures::SetCacheFolder(folder / "cache");
    // Must be done before a server is chosen below, as none may run meanwhile, and before the
    // local services receive the folder.
    RestoreLostAccount(folder, ServerChoice::GetLocalFolder());
    OutsideServices::UseLocal(folder, GameStates::IsAnyStored(ServerChoice::GetLocalFolder() / "server.db"));
    OutsideServices::Get().ads = std::make_unique<AdDialog>();
    ServerChoice::Set(_options.server);
}

void Program::LoadFirstLevel() {
    // The title starts the game by itself.
    AddressablesManager::LoadEntryLevel(_options.level.empty() ? "app/entry" : _options.level);
    // A named level skips the title, so the entry data is loaded from here. The task isn't awaited
    // and holds a token of _loading, by which it can be ended.
    if (!_options.level.empty()) _engine.GetAssets().Require<VT_EntryLoader>("data/settings/entry").LoadForLevelAsync(_loading.GetToken());
}

void Program::Draw() {
    const bool wasHidden = std::exchange(_isHidden, _window->IsHidden());
    // Only on the change from shown to hidden, not in each hidden frame.
    if (_isHidden && !wasHidden) Pictures::ReleaseUnseen();
    // KeepRoom isn't called while a visible interface is fading.
    const bool isKeeping = (_isHidden || !_engine.GetInterface().IsFading()) && Pictures::KeepRoom();
    // What is seen now shall be there when it is shown again.
    if (_isHidden && wasHidden && !isKeeping) return;
    // The first hidden frame still gets here. From the second on, frames end above unless KeepRoom
    // reported true.
    _drawing.Clear();
    _drawingInFront.Clear();
    const Camera* camera = Camera::GetMain();
    // A level without a main camera still gets a defined background.
    _window->Clear(camera ? camera->GetBackground() : Color{20, 24, 38, 255});
    Camera::DrawAll(_drawing);
    _window->Draw(_drawing);
    Camera::DrawFront(_drawingInFront);
    // The front list goes through the interface and not straight to the window, so it must be
    // filled before this call.
    _engine.GetInterface().Draw(*_window, &_drawingInFront);
    _window->Present();
}

static Task<> DrawMenusAheadAsync() {
    // The title comes first.
    co_await Delay(1.0);
    co_await MenuPictures::DrawAheadAsync();
}

void Program::RunWithWindow() {
    // Not awaited, so the loop below starts at once and the pictures are prepared while it runs.
    DrawMenusAheadAsync();
    _engine.SetDrawing([this] { Draw(); });
    while (!_engine.IsQuitting()) {
        // The number of frames that are due comes from the wait, which is told each time whether
        // the window is hidden.
        _engine.RunFrames(_engine.GetPacing().WaitForFrames(_window->IsHidden()));
    }
}

void Program::RunWithoutWindow() {
    // Zero lets the first pass write a line. A line at 0.2 seconds sets the next to 10.2; if a
    // frame only comes at 10.5, the one after waits until 20.5.
    double nextLine = 0.0;
    while (!_engine.IsQuitting()) {
        _engine.RunFrames(_engine.GetPacing().WaitForFrames(true));
        if (Time::RealNow() >= nextLine) {
            Log::Info(fmt::format("{:>6.0f} s: {} objects in {}", Time::RealNow(), _engine.GetScene().GetObjectCount(), _engine.GetScene().GetActiveLevel().GetName()));
            nextLine = Time::RealNow() + 10.0;
        }
    }
}
