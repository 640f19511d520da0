#pragma once

#include "records/protocol/PacketIds.h"
#include "records/state/GameState.h"
#include "records/state/OldGameState.h"

/// How saving a whole state ended. The client itself says WaitingForNextSaveTime.
enum class ESaveGameStateResult : uint8_t { None, Success, Failed, Timeout, WaitingForNextSaveTime };

/// The whole state, in place of the stored one.
struct SaveGameStateRequest {
    static constexpr int16_t PacketId = PacketIds::CloudSaveGameStateRequest;

    NewModels::VT_GameState GameState;

    void Fields(FieldVisitor& fields) { fields("GameState", GameState); }
};

struct SaveGameStateResponse {
    static constexpr int16_t PacketId = PacketIds::CloudSaveGameStateResponse;

    ESaveGameStateResult Result = ESaveGameStateResult::None;

    void Fields(FieldVisitor& fields) { fields("Result", Result); }
};

/// The fields that have changed. Each says of which class its value is, so WriteReplicas and ReadReplicas take the place
/// of a list of fields.
struct SaveReplicaRequest {
    static constexpr int16_t PacketId = PacketIds::CloudSaveReplicaRequest;
};

/// The changes are safe. It answers the earliest upload of its line that has no answer yet.
struct SaveReplicaResponse {
    static constexpr int16_t PacketId = PacketIds::CloudSaveReplicaResponse;

    void Fields(FieldVisitor&) {}
};

/// Without a nickname the player asks for his own state.
struct LoadGameStateRequest {
    static constexpr int16_t PacketId = PacketIds::CloudLoadGameStateRequest;

    std::string Nickname;

    void Fields(FieldVisitor& fields) {
        bool hasNickname = !Nickname.empty();
        fields("HasNickname", hasNickname);
        if (hasNickname) fields("Nickname", Nickname);
    }
};

struct LoadGameStateResponse {
    static constexpr int16_t PacketId = PacketIds::CloudLoadGameStateResponse;

    /// False when there is no such state.
    bool Success = false;
    NewModels::VT_GameState GameState;

    void Fields(FieldVisitor& fields) {
        fields("Success", Success);
        if (Success) fields("GameState", GameState);
    }
};

/// Asks for the state in the form of earlier versions.
struct LoadOldGameStateRequest : LoadGameStateRequest {
    static constexpr int16_t PacketId = PacketIds::CloudLoadOldGameStateRequest;
};

struct LoadOldGameStateResponse {
    static constexpr int16_t PacketId = PacketIds::CloudLoadOldGameStateResponse;

    bool Success = false;
    Models::VT_GameState GameState;

    void Fields(FieldVisitor& fields) {
        fields("Success", Success);
        if (Success) fields("GameState", GameState);
    }
};
