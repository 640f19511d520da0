#include "server/Server.h"

#include "engine/core/Log.h"
#include "records/protocol/Channel.h"
#include "records/protocol/Socket.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/values/PacketFields.h"
#include "server/GameServices.h"
#include "server/Session.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

static constexpr double SecondsBetweenCopies = 600.0;
static constexpr int MostCallersInATurn = 200;
// An account costs nothing: from a few addresses strangers with some could take all lines for ever.
static constexpr int MostPlayersOfAHouseWhenFull = 20;

struct Server::Listener {
    asio::ip::tcp::acceptor handle;
    std::unique_ptr<HopSource> callers;
};

Server::Server(ServerSettings settings)
    : _settings(std::move(settings)), _lock(_settings.dataFolder), _database(_settings.dataFolder / "server.db", GameStates::IsRowReadable) {
    // All tables of a new store in one write.
    _database.Change([this] { _services = std::make_unique<GameServices>(*this, _database, _settings); });
    _database.Commit();
    Listen();
    _thread.Post([this] {
        Accept();
        CloseSilentSessions();
        _timers.After(SecondsBetweenCopies, [this] { UpdateCopy(); });
        TellTime();
    });
}

Server::~Server() {
    _thread.Stop();
    if (_copying.valid()) _copying.wait();
    try {
        // What guests leave goes with the last write.
        _sessions.clear();
        _database.Commit();
        _database.UpdateCopy();
    } catch (const std::exception&) {
        Log::CaughtError("~Server");
    }
}

void Server::Listen() {
    try {
        const asio::ip::tcp::endpoint endPoint(asio::ip::make_address(_settings.address), static_cast<uint16_t>(_settings.port));
        // Addresses may be used again at once, so that a server that was killed can come back.
        _listener = std::make_unique<Listener>(Listener{asio::ip::tcp::acceptor(_thread.GetContext(), endPoint), nullptr});
    } catch (const std::system_error& error) {
        throw std::runtime_error(fmt::format("can't listen on {}:{}: {}", _settings.address, _settings.port, error.code().message()));
    }
    _listener->handle.non_blocking(true);
    _port = _listener->handle.local_endpoint().port();
}

void Server::Advance(double seconds) {
    if (_timers.Advance(std::min(seconds, 1.0))) _thread.Post([this] { _timers.Run(); });
}

/// In place of the greeting. So short an answer always finds room on a new line.
static void SendAway(asio::ip::tcp::socket& socket) {
    Packet packet(WelcomeReceivedResponse::PacketId);
    WritePacket(packet, WelcomeReceivedResponse{EWelcomeResult::ServerFull, {}});
    std::error_code error;
    socket.non_blocking(true, error);
    socket.write_some(asio::buffer(Protocol::ToFrame(packet)), error);
}

void Server::Accept() {
    _listener->callers = WatchSocket(_listener->handle.native_handle());
    _listener->handle.async_wait(asio::ip::tcp::acceptor::wait_read, [this](std::error_code) {
        const PendingHop pending;
        // All who wait: one a turn would keep the players out while strangers call again and again.
        std::error_code error;
        for (int taken = 0; !error && taken < MostCallersInATurn; ++taken) error = AcceptCaller();
        if (!error || error == asio::error::would_block) return Accept();
        // The caller waits until there is room again.
        Log::Error("Server :: Accept :: " + error.message());
        _listener->callers.reset();
        _timers.After(1.0, [this] { Accept(); });
    });
}

std::error_code Server::AcceptCaller() {
    std::error_code error;
    asio::ip::tcp::socket socket(_thread.GetContext());
    asio::ip::tcp::endpoint caller;
    _listener->handle.accept(socket, caller, error);
    if (error) return error;
    const std::string house = Door::GetHouse(caller.address().to_string());
    if (LetIn(house)) {
        const auto channel = std::make_shared<Channel>(_thread);
        AddSession(channel, house);
        channel->Attach(std::make_unique<Socket>(std::move(socket)));
        _sessions[channel.get()]->Greet();
    } else {
        SendAway(socket);
    }
    return {};
}

bool Server::LetIn(const std::string& house) {
    if (!_door.LetIn(house)) return false;
    if (_door.CountLines() <= _settings.mostLines) return true;
    if (Session* least = FindLeast(house)) {
        least->Close();
        return true;
    }
    _door.Leave(house);
    return false;
}

Session* Server::FindLeast(const std::string& house) const {
    // The door still counts those that were closed for the callers before this one.
    std::map<std::string_view, int> openLines;
    for (const auto& [channel, session] : _sessions) openLines[session->GetHouse()] += !channel->IsClosed();
    Session* least = nullptr;
    // Only who has more lines than who comes now makes way, except for guests.
    std::pair leastClaim(false, openLines[house] + 1);
    for (const auto& [channel, session] : _sessions) {
        const bool isGuest = session->IsWelcome() && Accounts::IsGuest(session->GetUid());
        const int lines = openLines[session->GetHouse()];
        if (channel->IsClosed() || (session->IsWelcome() && !isGuest && lines <= MostPlayersOfAHouseWhenFull)) continue;
        const std::pair claim(isGuest, lines);
        if (claim <= leastClaim) continue;
        least = session.get();
        leastClaim = claim;
    }
    return least;
}

