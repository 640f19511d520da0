#pragma once

#include "engine/core/Fields.h"
#include "records/protocol/PacketIds.h"

#include <string>

/// The names of these members are parts of text keys.
enum class ESetNicknameResult : uint8_t { None, Success, MinLenUnvalid, MaxLenUnvalid, RegExpUnmatched, AlreadyExist, Fail };

struct SetNicknameRequest {
    static constexpr int16_t PacketId = PacketIds::SetNicknameRequest;

    std::string Nickname;

    void Fields(FieldVisitor& fields) { fields("Nickname", Nickname); }
};

struct SetNicknameResponse {
    static constexpr int16_t PacketId = PacketIds::SetNicknameResponse;

    ESetNicknameResult Result = ESetNicknameResult::None;
    /// As the server stored it; only sent on success.
    std::string Nickname;

    void Fields(FieldVisitor& fields) {
        fields("Result", Result);
        if (Result == ESetNicknameResult::Success) fields("Nickname", Nickname);
    }
};
