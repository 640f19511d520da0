/*
 * Pins down the bytes of the online messages and checks that readers survive damaged ones.
 * GetBytes writes a message into a packet and shows it as hex, and Read goes the other way from
 * raw bytes. The exact-byte test guards the layout that the other side relies on, and the board
 * test a message with a fixed size. Fuzz then alters valid packets at random and accepts either a
 * message or a ReadError.
 */
#include "records/protocol/ChatMessages.h"
#include "records/protocol/CloudSaveMessages.h"
#include "records/protocol/CouponMessages.h"
#include "records/protocol/LogMessages.h"
#include "records/protocol/PostMessages.h"
#include "records/protocol/RankMessages.h"
#include "records/values/PacketFields.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <random>

template <Record T>
static std::string GetBytes(const T& message) {
    Packet packet;
    WritePacket(packet, message);
    return fmt::format("{:02X}", fmt::join(packet.GetBuffer(), " "));
}

// Bytes left over after the message are not checked here, so a packet that is too long still
// reads.
template <Record T>
static T Read(std::vector<uint8_t> bytes) {
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    T message;
    ReadPacket(packet, message);
    return message;
}

static FlexibleNumber MakeNumber(int32_t index, int64_t value) {
    FlexibleNumber number;
    number.SetShortNotationValues(index, value);
    return number;
}

TEST(OnlineMessages, AreTheseBytes) {
    const Post post{"p1", "Hi", "", DateTime(2099, 1, 1), false, {{7, 100}}};
    // Texts have a two-byte length and no terminator, and dates travel as text: 13 00 announces
    // the 19 characters of the date. Both lists here have a four-byte count.
    EXPECT_EQ(GetBytes(FetchPostResponse{EFetchPostResult::Success, {post}}),
              "01 01 00 00 00 02 00 70 31 02 00 48 69 00 00 13 00 32 30 39 39 2D 30 31 2D 30 31 20 30 30 3A 30 30 3A 30 30 00 01 00 00 00 "
              "07 00 00 00 64 00 00 00 00 00 00 00");
    // Widths differ between messages: the count and the leading 1 take one byte each here, while
    // the 1 in the request below takes four.
    EXPECT_EQ(GetBytes(FetchRankRewardProgressResponse{{{1, MakeNumber(1, 12345)}}}), "01 01 01 00 00 00 39 30 00 00 00 00 00 00");
    EXPECT_EQ(GetBytes(AddRankRewardProgressRequest{1, MakeNumber(0, 5)}), "01 00 00 00 00 00 00 00 05 00 00 00 00 00 00 00");
    EXPECT_EQ(GetBytes(SendLeaderboardScoreRequest{{{0, 1}, {1, 2}}}), "02 00 00 00 00 00 00 00 01 00 00 00 00 00 00 00 01 00 00 00 02 00 00 00 00 00 00 00");
    // The count of logs takes two bytes, unlike the four-byte counts above.
    EXPECT_EQ(GetBytes(SendLogRequest{std::vector<MonitoredLog>(3)}).substr(0, 5), "03 00");
    EXPECT_EQ(GetBytes(SendLogRequest{{{ELogId::UseCoupon, "t", "m"}}}), "01 00 1F 01 00 74 01 00 6D");
    // Anything but success ends after the result byte, so the number and the entry given here are
    // not sent. The used coupon below behaves the same way.
    EXPECT_EQ(GetBytes(ConnectChatResponse{EChatConnectResult::Fail, 3, {{}}}), "03");
    EXPECT_EQ(GetBytes(BroadcastChatResponse{9, {{"A", "B", -1}}}), "09 00 00 00 01 00 00 00 01 00 41 01 00 42 FF FF FF FF");
    EXPECT_EQ(GetBytes(UseCouponResponse{EUseCouponResult::Used, {{1, 1}}}), "02");
    EXPECT_EQ(GetBytes(FetchRankerResponse{true, {{{"A", 1, true, 2}}}}),
              "01 01 00 41 01 00 00 00 01 02 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00 00");
    EXPECT_EQ(Read<FetchPostResponse>({1, 0, 0, 0, 0}).Posts.size(), 0u);
}

