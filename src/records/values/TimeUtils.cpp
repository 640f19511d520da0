/*
 * Tells the local time and answers questions about dates, weeks, windows of time and their texts.
 * Now turns Unix milliseconds into a local DateTime and adds the test days; GetTotalSecondsUntil
 * takes them off again before it compares with the real clock. What builds on Now, such as IsOver,
 * follows the test day, while GetTotalSecondsUntilNextDate uses the unshifted clock. ReadNumbers
 * does the parsing for both windows and dates.
 */
#include "records/values/TimeUtils.h"

#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"

#include <fmt/format.h>

#include <array>
#include <atomic>
#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>

namespace TimeUtils {

struct TestDay {
    std::atomic<int> days = 0;
    // The atomic member leaves the struct without an assignment of its own, so the number is
    // carried over by hand.
    void operator=(TestDay&& other) { days = other.days.load(); }
};
static SharedState<TestDay> testDay;

void SetTestDay(int days) { testDay->days = days; }
int GetTestDay() { return testDay->days; }

static DateTime ToLocal(int64_t unixSeconds) {
    const std::time_t time = unixSeconds;
    std::tm local{};
    localtime_r(&time, &local);
    // A std::tm counts years from 1900 and months from 0. Its seconds can reach 60 in a leap
    // second, which is held at 59.
    return DateTime(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, std::min(local.tm_sec, 59));
}

static int64_t ToUnixSeconds(DateTime time) {
    const DateTime::Calendar calendar = time.GetCalendar();
    std::tm local{};
    local.tm_year = calendar.year - 1900;
    local.tm_mon = calendar.month - 1;
    local.tm_mday = calendar.day;
    local.tm_hour = calendar.hour;
    local.tm_min = calendar.minute;
    local.tm_sec = calendar.second;
    // With -1, mktime finds out itself whether summer time applies; the 0 from the initialiser
    // would claim that it doesn't.
    local.tm_isdst = -1;
    return std::mktime(&local);
}

DateTime Now() {
    const int64_t now = Time::GetUnixMilliseconds();
    // ToLocal works in whole seconds, so the milliseconds are added afterwards as ticks.
    const int64_t ticks = ToLocal(now / 1000).GetTicks() + now % 1000 * (DateTime::TicksPerSecond / 1000);
    return DateTime(ticks).AddDays(GetTestDay());
}

double GetTotalSecondsUntil(DateTime time) {
    const double fraction = double(time.GetTicks() % DateTime::TicksPerSecond) / double(DateTime::TicksPerSecond);
    // ToUnixSeconds drops the part below a second, so it is added here. The result is negative for
    // a time that has passed.
    return double(ToUnixSeconds(time.AddDays(-GetTestDay()))) + fraction - double(Time::GetUnixMilliseconds()) / 1000.0;
}

double GetTotalSecondsUntilNextDate() {
    // The first second that has another date. Where the clocks change at midnight, that isn't always 00:00.
    const int64_t now = Time::GetUnixMilliseconds();
    const int32_t today = ToLocal(now / 1000).GetDayNumber();
    int64_t before = now / 1000;
    // 36 hours reach into a later date even when a clock change makes the day an hour longer.
    int64_t after = before + 36 * 3600;
    // `before` keeps today's date and `after` a later one. Halving the gap until it is one second,
    // in about 17 rounds, leaves `after` at the first second of the new date.
    while (after - before > 1) {
        const int64_t middle = (before + after) / 2;
        (ToLocal(middle).GetDayNumber() > today ? after : before) = middle;
    }
    return double(after) - double(now) / 1000.0;
}

// The numbers of a text that has exactly these separators between them.
template <size_t N>
static bool ReadNumbers(std::string_view text, const char (&separators)[N], std::array<int, N>& numbers) {
    const char* at = text.data();
    const char* const end = at + text.size();
    // N includes the literal's closing null: ":~:" has N = 4, for four numbers with three
    // separators between them. The break comes before the null would be compared.
    for (size_t i = 0; i < N; ++i) {
        const auto [next, error] = std::from_chars(at, end, numbers[i]);
        // from_chars accepts a minus sign, so without the second check "2024--1-01" would give the
        // month -1.
        if (error != std::errc() || numbers[i] < 0) return false;
        at = next;
        if (i + 1 == N) break;
        if (at == end || *at != separators[i]) return false;
        ++at;
    }
    return at == end;
}

bool IsTimeInbound(DateTime time, std::string_view bound) {
    std::array<int, 4> window{};
    if (!ReadNumbers(bound, ":~:", window)) throw ReadError("IsTimeInbound :: \"" + std::string(bound) + "\" is no window of time");
    // "10:00~12:30" fills the window with 10, 0, 12 and 30. Both ends lie on the date of `time`
    // and belong to the window: 12:30:00 is inside, 12:30:01 is not. An end of 24:00 is the next
    // midnight.
    const DateTime start = time.GetDate().AddSeconds(window[0] * 3600.0 + window[1] * 60.0);
    const DateTime end = time.GetDate().AddSeconds(window[2] * 3600.0 + window[3] * 60.0);
    return start <= time && time <= end;
}

int GetNowDayOfWeek() { return Now().GetDayOfWeek(); }

bool IsSameDay(DateTime a, DateTime b) { return a.GetDayNumber() == b.GetDayNumber(); }
bool IsSameWeek(DateTime a, DateTime b) { return GetWeeks(a, b) == 0; }

bool IsSameMonth(DateTime a, DateTime b) {
    const DateTime::Calendar first = a.GetCalendar();
    const DateTime::Calendar second = b.GetCalendar();
    return first.year == second.year && first.month == second.month;
}

bool IsOver(EPeriod period, DateTime stored) {
    // The largest time stands for a period that doesn't run out.
    if (IsTimeMax(stored)) return false;
    switch (period) {
        // Any other date counts as over, even a stored one that lies ahead of Now, as after the
        // test day is set back.
        case EPeriod::Day: return !IsSameDay(stored, Now());
        case EPeriod::Week: return !IsSameWeek(stored, Now());
        case EPeriod::Month: return !IsSameMonth(stored, Now());
    }
    return false;
}

// With Sunday as day 0, weeks begin on Monday: Wednesday, 3, goes back (3 + 6) % 7 = 2 days, and
// Sunday goes back 6.
DateTime GetStartOfWeek(DateTime time) { return time.GetDate().AddDays(-((time.GetDayOfWeek() + 6) % 7)); }
// Counts the week borders crossed, not spans of seven days: from a Sunday to the Monday after it
// is 1. The result is negative when `end` lies in an earlier week.
int GetWeeks(DateTime start, DateTime end) { return (GetStartOfWeek(end).GetDayNumber() - GetStartOfWeek(start).GetDayNumber()) / 7; }
int GetTotalDayFromNowDate(DateTime time) { return Now().GetDayNumber() - time.GetDayNumber(); }

std::string ToStringYMDFrom(DateTime time) {
    const DateTime::Calendar calendar = time.GetCalendar();
    return fmt::format("{:04}-{:02}-{:02}", calendar.year, calendar.month, calendar.day);
}

std::string ToStringYMDHMSFrom(DateTime time) {
    const DateTime::Calendar calendar = time.GetCalendar();
    return fmt::format("{} {:02}:{:02}:{:02}", ToStringYMDFrom(time), calendar.hour, calendar.minute, calendar.second);
}

DateTime ToDateTimeFrom(std::string_view text) {
    std::array<int, 6> parts{};
    std::array<int, 3> date{};
    // A date alone leaves the time at midnight. A failed read may have filled some of the parts,
    // so they are cleared, and the year 0 is then refused below.
    if (ReadNumbers(text, "--", date)) std::copy(date.begin(), date.end(), parts.begin());
    else if (!ReadNumbers(text, "-- ::", parts)) parts = {};
    const auto [year, month, day, hour, minute, second] = parts;
    const std::chrono::year_month_day calendar = std::chrono::year{year} / month / day;
    // calendar.ok() refuses days that the month doesn't have, such as 30 February.
    const bool isDate = year >= 1 && year <= 9999 && calendar.ok() && hour < 24 && minute < 60 && second < 60;
    if (!isDate) throw ReadError("ToDateTimeFrom :: \"" + std::string(text) + "\" is no date");
    return DateTime(year, month, day, hour, minute, second);
}

std::string ToStringHMFrom(double totalSeconds) {
    // Hours don't start anew after a day: 90000 seconds give "25:00".
    return fmt::format("{:02}:{:02}", ToInt64(std::floor(totalSeconds / 3600.0)), ToInt64(std::floor(totalSeconds / 60.0)) % 60);
}

std::string ToStringMSFrom(int32_t totalSeconds) {
    // Minutes start anew with each hour: 3725 seconds give "02:05".
    return fmt::format("{:02}:{:02}", totalSeconds / 60 % 60, totalSeconds % 60);
}

std::string GetSecondsStrUntil(float time, int point) {
    float factor = 1.0f;
    // Cuts off further decimals instead of rounding: 1.29 with one decimal goes through 12.9 to 12
    // and gives "1.2".
    for (int i = 0; i < point; ++i) factor *= 10.0f;
    // Adding nothing turns a negative zero into a plain one.
    return fmt::format("{}", std::trunc(time * factor) / factor + 0.0f);
}

}
