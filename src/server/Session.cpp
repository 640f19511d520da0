/*
 * Carries one client's packets between its Channel and the Server. Incoming ones go from Receive
 * through Disturb to Handle, which holds them back until a WelcomeReceivedRequest has let Welcome
 * decide who the client is, and then works through them in order. Outgoing ones are framed in
 * SendPacket, wait for Server::WhenSafe and pass Disturb as well, so that the test switches work
 * both ways. The state only leaves Greeted in Welcome or Close, and once it is Refused, Handle
 * ignores whatever still comes.
 */
#include "server/Session.h"

#include "engine/core/Log.h"
#include "records/protocol/Channel.h"
#include "records/protocol/WelcomeMessages.h"
#include "server/GameServices.h"
#include "server/Server.h"

#include <fmt/format.h>

// The client sends a heartbeat every 45 seconds.
static constexpr double LongestSilence = 120.0;
// Strangers mustn't keep the players' places, nor much of the memory.
static constexpr double LongestGreeting = 10.0;
static constexpr int32_t MostBytesOfStrangers = 64 * 1024;
// The longest that a client has to say is what its player did with gifts while it had no line: a thousand lines of some eighty
// bytes. A state in which he owns everything takes a tenth of that.
static constexpr int32_t MostBytesOfPlayers = 512 * 1024;

Session::Session(Server& server, std::shared_ptr<Channel> channel, std::string house)
    : _server(server), _channel(std::move(channel)), _house(std::move(house)) {
    _channel->SetMaxBodyLength(MostBytesOfStrangers);
}

// Without a uid the services were never told of this client. An exception that left a destructor
// would end the program, so it is logged here.
Session::~Session() {
    if (_uid.empty()) return;
    try {
        _server.GetServices().HandleEnd(*this);
    } catch (const std::exception&) {
        Log::CaughtError("Session");
    }
}

void Session::Close() {
    // What is still on its way from this client doesn't count any more.
    _state = EState::Refused;
    _channel->Close();
}

void Session::Greet() {
    // Both times start at 0.0: without this line a client who comes at second 5000 would look
    // silent for 5000 seconds.
    _lastReceived = _greeted = _server.GetTimers().GetTime();
    Send(WelcomeResponse{});
}

void Session::CheckSilence() {
    const double now = _server.GetTimers().GetTime();
    // Greeted at second 100 and sending only heartbeats, a client is closed at 110, however lately
    // it was heard. Once it has answered, only the 120 seconds count.
    if (now - _lastReceived < LongestSilence && (_hasAnswered || now - _greeted < LongestGreeting)) return;
    Log::Info(fmt::format("Session :: {} is silent", _channel->GetEndPoint()));
    Close();
}

// ---- receiving

void Session::Receive(const Packet& packet) {
    // Noted before Disturb, so that a muted or delayed packet still shows that the client is
    // alive.
    _lastReceived = _server.GetTimers().GetTime();
    _hasAnswered |= packet.Id == WelcomeReceivedRequest::PacketId;
    // The packet is copied because a delayed action runs long after the caller's packet may be
    // gone.
    Disturb(packet.Id, [this, packet] { Handle(packet); });
}

void Session::Handle(Packet packet) {
    if (packet.Id == PacketIds::HeartBeatRequest || _state == EState::Refused) return;
    try {
        if (_state == EState::Greeted) {
            if (packet.Id == WelcomeReceivedRequest::PacketId) {
                WelcomeReceivedRequest request;
                ReadPacket(packet, request);
                _server.Change([&] { Welcome(request); });
                // _held is emptied before the loop: when --welcome none leaves the state at
                // Greeted, Handle puts the packets back into it, and a vector mustn't grow while
                // it is walked.
                for (Packet& held : std::exchange(_held, {})) Handle(std::move(held));
                return;
            }
            // The size of the Packet itself counts too, or any number of empty packets would fit
            // below the limit.
            _heldBytes += sizeof packet + packet.GetBuffer().size();
            if (_heldBytes > size_t(MostBytesOfStrangers)) throw ReadError("too much before the welcome");
            _held.push_back(std::move(packet));
            return;
        }
        _server.Handle(*this, packet);
    } catch (const std::exception& error) {
        Log::Error(fmt::format("Session :: packet {} of {} bytes: {}", packet.Id, packet.GetBuffer().size(), error.what()));
        Close();
    }
}

// ---- the welcome

