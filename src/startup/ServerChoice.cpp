/*
 * Settles which server NetworkManagerClient will talk to. Set stores the command line's text and
 * ApplyAsync reads it later, so Set has to come first. A test switch overrides that text. Where no
 * address results and the settings still equal their defaults, ApplyAsync starts a LocalServer and
 * passes on the port it reports; settings that differ from the defaults lead to no SetServer call
 * here.
 */
#include "startup/ServerChoice.h"

#include "app/ApplicationManager.h"
#include "app/LocalServer.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "engine/core/TaskQueue.h"
#include "engine/render/Pictures.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/TestSwitches.h"
#include "net/NetworkManagerClient.h"
#include "server/Database.h"

#include <fmt/format.h>

namespace ServerChoice {

static SharedState<std::string> chosen;

void Set(std::string server) { *chosen = std::move(server); }

std::filesystem::path GetLocalFolder() { return DataPersistenceManager::GetPersistentDataFolder() / "server"; }

static void HandleDiskFull() {
    if (ApplicationManager::HasInstance()) ApplicationManager::GetInstance().HandleDiskFull();
}

/// None where the disk is full.
static std::optional<int> TryStartLocal(const ServerSettings& settings) {
    // Only a full disk becomes an empty result, which the caller answers by trying again. Any
    // other exception passes through and ends the start.
    try {
        return LocalServer::Make(settings).GetPort();
    } catch (const Database::DiskFull&) {
        Log::CaughtError("ServerChoice");
        return std::nullopt;
    }
}

static Task<int> StartLocalAsync(ServerSettings settings) {
    std::optional<int> port = TryStartLocal(settings);
    // The cached pictures are given up first, and the next try follows at once. The player hears
    // of the full disk only if that one fails too, and then once a second until a try succeeds.
    if (!port) Pictures::ClearCacheFolder();
    while (!port && !(port = TryStartLocal(settings))) {
        HandleDiskFull();
        co_await Delay(1.0);
    }
    co_return *port;
}

Task<> ApplyAsync(const NetworkSettings& settings) {
    const NetworkSettings unset;
    std::string server = *chosen;
    const TestSwitches& test = TestSwitches::Get();
    if (test.connectLocal) server = fmt::format("127.0.0.1:{}", settings.port);
    else if (test.connectTestServer) server = fmt::format("{}:{}", test.testServerIpAddr, settings.port);
    if (!server.empty()) {
        NetworkManagerClient::SetServer(co_await ServerAddress::FindAsync(server));
    } else if (settings.ipAddr == unset.ipAddr && settings.port == unset.port) {
        // Port 0 asks for any free port, so the real one is known only from what StartLocalAsync
        // returns.
        ServerSettings local;
        local.dataFolder = GetLocalFolder();
        local.port = 0;
        local.switches.seededPlayers = 50;
        local.switches.hasChatBot = true;
        // The queue is taken here, on the calling thread, so that HandleDiskFull runs there
        // whichever thread of the server reports the full disk.
        local.onDiskFull = [mainThread = TaskQueue::GetCurrent()] { mainThread->Post(HandleDiskFull); };
        NetworkManagerClient::SetServer({local.address, co_await StartLocalAsync(local), true});
    }
}

}
