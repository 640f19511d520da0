/*
 * Checks that what a player changes reaches the server's store in the end, and that an older state
 * never replaces a newer one. Changes go through the replicas into the kept state and are uploaded
 * until the server confirms them; what isn't confirmed can be kept in a file on the device. The
 * tests cut the line, mute the server, restart either side or exchange the store, and then compare
 * the client's state with the expected or the stored one. LoseFocus writes the unsent changes to
 * the device, whereas RestartClient without it stands for a program that was killed.
 */
#include "tests/state/CloudSaveTest.h"

#include "engine/platform/Files.h"
#include "state/PatientChanges.h"
#include "tests/support/RawSocket.h"

#include <random>

using namespace GameStateFieldPathIds;
using NewModels::VT_GameState;

// Turns a whole record into bytes, so that two states can be compared in all that is sent of them
// and not field by field.
template <Record T>
static std::vector<uint8_t> ToBytes(const T& record) {
    Packet packet;
    WritePacket(packet, record);
    return packet.GetBuffer();
}

TEST_F(CloudSaveTest, WhatIsCutOrKilledLosesNothing) {
    Start();
    // The seed is fixed, so a failure comes back with the same changes at the same frames.
    std::mt19937 random(7);
    // Makes one random change. Two of the five numbers end in the default, so items change twice
    // as often as experience. With 30 ids the same elements are hit again and again, and case 2
    // replaces all ads with an empty dictionary, which must not be mixed up with single ads set
    // before or after it.
    const auto change = [&random] {
        const uint32_t id = random() % 30;
        switch (random() % 5) {
            case 0: return SetExp(random());
            case 1: return GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Ads_Ads_Id, id), NewModels::AdProgress{int32_t(random() % 9)});
            case 2: return GameStateReplicas::AddReplica(Ads_Ads_Id, DictionaryFieldValue());
            default: return GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Inventory_Items_Id, id), NewModels::InventoryItem{true, int64_t(random()), {}, int32_t(id), 0, 0});
        }
    };
    for (int i = 0; i < 30; ++i) {
        ServerSwitches switches;
        // Every third round has no cut. Of the others, one kind cuts the line after an upload and
        // one after an answer, counting 1 to 3 packets. In the first the client can't know whether
        // its upload has counted.
        if (i % 3) switches.dropAfter[i % 3 == 1 ? PacketIds::CloudSaveReplicaRequest : PacketIds::CloudSaveReplicaResponse] = 1 + int(random() % 3);
        RestartServer(switches);
        for (int frames = 0; frames < 400; ++frames) {
            if (random() % 3 == 0) change();
            if (random() % 20 == 0) cloud->SaveReplica();
            engine.RunFrame();
        }
    }
    // A last server without cuts, so that all that is left can arrive before the two states are
    // compared.
    RestartServer();
    RunUntilSaved();
    EXPECT_EQ(ToBytes(GetStored()), ToBytes(kept->Get()));
}

