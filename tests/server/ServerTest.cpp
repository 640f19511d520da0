/*
 * Checks what the server answers, whom it lets in and whom it sends away, mostly by comparing the
 * bytes that clients get. The tests of LocalServerTest share its server, settings and engine:
 * RunFor lets time pass for silence, delays and saving, and Restart keeps the folder, so what was
 * stored is found again. Work on the server's own thread is reached through Execute, with a
 * promise where a test has to wait for it. Bans, turns and program arguments are tested without a
 * server.
 */
#include "tests/server/LocalServerTest.h"

#include "records/protocol/RankMessages.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/ServerArguments.h"

#include <future>

// Packet 11 with 4 bytes of payload: the length of the text, 2, with its low byte first, and then
// the letters A and B.
static constexpr const char* wantsAB = "00 0B 00 00 00 04 02 00 41 42";
// Packet 12 with result 01 and the name. It has 6 + 5 = 11 bytes, which is what the tests ask
// Receive for.
static constexpr const char* hasAB = "00 0C 00 00 00 05 01 02 00 41 42";
// A refusal carries its result and no name, so it has only 7 bytes.
static constexpr const char* isTaken = "00 0C 00 00 00 01 05";

// The order of the welcomes matters. An account can be entered without a key until one is shown;
// from then on that key is needed, and neither a missing nor another one will do. After forget-key
// the next key is accepted.
TEST_F(LocalServerTest, AUidAloneOpensNoAccount) {
    const auto welcome = [this](const std::string& key) {
        WelcomeReceivedRequest request;
        request.IsAuthenticated = true;
        request.IdToken = "local:" + std::string(32, '0') + ":1" + key;
        return Ask<WelcomeReceivedResponse>(Connect(), request).Result;
    };
    const std::string key = ":" + std::string(32, 'a');
    EXPECT_EQ(welcome(""), EWelcomeResult::Success) << "an older client";
    EXPECT_EQ(welcome(key), EWelcomeResult::Success);
    EXPECT_EQ(welcome(key), EWelcomeResult::Success);
    EXPECT_EQ(welcome(""), EWelcomeResult::AuthenticationFailed);
    const std::string other = ":" + std::string(32, 'b');
    EXPECT_EQ(welcome(other), EWelcomeResult::AuthenticationFailed);
    server->GetServer().Execute("forget-key " + std::string(32, '0'), [](const std::string&) {});
    EXPECT_EQ(welcome(other), EWelcomeResult::Success) << "somebody has lost his key, and asked for help";
}

TEST_F(LocalServerTest, AnExchange) {
    {
        const RawSocket client = ConnectAs('0');
        client.Send(wantsAB);
        EXPECT_EQ(client.Receive(11), hasAB);
        // A heartbeat gets no answer, or its bytes would stand before the next hasAB. Asking again
        // for the name one already has succeeds.
        client.Send("00 04 00 00 00 00");
        client.Send(wantsAB);
        EXPECT_EQ(client.Receive(11), hasAB);
        const RawSocket other = ConnectAs('1');
        other.Send(wantsAB);
        EXPECT_EQ(other.Receive(7), isTaken);
    }
    // The folder stays the same, so the name in the next welcome can only come from the store.
    // That welcome is read as bytes, as ConnectAs would look at the result alone.
    Restart({});
    const RawSocket client = Connect();
    client.Send(GetWelcome('0'));
    EXPECT_EQ(client.Receive(12), "00 03 00 00 00 06 01 01 02 00 41 42");
}

// One letter is too short and thirteen are too long; a space, a line break or letters that can't
// be seen are refused with a result of their own.
TEST_F(LocalServerTest, Nicknames) {
    const RawSocket client = ConnectAs('0');
    const struct {
        const char* request;
        const char* result;
    } cases[] = {
        {"00 0B 00 00 00 03 01 00 41", "02"},
        {"00 0B 00 00 00 0F 0D 00 41 41 41 41 41 41 41 41 41 41 41 41 41", "03"},
        {"00 0B 00 00 00 05 03 00 41 20 42", "04"},
        {"00 0B 00 00 00 05 03 00 41 42 0A", "04"},
        // Hangul fillers can't be seen.
        {"00 0B 00 00 00 08 06 00 E3 85 A4 E3 85 A4", "04"},
        {"00 0B 00 00 00 08 06 00 EA B0 80 EA B0 81", "01"},
    };
    for (const auto& [request, result] : cases) {
        client.Send(request);
        // Seven bytes are written as "00 0C 00 00 00 01 04". The six of the header take 18
        // characters with their spaces, so what is left is the result.
        EXPECT_EQ(client.Receive(7).substr(18), result) << request;
        // Only a success is followed by the name, here 2 bytes of length and 6 of text. Unread,
        // they would be taken for the start of a next answer.
        if (std::string_view(result) == "01") EXPECT_EQ(client.Receive(8), "06 00 EA B0 80 EA B0 81");
    }
}

