/*
 * Runs a server on the test's folder and speaks to it through raw sockets, so that tests see the
 * very bytes of the protocol. A client connects, is greeted and then welcomed; from there on it
 * sends either written hex or records, which Send turns into frames and Receive turns back. The
 * settings outlive a restart, so a change to them counts from the next Restart on.
 */
#pragma once

#include "app/LocalServer.h"
#include "engine/core/Log.h"
#include "records/protocol/Protocol.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/values/PacketFields.h"
#include "server/Server.h"
#include "tests/support/EngineTest.h"
#include "tests/support/RawSocket.h"

/// A server, and clients that speak to it in bytes.
class LocalServerTest : public EngineTest {
protected:
    LocalServerTest() {
        settings.dataFolder = GetFolder();
        // Port 0 lets the system choose a free one, so clients have to ask GetPort for it.
        settings.port = 0;
        server = &LocalServer::Make(settings);
    }
    ~LocalServerTest() override { server->Stop(); }

    void Restart(const ServerSwitches& switches) {
        settings.switches = switches;
        server->Restart(settings);
    }

    /// A client that has been greeted, and welcomed as one of three players.
    RawSocket Connect() const {
        RawSocket client = RawSocket::Connect(server->GetPort());
        EXPECT_EQ(client.Receive(6), "00 01 00 00 00 00");
        return client;
    }
    // The token has 6 + 32 + 2 = 40 characters, written as 28 00 with the low byte first. With its
    // length and the two bytes before it the payload has 44, the 2C of the header, whose high byte
    // comes first.
    static std::string GetWelcome(char player) {
        const std::string token = "local:" + std::string(32, player) + ":1";
        return "00 02 00 00 00 2C 01 01 28 00 " + fmt::format("{:02X}", fmt::join(token, " "));
    }
    RawSocket ConnectAs(char player) const {
        RawSocket client = Connect();
        client.Send(GetWelcome(player));
        EXPECT_EQ(Receive<WelcomeReceivedResponse>(client).Result, EWelcomeResult::Success);
        return client;
    }
    /// One without an account.
    static constexpr const char* guestWelcome = "00 02 00 00 00 02 00 00";
    // A guest is told that authentication failed, yet his line stays open and he can ask for
    // things.
    RawSocket ConnectAsGuest() const {
        RawSocket client = Connect();
        client.Send(guestWelcome);
        EXPECT_EQ(Receive<WelcomeReceivedResponse>(client).Result, EWelcomeResult::AuthenticationFailed);
        return client;
    }

    template <Record T>
    static void Send(const RawSocket& client, const T& request) {
        Packet packet(T::PacketId);
        WritePacket(packet, request);
        client.Send(fmt::format("{:02X}", fmt::join(Protocol::ToFrame(packet), " ")));
    }
    /// The next packet, which has to be this one.
    template <Record T>
    static T Receive(const RawSocket& client) {
        const std::vector<uint8_t> header = RawSocket::ToBytes(client.Receive(Protocol::HeaderLength));
        // Without the throw the lines below would read bytes that aren't there.
        if (header.size() < Protocol::HeaderLength) throw std::runtime_error("LocalServerTest :: no packet came");
        EXPECT_EQ(header[0] << 8 | header[1], T::PacketId);
        Packet packet(T::PacketId);
        packet.SetBuffer(RawSocket::ToBytes(client.Receive(size_t(header[2]) << 24 | size_t(header[3]) << 16 | size_t(header[4]) << 8 | header[5])));
        T response;
        ReadPacket(packet, response);
        EXPECT_EQ(packet.GetBytesLeft(), 0u);
        return response;
    }
    // No other answer may be due on this line, as Receive takes whatever packet comes next.
    template <Record Response, Record Request>
    static Response Ask(const RawSocket& client, const Request& request) {
        Send(client, request);
        return Receive<Response>(client);
    }

    const Log::Capture log;
    ServerSettings settings;
    LocalServer* server = nullptr;
};
