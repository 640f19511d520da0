/*
 * Checks how the server keeps game states, by sending frames as hexadecimal text and comparing the
 * bytes that come back. A frame is a two-byte id and a four-byte length, both with the high byte
 * first, then the body, whose own numbers have the low byte first. Expect reads just as many bytes
 * as it compares, so an answer too many shows up in the next check on that connection. The last
 * tests stop the server, spoil server.db or server.db.copy and start it again, after which the
 * saved states must still load.
 */
#include "tests/server/LocalServerTest.h"

#include "engine/core/JsonFields.h"
#include "engine/platform/Files.h"
#include "records/protocol/CloudSaveMessages.h"
#include "records/protocol/Protocol.h"
#include "records/values/PacketFields.h"

class CloudSavesTest : public LocalServerTest {
protected:
    static constexpr const char* load = "00 4A 00 00 00 01 00";
    static constexpr const char* loadNone = "00 4B 00 00 00 01 00";
    static constexpr const char* loadAB = "00 4A 00 00 00 05 01 02 00 41 42";
    // Seven of experience, and 500 of item 5 at level 2.
    static constexpr const char* changes = "00 49 00 00 00 36 02 00 00 00 F6 01 00 03 00 4C 66 76 07 00 00 00 00 00 00 00 "
                                           "91 01 01 05 00 00 00 03 00 49 74 6D 01 00 F4 01 00 00 00 00 00 00 02 00 00 00 00 00 00 00 00 00 00 00";
    static constexpr const char* changed = "00 4E 00 00 00 00";

    template <Record T>
    static std::string GetFrame(const T& message) {
        Packet packet(T::PacketId);
        WritePacket(packet, message);
        return fmt::format("{:02X}", fmt::join(Protocol::ToFrame(packet), " "));
    }
    static std::string GetAnswer(const RawSocket& client, std::string_view request, std::string_view expected) {
        client.Send(request);
        // Each byte takes three characters except the last, which has no blank behind it: the 20
        // characters of loadNone make (20 + 1) / 3 = 7 bytes.
        return client.Receive((expected.size() + 1) / 3);
    }
    static void Expect(const RawSocket& client, std::string_view request, std::string_view expected) {
        EXPECT_EQ(GetAnswer(client, request, expected), expected);
    }
    // Only the experience differs from a default state, which is enough to tell one player's state
    // from another's.
    static LoadGameStateResponse Loaded(int64_t exp) {
        LoadGameStateResponse response{true, {}};
        response.GameState.hero.level.exp = exp;
        return response;
    }
};

TEST_F(CloudSavesTest, AStateIsSavedChangedAndLoaded) {
    {
        const RawSocket client = ConnectAs('0');
        Expect(client, load, loadNone);
        const std::string save = GetFrame(SaveGameStateRequest{});
        // The length 0x013E is 318, the size of one encoded state.
        EXPECT_EQ(save.substr(0, 17), "00 47 00 00 01 3E");
        Expect(client, save, "00 48 00 00 00 01 01");
        Expect(client, changes, changed);
    }
    Restart({});
    // A default state was saved and then changed, so after the restart it must equal a default
    // state with just these changes.
    LoadGameStateResponse expected = Loaded(7);
    NewModels::InventoryItem& item = expected.GameState.inventory.items[5];
    item.isUnlocked = true;
    item.amount = 500;
    item.level = 2;
    Expect(ConnectAs('0'), load, GetFrame(expected));
    Expect(ConnectAs('1'), load, loadNone);
}

TEST_F(CloudSavesTest, ChangesWithoutAPlaceEndTheLine) {
    const RawSocket stateless = ConnectAs('0');
    stateless.Send(changes);
    EXPECT_TRUE(stateless.IsEnded()) << "a state of changes alone would lack all the rest";
    Expect(ConnectAs('0'), load, loadNone);

    RawSocket guest = ConnectAsGuest();
    // A guest's changes are acknowledged but not kept: the guest who comes next finds no state.
    Expect(guest, changes, changed);
    guest.Close();
    // Gives the server time to notice that the connection has ended.
    engine.RunFor(0.1);
    Expect(ConnectAsGuest(), load, loadNone);
}

TEST_F(CloudSavesTest, NobodyWritesIntoTheLogWhatHeWants) {
    const RawSocket client = ConnectAs('0');
    // A value whose class has a name of 300 line breaks.
    std::string upload = "00 49 00 00 01 35 01 00 00 00 F5 01 00 2C 01";
    // The length 0x135 is 309: the 9 bytes of the body written out above and these 300, whose
    // count stands there as 2C 01.
    for (int i = 0; i < 300; ++i) upload += " 0A";
    client.Send(upload);
    EXPECT_TRUE(client.IsEnded());
    EXPECT_TRUE(log.Contains("no value is of the class"));
    EXPECT_FALSE(log.Contains("\n"));
    // The name alone has 300 characters, so this holds only if the log shortens it.
    for (const std::string& message : log.GetMessages()) EXPECT_LT(message.size(), 200u);
}

TEST_F(CloudSavesTest, FailuresAreNeverTakenForAnEmptyState) {
    ServerSwitches switches;
    // The ids of the frames: 0x47 saves, 0x49 changes and 0x4A loads. A failed save is answered
    // with 2, but a failed load with nothing, because the answer "none" would look like a player
    // without progress.
    switches.failing = {71, 73, 74};
    Restart(switches);
    const RawSocket client = ConnectAs('0');
    Expect(client, GetFrame(SaveGameStateRequest{}), "00 48 00 00 00 01 02");
    client.Send(load);
    engine.RunFor(1.0);
    EXPECT_FALSE(client.HasReceived());
    client.Send(changes);
    EXPECT_TRUE(client.IsEnded());
}

