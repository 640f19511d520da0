#pragma once

#include "engine/platform/FolderLock.h"
#include "records/protocol/NetworkThread.h"
#include "server/Database.h"
#include "server/Door.h"
#include "server/RequestHandlers.h"
#include "server/ServerSettings.h"
#include "server/ServerTimers.h"
#include "server/Turns.h"

#include <future>
#include <map>
#include <system_error>

class Channel;
class GameServices;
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

    /// Does what whoever runs the server has typed. `print` gets the answer, on the server's thread.
    void Execute(std::string command, std::function<void(const std::string& answer)> print);

    // For its sessions and services, on its own thread.

    const ServerSwitches& GetSwitches() const { return _settings.switches; }
    ServerTimers& GetTimers() { return _timers; }
    RequestHandlers& GetRequests() { return _requests; }
    GameServices& GetServices() { return *_services; }
    Door& GetDoor() { return _door; }
    /// The connection of a player who is welcome; none when he has none.
    Session* FindSession(const std::string& uid) const;
    void Handle(Session& session, Packet& packet);
    /// What the work changes is kept whole or, if it throws, not at all.
    void Change(const std::function<void()>& work);
    /// Runs it when all that was changed is safe on disk. Where that can't be, the session ends instead.
    void WhenSafe(Session& session, std::function<void()> action);
    /// The session of this player, if there is one already, makes way.
    void CloseOther(const Session& session, const std::string& uid);

private:
    struct Listener;

    void Listen();
    void Accept();
    std::error_code AcceptCaller();
    bool LetIn(const std::string& house);
    /// Who makes way for somebody from this house where all lines are taken: a player only if very many come from his.
    Session* FindLeast(const std::string& house) const;
    void CloseSilentSessions();
    void UpdateCopy();
    static void UpdateCopy(Database& database);
    void TellTime();
    /// False when nothing of what waited could be kept.
    bool Save();
    void HandleDiskFull();
    void AddSession(std::shared_ptr<Channel> channel, const std::string& house);

    ServerSettings _settings;
    FolderLock _lock;
    Database _database;
    std::future<void> _copying;
    RequestHandlers _requests;
    ServerTimers _timers;
    std::unique_ptr<GameServices> _services;
    int _port = 0;

    NetworkThread _thread;
    std::unique_ptr<Listener> _listener;
    Door _door;
    Turns _turns{_thread};
    std::map<const Channel*, std::shared_ptr<Session>> _sessions;

    struct SafeAction {
        std::weak_ptr<Session> session;
        std::function<void()> action;
    };
    bool _isSavePending = false;
    std::vector<SafeAction> _whenSafe;
};
