/*
 * Tests the client's connection: how it reconnects, what bytes it sends, and how it takes
 * refusals, dead lines and bad addresses. Some tests use the full test server, restarted with
 * switches that make it misbehave; others hold the far end themselves as a RawSocket and compare
 * bytes. Waiting is done in virtual time by running the engine, though the sockets are real. Tests
 * that expect the client to come back by itself call RunConnectionCheck after signing in; without
 * it a refused client is left as it is.
 */
#include "records/protocol/Protocol.h"
#include "tests/net/NetTest.h"
#include "tests/support/RawSocket.h"

#include <chrono>
#include <filesystem>
#include <random>

class ConnectionTest : public NetTest {
protected:
    /// The client's other end, byte by byte.
    RawSocket ConnectTo(const RawSocket& listener) {
        NetworkManagerClient::SetServer({"127.0.0.1", listener.GetPort(), true});
        const Task<bool> connecting = GetNetwork().ConnectAsync();
        RawSocket line = listener.Accept();
        EXPECT_TRUE(Finish(connecting));
        return line;
    }
};

// Listing /proc/self/fd opens a descriptor of its own, which is counted too. That does no harm as
// long as only counts taken this way are compared.
static size_t CountFiles(const char* folder) {
    return size_t(std::distance(std::filesystem::directory_iterator(folder), std::filesystem::directory_iterator()));
}

TEST_F(ConnectionTest, TheClientComesBackHoweverOftenTheServerDies) {
    SignInAndConnect();
    EXPECT_EQ(welcomes, std::vector{EWelcomeResult::Success});
    GetNetwork().RunConnectionCheck();
    // Taken while connected, so the baseline includes the threads and sockets of one live
    // connection. After twenty losses the numbers must be the same, or each reconnect leaves
    // something behind.
    const size_t threads = CountFiles("/proc/self/task");
    const size_t files = CountFiles("/proc/self/fd");

    // A fixed seed repeats the same waiting times on each run. They make the server die and return
    // at varied moments between two connection checks.
    std::mt19937 random(5);
    for (int i = 0; i < 20; ++i) {
        engine.RunFor(std::uniform_real_distribution(0.0, 60.0)(random));
        server->Stop();
        // A busy machine tells the client only after some milliseconds, in which minutes of virtual time pass.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
        while (GetNetwork().IsConnected() && std::chrono::steady_clock::now() < end) engine.RunFrame();
        engine.RunFor(std::uniform_real_distribution(0.0, 30.0)(random));
        EXPECT_FALSE(GetNetwork().IsConnected());
        welcomes.clear();
        ServerSwitches switches;
        switches.isBytewise = i % 2 == 1;
        RestartServer(switches);
        EXPECT_LE(RunUntil([this] { return !welcomes.empty(); }), 11.0);
        EXPECT_TRUE(GetNetwork().IsConnected());
    }
    EXPECT_EQ(CountFiles("/proc/self/task"), threads);
    EXPECT_EQ(CountFiles("/proc/self/fd"), files);
}

TEST_F(ConnectionTest, WhatTheClientSays) {
    const RawSocket listener = RawSocket::Listen();
    RawSocket line = ConnectTo(listener);
    line.Send("00 01 00 00 00 00");
    RunUntil([&] { return line.HasReceived(); });
    EXPECT_EQ(line.Receive(8), "00 02 00 00 00 02 00 00");

    for (int beats = 1; beats <= 3; ++beats) {
        // The client speaks up by itself every 45 seconds with six bytes, and the time is measured
        // anew from the previous message.
        const double seconds = RunUntil([&] { return line.HasReceived(); });
        EXPECT_NEAR(seconds, 45.0, 0.2);
        EXPECT_EQ(line.Receive(6), "00 04 00 00 00 00");
    }
}

