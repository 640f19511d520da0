/*
 * Takes the one line to the server through connect, welcome and heartbeat. The network thread
 * reads packets and reports what becomes of the socket, but handling them is posted to the main
 * thread. Each connect gets its own number in _line, by which reports from an earlier one are
 * recognised and dropped. Once connected, the server's greeting is answered with the player's
 * token, and the server's verdict decides whether the line stays. A line that has ended is
 * replaced by the connection check, if that was started.
 */
#include "net/NetworkManagerClient.h"

#include "engine/core/Log.h"
#include "engine/core/Timers.h"
#include "framework/Scheduler.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "net/IApplication.h"
#include "net/services/AuthServiceClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/TcpSocketClient.h"
#include "net/User.h"
#include "records/values/TimeUtils.h"

#include <fmt/format.h>

SharedState<Event<>> NetworkManagerClient::OnConnectedEvent;
SharedState<Event<>> NetworkManagerClient::OnDisconnectedEvent;
SharedState<Event<EWelcomeResult, const std::optional<std::string>&>> NetworkManagerClient::OnWelcomeEvent;

// Tokens are good for an hour.
static constexpr double LongestTokenAge = 3540.0;
// A host that swallows packets would keep the player waiting for minutes.
static constexpr double ConnectTimeOut = 10.0;
static constexpr double WelcomeTimeOut = 10.0;

// Static like its setter, so a server can be chosen before the client exists.
static SharedState<std::optional<ServerAddress>> otherServer;

static User* GetLocalUser() { return GamerServiceManagerClient::HasInstance() ? GamerServiceManagerClient::GetInstance().GetLocalUser() : nullptr; }

void NetworkManagerClient::SetServer(ServerAddress address) { *otherServer = std::move(address); }
ServerAddress NetworkManagerClient::GetServer() const { return otherServer->value_or(ServerAddress{_settings.ipAddr, _settings.port}); }

NetworkManagerClient::NetworkManagerClient(const NetworkSettings& settings) : SettingsSingleton(settings), _self(this) {
    // What an earlier line said arrives while the next one is still connecting.
    RegisterResponse<WelcomeResponse>([this](const auto&) {
        if (_isConnected) AnswerWelcomeAsync();
    });
    RegisterResponse<WelcomeReceivedResponse>([this](const auto& response) {
        if (response && _isConnected) HandleWelcomeReceivedResponse(*response);
    });
}

NetworkManagerClient::~NetworkManagerClient() {
    _hbCts.Cancel();
    if (_connectionCheckCts) _connectionCheckCts->Cancel();
    // Stopped here, while the packet handler still exists: as a member declared later, it would go
    // before the thread.
    _thread.Stop();
}

// Catches only ReadError. Another std::exception goes on to PacketHandler, which logs it, and then
// the response's handler isn't called at all.
bool NetworkManagerClient::TryRead(const Packet& packet, const std::function<void()>& read) {
    try {
        read();
        return true;
    } catch (const ReadError& error) {
        Log::Error(fmt::format("NetworkManagerClient :: packet {} of {} bytes can't be read: {}", packet.Id, packet.GetBuffer().size(), error.what()));
        return false;
    }
}

void NetworkManagerClient::ExecuteOnMainThread(std::function<void()> action) const {
    _mainThread->Post([self = _self, action = std::move(action)] {
        // Checked when the task runs, not when it is posted, as the client or its user may have
        // gone in between.
        if (self && !self->_isUserReleased) action();
    });
}

void NetworkManagerClient::SendPacket(const Packet& packet) {
    if (_socket) _socket->SendPacket(packet);
}

// ---- connecting

Task<bool> NetworkManagerClient::ConnectAsync() {
    // An earlier line ends here.
    HandleDisconnected();
    // If attempt 3 reports after attempt 4 has begun, its 3 no longer equals _line and the report
    // is dropped.
    const int line = ++_line;
    const auto onMainThread = [this, line](std::function<void()> action) {
        ExecuteOnMainThread([this, line, action = std::move(action)] {
            if (line == _line) action();
        });
    };
    _connecting.reset();
    // Throws for a bad address while _connecting is still empty, so the next connection check
    // isn't kept from trying again.
    _socket = std::make_unique<TcpSocketClient>(
        GetServer(), _thread, _packetHandler,
        [this, onMainThread](bool isConnected) { onMainThread([this, isConnected] { HandleConnected(isConnected); }); },
        [this, onMainThread] { onMainThread([this] { HandleDisconnected(); }); });
    // Closing the socket makes the pending connect fail, which arrives as HandleConnected(false)
    // and gives the waiting caller false.
    _timeOut = Timers::Get().After(ConnectTimeOut, [this] { _socket->Disconnect(); });
    co_return co_await _connecting.emplace().GetTask();
}

void NetworkManagerClient::HandleConnected(bool isConnected) {
    _isConnected = isConnected;
    // Ends the time-out of the connect; after a success the same field holds the one of the
    // welcome.
    _timeOut.Reset();
    if (isConnected) {
        RunHb();
        _socket->GetChannel().SetUser(GetLocalUser());
        _timeOut = Timers::Get().After(WelcomeTimeOut, [this] { GiveUpLine("no welcome came"); });
        (*OnConnectedEvent)();
    }
    // Taken out of the field before the result is set, so that whoever continues from it finds no
    // attempt under way.
    if (const auto connecting = std::exchange(_connecting, std::nullopt)) connecting->SetResult(_isConnected);
}