void Session::Welcome(const WelcomeReceivedRequest& request) {
    const std::optional<int> forced = _server.GetSwitches().welcome;
    if (forced == 0) return;

    Accounts& accounts = _server.GetServices().GetAccounts();
    const std::string uid = request.IsAuthenticated ? accounts.GetUid(request.IdToken) : "";
    const bool isBanned = uid.empty() ? _server.GetDoor().AreGuestsBanned(_house) : accounts.IsBanned(uid);
    // Only Add tells whether the account is new, so it is made first and removed again if the door
    // refuses. Players who have an account aren't subject to that limit.
    bool isNew = !uid.empty() && accounts.Add(uid);
    if (isNew && !_server.GetDoor().LetMakeAccount(_house)) {
        accounts.Remove(uid);
        _state = EState::Refused;
        return Send(WelcomeReceivedResponse{EWelcomeResult::ServerFull, {}});
    }
    WelcomeReceivedResponse response;
    response.Result = isBanned ? EWelcomeResult::Banned : uid.empty() ? EWelcomeResult::AuthenticationFailed : EWelcomeResult::Success;
    if (forced) response.Result = static_cast<EWelcomeResult>(*forced);

    if (response.Result == EWelcomeResult::Success) {
        // The client may be back before its old connection is known to be dead.
        _server.CloseOther(*this, uid);
        _uid = uid;
        if (request.RequestNickname) {
            if (std::string nickname = accounts.GetNickname(uid); !nickname.empty()) response.Nickname = std::move(nickname);
        }
    } else if (response.Result == EWelcomeResult::AuthenticationFailed) {
        // This result doesn't turn the client away: it goes on as a guest with a new account.
        _uid = accounts.OpenForGuest();
        isNew = true;
    }
    // The uid decides, not the result: a banned client has none and is refused.
    _state = _uid.empty() ? EState::Refused : EState::Welcomed;
    if (IsWelcome()) {
        _channel->SetMaxBodyLength(MostBytesOfPlayers);
        _server.GetServices().HandleWelcome(*this, isNew);
    }
    Send(response);
}

// ---- sending

// In place of the welcome, something that no client may trip over.
static std::vector<uint8_t> MakeBadFrame(ServerSwitches::EBad kind) {
    using EBad = ServerSwitches::EBad;
    const bool isIndexBad = kind == EBad::Index;
    Packet packet(isIndexBad ? int16_t{30000} : WelcomeReceivedResponse::PacketId);
    packet.Write(kind == EBad::Type ? uint8_t{99} : uint8_t{1});
    packet.Write(kind == EBad::Count);
    if (kind == EBad::Count) packet.Write(int16_t{32767});
    std::vector<uint8_t> frame = Protocol::ToFrame(packet);
    // The length's first byte: two thousand million bytes follow.
    if (kind == EBad::Length) frame[2] = 0x7F;
    return frame;
}

void Session::SendPacket(const Packet& packet) {
    const std::optional<ServerSwitches::EBad> bad = _server.GetSwitches().bad;
    const bool isWelcome = packet.Id == WelcomeReceivedResponse::PacketId;
    // The frame is made now, so later changes can't alter what is sent, however long it waits. A
    // bad frame goes out under the welcome's id, so --delay, --mute and --drop-after for that id
    // still apply.
    std::vector<uint8_t> frame = bad && isWelcome ? MakeBadFrame(*bad) : Protocol::ToFrame(packet);
    _server.WhenSafe(*this, [this, id = packet.Id, frame = std::move(frame)] { Disturb(id, [this, frame] { SendFrame(frame); }); });
}

void Session::SendFrame(const std::vector<uint8_t>& frame) {
    if (!_server.GetSwitches().isBytewise) return _channel->SendFrame(frame);
    for (const uint8_t byte : frame) _channel->SendFrame({byte});
}

void Session::Disturb(int16_t id, const std::function<void()>& action) {
    const ServerSwitches& switches = _server.GetSwitches();
    if (switches.muted.contains(id)) return;
    // The count goes up after the action, so the last packet still gets through: with --drop-after
    // 7:3 the third one is handled or sent, and then the session closes. Both directions share the
    // count of an id, and muted packets don't reach it.
    const auto act = [id, action](Session& session) {
        action();
        const auto& dropAfter = session._server.GetSwitches().dropAfter;
        if (const auto limit = dropAfter.find(id); limit != dropAfter.end() && ++session._counts[id] >= limit->second) session.Close();
    };
    const auto delay = switches.delaySeconds.find(id);
    if (delay == switches.delaySeconds.end()) return act(*this);
    // A waiting timer mustn't keep a session alive. If it still exists, `alive` holds it while the
    // action uses its `this`; otherwise the action is dropped.
    _server.GetTimers().After(delay->second, [session = weak_from_this(), act] {
        if (const auto alive = session.lock()) act(*alive);
    });
}