TEST_F(ConnectionTest, AnOldTokenIsFetchedAnewForTheWelcome) {
    Finish(GetAuthService().SignInAsync(user));
    const RawSocket listener = RawSocket::Listen();
    RawSocket line = ConnectTo(listener);
    const int64_t signIn = Time::GetUnixMilliseconds();
    // Ages in seconds since the sign-in. The limit lies between 3539 and 3541, about a minute
    // short of an hour. A clock set back by an hour makes the token seem to come from the future,
    // which must also lead to a new one.
    for (const auto& [age, isFetched] : {std::pair(3539.0, false), std::pair(3541.0, true), std::pair(-3600.0, true)}) {
        const std::string token = user.GetAuth().GetIdToken();
        engine.GetClock().SetUnixMilliseconds(signIn + int64_t(age * 1000.0));
        line.Send("00 01 00 00 00 00");
        RunUntil([&] { return line.HasReceived(); });
        // Authenticated, and in want of the nickname.
        EXPECT_EQ(line.Receive(10), "00 02 00 00 00 56 01 01 52 00");
        std::string sent = line.Receive(82);
        EXPECT_EQ(user.GetAuth().GetIdToken() != token, isFetched);
        EXPECT_EQ(sent, fmt::format("{:02X}", fmt::join(user.GetAuth().GetIdToken(), " ")));
    }
}

TEST_F(ConnectionTest, WhoeverIsNotServedTriesAgain) {
    using EBad = ServerSwitches::EBad;
    std::vector<ServerSwitches> refusals(7);
    refusals[0].welcome = 0;
    refusals[1].welcome = 2;
    refusals[2].bad = EBad::Length;
    refusals[3].bad = EBad::Count;
    refusals[4].bad = EBad::Index;
    refusals[5].bad = EBad::Type;
    refusals[6].muted = {PacketIds::WelcomeResponse};

    SignInAndConnect();
    GetNetwork().RunConnectionCheck();
    for (size_t i = 0; i < refusals.size(); ++i) {
        int disconnects = 0;
        const Subscription onDisconnected = NetworkManagerClient::OnDisconnectedEvent->Add([&] { ++disconnects; });
        RestartServer(refusals[i]);
        // The first disconnect is the old connection, cut by the restart; the second is the client
        // leaving the server that refuses it. Waiting for both proves that it had tried again.
        RunUntil([&] { return disconnects == 2; });
        EXPECT_EQ(disconnects, 2) << i;
        welcomes.clear();
        RestartServer();
        EXPECT_LE(RunUntil([&] { return welcomes == std::vector{EWelcomeResult::Success}; }), 21.0) << i;
    }
}

TEST_F(ConnectionTest, WhileTheGameStartsTheStarterDecides) {
    for (const int result : {2, 3, 4}) {
        ServerSwitches switches;
        switches.welcome = result;
        RestartServer(switches);
        welcomes.clear();
        // RunConnectionCheck is not called here, so the client stays connected even with result 2,
        // which makes it leave in the test above.
        SignInAndConnect();
        EXPECT_EQ(welcomes, std::vector{static_cast<EWelcomeResult>(result)});
        engine.RunFor(30.0);
        EXPECT_TRUE(GetNetwork().IsConnected());
    }
    // Banned: the game stands still behind an alert whose only button ends it.
    EXPECT_EQ(Time::GetScale(), 0.0f);
    ASSERT_EQ(ui.alerts.size(), 1u);
    EXPECT_EQ(ui.alerts[0].tag, "Banned");
    ui.alerts[0].onConfirmed();
    EXPECT_TRUE(hasQuit);
}

TEST_F(ConnectionTest, AnAccountDoesNotGoOnAsAGuest) {
    SignInAndConnect();
    GetNetwork().RunConnectionCheck();
    int guests = 0;
    const Subscription onGuest = NetworkManagerClient::OnWelcomeEvent->Add([&](EWelcomeResult result, const auto&) {
        if (result != EWelcomeResult::AuthenticationFailed) return;
        // The line must already be closed when the event is raised, so that a handler never sees a
        // refused account as connected.
        EXPECT_FALSE(GetNetwork().IsConnected());
        ++guests;
    });
    ServerSwitches switches;
    switches.welcome = int(EWelcomeResult::AuthenticationFailed);
    RestartServer(switches);
    RunUntil([&] { return guests == 2; });
    EXPECT_EQ(guests, 2);
    RestartServer();
    EXPECT_LE(RunUntil([] { return GetNetwork().IsConnected(); }), 11.0);
}

