/*
 * Opens a socket on the network thread and, once it is connected, moves it into the channel, which
 * carries the packets from then on. For a server in another program it also notes which answers
 * are owed, so that a virtual clock can wait for them. The posted work shares ownership of the
 * channel and socket, and so may outlast this object.
 */
#include "net/TcpSocketClient.h"

#include "net/AwaitedResponses.h"
#include "net/PacketHandler.h"
#include "records/protocol/NetworkThread.h"
#include "records/protocol/PacketIds.h"
#include "records/protocol/Socket.h"

#include <limits>
#include <stdexcept>

static asio::ip::tcp::endpoint GetEndPoint(const ServerAddress& server) {
    // Checked before the cast below, which would turn 70000 into 4464.
    if (server.port <= 0 || server.port > std::numeric_limits<uint16_t>::max()) throw std::invalid_argument("TcpSocketClient :: there is no port " + std::to_string(server.port));
    return {asio::ip::make_address(server.ipAddr), static_cast<uint16_t>(server.port)};
}

TcpSocketClient::TcpSocketClient(const ServerAddress& server, NetworkThread& thread, const PacketHandler& packetHandler, std::function<void(bool)> onConnected,
                                 std::function<void()> onClosed)
    : _thread(thread), _awaited(server.isInside ? nullptr : std::make_shared<AwaitedResponses>(thread.GetContext())), _channel(std::make_shared<Channel>(thread)),
      _connecting(std::make_shared<Socket>(asio::ip::tcp::socket(thread.GetContext()))) {
    // The server speaks first, so everything is in place before there is a line.
    _channel->OnMessage([&packetHandler, awaited = _awaited, channel = _channel.get()](Packet& packet) {
        // Handled before it is ticked off, so the clock isn't let go while the packet is still
        // being read. The channel is captured as a plain pointer, since a shared one inside its
        // own callback would keep it alive.
        packetHandler.HandlePacket(packet, *channel);
        if (awaited) awaited->HandleReceived(packet.Id);
    });
    _channel->OnClosed([awaited = _awaited, onClosed = std::move(onClosed)] {
        onClosed();
        if (awaited) awaited->Clear();
    });

    // The end point is made while the capture is built, on the caller's thread, so a bad address
    // throws out of the constructor.
    _thread.Post([endPoint = GetEndPoint(server), onConnected = std::move(onConnected), awaited = _awaited, socket = _connecting, channel = _channel] {
        std::error_code error;
        socket->handle.open(endPoint.protocol(), error);
        if (awaited) awaited->Expect(PacketIds::WelcomeResponse);
        auto watch = WatchSocket(socket->handle.native_handle(), POLLOUT);
        socket->handle.async_connect(endPoint, [onConnected, awaited, socket, channel, watch = std::move(watch)](std::error_code error) mutable {
            const PendingHop hop;
            watch.reset();
            // The channel may have been closed during the attempt; then even a connect that
            // succeeded counts as failed.
            const bool isConnected = !error && !channel->IsClosed();
            // Reported before the socket is attached, so that no packet or closing can come ahead
            // of it.
            onConnected(isConnected);
            if (isConnected) channel->Attach(std::make_unique<Socket>(std::move(*socket)));
            else if (awaited) awaited->Clear();
        });
    });
}

TcpSocketClient::~TcpSocketClient() { Disconnect(); }

void TcpSocketClient::SendPacket(const Packet& packet) {
    if (const int16_t response = _awaited ? PacketIds::GetResponse(packet.Id) : int16_t{0}) {
        // Posted because the awaited answers live on the network thread, and before the sending,
        // so that the answer can't come first.
        _thread.Post([awaited = _awaited, channel = _channel, response] {
            if (!channel->IsClosed()) awaited->Expect(response);
        });
    }
    _channel->SendAsync(packet);
}

void TcpSocketClient::Disconnect() {
    _channel->Close();
    // Moved away by the first call, so a second one, such as the destructor's, ends here.
    if (!_connecting) return;
    _thread.Post([socket = std::move(_connecting)] {
        std::error_code error;
        socket->handle.close(error);
    });
}