TEST_F(LocalServerTest, WhatComesBeforeTheWelcomeWaitsForIt) {
    const RawSocket client = Connect();
    client.Send(wantsAB);
    client.Send(GetWelcome('0'));
    // The welcome's 8 bytes come first although the nickname was asked for earlier.
    EXPECT_EQ(client.Receive(8 + 11), "00 03 00 00 00 02 01 00 00 0C 00 00 00 05 01 02 00 41 42");

    ServerSwitches switches;
    // The server now answers the welcome with result 2. Neither the request that waited for it nor
    // one sent afterwards may be answered.
    switches.welcome = 2;
    Restart(switches);
    const RawSocket refused = Connect();
    refused.Send("00 0B 00 00 00 04 02 00 43 44");
    refused.Send(GetWelcome('0'));
    EXPECT_EQ(refused.Receive(8), "00 03 00 00 00 02 02 00");
    refused.Send("00 0B 00 00 00 04 02 00 43 44");
    engine.RunFor(1.0);
    EXPECT_FALSE(refused.HasReceived());
}

// A welcome without a token and one with a token that means nothing both make a guest. His name is
// taken for others while he is there. The second round shows that it is free again, as another
// guest gets it, and at the end a player does.
TEST_F(LocalServerTest, AGuestIsForgottenWhenHeGoes) {
    for (const char* welcome : {guestWelcome, "00 02 00 00 00 08 01 01 04 00 74 6F 6B 65"}) {
        RawSocket guest = Connect();
        guest.Send(welcome);
        EXPECT_EQ(guest.Receive(8), "00 03 00 00 00 02 03 00");
        guest.Send(wantsAB);
        EXPECT_EQ(guest.Receive(11), hasAB);
        const RawSocket other = ConnectAs('0');
        other.Send(wantsAB);
        EXPECT_EQ(other.Receive(7), isTaken);
        guest.Close();
        // Gives the server time to notice that the guest has gone before his name is asked for
        // again.
        engine.RunFor(0.1);
    }
    const RawSocket client = ConnectAs('0');
    client.Send(wantsAB);
    EXPECT_EQ(client.Receive(11), hasAB);
}

TEST_F(LocalServerTest, ConnectionsThatEnd) {
    const RawSocket first = ConnectAs('0');
    const RawSocket second = ConnectAs('0');
    EXPECT_TRUE(first.IsEnded()) << "the player is back";

    // Two minutes of silence are too much; a heartbeat is none.
    engine.RunFor(119.0);
    // Sent after 119 seconds, just before the limit, it starts the count anew. 118 more are still
    // allowed, and the last 2 make 120, as the hour that passes in a single frame isn't held
    // against the client.
    second.Send("00 04 00 00 00 00");
    engine.RunFor(118.0);
    // While the program is suspended nobody can be heard.
    engine.RunFrame(3600.0);
    EXPECT_FALSE(log.Contains("silent"));
    engine.RunFor(2.0);
    EXPECT_TRUE(log.Contains("silent"));
    EXPECT_TRUE(second.IsEnded());

    // Strangers may say little.
    const RawSocket stranger = Connect();
    // The header announces 65537 bytes. It is enough to end the line; the payload needn't come.
    stranger.Send("00 0B 00 01 00 01");
    EXPECT_TRUE(stranger.IsEnded());

    // Nothing in a packet says where its parts end, so nothing of a bad one can be skipped.
    for (const char* bad : {"00 0B FF FF FF FF", "00 0B 7F FF FF FF", "00 0B 00 00 00 03 02 00 41", "00 0B 00 00 00 02 FF FF", "00 0B 00 00 00 05 02 00 41 42 43"}) {
        // Each case needs a new line, as the one before has ended. The first two announce far too
        // much, the next two have a text that is longer than its packet, and the last has a letter
        // left over after the text.
        const RawSocket client = ConnectAs('1');
        client.Send(bad);
        EXPECT_TRUE(client.IsEnded()) << bad;
    }
}

