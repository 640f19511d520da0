#include "server/Periods.h"

#include "records/values/TimeUtils.h"
#include "server/Database.h"

#include <algorithm>
#include <optional>

Periods::Periods(Database& database) : _database(database) {
    _database.Run("CREATE TABLE IF NOT EXISTS periods (name TEXT PRIMARY KEY, start TEXT NOT NULL)");
}

static std::optional<DateTime> FindStart(Database& database, const std::string& name) {
    std::optional<DateTime> start;
    database.Run("SELECT start FROM periods WHERE name = ?", {name}, [&](const Database::Row& row) { start = TimeUtils::ToDateTimeFrom(row.GetText(0)); });
    return start;
}

bool Periods::TakeOver(const std::string& name, ERewardInterval interval) {
    using enum TimeUtils::EPeriod;
    if (interval == ERewardInterval::None) return false;
    const std::optional<DateTime> start = FindStart(_database, name);
    const bool isOver = start && TimeUtils::IsOver(interval == ERewardInterval::Daily ? Day : interval == ERewardInterval::Weekly ? Week : Month, *start);
    if (!start || isOver) _database.Run("INSERT OR REPLACE INTO periods (name, start) VALUES (?, ?)", {name, TimeUtils::ToStringYMDHMSFrom(TimeUtils::Now())});
    return isOver;
}

double Periods::GetShare(const std::string& name, ERewardInterval interval) const {
    const std::optional<DateTime> start = FindStart(_database, name);
    const double days = interval == ERewardInterval::Daily ? 1 : interval == ERewardInterval::Weekly ? 7 : 30;
    return start ? std::clamp((TimeUtils::Now() - *start) / (days * 86400.0), 0.0, 1.0) : 0.0;
}
