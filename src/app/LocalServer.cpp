#include "app/LocalServer.h"

#include "engine/core/Time.h"
#include "engine/scene/Scene.h"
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
        object.Destroy();
        throw;
    }
    return server;
}

void LocalServer::Restart(ServerSettings settings) {
    Stop();
    _server = std::make_unique<Server>(std::move(settings));
}

void LocalServer::Stop() { _server.reset(); }
int LocalServer::GetPort() const { return _server->GetPort(); }

void LocalServer::OnUpdate() {
    if (_server) _server->Advance(Time::RealDelta());
}
