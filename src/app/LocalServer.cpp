/*
 * Runs a game server as a component of a scene object: Make creates the object and starts the
 * server through Restart, and each update moves the server on by the time that has passed. The
 * server exists only between Restart and Stop, and GetPort and GetServer may be called only then.
 */
#include "app/LocalServer.h"

#include "engine/core/Time.h"
#include "engine/scene/Scene.h"
#include "engine/services/LocalAuthenticationService.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "server/Server.h"

LocalServer::LocalServer() = default;
LocalServer::~LocalServer() = default;

LocalServer& LocalServer::Make(ServerSettings settings) {
    SceneObject& object = Scene::Get().MakeObject("LocalServer");
    object.SurviveLevels();
    LocalServer& server = object.AddComponent<LocalServer>();
    try {
        server.Restart(std::move(settings));
    } catch (...) {
        // The object survives the levels, so without this it would stay behind with no server in
        // it.
        object.Destroy();
        throw;
    }
    return server;
}

void LocalServer::Restart(ServerSettings settings) {
    // Assigning the new server alone would destroy the old one only after the new one was built,
    // and both would be alive at once.
    Stop();
    _server = std::make_unique<Server>(std::move(settings));
    // A store that the player brings from elsewhere, such as a backup, may know him by another key.
    for (const std::string& uid : LocalAuthenticationService::FindUids(DataPersistenceManager::GetPersistentDataFolder())) {
        _server->Execute("forget-key " + uid, [](const std::string&) {});
    }
}

void LocalServer::Stop() { _server.reset(); }
int LocalServer::GetPort() const { return _server->GetPort(); }

void LocalServer::OnUpdate() {
    if (_server) _server->Advance(Time::RealDelta());
}
