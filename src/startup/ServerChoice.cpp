#include "startup/ServerChoice.h"

#include "app/LocalServer.h"
#include "engine/core/SharedState.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "net/NetworkManagerClient.h"

namespace ServerChoice {

static SharedState<std::string> chosen;

void Set(std::string server) { *chosen = std::move(server); }

Task<> ApplyAsync(const NetworkSettings& settings) {
    const NetworkSettings unset;
    if (!chosen->empty()) {
        NetworkManagerClient::SetServer(co_await ServerAddress::FindAsync(*chosen));
    } else if (settings.ipAddr == unset.ipAddr && settings.port == unset.port) {
        ServerSettings local;
        local.dataFolder = DataPersistenceManager::GetPersistentDataFolder() / "server";
        local.port = 0;
        local.switches.seededPlayers = 50;
        local.switches.hasChatBot = true;
        NetworkManagerClient::SetServer({local.address, LocalServer::Make(local).GetPort(), true});
    }
}

}