void Server::AddSession(std::shared_ptr<Channel> channel, const std::string& house) {
    const Channel* key = channel.get();
    const auto session = std::make_shared<Session>(*this, channel, house);
    _sessions[key] = session;
    channel->OnMessage([session = std::weak_ptr(session)](Packet& packet) {
        if (const auto alive = session.lock()) alive->Receive(packet);
    });
    channel->OnClosed([this, key, house] {
        _sessions.erase(key);
        _door.Leave(house);
    });
    channel->TakeTurns([this, house](std::function<void()> turn) { _turns.Wait(house, std::move(turn)); });
}

void Server::CloseSilentSessions() {
    for (const auto& [channel, session] : _sessions) session->CheckSilence();
    _timers.After(1.0, [this] { CloseSilentSessions(); });
}

void Server::Handle(Session& session, Packet& packet) {
    const RequestHandlers::Handler* handler = _requests.Find(packet.Id);
    if (!handler) return Log::Info(fmt::format("Server :: packet {} has no answer", packet.Id));
    try {
        if (_settings.switches.failing.contains(packet.Id)) throw std::runtime_error("as the switch wants");
        Change([&] { handler->answer(session, packet); });
    } catch (const ReadError&) {
        // What a client says wrong is no failure of the server's.
        throw;
    } catch (const std::exception& error) {
        Log::Error(fmt::format("Server :: packet {} fails: {}", packet.Id, error.what()));
        handler->fail(session);
    }
}

// ---- what is safe

void Server::Change(const std::function<void()>& work) {
    // Whatever else has come in by then is written with it.
    if (!std::exchange(_isSavePending, true)) _thread.Post([this] { Save(); });
    try {
        _database.Change(work);
    } catch (const Database::DiskFull&) {
        HandleDiskFull();
        throw;
    }
}

void Server::HandleDiskFull() {
    if (_settings.onDiskFull) _settings.onDiskFull();
}

void Server::WhenSafe(Session& session, std::function<void()> action) {
    if (_isSavePending) _whenSafe.push_back({session.weak_from_this(), std::move(action)});
    else action();
}

bool Server::Save() {
    _isSavePending = false;
    const std::vector<SafeAction> actions = std::exchange(_whenSafe, {});
    bool isSafe = false;
    try {
        _database.Commit();
        isSafe = true;
    } catch (const Database::DiskFull& error) {
        Log::Error(error.what());
        HandleDiskFull();
    } catch (const std::exception&) {
        Log::CaughtError("Server :: Save");
    }
    for (const SafeAction& waiting : actions) {
        const std::shared_ptr<Session> session = waiting.session.lock();
        if (session && isSafe) waiting.action();
        // Its client comes back and repeats what it hasn't heard of.
        else if (session) session->Close();
    }
    return isSafe;
}

void Server::UpdateCopy() {
    _timers.After(SecondsBetweenCopies, [this] { UpdateCopy(); });
    // A slow disk may still have the last one to do.
    if (_copying.valid() && _copying.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    Save();
    // Nobody waits for it, where the disk allows.
    std::unique_ptr<Database> other = _database.ConnectAgain();
    if (other) _copying = std::async(std::launch::async, [](std::unique_ptr<Database> store) { UpdateCopy(*store); }, std::move(other));
    else UpdateCopy(_database);
}

void Server::UpdateCopy(Database& database) {
    try {
        database.UpdateCopy();
    } catch (const std::exception&) {
        Log::CaughtError("Server :: UpdateCopy");
    }
}

void Server::TellTime() {
    _timers.After(60.0, [this] { TellTime(); });
    Change([this] { _services->HandleTime(); });
    // Whoever copies the files of a running server may get a log that doesn't fit: then he has what is in the store itself.
    if (Save()) _database.Run("PRAGMA wal_checkpoint");
}

void Server::Execute(std::string command, std::function<void(const std::string& answer)> print) {
    _thread.Post([this, command = std::move(command), print = std::move(print)] {
        std::string answer;
        try {
            Change([&] { answer = _services->Execute(command); });
            // Nobody sends a mail again that he believes to be on its way.
            if (!Save()) answer = "failed: it can't be written";
        } catch (const std::exception& error) {
            answer = fmt::format("failed: {}", error.what());
        }
        print(answer);
    });
}

Session* Server::FindSession(const std::string& uid) const {
    for (const auto& [channel, session] : _sessions) {
        if (session->IsWelcome() && session->GetUid() == uid) return session.get();
    }
    return nullptr;
}

void Server::CloseOther(const Session& session, const std::string& uid) {
    for (const auto& [channel, other] : _sessions) {
        if (other.get() != &session && other->GetUid() == uid) other->Close();
    }
}
