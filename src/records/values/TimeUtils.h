#pragma once

#include "records/values/DateTime.h"

#include <string>
#include <string_view>

/// The game's one source of "now", and its calendar: everything that starts anew each day, week or month asks
/// here. Days begin at midnight on the player's clock, weeks on Monday. May be called from any thread.
namespace TimeUtils {

DateTime Now();
inline constexpr DateTime MinTime;
/// Stored for what never ends.
inline constexpr DateTime MaxTime = DateTime::Max();
/// True for all of the last day, since stored times have lost their fractions.
constexpr bool IsTimeMax(DateTime time) { return time >= MaxTime.GetDate(); }

/// Puts Now ahead by this many days, to try out what comes with a new day.
void SetTestDay(int days);
int GetTestDay();

/// How long it really takes until the player's clock shows this, also across a change to or from summer time.
double GetTotalSecondsUntil(DateTime time);
double GetTotalSecondsUntilNextDate();

/// Whether the time of day lies in a window like "9:0~18:30", both ends included. Both are on the same day: one
/// that ends before it begins holds no time at all. Throws ReadError for what is no window.
bool IsTimeInbound(DateTime time, std::string_view bound);
/// Sunday 0 to Saturday 6.
int GetNowDayOfWeek();

bool IsSameDay(DateTime a, DateTime b);
bool IsSameWeek(DateTime a, DateTime b);
bool IsSameMonth(DateTime a, DateTime b);

enum class EPeriod { Day, Week, Month };
/// Whether what was done at a stored date may be done anew, because that lies in another day, week or month than now.
/// A date in the future counts too: it was stored while the clock was wrong. What never ends never starts anew.
bool IsOver(EPeriod period, DateTime stored);

DateTime GetStartOfWeek(DateTime time);
/// From the Monday of one week to that of the other.
int GetWeeks(DateTime start, DateTime end);
/// 0 for today, 1 for yesterday, whatever the time of day.
int GetTotalDayFromNowDate(DateTime time);

/// "2024-02-29"
std::string ToStringYMDFrom(DateTime time);
/// "2024-02-29 18:05:09", the form in which times are stored.
std::string ToStringYMDHMSFrom(DateTime time);
/// Reads both forms; throws ReadError for any other text.
DateTime ToDateTimeFrom(std::string_view text);

/// "01:02" for 3725 seconds: hours, which may have more digits, and minutes.
std::string ToStringHMFrom(double totalSeconds);
/// "02:05" for 3725 seconds: minutes and seconds, without the whole hours.
std::string ToStringMSFrom(int32_t totalSeconds);
/// Cut, not rounded, to this many decimals.
std::string GetSecondsStrUntil(float time, int point);

}
