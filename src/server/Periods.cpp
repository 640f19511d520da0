/*
 * Remembers for each name when its current period began, and compares that with the clock when
 * asked. TakeEnd also moves the start on, so asking changes the answer. GetElapsedShare uses the
 * calendar alone and no stored start.
 */
#include "server/Periods.h"

#include "records/values/TimeUtils.h"
#include "server/Database.h"

#include <optional>
#include <stdexcept>

Periods::Periods(Database& database) : _database(database) {
    _database.MakeTable("periods (name TEXT PRIMARY KEY, start TEXT NOT NULL)");
}

// None has no counterpart and throws, which is why TakeEnd returns before it gets here.
static TimeUtils::EPeriod GetPeriod(ERewardInterval interval) {
    switch (interval) {
    case ERewardInterval::Daily: return TimeUtils::EPeriod::Day;
    case ERewardInterval::Weekly: return TimeUtils::EPeriod::Week;
    case ERewardInterval::Monthly: return TimeUtils::EPeriod::Month;
    case ERewardInterval::None: break;
    }
    throw std::invalid_argument("Periods :: it never ends");
}

bool Periods::TakeEnd(const std::string& name, ERewardInterval interval) {
    if (interval == ERewardInterval::None) return false;
    std::optional<DateTime> start;
    _database.Run("SELECT start FROM periods WHERE name = ?", {name}, [&](const Database::Row& row) { start = TimeUtils::ToDateTimeFrom(row.GetText(0)); });
    // A clock that was put back ends nothing. Only one that was far ahead must not keep the period open for good.
    const DateTime now = TimeUtils::Now();
    const bool isAhead = start && *start > now;
    const bool isOver = start && !isAhead && TimeUtils::IsOver(GetPeriod(interval), *start);
    // The start becomes now in three cases, and only a period that is over gives true. A start 10
    // days ahead is left until the clock catches up; one 40 days ahead is replaced without ending
    // anything.
    if (!start || isOver || (isAhead && *start > now.AddDays(31))) _database.Run("INSERT OR REPLACE INTO periods (name, start) VALUES (?, ?)", {name, TimeUtils::ToStringYMDHMSFrom(now)});
    return isOver;
}

double Periods::GetElapsedShare(ERewardInterval interval) {
    const DateTime now = TimeUtils::Now();
    DateTime start = now.GetDate();
    DateTime end = start.AddDays(1);
    if (interval == ERewardInterval::Weekly) {
        start = TimeUtils::GetStartOfWeek(now);
        end = start.AddDays(7);
    } else if (interval == ERewardInterval::Monthly) {
        // Going back by the day less one gives the first of the month. From there 31 days always
        // reach the next month: 1 February leads to 4 March in a common year, and three days back
        // is 1 March.
        start = start.AddDays(1 - now.GetCalendar().day);
        const DateTime nextMonth = start.AddDays(31);
        end = nextMonth.AddDays(1 - nextMonth.GetCalendar().day);
    }
    return interval == ERewardInterval::None ? 0.0 : (now - start) / (end - start);
}