TEST_F(CloudSaveTest, ChangesAreRepeatedUntilTheServerHasThem) {
    // The test plays the server itself, byte by byte, to see exactly what is sent and when.
    const RawSocket listener = RawSocket::Listen();
    NetworkManagerClient::SetServer({"127.0.0.1", listener.GetPort(), true});
    const Task<bool> connecting = GetNetwork().ConnectAsync();
    RawSocket line = listener.Accept();
    EXPECT_TRUE(Finish(connecting));
    // Waits up to three seconds for the given bytes and returns how long it took. Two digits and a
    // space make a byte, with no space at the end: "00 02" has 5 characters, and (5 + 1) / 3 is 2.
    // What is named in more is read and dropped, so that the next call starts with a new packet.
    const auto expect = [&](const std::string& bytes, size_t more = 0) {
        const double seconds = RunUntil([&] { return line.HasReceived(); }, 3.0);
        EXPECT_EQ(line.Receive((bytes.size() + 1) / 3), bytes);
        if (more > 0) line.Receive(more);
        return seconds;
    };
    line.Send("00 01 00 00 00 00");
    expect("00 02 00 00 00 02 00 00");
    line.Send("00 03 00 00 00 02 03 00");

    const auto loading = cloud->LoadGameStateAsync("");
    expect("00 4A 00 00 00 01 00");
    line.Send("00 4B 00 00 00 01 00");
    EXPECT_FALSE(Finish(loading).value().Success);
    const auto saving = cloud->SaveGameStateAsync({});
    // A packet begins with two bytes for its id and four for its length, the highest first. 01 3E
    // is 256 + 62 = 318, the number of bytes still to be read here.
    expect("00 47 00 00 01 3E", 318);
    line.Send("00 48 00 00 00 01 01");
    EXPECT_EQ(Finish(saving).value().Result, ESaveGameStateResult::Success);

    Play({});
    SetExp(7);
    const std::string head = "00 49 00 00 00 20 02 00 00 00 21 4E 00 03 00 49 66 76 01 00 00 00 F6 01 00 03 00 4C 66 76 ";
    expect(head + "07 00 00 00 00 00 00 00");
    // No answer was given, so the same upload comes again after a second.
    EXPECT_NEAR(expect(head + "07 00 00 00 00 00 00 00"), 1.0, 0.1);
    SetExp(8);
    SetExp(9);
    // Both changes fall between two uploads. The next carries the last value alone; 8 is never
    // sent.
    EXPECT_NEAR(expect(head + "09 00 00 00 00 00 00 00"), 1.0, 0.1);

    // Three uploads, three answers.
    line.Send("00 4E 00 00 00 00 00 4E 00 00 00 00 00 4E 00 00 00 00");
    // All three uploads are confirmed now, so for three seconds nothing may be repeated.
    RunUntil([&] { return line.HasReceived(); }, 3.0);
    EXPECT_FALSE(line.HasReceived());
    // Without the focus only what is asked for is sent.
    isFocused = false;
    SetExp(10);
    RunUntil([&] { return line.HasReceived(); }, 3.0);
    EXPECT_FALSE(line.HasReceived());
    cloud->SaveReplica();
    expect("00 49 00 00 00 14 01 00 00 00 F6 01 00 03 00 4C 66 76 0A 00 00 00 00 00 00 00");
}

TEST_F(CloudSaveTest, OnlyWhatTheBattleBringsMayWait) {
    Start();
    RunUntilSaved();
    // Changes made while the PatientChanges object lives may wait. It goes at the end of the call,
    // so changes made elsewhere are not affected.
    const auto win = [](int64_t exp) {
        const PatientChanges changes(true);
        SetExp(exp);
    };
    win(7);
    engine.RunFor(5.0);
    // Still unsaved after 5 seconds, but saved after 11.
    EXPECT_EQ(GetStored().hero.level.exp, 0);
    engine.RunFor(6.0);
    EXPECT_EQ(GetStored().hero.level.exp, 7);

    // What was bought takes along what it was bought with.
    win(8);
    GameStateReplicas::AddReplica(Ads_RemoveAdsId, BoolFieldValue(true));
    win(9);
    // An ordinary change is sent within about a second. It takes along the experience waiting
    // before it and also the 9 set after it.
    engine.RunFor(1.1);
    EXPECT_TRUE(GetStored().ads.removeAds);
    EXPECT_EQ(GetStored().hero.level.exp, 9);
}

TEST_F(CloudSaveTest, TheWholeStateIsSavedOnceInAWhile) {
    SignInAndConnect();
    const double sent = Time::Now();
    const auto first = cloud->SaveGameStateAsync({});
    // Asked for before the first has been answered, and still both succeed.
    const auto second = cloud->SaveGameStateAsync({});
    EXPECT_EQ(Finish(first).value().Result, ESaveGameStateResult::Success);
    EXPECT_EQ(Finish(second).value().Result, ESaveGameStateResult::Success);

    // Stops at the first frame more than 4.999 seconds after the first save. A save there is still
    // too early, and one frame later it goes through.
    RunUntil([&] { return Time::Now() > sent + 5.0 - 0.001; });
    EXPECT_EQ(Finish(cloud->SaveGameStateAsync({})).value().Result, ESaveGameStateResult::WaitingForNextSaveTime);
    engine.RunFrame();
    EXPECT_EQ(Finish(cloud->SaveGameStateAsync({})).value().Result, ESaveGameStateResult::Success);
}

