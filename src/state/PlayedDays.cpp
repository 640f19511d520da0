/*
 * Remembers today and the day played before it, and uses them to pull back stored dates that lie
 * in the future.
 */
#include "state/PlayedDays.h"

#include "engine/core/SharedState.h"
#include "records/values/TimeUtils.h"

namespace {

struct Days {
    DateTime last;
    DateTime today;
};

}

static SharedState<Days> days;

void PlayedDays::Begin(DateTime lastSeen) {
    const DateTime now = TimeUtils::Now();
    *days = {lastSeen == DateTime() ? now : lastSeen, now};
}

void PlayedDays::HandleDayChanged() {
    const DateTime now = TimeUtils::Now();
    if (!TimeUtils::IsSameDay(days->today, now)) *days = {days->today, now};
}

DateTime PlayedDays::Correct(DateTime stored) {
    const bool isAhead = TimeUtils::GetTotalDayFromNowDate(stored) < 0;
    // On the 4th, with the 3rd as last day, a stored 10th becomes the 3rd. If the last day is also
    // the 4th, the 10th stays.
    return isAhead && TimeUtils::GetTotalDayFromNowDate(days->last) > 0 ? days->last : stored;
}

bool PlayedDays::IsNewDaySince(DateTime& stored) {
    stored = Correct(stored);
    return TimeUtils::GetTotalDayFromNowDate(stored) > 0;
}
