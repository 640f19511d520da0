#pragma once

#include "records/values/PacketFields.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

class Channel;
class Server;
struct WelcomeReceivedRequest;

/// One client, from the greeting to the end of its connection. What arrives before the client has said who it is
/// waits until it has. Lives on the server's thread.
class Session : public std::enable_shared_from_this<Session> {
public:
    /// `house` is where its client lives, as the door counts it.
    Session(Server& server, std::shared_ptr<Channel> channel, std::string house);
    ~Session();

    /// The server speaks first.
    void Greet();
    void Receive(const Packet& packet);
    /// Ends the connection of a client who hasn't said anything for too long.
    void CheckSilence();
    void Close();

    /// Empty until the client is welcome.
    const std::string& GetUid() const { return _uid; }
    bool IsWelcome() const { return _state == EState::Welcomed; }
    const std::string& GetHouse() const { return _house; }

    template <Record T>
    void Send(const T& response) {
        Packet packet(T::PacketId);
        WritePacket(packet, response);
        SendPacket(packet);
    }
    /// It leaves once all that was changed so far is safe.
    void SendPacket(const Packet& packet);

private:
    enum class EState { Greeted, Welcomed, Refused };

    void SendFrame(const std::vector<uint8_t>& frame);
    void Handle(Packet packet);
    void Welcome(const WelcomeReceivedRequest& request);
    /// Does it, unless the server was asked to do it late, never, or as the last thing.
    void Disturb(int16_t id, const std::function<void()>& action);

    Server& _server;
    std::shared_ptr<Channel> _channel;
    const std::string _house;
    EState _state = EState::Greeted;
    std::string _uid;
    std::vector<Packet> _held;
    size_t _heldBytes = 0;
    double _lastReceived = 0.0;
    double _greeted = 0.0;
    bool _hasAnswered = false;
    std::map<int16_t, int> _counts;
};
