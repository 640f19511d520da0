/*
 * Writes messages as frames and compares them byte by byte, then sends frames back through
 * Protocol in pieces, with impossible lengths and with damaged bytes. A message enters a Packet
 * through WritePacket and ToFrame puts the header before it. On the way back Receive gathers
 * bytes, Next hands out complete packets and ReadPacket fills the record. Input that is refused
 * shows up as ReadError.
 */
#include "records/protocol/CloudSaveMessages.h"
#include "records/protocol/NicknameMessages.h"
#include "records/protocol/Protocol.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/values/PacketFields.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <random>

template <Record T>
static Packet ToPacket(const T& message) {
    Packet packet(T::PacketId);
    WritePacket(packet, message);
    return packet;
}

template <Record T>
static std::string ToHex(const T& message) {
    return fmt::format("{:02X}", fmt::join(Protocol::ToFrame(ToPacket(message)), " "));
}

TEST(ProtocolTest, MessagesAsBytes) {
    // The header is big-endian: two bytes of packet id, then four bytes of body length, which
    // don't count the header. Bodies are little-endian. With "abc" the body is two flags, 03 00
    // for the text length and three letters, 7 bytes together. The default request writes its two
    // flags and leaves the text out.
    EXPECT_EQ(ToHex(WelcomeResponse{}), "00 01 00 00 00 00");
    EXPECT_EQ(ToHex(WelcomeReceivedRequest{}), "00 02 00 00 00 02 00 00");
    EXPECT_EQ(ToHex(WelcomeReceivedRequest{true, true, "abc"}), "00 02 00 00 00 07 01 01 03 00 61 62 63");
    EXPECT_EQ(ToHex(WelcomeReceivedResponse{EWelcomeResult::Success, std::nullopt}), "00 03 00 00 00 02 01 00");
    EXPECT_EQ(ToHex(WelcomeReceivedResponse{EWelcomeResult::Success, "AB"}), "00 03 00 00 00 06 01 01 02 00 41 42");
    EXPECT_EQ(ToHex(HeartbeatRequest{}), "00 04 00 00 00 00");
    EXPECT_EQ(ToHex(SetNicknameRequest{"가"}), "00 0B 00 00 00 05 03 00 EA B0 80");
    // The nickname given here is dropped because the result isn't Success: the body is the single
    // byte 05, while Success is followed by the text.
    EXPECT_EQ(ToHex(SetNicknameResponse{ESetNicknameResult::AlreadyExist, "AB"}), "00 0C 00 00 00 01 05");
    EXPECT_EQ(ToHex(SetNicknameResponse{ESetNicknameResult::Success, "AB"}), "00 0C 00 00 00 05 01 02 00 41 42");
    // 0x013E is 318, the size of a fresh state. The load response below has 0x013F, one more for
    // the flag in front of the state.
    EXPECT_TRUE(ToHex(SaveGameStateRequest{}).starts_with("00 47 00 00 01 3E "));
    EXPECT_EQ(ToHex(SaveGameStateResponse{ESaveGameStateResult::Success}), "00 48 00 00 00 01 01");
    EXPECT_EQ(ToHex(LoadGameStateRequest{}), "00 4A 00 00 00 01 00");
    EXPECT_EQ(ToHex(LoadGameStateRequest{"AB"}), "00 4A 00 00 00 05 01 02 00 41 42");
    EXPECT_EQ(ToHex(LoadGameStateResponse{}), "00 4B 00 00 00 01 00");
    EXPECT_TRUE(ToHex(LoadGameStateResponse{true, {}}).starts_with("00 4B 00 00 01 3F 01 "));
    EXPECT_EQ(ToHex(LoadOldGameStateRequest{}), "00 4C 00 00 00 01 00");
    EXPECT_EQ(ToHex(LoadOldGameStateResponse{}), "00 4D 00 00 00 01 00");
    EXPECT_EQ(ToHex(SaveReplicaResponse{}), "00 4E 00 00 00 00");

    // Success promises a nickname, so a body that ends after the result byte must throw rather
    // than leave the name empty.
    Packet success(PacketIds::SetNicknameResponse);
    success.Write(uint8_t{1});
    SetNicknameResponse response;
    EXPECT_THROW(ReadPacket(success, response), ReadError);
}

