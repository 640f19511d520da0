#pragma once

#include "engine/core/Async.h"
#include "framework/SettingsSingleton.h"
#include "net/NetworkSettings.h"
#include "net/PacketHandler.h"
#include "net/ServerAddress.h"
#include "records/protocol/NetworkThread.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/values/PacketFields.h"

class TcpSocketClient;

/// The game's one connection to its server. It answers the server's greeting with who the player is, keeps the line
/// alive, and once RunConnectionCheck was called it comes back by itself whenever the line is lost.
///
/// It belongs to the main thread. Responses are read on the network thread and handled on the main one:
///
///     network.RegisterResponse<UseCouponResponse>([this](const auto& response) { ... });
///     network.Send(UseCouponRequest{code});
class NetworkManagerClient final : public SettingsSingleton<NetworkManagerClient, NetworkSettings>, public Lifetime {
public:
    explicit NetworkManagerClient(const NetworkSettings& settings);
    ~NetworkManagerClient() override;

    /// Connects there instead of where the settings say.
    static void SetServer(ServerAddress address);
    ServerAddress GetServer() const;

    /// Listeners needn't wait for the connection to exist.
    static SharedState<Event<>> OnConnectedEvent;
    static SharedState<Event<>> OnDisconnectedEvent;
    /// With the nickname that the server has stored, if one was asked for.
    static SharedState<Event<EWelcomeResult, const std::optional<std::string>&>> OnWelcomeEvent;

    /// True from a successful connect until the line ends.
    bool IsConnected() const { return _isConnected; }
    Task<bool> ConnectAsync();
    /// For good.
    void Disconnect();
    /// The player is about to go. What his line still says has nobody to go to, and is dropped.
    void ReleaseUser();
    /// From now on a lost line is tried again every ten seconds, while the program has the focus.
    void RunConnectionCheck();
    /// Whether a lost line comes back by itself.
    bool IsLineKept() const { return _connectionCheckCts.has_value(); }
    /// Ends the line, so that the connection check makes a new one. Does nothing while the game starts: whoever started it
    /// decides.
    void GiveUpLine(std::string_view reason);

    /// Dropped while there is no line; nothing is sent again by itself.
    void SendPacket(const Packet& packet);
    template <Record T>
    void Send(const T& message) {
        Packet packet(T::PacketId);
        WritePacket(packet, message);
        SendPacket(packet);
    }

    /// The first handler of a kind stays. It gets nothing for a response that can't be read.
    template <Record T>
    void RegisterResponse(std::function<void(const std::optional<T>& response)> handle) {
        _packetHandler.Register(T::PacketId, [this, handle = std::move(handle)](Packet& packet, Channel&) {
            std::optional<T> response(std::in_place);
            if (!TryRead(packet, [&] { ReadPacket(packet, *response); })) response.reset();
            ExecuteOnMainThread([handle, response = std::move(response)] { handle(response); });
        });
    }
    /// For what is read in another way.
    PacketHandler& GetPacketHandler() { return _packetHandler; }

private:
    static bool TryRead(const Packet& packet, const std::function<void()>& read);
    void ExecuteOnMainThread(std::function<void()> action) const;

    void HandleConnected(bool isConnected);
    void HandleDisconnected();
    Task<> AnswerWelcomeAsync();
    void HandleWelcomeReceivedResponse(const WelcomeReceivedResponse& response);
    void RunHb();
    Task<> ScheduledCheckConnectionAsync();

    const std::shared_ptr<TaskQueue> _mainThread = TaskQueue::GetCurrent();
    NetworkThread _thread;
    PacketHandler _packetHandler;
    const Ref<NetworkManagerClient> _self;

    std::unique_ptr<TcpSocketClient> _socket;
    /// The attempt that is under way.
    std::optional<TaskSource<bool>> _connecting;
    /// Counts the attempts, so that what comes late from an earlier one is recognised.
    int _line = 0;
    bool _isConnected = false;
    bool _isUserReleased = false;
    /// As whom the server took the player first: with his account, or as a guest.
    std::optional<EWelcomeResult> _identity;
    /// Of the connect, then of the welcome.
    Subscription _timeOut;
    CancelSource _hbCts;
    std::optional<CancelSource> _connectionCheckCts;
};