TEST_F(CloudSaveTest, NoAnswerIsNoState) {
    // Without a connection there is no result at all, which differs from an answer that reports no
    // success.
    EXPECT_FALSE(Finish(cloud->LoadGameStateAsync("")));
    ServerSwitches switches;
    // One second longer than the client waits.
    switches.delaySeconds = {{PacketIds::CloudLoadGameStateResponse, 11.0}, {PacketIds::CloudSaveGameStateResponse, 11.0}, {PacketIds::CloudLoadOldGameStateResponse, 11.0}};
    RestartServer(switches);
    SignInAndConnect();
    const double start = Time::RealNow();
    const auto loading = cloud->LoadGameStateAsync("");
    const auto loadingOld = cloud->LoadOldGameStateAsync("");
    EXPECT_FALSE(Finish(cloud->SaveGameStateAsync({})));
    EXPECT_FALSE(Finish(loading));
    EXPECT_FALSE(Finish(loadingOld));
    // The three requests wait side by side, so all have run out after 10 seconds and not after 30.
    EXPECT_NEAR(Time::RealNow() - start, 10.0, 0.1);
}

TEST_F(CloudSaveTest, WhatWaitsOutlivesTheProgram) {
    Start();
    SetExp(100);
    RunUntilSaved();
    CutLine();
    SetExp(700);
    // Writes the 700 to the device, as the line is cut and the server can't have it.
    LoseFocus();

    ServerSwitches mute;
    mute.muted = {PacketIds::CloudSaveReplicaResponse};
    RestartServer(mute);
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 700);
    // The server takes this but can't say so. Then the program is killed: what it had kept before is older.
    SetExp(800);
    engine.RunFor(2.0);
    RestartServer();
    RestartClient();
    Start();
    // The file still says 700, but the server has the 800, and the later one must win.
    EXPECT_EQ(GetExp(), 800);
    RunUntilSaved();
    EXPECT_EQ(GetStored().hero.level.exp, 800);

    // Once all is safe, nothing is left that could come back.
    SetExp(900);
    RunUntilSaved();
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 900);

    // The player's disk is full: what he had kept before can't be renewed, and must not set him back.
    RestartServer(mute);
    RunUntil([] { return GetNetwork().IsConnected(); });
    SetExp(1000);
    engine.RunFor(7.0);
    LoseFocus();
    const std::filesystem::path file = GetFolder() / ("unsent-" + user.GetAuth().GetUid() + "-local");
    ASSERT_TRUE(std::filesystem::exists(file));
    // A folder now has the name of the temporary file, so the file can't be renewed and keeps the
    // 1000.
    std::filesystem::create_directory(file.string() + ".tmp");
    SetExp(1100);
    engine.RunFor(3.0);
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 1100);
}

TEST_F(CloudSaveTest, WhatASilentServerWasSentOutlivesTheProgram) {
    ServerSwitches silent;
    silent.muted = {PacketIds::CloudSaveReplicaRequest};
    // No game runs before the server has counted it.
    Start();
    RunUntilSaved();
    RestartServer(silent);
    engine.RunFor(7.0);
    SetExp(100);
    engine.RunFor(4.0);
    SetExp(200);
    // No focus is lost in this test. The 200 must be on the device after 1.1 seconds, because the
    // client is ended without warning.
    engine.RunFor(1.1);
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 200);
    RunUntilSaved();

    // Who buys while the line is cut has bought.
    CutLine();
    engine.RunFor(4.0);
    SetExp(300);
    engine.RunFor(1.1);
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 300);
    RunUntilSaved();
    EXPECT_EQ(GetStored().hero.level.exp, 300);
}

TEST_F(CloudSaveTest, WhatWaitsBelongsToOneServer) {
    const ServerSettings home = serverSettings;
    // Both servers use the same address and port. The name given to the client and the data folder
    // tell them apart, and the server is stopped before its settings change.
    const auto playAt = [&](bool isHome, int64_t expectedExp) {
        server->Stop();
        serverSettings = home;
        if (!isHome) serverSettings.dataFolder = GetFolder() / "friend";
        NetworkManagerClient::SetServer({home.address, home.port, isHome, isHome ? "" : "friend:8080"});
        RestartServer();
        RestartClient();
        Start();
        EXPECT_EQ(GetExp(), expectedExp);
    };
    playAt(true, 0);
    SetExp(5000);
    RunUntilSaved();
    playAt(false, 0);
    SetExp(100);
    RunUntilSaved();
    CutLine();
    SetExp(700);
    LoseFocus();
    // The colon of "friend:8080" becomes an underscore in the file's name.
    const std::filesystem::path file = GetFolder() / ("unsent-" + user.GetAuth().GetUid() + "-friend_8080");
    ASSERT_TRUE(std::filesystem::exists(file));
    // As an earlier version has called it.
    std::filesystem::rename(file, GetFolder() / ("unsent-" + user.GetAuth().GetUid()));

    // The file without a server's name must neither be applied here nor get lost: the 700 has to
    // turn up at the friend's server afterwards.
    playAt(true, 5000);
    playAt(false, 700);
}

