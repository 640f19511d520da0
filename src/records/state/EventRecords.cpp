/*
 * Visits event progress whose record depends on its type. The type goes first; when reading, From
 * makes an empty record of that kind, which then reads its own fields. An unknown type ends the
 * reading of bytes with an error, while elsewhere the entry stays empty until OnFieldsRead drops
 * it.
 */
#include "records/state/EventRecords.h"

#include "engine/core/Log.h"

#include <fmt/format.h>

namespace NewModels {

std::optional<EventProgress> EventProgress::From(EEventType type) {
    switch (type) {
        case EEventType::None: break;
        case EEventType::Daily: return EventProgress{DailyEventProgress()};
        case EEventType::Shop: return EventProgress{ShopEventProgress()};
        case EEventType::SpecialDraw: return EventProgress{SpecialDrawEventProgress()};
    }
    return std::nullopt;
}

void EventProgress::Fields(FieldVisitor& fields) {
    EEventType type = GetType();
    fields("type", type);
    // A type of 9 gives nullopt and so an empty EventProgress, whose GetType() is None; the local
    // type still holds 9 for the error's text.
    if (fields.IsReading()) *this = From(type).value_or(EventProgress());
    // Nobody could tell where such an entry ends.
    if (fields.IsBytes() && GetType() == EEventType::None) throw ReadError(fmt::format("event progress of the unknown type {}", static_cast<int>(type)));
    std::visit([&](auto& record) {
        if constexpr (Record<decltype(record)>) record.Fields(fields);
    }, progress);
}

void EventProgresses::OnFieldsRead() {
    OrderedMap<uint32_t, EventProgress> known;
    for (auto& [id, event] : events) {
        if (event.GetType() == EEventType::None) Log::Warning(fmt::format("EventProgresses::OnFieldsRead :: event {} is of no known type", id));
        else known[id] = std::move(event);
    }
    events = std::move(known);
}

}