TEST_F(LocalServerTest, StrangersLeaveRoom) {
    std::vector<RawSocket> strangers;
    for (int i = 0; i < 110; ++i) strangers.push_back(RawSocket::Connect(server->GetPort()));
    EXPECT_EQ(strangers.front().Receive(6), "00 01 00 00 00 00");
    // Who finds the server full gets this instead of a greeting, so it is the first thing to read.
    EXPECT_EQ(strangers.back().Receive(8), "00 03 00 00 00 02 05 00") << "the server is full";
    EXPECT_TRUE(strangers.back().IsEnded());
    // Who doesn't say who he is has to go.
    engine.RunFor(12.0);
    ConnectAs('0');

    int accounts = 0;
    // Each number is a new account with a key of its own. Counting begins at 1, as 0 would be the
    // account that ConnectAs('0') has just opened.
    const auto isLetIn = [this](int player) {
        WelcomeReceivedRequest request;
        request.IsAuthenticated = true;
        request.IdToken = fmt::format("local:{:032x}:1:{:032x}", player, player);
        return Ask<WelcomeReceivedResponse>(Connect(), request).Result == EWelcomeResult::Success;
    };
    while (accounts < 150 && isLetIn(accounts + 1)) ++accounts;
    EXPECT_GT(accounts, 50) << "all who have one mobile network";
    EXPECT_LT(accounts, 150) << "so many begin nowhere on one day";
    EXPECT_TRUE(isLetIn(1)) << "he has been here before";
}

// With both lines taken, the newcomer gets in at the cost of the guest. When only players are left
// nobody has to go, and the next caller is refused.
TEST_F(LocalServerTest, GuestsMakeWayWhereAllLinesAreTaken) {
    static constexpr const char* isFull = "00 03 00 00 00 02 05 00";
    settings.mostLines = 2;
    Restart({});
    const RawSocket player = ConnectAs('0');
    const RawSocket guest = ConnectAsGuest();
    const RawSocket newcomer = ConnectAs('1');
    EXPECT_TRUE(guest.IsEnded());
    EXPECT_EQ(RawSocket::Connect(server->GetPort()).Receive(8), isFull);
    for (const RawSocket* here : {&player, &newcomer}) {
        here->Send(wantsAB);
        // Any answer will do: the first gets the name and the second hears that it is taken, but
        // both are still there.
        EXPECT_NE(here->Receive(6), "");
    }
}

TEST_F(LocalServerTest, PlayersOfOneAddressDontKeepTheServerFull) {
    settings.mostLines = 22;
    Restart({});
    // The house chooses the address that the client calls from.
    const auto enter = [this](int player, uint8_t house) {
        RawSocket client = RawSocket::Connect(server->GetPort(), house);
        client.Receive(6);
        WelcomeReceivedRequest request;
        request.IsAuthenticated = true;
        request.IdToken = fmt::format("local:{:032x}:1", player);
        EXPECT_EQ(Ask<WelcomeReceivedResponse>(client, request).Result, EWelcomeResult::Success) << player;
        return client;
    };
    std::vector<RawSocket> crowd;
    for (int player = 0; player < 22; ++player) crowd.push_back(enter(player, 1));
    // All 22 lines belong to house 1. Houses 2 and 3 each get one of them, which leaves 20 to the
    // crowd, and from there on house 4 is turned away.
    const RawSocket first = enter(100, 2);
    const RawSocket second = enter(101, 3);
    // Twenty may be a school.
    EXPECT_EQ(RawSocket::Connect(server->GetPort(), 4).Receive(8), "00 03 00 00 00 02 05 00");
    for (const RawSocket* here : {&first, &second}) {
        here->Send(wantsAB);
        EXPECT_NE(here->Receive(6), "");
    }
}