TEST_F(CloudSaveTest, WhoeverWentOnElsewhereIsNotSetBack) {
    Start();
    RunUntilSaved();
    CutLine();
    SetExp(100);
    LoseFocus();
    RestartServer();
    PlayOnAnotherDevice(5000);

    // Back to the first device, where the unsent 100 lies.
    DataPersistenceManager::SetPersistentDataFolder(GetFolder());
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 5000);

    // The same while the game runs: the line comes back, and the server has a later connection.
    RunUntilSaved();
    VT_GameState later = kept->Get();
    // One connection more than this client knows of makes the stored state look like that of a
    // later run elsewhere.
    later.userStats.connectionCount += 1;
    // Longer than the five seconds that must lie between two saves of the whole state.
    engine.RunFor(6.0);
    ASSERT_TRUE(Finish(cloud->SaveGameStateAsync(later)));
    SetExp(2000);
    RestartServer();
    RunUntil([this] { return !ui.alerts.empty(); });
    ASSERT_EQ(ui.alerts.size(), 1u);
    EXPECT_EQ(ui.alerts[0].message->Text, "App_NetworkConnection_OneOrMoreConnected");
    // With the message open the client must not connect again, or it could still upload its 2000.
    engine.RunFor(30.0);
    EXPECT_FALSE(GetNetwork().IsConnected());
    ui.alerts[0].onConfirmed();
    EXPECT_TRUE(hasQuit);
}

TEST_F(CloudSaveTest, WhatWasDoneOnAnotherMachineIsNotSetBack) {
    Start();
    RunUntilSaved();
    CutLine();
    SetExp(100);
    LoseFocus();
    // There he has played as often, and takes the server's store here.
    std::filesystem::remove_all(serverSettings.dataFolder);
    RestartServer();
    PlayOnAnotherDevice(5000);

    server->Stop();
    DataPersistenceManager::SetPersistentDataFolder(GetFolder());
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(GetExp(), 5000);
}

TEST_F(CloudSaveTest, AServerThatLostTheStateGetsItBack) {
    Start();
    SetExp(100);
    RunUntilSaved();
    CutLine();
    std::filesystem::remove_all(serverSettings.dataFolder);
    RestartServer();
    SetExp(200);
    RunUntilSaved();
    // The single change after the loss is not enough: the store began empty, so the whole state
    // has to be sent again.
    EXPECT_EQ(ToBytes(GetStored()), ToBytes(kept->Get()));
}

TEST_F(CloudSaveTest, AnEarlierStateIsNotMixedWithLaterChanges) {
    const std::filesystem::path store = serverSettings.dataFolder / "server.db";
    const auto own = [](int64_t amount) { GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Inventory_Items_Id, 1), NewModels::InventoryItem{true, amount, {}, 0, 0, 0}); };
    Start();
    SetExp(100);
    own(1);
    RunUntilSaved();
    // The server is stopped first, so that the store is read while nobody writes to it.
    server->Stop();
    const std::string backup = Files::Read(store);

    // He pays for something, and what is left is the last that is said when he quits.
    RestartServer();
    RestartClient();
    Start();
    own(2);
    RunUntilSaved();
    CutLine();
    // This change was made on top of an amount of 2, which the backup doesn't know. Applied to the
    // backup it would give an amount of 1 with an experience of 10, a state that never existed.
    // The backup must therefore be taken as it is: 1 and 100.
    SetExp(10);
    LoseFocus();
    Files::Write(store, backup);
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(kept->Get().inventory.items.Find(1)->amount, 1);
    EXPECT_EQ(GetExp(), 100);

    // The same in one run: the backup was made while he played.
    RunUntilSaved();
    server->Stop();
    // Holds an amount of 1 and an experience of 100. The 200, the 2 and the unsent 210 all come
    // later in the same run, and none of them may survive.
    const std::string later = Files::Read(store);
    RestartServer();
    SetExp(200);
    own(2);
    RunUntilSaved();
    CutLine();
    SetExp(210);
    LoseFocus();
    Files::Write(store, later);
    RestartServer();
    RestartClient();
    Start();
    EXPECT_EQ(kept->Get().inventory.items.Find(1)->amount, 1);
    EXPECT_EQ(GetExp(), 100);
}