void NetworkManagerClient::Disconnect() {
    if (_connectionCheckCts) _connectionCheckCts->Cancel();
    _connectionCheckCts.reset();
    // What the line still has to tell comes too late.
    ++_line;
    // Only a deliberate disconnect forgets this. A line that was merely lost must come back as the
    // same account or guest.
    _identity.reset();
    _socket.reset();
    // The raised line number keeps the socket's own report away, so a waiting ConnectAsync gets
    // its false from here.
    if (_connecting) HandleConnected(false);
    HandleDisconnected();
}

void NetworkManagerClient::ReleaseUser() {
    // Comes before the flag and raises its event directly, so listeners still hear of the
    // disconnect.
    Disconnect();
    _isUserReleased = true;
}

void NetworkManagerClient::HandleDisconnected() {
    // One line can end twice, first through GiveUpLine and then through the socket's own report;
    // listeners are told once.
    if (!_isConnected) return;
    _isConnected = false;
    _hbCts.Cancel();
    _timeOut.Reset();
    (*OnDisconnectedEvent)();
}

// ---- the welcome

Task<> NetworkManagerClient::AnswerWelcomeAsync() {
    // Remembered because the refresh below may take longer than the line lasts.
    const int line = _line;
    User* user = GetLocalUser();
    WelcomeReceivedRequest request;
    if (user && user->GetAuth().IsAuthenticated()) {
        const Auth& auth = user->GetAuth();
        // In seconds: a token of 3000 is sent as it is, one of 3541 is refreshed first, and so is
        // one of -5.
        const double tokenAge = TimeUtils::Now() - auth.GetLastIdTokenReceivedTime();
        // On a clock that was set back its age isn't known.
        if (tokenAge > LongestTokenAge || tokenAge < 0.0) {
            try {
                co_await AuthServiceClient::GetInstance().RefreshIdTokenAsync(*user, true);
            } catch (...) {
                Log::CaughtError("AnswerWelcomeAsync");
                // A refresh that failed for an earlier line must not end the one that has followed
                // it.
                if (line == _line) GiveUpLine("there is no fresh token");
                co_return;
            }
            // The next line has a greeting of its own.
            if (line != _line) co_return;
        }
        request.IsAuthenticated = true;
        request.RequestNickname = !auth.HasNickname();
        request.IdToken = auth.GetIdToken();
    }
    Send(request);
}

void NetworkManagerClient::HandleWelcomeReceivedResponse(const WelcomeReceivedResponse& response) {
    _timeOut.Reset();
    if (response.Result == EWelcomeResult::Banned) {
        IApplication::Get().PauseGame();
        GameUi::Get().OpenAlertAsync(AlertTags::Banned, [] { IApplication::Get().Quit(); }, {}, GameUi::EAlertPath::Direct);
    }
    const bool isServed = response.Result == EWelcomeResult::Success || response.Result == EWelcomeResult::AuthenticationFailed;
    // If the first line was served with Success and a later one gets AuthenticationFailed, the two
    // differ and the later line is given up. The first answer stays the measure until Disconnect.
    if (isServed && !_identity) _identity = response.Result;
    // What an account has gained must not go to a guest, nor the other way round.
    const bool isSame = isServed && response.Result == _identity;
    // A ban doesn't end the line here, so the connection check has no reason to make another.
    if (!isSame && response.Result != EWelcomeResult::Banned) GiveUpLine(fmt::format("the server's welcome is {}", static_cast<int>(response.Result)));
    (*OnWelcomeEvent)(response.Result, response.Nickname);
}

void NetworkManagerClient::GiveUpLine(std::string_view reason) {
    if (!_connectionCheckCts || !_isConnected) return;
    Log::Error(fmt::format("NetworkManagerClient :: the line is given up: {}", reason));
    _socket->Disconnect();
    // Called directly, so that the state changes at once and not only when the network thread
    // reports the closing.
    HandleDisconnected();
}

// ---- keeping the line

void NetworkManagerClient::RunHb() {
    // The loop of an earlier line ends first, or two would send heartbeats side by side.
    _hbCts.Cancel();
    _hbCts = CancelSource();
    Scheduler::ScheduleLoopAsync(_settings.hbIntervalMs, [this] { Send(HeartbeatRequest{}); }, _hbCts.GetToken());
}

void NetworkManagerClient::RunConnectionCheck() {
    if (_connectionCheckCts) _connectionCheckCts->Cancel();
    _connectionCheckCts.emplace();
    Scheduler::ScheduleLoopAsync(_settings.connectionCheckIntervalMs, [this] { ScheduledCheckConnectionAsync(); }, _connectionCheckCts->GetToken());
}

Task<> NetworkManagerClient::ScheduledCheckConnectionAsync() {
    // An attempt may outlast the interval between two checks; starting another would throw it
    // away.
    if (!IApplication::Get().IsFocused() || _isConnected || _connecting) co_return;
    try {
        co_await ConnectAsync();
    } catch (const std::exception&) {
        Log::CaughtError("ScheduledCheckConnectionAsync");
    }
}