TEST_F(LocalServerTest, TwentyPlayersOfOneAddressStayWhenManyCallAtOnce) {
    settings.mostLines = 40;
    Restart({});
    std::vector<RawSocket> players;
    for (int player = 0; player < 40; ++player) {
        players.push_back(Connect());
        WelcomeReceivedRequest request;
        request.IsAuthenticated = true;
        request.IdToken = fmt::format("local:{:032x}:1", player);
        EXPECT_EQ(Ask<WelcomeReceivedResponse>(players.back(), request).Result, EWelcomeResult::Success);
    }
    // The server hears of them all in one turn.
    std::promise<void> haveCalled;
    // The callback holds up the server until all 60 have called. Without set_value below it would
    // wait for good.
    server->GetServer().Execute("", [&](const std::string&) { haveCalled.get_future().wait(); });
    std::vector<RawSocket> callers;
    for (int i = 0; i < 60; ++i) callers.push_back(RawSocket::Connect(server->GetPort(), 2));
    haveCalled.set_value();
    // Waits until the server has dealt with each caller, be it by a greeting or a refusal, so that
    // the count below comes after all decisions.
    for (const RawSocket& caller : callers) caller.Receive(6);
    // A player whose line has ended receives nothing. Of the 40 from one address 20 have to be
    // left, however many callers came at once.
    EXPECT_EQ(std::ranges::count_if(players, [](const RawSocket& player) { player.Send(wantsAB); return player.Receive(6) != ""; }), 20);
}

