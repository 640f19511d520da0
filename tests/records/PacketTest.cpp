/*
 * Checks the lowest layer, which turns single values into bytes and back. Values are written one
 * after another without type marks, so they have to be read in the same order and with the same
 * types. The other tests cover short buffers, overlong texts and text that is not valid UTF-8.
 */
#include "records/values/Packet.h"

#include <gtest/gtest.h>

#include <limits>

using Bytes = std::vector<uint8_t>;

TEST(Packet, WritesWhatPeersExpect) {
    Packet packet;
    packet.Write(true);
    packet.Write(uint8_t{200});
    packet.Write(int16_t{-2});
    packet.Write(int32_t{1});
    packet.Write(uint32_t{0xFFFFFFFE});
    packet.Write(int64_t{-2});
    packet.Write(1.0f);
    packet.Write(-2.0);
    packet.Write("가");
    packet.Write("");
    // Numbers go low byte first, so 1.0f, 0x3F800000, ends in 0x80, 0x3F. A text's length counts
    // bytes, which is 3 for one Korean syllable.
    const Bytes expected = {
        1, 200, 0xFE, 0xFF, 1, 0, 0, 0, 0xFE, 0xFF, 0xFF, 0xFF, 0xFE, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF,
        0, 0, 0x80, 0x3F, 0, 0, 0, 0, 0, 0, 0, 0xC0, 3, 0, 0xEA, 0xB0, 0x80, 0, 0};
    EXPECT_EQ(packet.GetBuffer(), expected);

    EXPECT_TRUE(packet.ReadBool());
    EXPECT_EQ(packet.ReadByte(), 200);
    EXPECT_EQ(packet.ReadShort(), -2);
    EXPECT_EQ(packet.ReadInt(), 1);
    EXPECT_EQ(packet.ReadUInt(), 0xFFFFFFFE);
    EXPECT_EQ(packet.ReadLong(), -2);
    EXPECT_EQ(packet.ReadFloat(), 1.0f);
    EXPECT_EQ(packet.ReadDouble(), -2.0);
    EXPECT_EQ(packet.ReadString(), "가");
    EXPECT_EQ(packet.ReadString(), "");
}

TEST(Packet, RefusesToReadPastItsEnd) {
    Packet packet;
    packet.SetBuffer(Bytes{7, 8, 9}, 1);
    // Only the first byte is taken, but the buffer keeps its length of three.
    EXPECT_EQ(packet.GetBuffer(), (Bytes{7, 0, 0}));
    EXPECT_THROW(packet.ReadInt(), ReadError);
    // The refused ReadInt used nothing up, so reading goes on at the first byte.
    EXPECT_EQ(packet.ReadShort(), 7);
    packet.SetBuffer(Bytes{1});
    EXPECT_THROW(packet.ReadByte(), ReadError);

    for (const Bytes& text : {Bytes{3, 0, 'a', 'b'}, Bytes{0xFF, 0xFF, 'a'}}) {
        Packet cut;
        cut.SetBuffer(text);
        EXPECT_THROW(cut.ReadString(), ReadError);
        // Here the two length bytes are used up, though the text was refused.
        EXPECT_EQ(cut.ReadByte(), 'a');
    }
    // 40,000 would fit an unsigned two-byte length, so the limit is lower than that.
    EXPECT_THROW(Packet().Write(std::string(40'000, 'x')), std::length_error);
}

TEST(Packet, TextsFromOutsideComeOutAsUtf8) {
    // Each byte that fits no valid character becomes its own U+FFFD, so a text can grow.
    const std::pair<std::string, std::string> cases[] = {
        {"요릭 🌳", "요릭 🌳"},
        {"a\xFFz", "a\uFFFDz"},
        {"cut \xEA\xB0", "cut \uFFFD\uFFFD"},
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},
    };
    for (const auto& [sent, read] : cases) {
        Packet packet;
        packet.Write(sent);
        EXPECT_EQ(packet.ReadString(), read);
    }
}
