#include "state/StoredTime.h"

#include "engine/core/Log.h"
#include "records/values/TimeUtils.h"

#include <stdexcept>

DateTime StoredTime::Read(std::string_view text) {
    if (text.empty()) return {};
    try {
        return TimeUtils::ToDateTimeFrom(text);
    } catch (const std::runtime_error&) {
        Log::CaughtError("StoredTime");
        return {};
    }
}
