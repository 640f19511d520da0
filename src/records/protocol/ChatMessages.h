#pragma once

#include "engine/core/Fields.h"
#include "records/protocol/PacketIds.h"

#include <string>
#include <vector>

/// One line of the chat.
struct Chat {
    static constexpr int32_t NoRank = -1;

    std::string Nickname;
    std::string Message;
    /// The sender's.
    int32_t Rank = NoRank;

    void Fields(FieldVisitor& fields) { fields("Nickname", Nickname)("Message", Message)("Rank", Rank); }
};

enum class EChatConnectResult : uint8_t { None, Success, AlreadyConnected, Fail };

/// Asks for a place in a room.
struct ConnectChatRequest {
    static constexpr int16_t PacketId = PacketIds::ConnectChatRequest;

    void Fields(FieldVisitor&) {}
};

struct ConnectChatResponse {
    static constexpr int16_t PacketId = PacketIds::ConnectChatResponse;

    EChatConnectResult Result = EChatConnectResult::None;
    int32_t RoomId = 0;
    /// The latest lines, the oldest first.
    std::vector<Chat> ChatHistroy;

    void Fields(FieldVisitor& fields) {
        fields("Result", Result);
        if (Result == EChatConnectResult::Success) fields("RoomId", RoomId)("ChatHistroy", ChatHistroy);
    }
};

/// It has no answer: the sender gets the line like everybody else in the room.
struct SendChatRequest {
    static constexpr int16_t PacketId = PacketIds::SendChatRequest;

    std::string Message;

    void Fields(FieldVisitor& fields) { fields("Message", Message); }
};

struct BroadcastChatResponse {
    static constexpr int16_t PacketId = PacketIds::BroadcastChatResponse;

    uint32_t LastChatId = 0;
    std::vector<Chat> Chats;

    void Fields(FieldVisitor& fields) { fields("LastChatId", LastChatId)("Chats", Chats); }
};