TEST(OnlineMessages, BoardsFillTheirPacket) {
    FetchLeaderboardResponse response{true, "2024-02-29 18:05:09", std::vector<FetchLeaderboardResponse::Entries>(6)};
    // Filling only the last board shows that the empty ones before it still take up their full
    // room.
    response.Boards[5] = {{"A", 2, 5}, {"B", 8, 5}};
    Packet packet;
    WritePacket(packet, response);
    EXPECT_EQ(packet.GetBuffer().size(), 25'222u + 2u);

    FetchLeaderboardResponse read = Read<FetchLeaderboardResponse>(packet.GetBuffer());
    // Stops the test here if the count is wrong, since the lines below index into the boards.
    ASSERT_EQ(read.Boards.size(), 6u);
    EXPECT_EQ(read.Boards[5][0].nickname, "A");
    // Index 8 is past the last element a number can have. The entry is read as a blank one, and
    // the rest of the message survives.
    EXPECT_EQ(read.Boards[5][1].nickname, "") << "no number has such an index";
    EXPECT_THROW(Read<FetchLeaderboardResponse>({packet.GetBuffer().begin(), packet.GetBuffer().end() - 1}), ReadError);
    EXPECT_FALSE(Read<FetchLeaderboardResponse>({0}).Success);
}

// Whatever the server sends, a reader ends with a message or a ReadError.
template <Record T>
static void Fuzz(const T& message, std::mt19937& random) {
    Packet packet;
    WritePacket(packet, message);
    for (int i = 0; i < 2000; ++i) {
        std::vector<uint8_t> bytes = packet.GetBuffer();
        // Gives 0 to count - 1. The count must not be zero, or the subtraction would wrap around.
        const auto any = [&](size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(random); };
        // Changes up to three bytes, and only among the first 200, so that a board message of some
        // 25,000 bytes is still hit near its front.
        for (size_t changes = any(4); changes > 0; --changes) bytes[any(std::min<size_t>(bytes.size(), 200))] = static_cast<uint8_t>(random());
        // One packet in three also gets a new length, from empty to nine bytes longer, with zeros
        // added at the end.
        if (any(3) == 0) bytes.resize(any(bytes.size() + 10));
        try {
            // Only ReadError is caught, so an exception of another type escapes and fails the
            // test.
            Read<T>(std::move(bytes));
        } catch (const ReadError&) {
        }
    }
}

TEST(OnlineMessages, BadBytesAreRefused) {
    // The fixed seed makes a failure repeatable. All calls draw from this one generator, so adding
    // or moving a call changes the bytes for those after it.
    std::mt19937 random(7);
    Fuzz(FetchLeaderboardResponse{true, "2024-02-29 18:05:09", std::vector<FetchLeaderboardResponse::Entries>(1)}, random);
    Fuzz(FetchUserStatusResponse{true, {}}, random);
    Fuzz(FetchRankerResponse{true, {}}, random);
    Fuzz(ConnectChatResponse{EChatConnectResult::Success, 1, {{"A", "B", 1}, {}}}, random);
    Fuzz(BroadcastChatResponse{9, {{"A", "B", -1}}}, random);
    Fuzz(LoadGameStateResponse{true, {}}, random);
    Fuzz(LoadOldGameStateResponse{true, {}}, random);
    Fuzz(FetchPostResponse{EFetchPostResult::Success, {{"p1", "Hi", "", DateTime(2099, 1, 1), false, {{7, 100}}}, {}}}, random);
    Fuzz(OpenPostResponse{true, {"a", "b"}}, random);
    Fuzz(UseCouponResponse{EUseCouponResult::Success, {{1, 2}, {3, 4}}}, random);
    Fuzz(FetchRankRewardProgressResponse{{{1, MakeNumber(1, 12345)}, {2, {}}}}, random);
    Fuzz(SendLogRequest{{{ELogId::UseCoupon, "t", "m"}}}, random);
}
