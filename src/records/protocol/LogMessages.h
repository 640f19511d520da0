#pragma once

#include "engine/core/Fields.h"
#include "records/protocol/PacketIds.h"

#include <string>
#include <vector>

enum class ELogId : uint8_t { None, SignIn, SignOut, OpenPost = 21, UseCoupon = 31 };

/// Something the player did that whoever runs the game wants to know of.
struct MonitoredLog {
    ELogId Id = ELogId::None;
    std::string Timestamp;
    std::string Message;

    std::string ToString() const;
    void Fields(FieldVisitor& fields) { fields("Id", Id)("Timestamp", Timestamp)("Message", Message); }
};

struct SendLogRequest {
    static constexpr int16_t PacketId = PacketIds::SendLogRequest;
    static constexpr size_t MaxLogs = INT16_MAX;

    std::vector<MonitoredLog> Logs;

    /// Their count takes two bytes. Throws std::length_error for more than it can say.
    void Fields(FieldVisitor& fields);
};

struct SendLogResponse {
    static constexpr int16_t PacketId = PacketIds::SendLogResponse;

    void Fields(FieldVisitor&) {}
};
