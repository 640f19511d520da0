#pragma once

#include "engine/platform/FolderLock.h"
#include "net/protocol/NetworkThread.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/RequestHandlers.h"
#include "server/ServerSettings.h"
#include "server/ServerTimers.h"

#include <map>

class Channel;
class Session;

/// The local game server. It stands in for the real one and does as much as the client needs, on a thread of its
/// own, inside the game or as a program.
class Server {
public:
    /// Throws when its folder belongs to another server or its port is taken.
    explicit Server(ServerSettings settings);
    ~Server();
    Server(const Server&) = delete;
    Server& operator=(const Server&) = delete;

    int GetPort() const { return _port; }
    /// Time passes only here, always on the same thread, and never more than a second at once: whoever was suspended
    /// couldn't hear his players.
    void Advance(double seconds);

    // For its sessions, on its own thread.

    const ServerSwitches& GetSwitches() const { return _settings.switches; }
    ServerTimers& GetTimers() { return _timers; }
    Accounts& GetAccounts() { return _accounts; }
    const RequestHandlers& GetRequests() const { return _requests; }
    /// The session of this player, if there is one already, makes way.
    void CloseOther(const Session& session, const std::string& uid);

private:
    struct Listener;

    void Listen();
    void Accept();
    void CloseSilentSessions();
    void AddSession(std::shared_ptr<Channel> channel);

    ServerSettings _settings;
    FolderLock _lock;
    Database _database;
    Accounts _accounts;
    RequestHandlers _requests;
    ServerTimers _timers;
    int _port = 0;

    NetworkThread _thread;
    std::unique_ptr<Listener> _listener;
    std::map<const Channel*, std::shared_ptr<Session>> _sessions;
};