TEST_F(CloudSavesTest, OthersStatesAreForDevelopers) {
    const RawSocket owner = ConnectAs('0');
    Expect(owner, "00 0B 00 00 00 04 02 00 41 42", "00 0C 00 00 00 05 01 02 00 41 42");
    Expect(owner, GetFrame(SaveGameStateRequest{Loaded(3).GameState}), "00 48 00 00 00 01 01");
    const RawSocket player = ConnectAs('1');
    // This gets no answer. If it did, those bytes would be read by the next Expect, which would
    // then fail.
    player.Send(loadAB);
    Expect(player, "00 4C 00 00 00 01 00", "00 4D 00 00 00 01 00");

    settings.isForDevelopers = true;
    // Has to be there, like the switch for developers, before the server starts again with these
    // settings.
    Files::Write(settings.dataFolder / "old-state", "abc");
    Restart({});
    const RawSocket developer = ConnectAs('1');
    Expect(developer, loadAB, GetFrame(Loaded(3)));
    Expect(developer, "00 4C 00 00 00 01 00", "00 4D 00 00 00 04 01 61 62 63");
}

TEST_F(CloudSavesTest, SurvivesADamagedStore) {
    const auto save = [&](char player, int64_t exp) {
        Expect(ConnectAs(player), GetFrame(SaveGameStateRequest{Loaded(exp).GameState}), "00 48 00 00 00 01 01");
    };
    save('0', 1);
    Restart({});
    // Holds the first player's state only, since the second saves later. Put back after the stop,
    // it means that the second state has to be rescued from server.db itself.
    const std::string copy = Files::Read(GetFolder() / "server.db.copy");
    save('1', 2);
    server->Stop();
    // As if the server had been killed.
    Files::Write(GetFolder() / "server.db.copy", copy);
    std::string bytes = Files::Read(GetFolder() / "server.db");
    ASSERT_GT(bytes.size(), 3 * 4096u);

    // One bit of an index, a broken page between good ones, then a file that holds nothing, then none at all, then a broken
    // copy of it besides.
    for (const std::string& damage : {std::string("bit"), std::string("page"), std::string("garbage"), std::string("gone"), std::string("copy")}) {
        if (damage == "garbage") Files::Write(GetFolder() / "server.db", std::string(5000, 'x'));
        if (damage == "gone" || damage == "copy") std::filesystem::remove(GetFolder() / "server.db");
        if (damage == "copy") {
            std::string copied = Files::Read(GetFolder() / "server.db.copy");
            copied.replace(2 * 4096, 4096, 4096, 'x');
            Files::Write(GetFolder() / "server.db.copy", copied);
        }
        if (damage == "bit") {
            static constexpr char indexPage = 10;
            const std::string uid(32, '0');
            // Searches on until the uid is found in a page that begins with 10, SQLite's mark for
            // a leaf of an index. place / 4096 * 4096 is the start of the page: 9000 gives 8192.
            // If no place is left, at() throws and ends the search.
            size_t place = bytes.find(uid);
            while (bytes.at(place / 4096 * 4096) != indexPage) place = bytes.find(uid, place + 1);
            std::string damaged = bytes;
            damaged[place] ^= 1;
            Files::Write(GetFolder() / "server.db", damaged);
        }
        if (damage == "page") {
            // An index of the accounts.
            bytes.replace(2 * 4096, 4096, 4096, 'x');
            Files::Write(GetFolder() / "server.db", bytes);
        }
        server->Restart(settings);
        Expect(ConnectAs('0'), load, GetFrame(Loaded(1)));
        Expect(ConnectAs('1'), load, GetFrame(Loaded(2)));
        // The next round changes the files, so the server must have let go of them.
        server->Stop();
    }
}

TEST_F(CloudSavesTest, ADamagedValueIsTakenFromTheCopy) {
    static constexpr int64_t exp = 0x123456789ABCDE;
    // The number stands in the files with the same bytes as in memory, so it can be found by a
    // plain search; its unusual digits keep it from matching something else.
    const std::string_view value(reinterpret_cast<const char*>(&exp), sizeof exp);
    static constexpr int64_t otherExp = exp + 1;
    const std::string_view otherValue(reinterpret_cast<const char*>(&otherExp), sizeof otherExp);
    Expect(ConnectAs('0'), GetFrame(SaveGameStateRequest{Loaded(exp).GameState}), "00 48 00 00 00 01 01");
    Expect(ConnectAs('1'), GetFrame(SaveGameStateRequest{Loaded(otherExp).GameState}), "00 48 00 00 00 01 01");
    // It ends, and leaves a copy of its first run.
    server->Stop();
    const auto damage = [this](const char* file, std::string_view value) {
        std::string bytes = Files::Read(GetFolder() / file);
        ASSERT_NE(bytes.find(value), std::string::npos);
        bytes[bytes.find(value) + 3] ^= 1;
        Files::Write(GetFolder() / file, bytes);
    };
    damage("server.db", value);
    // Now each file has one bad value, but not the same one: neither of them alone could serve
    // both players.
    damage("server.db.copy", otherValue);
    // The second start has to work with what the first one left behind.
    for (int i = 0; i < 2; ++i) {
        server->Restart(settings);
        Expect(ConnectAs('0'), load, GetFrame(Loaded(exp)));
        Expect(ConnectAs('1'), load, GetFrame(Loaded(otherExp)));
    }
}
