/*
 * Carries a coupon code to the server and brings back how it went, with the rewards on success.
 */
#pragma once

#include "records/protocol/GiftRecords.h"
#include "records/protocol/PacketIds.h"

/// The names of these members are parts of text keys.
enum class EUseCouponResult : uint8_t { None, Success, Used, Expired, Unvalid, Fail };

struct UseCouponRequest {
    static constexpr int16_t PacketId = PacketIds::UseCouponRequest;

    std::string Code;

    void Fields(FieldVisitor& fields) { fields("Code", Code); }
};

struct UseCouponResponse {
    static constexpr int16_t PacketId = PacketIds::UseCouponResponse;

    EUseCouponResult Result = EUseCouponResult::None;
    std::vector<Reward> Rewards;

    void Fields(FieldVisitor& fields) {
        fields("Result", Result);
        // Result has to go first: whoever reads the message learns from it whether rewards follow.
        // Otherwise Rewards is left as it was.
        if (Result == EUseCouponResult::Success) fields("Rewards", Rewards);
    }
};