TEST(ProtocolTest, FramesArriveInAnyPieces) {
    std::vector<uint8_t> bytes;
    for (const std::string name : {"", "AB", "가나다"}) {
        const std::vector<uint8_t> frame = Protocol::ToFrame(ToPacket(SetNicknameRequest{name}));
        bytes.insert(bytes.end(), frame.begin(), frame.end());
    }
    // The three frames take 8, 10 and 17 bytes, so the pieces grow from single bytes to all 35 at
    // once.
    for (size_t piece = 1; piece <= bytes.size(); ++piece) {
        Protocol protocol;
        std::vector<std::string> names;
        for (size_t at = 0; at < bytes.size(); at += piece) {
            protocol.Receive(std::span(bytes).subspan(at, std::min(piece, bytes.size() - at)));
            // One piece can complete several frames, so Next is asked until it has nothing more;
            // otherwise the big pieces would yield too few names.
            while (std::optional<Packet> packet = protocol.Next()) {
                SetNicknameRequest request;
                ReadPacket(*packet, request);
                names.push_back(request.Nickname);
            }
        }
        EXPECT_EQ(names, (std::vector<std::string>{"", "AB", "가나다"})) << "pieces of " << piece;
    }
}

TEST(ProtocolTest, LengthsThatCantBeRight) {
    // Only headers arrive here. The length has to be refused before any body is there, since
    // waiting for it would mean buffering up to that many bytes. The last one, 01 00 00 01, is
    // 16,777,217.
    for (const std::vector<uint8_t>& header : {std::vector<uint8_t>{0, 3, 0xFF, 0xFF, 0xFF, 0xFF}, {0, 3, 0x7F, 0xFF, 0xFF, 0xFF}, {0, 3, 1, 0, 0, 1}}) {
        Protocol protocol;
        protocol.Receive(header);
        EXPECT_THROW(protocol.Next(), ReadError);
    }
    Packet tooLong;
    tooLong.SetBuffer(std::vector<uint8_t>(Protocol::MaxBodyLength + 1));
    EXPECT_THROW(Protocol::ToFrame(tooLong), std::length_error);
}

// Takes the packet by value, so that each attempt starts from an unread copy.
template <Record T>
static void TryRead(Packet packet) {
    try {
        T message;
        ReadPacket(packet, message);
    } catch (const ReadError&) {}
}

// Whatever a stranger sends is read or refused; the sanitizers watch.
TEST(ProtocolTest, NoBytesDoHarm) {
    // The fixed seed makes a failing round repeatable.
    std::mt19937 random(7);
    const auto below = [&](size_t limit) { return std::uniform_int_distribution<size_t>(0, limit - 1)(random); };
    const std::vector<Packet> packets = {ToPacket(WelcomeReceivedRequest{true, true, "token"}), ToPacket(WelcomeReceivedResponse{EWelcomeResult::Success, "AB"}),
                                         ToPacket(SetNicknameRequest{"가나다"}), ToPacket(SetNicknameResponse{ESetNicknameResult::Success, "AB"})};
    for (int round = 0; round < 2000; ++round) {
        std::vector<uint8_t> bytes;
        for (int i = 0; i < 8; ++i) {
            const std::vector<uint8_t> frame = Protocol::ToFrame(packets[below(packets.size())]);
            bytes.insert(bytes.end(), frame.begin(), frame.end());
        }
        // Changes none to five bytes, which may fall into a header as well as a body.
        for (size_t i = below(6); i > 0; --i) bytes[below(bytes.size())] = static_cast<uint8_t>(random());
        Protocol protocol;
        // A ReadError from Next ends the round, because a wrong length hides where the next frame
        // begins. One from a message is swallowed in TryRead, and the following packets are still
        // read.
        try {
            for (size_t at = 0; at < bytes.size();) {
                const size_t piece = std::min(1 + below(20), bytes.size() - at);
                protocol.Receive(std::span(bytes).subspan(at, piece));
                at += piece;
                while (const std::optional<Packet> packet = protocol.Next()) {
                    TryRead<WelcomeReceivedRequest>(*packet);
                    TryRead<WelcomeReceivedResponse>(*packet);
                    TryRead<SetNicknameRequest>(*packet);
                    TryRead<SetNicknameResponse>(*packet);
                }
            }
        } catch (const ReadError&) {}
    }
}
