#pragma once

#include "engine/core/Fields.h"

#include <variant>

enum class EEventType : uint8_t { None, Daily, Shop, SpecialDraw };

/// The progress of running events. Times are texts; an empty one means never.
namespace NewModels {

struct DailyEventProgress {
    static constexpr std::string_view ClassNameShort = "Dep";

    uint8_t lastReceivedDay = 0;
    std::string lastReceivedTime;

    void Fields(FieldVisitor& fields) { fields("lastReceivedDay", lastReceivedDay)("lastReceivedTime", lastReceivedTime); }
};

struct ShopEventProgress {
    static constexpr std::string_view ClassNameShort = "Sep";

    /// How often each of the event's products was bought.
    std::vector<int32_t> purchased;

    void Fields(FieldVisitor& fields) { fields("purchased", purchased); }
};

struct SpecialDrawEventProgress {
    static constexpr std::string_view ClassNameShort = "Sdep";

    int64_t stageRewardReceivedFlags = 0;
    std::string currentTimeRewardDayTime;
    uint8_t currentTimeRewardDay = 1;
    int16_t connectionMinute = 0;
    int64_t achievedTimeRewardFlags = 0;
    int64_t receivedTimeRewardFlags = 0;

    void Fields(FieldVisitor& fields) {
        fields("stageRewardReceivedFlags", stageRewardReceivedFlags)("currentTimeRewardDayTime", currentTimeRewardDayTime);
        fields("currentTimeRewardDay", currentTimeRewardDay)("connectionMinute", connectionMinute);
        fields("achievedTimeRewardFlags", achievedTimeRewardFlags)("receivedTimeRewardFlags", receivedTimeRewardFlags);
    }
};

/// The progress of one event, of whatever kind it is. Its type stands before the fields of that kind.
struct EventProgress {
    static constexpr std::string_view ClassNameShort = "Ep";
    static constexpr size_t LeastByteCount = 4;

    /// In the order of EEventType.
    std::variant<std::monostate, DailyEventProgress, ShopEventProgress, SpecialDrawEventProgress> progress;

    /// None for a type that no event has.
    static std::optional<EventProgress> From(EEventType type);
    EEventType GetType() const { return static_cast<EEventType>(progress.index()); }

    void Fields(FieldVisitor& fields);
};

struct EventProgresses {
    OrderedMap<uint32_t, EventProgress> events;

    void Fields(FieldVisitor& fields) { fields("events", events); }
    /// Entries whose type was not understood go.
    void OnFieldsRead();
};

}
