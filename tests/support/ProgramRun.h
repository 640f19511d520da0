/*
 * Starts the program together with a local server and plays driver scripts on it. The constructor
 * registers the classes, opens the assets and sets the device's folders, then makes the server and
 * passes on its address, and only then loads the level. The server's data lies in the device
 * folder too, so a second run on that folder goes on from the first. Runs use the same shared
 * state, which the destructor resets, so one must end before the next begins.
 */
#pragma once

#include "app/LocalServer.h"
#include "engine/Engine.h"
#include "engine/platform/TemporaryFolder.h"
#include "engine/render/Window.h"
#include "engine/scene/Scene.h"
#include "engine/services/OutsideServices.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "server/ServerSettings.h"
#include "startup/driver/Driver.h"
#include "startup/LocalUser.h"
#include "startup/RegisterAll.h"
#include "startup/ServerChoice.h"

#include <sstream>

/// One run of the program from its title on, played by the driver's commands. What it leaves on the device is there for
/// the next.
class ProgramRun {
public:
    explicit ProgramRun(const std::filesystem::path& device, const ServerSwitches& switches = {}, std::string_view level = "app/entry") {
        RegisterAll(engine.GetClasses());
        RegisterAllObjects();
        engine.GetAssets().Open(Assets::FindFolder());
        DataPersistenceManager::SetPersistentDataFolder(device);
        OutsideServices::UseLocal(device);
        ServerSettings server;
        server.dataFolder = device / "server";
        // Port 0 lets the system choose a free one, which is why the address below is built from
        // GetPort after the server is made.
        server.port = 0;
        server.switches = switches;
        _server = &LocalServer::Make(server);
        ServerChoice::Set("127.0.0.1:" + std::to_string(_server->GetPort()));
        AddressablesManager::LoadEntryLevel(std::string(level));
        engine.RunFor(0.1);
    }
    ~ProgramRun() {
        engine.RunLastFrame();
        // The scene goes first, while the local user and the shared state that its objects may use
        // still exist.
        engine.GetScene().DestroyAll();
        LocalUser::Release();
        SharedStateBase::ResetAll();
    }

    void StopServer() { _server->Stop(); }

    /// Empty, or why it failed.
    std::string Play(const std::string& script) {
        // Each call makes a new driver on the same engine, so a later script continues where the
        // earlier one ended.
        Driver driver(engine, _window, [] {}, [](std::string_view) { return std::nullopt; });
        std::istringstream input(script);
        std::ostringstream output;
        return driver.Run(input, output) ? "" : output.str();
    }

    Engine engine{Clock::EKind::Virtual};

private:
    LocalServer* _server = nullptr;
    Window _window{"", 540, 960, Window::EKind::Offscreen};
};
