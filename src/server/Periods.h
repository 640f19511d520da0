#pragma once

#include "records/protocol/RankSettingsRecords.h"

#include <string>

class Database;

/// Which day, week or month runs for whatever ends with one.
class Periods {
public:
    explicit Periods(Database& database);

    /// True once when it is over, however long ago; the next one has begun then. The first begins when it is first asked.
    bool TakeOver(const std::string& name, ERewardInterval interval);
    /// 0 to 1.
    double GetShare(const std::string& name, ERewardInterval interval) const;

private:
    Database& _database;
};
