#include "records/protocol/LogMessages.h"

#include <fmt/format.h>

#include <stdexcept>

std::string MonitoredLog::ToString() const {
    return fmt::format("MonitoredLog :: Id: {} // Timestamp: {} // Message: {}", EnumName(Id), Timestamp, Message);
}

void SendLogRequest::Fields(FieldVisitor& fields) {
    if (Logs.size() > MaxLogs) throw std::length_error("SendLogRequest :: too many logs");
    auto count = static_cast<int16_t>(Logs.size());
    fields("Count", count);
    if (count < 0) throw ReadError("SendLogRequest :: the count is negative");
    if (fields.IsReading()) Logs.clear();
    // One by one: a wrong count ends with the bytes, before it takes any memory.
    for (size_t i = 0; i < size_t(count); ++i) {
        if (fields.IsReading()) Logs.emplace_back();
        fields("Log", Logs[i]);
    }
}
