/*
 * Converts between calendar dates and ticks of 100 ns counted from the first day of year 1, and
 * keeps sums within the range.
 */
#include "records/values/DateTime.h"

#include "engine/core/Math.h"

#include <algorithm>
#include <chrono>

using namespace std::chrono;

static constexpr sys_days FirstDay{year{1} / 1 / 1};

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    // A day past the month's end runs on into the next: 30 February 2023 becomes 2 March.
    const sys_days date = std::chrono::year{year} / month / day;
    _ticks = (date - FirstDay).count() * TicksPerDay + (hour * 3600 + minute * 60 + second) * TicksPerSecond;
}

DateTime DateTime::AddSeconds(double seconds) const {
    const int64_t ticks = SaturatingAdd(_ticks, ToInt64(seconds * double(TicksPerSecond)));
    // The sum saturates first, so that the clamp sees a huge value and not a wrapped one.
    return DateTime(std::clamp(ticks, int64_t{0}, Max()._ticks));
}

DateTime DateTime::AddDays(int64_t days) const {
    const int64_t ticks = SaturatingAdd(_ticks, SaturatingMultiply(days, TicksPerDay));
    return DateTime(std::clamp(ticks, int64_t{0}, Max()._ticks));
}

DateTime::Calendar DateTime::GetCalendar() const {
    const year_month_day date = FirstDay + days(GetDayNumber());
    // Fractions of a second are dropped. 3725 seconds give 1 hour, 2 minutes and 5 seconds.
    const int seconds = static_cast<int>(_ticks % TicksPerDay / TicksPerSecond);
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), seconds / 3600, seconds / 60 % 60, seconds % 60};
}