TEST_F(LocalServerTest, NobodyWaitsForWhoAsksForMuch) {
    const RawSocket client = ConnectAs('0');
    const RawSocket greedy = ConnectAs('1');
    std::string requests;
    for (int i = 0; i < 10'000; ++i) requests += "00 15 00 00 00 00 ";
    greedy.Send(requests);
    // Asked behind 10,000 requests of the other client, and still answered without waiting for
    // them all.
    client.Send(wantsAB);
    EXPECT_EQ(client.Receive(11), hasAB);
    // He gets his answers as fast as he takes them.
    for (int i = 0; i < 20; ++i) EXPECT_TRUE(Receive<FetchLeaderboardResponse>(greedy).Success);
}

// Both guests have the same name but different houses. The second ban mustn't replace the first,
// and lifting it by name frees both houses.
TEST(Door, ABanStandsWhenAnotherGuestOfThatNameIsBanned) {
    Door door;
    for (const char* house : {"1", "2"}) door.BanGuests(house, "Adele");
    EXPECT_TRUE(door.AreGuestsBanned("1"));
    door.UnbanGuests("Adele");
    EXPECT_FALSE(door.AreGuestsBanned("1") || door.AreGuestsBanned("2"));
}

TEST(Turns, AHouseWithManyLinesKeepsNoOtherWaiting) {
    const Log::Capture log;
    NetworkThread thread;
    Turns turns(thread);
    std::string served;
    std::promise<void> end;
    thread.Post([&] {
        for (int i = 0; i < 100; ++i) {
            turns.Wait("greedy", [&] {
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
                served += 'g';
                // 100 greedy letters and one honest one make 101. The job that throws adds none,
                // and the one after it has to be served all the same.
                if (served.size() == 101) end.set_value();
            });
        }
        turns.Wait("honest", [] { throw std::runtime_error("it can't"); });
        turns.Wait("honest", [&] { served += 'h'; });
    });
    end.get_future().wait();
    thread.Stop();
    // The honest jobs were queued behind 100 others. Served in order of arrival, the h would stand
    // at 100.
    EXPECT_LT(served.find('h'), 20u);
}

TEST_F(LocalServerTest, BeginsAnewWithADamagedStore) {
    // The server has to let go of its store before the file is overwritten.
    server->Stop();
    WriteContent("server.db", std::string(5000, 'x'));
    server->Restart(settings);
    EXPECT_TRUE(std::filesystem::exists(GetFolder() / "server.db.damaged"));
    const RawSocket client = ConnectAs('0');
    client.Send(wantsAB);
    EXPECT_EQ(client.Receive(11), hasAB);
}

TEST_F(LocalServerTest, TheStoreIsNoOlderThanAMinuteWithoutItsLog) {
    const RawSocket client = ConnectAs('0');
    client.Send(wantsAB);
    EXPECT_EQ(client.Receive(11), hasAB);
    engine.RunFor(61.0);
    std::promise<void> end;
    // An empty command serves to wait for the server's thread, so that the file is copied only
    // after the callback has run.
    server->GetServer().Execute("", [&](const std::string&) { end.set_value(); });
    end.get_future().wait();
    // Only the main file is copied, so the name has to be in it already and not just in the log
    // beside it.
    std::filesystem::copy_file(GetFolder() / "server.db", GetFolder() / "backup.db");
    Database backup(GetFolder() / "backup.db");
    EXPECT_EQ(Accounts(backup).GetNickname(std::string(32, '0')), "AB");
}

TEST_F(LocalServerTest, Switches) {
    ServerSwitches switches;
    switches.isBytewise = true;
    switches.delaySeconds[11] = 2.0;
    switches.delaySeconds[12] = 3.0;
    switches.muted = {4};
    switches.dropAfter[12] = 2;
    Restart(switches);
    const RawSocket client = ConnectAs('0');
    // The request is held for 2 seconds and its answer for 3, so nothing may come after 4.9 and
    // all has to be there after 5.1. The second answer is the last one before the line is dropped.
    for (int i = 0; i < 2; ++i) {
        client.Send(wantsAB);
        engine.RunFor(4.9);
        EXPECT_FALSE(client.HasReceived());
        engine.RunFor(0.2);
        EXPECT_EQ(client.Receive(11), hasAB);
    }
    EXPECT_TRUE(client.IsEnded());
}

TEST_F(LocalServerTest, OneToAFolderAndAPort) {
    // Gives what the second server complains of, or nothing if it starts; it is gone again on
    // return.
    const auto getProblem = [](ServerSettings second) {
        try {
            const Server server(std::move(second));
        } catch (const std::exception& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    settings.port = server->GetPort();
    // Here both folder and port are in use, and the folder is reported. With another folder only
    // the port is in the way. The last attempt uses that folder again, so the failed one hasn't
    // kept it.
    EXPECT_NE(getProblem(settings).find("already running"), std::string::npos);
    settings.dataFolder = GetFolder() / "other";
    EXPECT_NE(getProblem(settings).find("can't listen"), std::string::npos);
    settings.port = 0;
    EXPECT_EQ(getProblem(settings), "");
}

TEST(ServerArguments, AreUnderstoodOrRefused) {
    // Delays are given in milliseconds and kept in seconds, so 1500 becomes 1.5. An option such as
    // --mute may be repeated and adds up.
    const ServerSettings settings = ParseServerArguments({"--port", "0", "--data", "here", "--welcome", "none", "--delay", "12:1500", "--mute", "3", "--mute", "1",
                                                          "--drop-after", "12:2", "--bytewise", "--bad", "count"});
    EXPECT_EQ(settings.port, 0);
    EXPECT_EQ(settings.dataFolder, "here");
    EXPECT_EQ(settings.address, "127.0.0.1");
    EXPECT_EQ(settings.switches.welcome, 0);
    EXPECT_EQ(settings.switches.delaySeconds, (std::map<int16_t, double>{{12, 1.5}}));
    EXPECT_EQ(settings.switches.muted, (std::set<int16_t>{1, 3}));
    EXPECT_EQ(settings.switches.dropAfter, (std::map<int16_t, int>{{12, 2}}));
    EXPECT_TRUE(settings.switches.isBytewise);
    EXPECT_EQ(settings.switches.bad, ServerSwitches::EBad::Count);
    // An unknown name, a missing value, letters after a number and numbers out of range are all
    // refused: a port ends at 65535, and 70000 doesn't fit the int16_t of a packet's id.
    for (const std::vector<std::string>& wrong : std::vector<std::vector<std::string>>{
             {"--prot", "1"}, {"--port"}, {"--port", "80a"}, {"--port", "65536"}, {"--port", "-1"}, {"--welcome", "1"}, {"--delay", "12"}, {"--mute", "70000"}, {"--bad", "luck"}}) {
        EXPECT_THROW(ParseServerArguments(wrong), std::invalid_argument) << wrong[0];
    }
}
