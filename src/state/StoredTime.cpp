/*
 * Converts stored times to and from text, with the default DateTime for what can't be read.
 */
#include "state/StoredTime.h"

#include "engine/core/Fields.h"
#include "engine/core/Log.h"
#include "records/values/TimeUtils.h"

DateTime StoredTime::Read(const std::string& text, std::string_view owner) {
    try {
        if (!text.empty()) return TimeUtils::ToDateTimeFrom(text);
    } catch (const ReadError&) {
        Log::CaughtError(owner);
    }
    return {};
}

std::string StoredTime::Write(DateTime time) { return TimeUtils::ToStringYMDHMSFrom(time); }

// Days ahead are negative: tomorrow gives -1 and is tolerated, the day after gives -2.
bool StoredTime::IsAhead(DateTime time) { return TimeUtils::GetTotalDayFromNowDate(time) < -1; }
