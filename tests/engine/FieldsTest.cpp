/*
 * Sends records through JSON, packets and cloning, which all rely on the one list of fields that a
 * record gives in its Fields method. Results are mostly compared as JSON text, so the records need
 * no comparison of their own. The second half feeds in wrong names, numbers out of range and
 * shortened bytes, and expects either a ReadError or a report of the place.
 */
#include "engine/core/Event.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Math.h"
#include "records/values/PacketFields.h"

#include <gtest/gtest.h>

namespace {

// The values are single bits, so "Angry|Wild" can be read as 4 + 8 = 12.
enum class EMood : uint8_t { Calm, Angry = 4, Wild = 8 };

struct Bone {
    int32_t length = 7;
    std::string name;

    void Fields(FieldVisitor& fields) { fields("length", length)("name", name); }
};

struct Grave {
    bool isOpen = false;
    double depth = 1.5;
    float width = 0.1f;
    EMood mood = EMood::Calm;
    Color color;
    Vec2 place{0.0f};
    Bone skull;
    std::vector<Bone> bones;
    OrderedMap<uint32_t, Bone> named;
    std::optional<int32_t> owner;
    // Not in the list of fields, so only OnFieldsRead can set it.
    bool wasRead = false;

    void Fields(FieldVisitor& fields) {
        fields("isOpen", isOpen)("depth", depth)("width", width)("mood", mood)("color", color)("place", place);
        fields("skull", skull)("bones", bones)("named", named)("owner", owner);
    }
    void OnFieldsRead() { wasRead = true; }
};

Grave MakeGrave() {
    Grave grave;
    grave.isOpen = true;
    grave.mood = EMood::Angry;
    grave.color = {1, 2, 3, 4};
    grave.place = {3.0f, -4.5f};
    grave.skull.name = "요릭";
    grave.bones = {{1, "a"}, {2, "b"}};
    // The greater key goes in first. A map that sorted its keys would begin with 3 after reading,
    // not with 50.
    grave.named[50].length = 5;
    grave.named[3].name = "three";
    grave.owner = -2;
    return grave;
}

}

TEST(Fields, JsonAndBytesGiveTheSameRecordBack) {
    const Grave grave = MakeGrave();

    Grave fromJson;
    FromJson(ToJson(grave), fromJson);
    EXPECT_EQ(ToJson(fromJson), ToJson(grave));
    EXPECT_TRUE(fromJson.wasRead);
    EXPECT_NE(ToJson(grave).find(R"("mood":"Angry")"), std::string::npos);
    // Turned into a double first, this float would be written as 0.10000000149 and so on.
    EXPECT_NE(ToJson(grave).find(R"("width":0.1,)"), std::string::npos);

    Packet packet;
    WritePacket(packet, grave);
    Grave fromBytes;
    ReadPacket(packet, fromBytes);
    EXPECT_EQ(ToJson(fromBytes), ToJson(grave));
    // The reader must use up exactly what the writer wrote, or the next record in a packet would
    // begin at the wrong byte.
    EXPECT_EQ(packet.GetBytesLeft(), 0u);
    EXPECT_EQ(fromBytes.named.begin()->first, 50u);
}

TEST(Fields, WhatAFileLeavesOutKeepsItsDefault) {
    Grave grave;
    FromJson(R"({"skull": {"name": "x"}, "mood": "Angry|Wild"})", grave);
    // The skull is named in the text but its length isn't, so a record inside another is filled
    // in, not replaced.
    EXPECT_EQ(grave.skull.length, 7);
    EXPECT_EQ(grave.depth, 1.5);
    EXPECT_EQ(static_cast<int>(grave.mood), 12);
}

