#pragma once

#include "net/ServerAddress.h"
#include "records/protocol/Channel.h"

class AwaitedResponses;
class NetworkThread;
class PacketHandler;

/// One attempt to reach the server, and the line to it once that has succeeded.
class TcpSocketClient {
public:
    /// Begins at once; throws for an address that is none. Both callbacks run on the network thread: `onConnected`
    /// first, with false when nobody answers, and after a success `onClosed` when the line ends.
    TcpSocketClient(const ServerAddress& server, NetworkThread& thread, const PacketHandler& packetHandler, std::function<void(bool)> onConnected,
                    std::function<void()> onClosed);
    ~TcpSocketClient();
    TcpSocketClient(const TcpSocketClient&) = delete;
    TcpSocketClient& operator=(const TcpSocketClient&) = delete;

    /// Also ends an attempt that is under way.
    void Disconnect();
    void SendPacket(const Packet& packet);

    Channel& GetChannel() { return *_channel; }

private:
    NetworkThread& _thread;
    /// None for a server inside this program: what is on its way from there is known.
    std::shared_ptr<AwaitedResponses> _awaited;
    std::shared_ptr<Channel> _channel;
    std::shared_ptr<Socket> _connecting;
};
