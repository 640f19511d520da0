/*
 * Sets up a local server for each test and gives it clients that send and expect raw bytes,
 * written as hex. A client connects and is greeted, and may then send its welcome; the server is
 * stopped when the test ends.
 */
#pragma once

#include "app/LocalServer.h"
#include "engine/core/Log.h"
#include "server/Server.h"
#include "tests/support/EngineTest.h"
#include "tests/support/RawSocket.h"

/// A server, and clients that speak to it in bytes.
class ServerTest : public EngineTest {
protected:
    ServerTest() {
        settings.dataFolder = GetFolder();
        settings.port = 0;
        server = &LocalServer::Make(settings);
    }
    ~ServerTest() override { server->Stop(); }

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
    static std::string GetWelcome(char player) {
        // The token has 6 + 32 + 2 = 40 bytes, which is the 28 in hex before it. With the four
        // bytes 01 01 28 00 it makes 44, the 2C of the length.
        const std::string token = "local:" + std::string(32, player) + ":1";
        return "00 02 00 00 00 2C 01 01 28 00 " + fmt::format("{:02X}", fmt::join(token, " "));
    }
    RawSocket ConnectAs(char player) const {
        RawSocket client = Connect();
        client.Send(GetWelcome(player));
        EXPECT_EQ(client.Receive(8), "00 03 00 00 00 02 01 00");
        return client;
    }

    const Log::Capture log;
    ServerSettings settings;
    LocalServer* server = nullptr;
};