TEST_F(ConnectionTest, ALineThatEndsAtOnceIsNoLine) {
    const RawSocket listener = RawSocket::Listen();
    NetworkManagerClient::SetServer({"127.0.0.1", listener.GetPort(), true});
    for (int i = 0; i < 30; ++i) {
        const Task<bool> connecting = GetNetwork().ConnectAsync();
        RawSocket line = listener.Accept();
        // Odd rounds end the line with a message still on its way, even rounds before a single
        // byte. Whether the attempt itself reports success is left open; only the state shortly
        // afterwards counts.
        if (i % 2) line.Send("00 01 00 00 00 00");
        line.Close();
        Finish(connecting);
        engine.RunFor(0.1);
        EXPECT_FALSE(GetNetwork().IsConnected());
    }
}

TEST_F(ConnectionTest, ALineThatTakesNothingEnds) {
    const RawSocket listener = RawSocket::Listen();
    // Never read from, so the packets pile up until the buffers are full. It must stay open to the
    // end: if it closed, the client would leave for another reason.
    const RawSocket line = ConnectTo(listener);
    Packet packet(PacketIds::SendLogRequest);
    packet.SetBuffer(std::vector<uint8_t>(Protocol::MaxBodyLength));
    for (int i = 0; i < 5; ++i) GetNetwork().SendPacket(packet);
    RunUntil([] { return !GetNetwork().IsConnected(); }, 1.0);
    EXPECT_FALSE(GetNetwork().IsConnected());
}

TEST_F(ConnectionTest, ReconnectsOnlyInFocusAndOneAtATime) {
    SignInAndConnect();
    GetNetwork().RunConnectionCheck();
    isFocused = false;
    RestartServer();
    engine.RunFor(60.0);
    EXPECT_FALSE(GetNetwork().IsConnected());
    isFocused = true;
    EXPECT_LE(RunUntil([] { return GetNetwork().IsConnected(); }), 10.1);

    // A host that swallows packets: the attempt ends after ten seconds, and the next begins with the next check.
    const RawSocket deaf = RawSocket::Listen(0);
    // Fills the listener's queue of waiting callers, which is kept as short as possible. Only once
    // this caller is in it does the next attempt go unanswered.
    const RawSocket onlyCaller = RawSocket::Connect(deaf.GetPort());
    deaf.WaitForCaller();
    NetworkManagerClient::SetServer({"127.0.0.1", deaf.GetPort(), true});
    const Task<bool> connecting = GetNetwork().ConnectAsync();
    EXPECT_NEAR(RunUntil([&] { return !connecting.IsRunning(); }), 10.0, 0.1);
    // A timeout gives false, whereas a host name that cannot be resolved throws, as the next test
    // shows.
    EXPECT_FALSE(connecting.GetResult());
    EXPECT_FALSE(GetNetwork().IsConnected());
}

TEST_F(ConnectionTest, AnAddressThatIsNone) {
    NetworkManagerClient::SetServer({"nowhere", 8080});
    EXPECT_THROW(Finish(GetNetwork().ConnectAsync()), std::exception);
    EXPECT_EQ(Finish(ServerAddress::FindAsync("127.0.0.1:81")).port, 81);
    EXPECT_EQ(Finish(ServerAddress::FindAsync("[::1]:82")).ipAddr, "::1");
    // A port is required and has no default. It must be a whole number from 1 to 65535, so 0,
    // 99999 and a trailing letter are refused, as is an empty host.
    for (const char* text : {"localhost", "localhost:", ":80", "localhost:0", "localhost:99999", "localhost:8o"}) {
        EXPECT_THROW(Finish(ServerAddress::FindAsync(text)), std::invalid_argument) << text;
    }
}
