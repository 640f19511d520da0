#pragma once

#include "engine/core/Fields.h"
#include "records/protocol/PacketIds.h"

#include <optional>
#include <string>

/// What the server thinks of whoever has connected.
enum class EWelcomeResult : uint8_t { None, Success, OneOrMoreConnected, AuthenticationFailed, Banned, ServerFull };

/// The server speaks first: it greets every new connection.
struct WelcomeResponse {
    static constexpr int16_t PacketId = PacketIds::WelcomeResponse;

    void Fields(FieldVisitor&) {}
};

/// The client answers with who its player is.
struct WelcomeReceivedRequest {
    static constexpr int16_t PacketId = PacketIds::WelcomeReceivedRequest;

    bool IsAuthenticated = false;
    bool RequestNickname = false;
    /// Only sent when the player is authenticated.
    std::string IdToken;

    void Fields(FieldVisitor& fields) {
        fields("IsAuthenticated", IsAuthenticated)("RequestNickname", RequestNickname);
        if (IsAuthenticated) fields("IdToken", IdToken);
    }
};

struct WelcomeReceivedResponse {
    static constexpr int16_t PacketId = PacketIds::WelcomeReceivedResponse;

    EWelcomeResult Result = EWelcomeResult::None;
    std::optional<std::string> Nickname;

    void Fields(FieldVisitor& fields) { fields("Result", Result)("Nickname", Nickname); }
};

/// Keeps the line open; it has no answer.
struct HeartbeatRequest {
    static constexpr int16_t PacketId = PacketIds::HeartBeatRequest;

    void Fields(FieldVisitor&) {}
};