TEST(Fields, ARecordThatCppCannotCopyIsClonedByItsList) {
    struct Stat {
        int32_t level = 0;
        Subscription onLevelUp;
        int changes = 0;

        void Fields(FieldVisitor& fields) { fields("level", level); }
        void OnFieldsRead() { ++changes; }
    };
    struct Block {
        // A record that can't be copied stands here by itself, in a list, in lists within a map,
        // and in an optional, so cloning has to pass through each kind.
        Stat health;
        std::vector<Stat> others;
        OrderedMap<uint32_t, std::vector<Stat>> groups;
        std::optional<Stat> luck;
        std::string name;

        void Fields(FieldVisitor& fields) {
            fields("health", health)("others", others)("groups", groups)("luck", luck)("name", name);
        }
    } block;
    FromJson(R"({"health": {"level": 3}, "others": [{"level": 4}, {}], "groups": {"7": [{"level": 5}]}, "luck": {"level": 6}, "name": "ghoul"})", block);
    Event<> event;
    block.health.onLevelUp = event.Add([] {});

    const Block copy = CloneFields(block);
    EXPECT_EQ(ToJson(copy), ToJson(block));
    // The subscription isn't among the fields, so the copy has none and the handler isn't bound
    // twice.
    EXPECT_FALSE(copy.health.onLevelUp);
    // The count isn't a field either. The copy starts from 0 and is told once that it was read;
    // had the original's 1 been copied along, this would be 2.
    EXPECT_EQ(copy.health.changes, 1);
    EXPECT_EQ(copy.others[0].changes, 1);
}

TEST(Fields, WrongTextsAreRefusedWithTheirPlace) {
    // Places count from 0, so bones/1 is the second bone. 3000000000 is more than the 2147483647
    // that an int32_t holds. In the last text the stray comma opens the second line.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"bones": [{}, {"length": "long"}]})", "bones/1/length"},
        {R"({"bones": [{"length": 3000000000}]})", "bones/0/length"},
        {R"({"named": {"x": {}}})", "named/x"},
        {R"({"color": "red"})", "color"},
        {R"({"mood": "Sad"})", "mood"},
        {R"([1])", "no JSON object"},
        {"{\"name\": \"Adele\",\n,}", "line 2, column 1"},
    };
    for (const auto& [text, place] : cases) {
        Grave grave;
        try {
            FromJson(text, grave);
            ADD_FAILURE() << text;
        } catch (const ReadError& error) {
            EXPECT_NE(std::string(error.what()).find(place), std::string::npos) << error.what();
        }
    }
}

TEST(Fields, AnUnknownNameAmongKeysTouchesNoOtherEntry) {
    struct Moods {
        OrderedMap<EMood, int32_t> counts;
        void Fields(FieldVisitor& fields) { fields("counts", counts); }
    } moods;
    std::vector<std::string> places;
    // With a handler for problems, the unknown name is reported and left out while reading goes
    // on. Without one, the same kind of mistake ends in a ReadError, as with "Sad" above.
    FromJson(R"({"counts": {"Calm": 1, "Sad": 2, "Wild": 3}})", moods, [&](const std::string& place, const std::string&) { places.push_back(place); });
    EXPECT_EQ(places, std::vector<std::string>{"counts/Sad"});
    EXPECT_EQ(ToJson(moods), R"({"counts":{"Calm":1,"Wild":3}})");
}

TEST(Fields, CutOffOrLyingBytesAreRefused) {
    Packet whole;
    WritePacket(whole, MakeGrave());
    const std::vector<uint8_t>& bytes = whole.GetBuffer();
    // Each length short of the whole is tried, from no bytes at all to one too few, so no field
    // may be taken as read when its bytes are missing.
    for (size_t length = 0; length < bytes.size(); ++length) {
        Packet cut;
        cut.SetBuffer(std::vector<uint8_t>(bytes.begin(), bytes.begin() + length));
        Grave grave;
        EXPECT_THROW(ReadPacket(cut, grave), ReadError) << length;
    }

    std::vector<Bone> bones;
    struct Bones {
        std::vector<Bone> bones;
        void Fields(FieldVisitor& fields) { fields("bones", bones); }
    } lying;
    Packet count;
    // Announces two billion bones with eight bytes behind them. The count has to be refused with a
    // ReadError, not by running out of memory.
    count.Write(int32_t(2'000'000'000));
    count.Write(int64_t(0));
    EXPECT_THROW(ReadPacket(count, lying), ReadError);
}
