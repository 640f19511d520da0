#pragma once

#include "engine/scene/Component.h"
#include "server/ServerSettings.h"

#include <memory>

class Server;

/// The game's server inside the program. It follows the engine's clock, so that tests needn't wait for it.
class LocalServer final : public Component {
public:
    LocalServer();
    ~LocalServer() override;

    /// An object of its own, which survives the levels.
    static LocalServer& Make(ServerSettings settings);

    /// Ends the one that runs and begins anew.
    void Restart(ServerSettings settings);
    /// As if it had been killed.
    void Stop();
    int GetPort() const;
    Server& GetServer() { return *_server; }

    void OnUpdate() override;

private:
    std::unique_ptr<Server> _server;
};
