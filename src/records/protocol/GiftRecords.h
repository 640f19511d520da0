#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <vector>

/// So much of the thing with this id, as a mail or a coupon carries it.
struct Reward {
    uint32_t Id = 0;
    int64_t Amount = 0;

    void Fields(FieldVisitor& fields) { fields("Id", Id)("Amount", Amount); }
};

// What follows is written by authors: what there is to give away, and when. Times are "2099-01-01 00:00:00", spans
// "7.12:30:00", which is seven days and a half.

struct SerializableReward {
    uint32_t id = 0;
    int64_t amount = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("amount", amount); }
};

struct SerializablePost {
    std::string id;
    std::string title;
    std::string message;
    /// Without either of these it stays for ever.
    std::string expirationTime;
    std::string expirationTimeSpan;
    std::vector<SerializableReward> rewards;

    void Fields(FieldVisitor& fields) {
        fields("id", id)("title", title)("message", message);
        fields("expirationTime", expirationTime)("expirationTimeSpan", expirationTimeSpan)("rewards", rewards);
    }
};

enum class EPostScheduleType { None, Daily };

struct SerializableScheduledPost : SerializablePost {
    EPostScheduleType scheduleType = EPostScheduleType::None;
    /// The time of day at which it comes.
    std::string scheduleTimeSpan;

    void Fields(FieldVisitor& fields) {
        SerializablePost::Fields(fields);
        fields("scheduleType", scheduleType)("scheduleTimeSpan", scheduleTimeSpan);
    }
};

enum class ECouponType { None, SingleUse, SingleUsePerUser };

struct SerializableCoupon {
    std::string code;
    ECouponType type = ECouponType::None;
    std::string issuedTime;
    std::string expirationTime;
    std::vector<SerializableReward> rewards;

    void Fields(FieldVisitor& fields) {
        fields("code", code)("type", type)("issuedTime", issuedTime)("expirationTime", expirationTime)("rewards", rewards);
    }
};

struct SerializableProduct {
    uint32_t productId = 0;
    std::string nameKr;
    std::vector<SerializableReward> rewards;

    void Fields(FieldVisitor& fields) { fields("productId", productId)("nameKr", nameKr)("rewards", rewards); }
};
