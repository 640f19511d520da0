#pragma once

#include "records/protocol/RankSettingsRecords.h"

#include <string>

class Database;

/// Knows when the day, week or month of something is over.
class Periods {
public:
    explicit Periods(Database& database);

    /// True once when the period is over, however long ago; the next one has begun then. The first one begins when it is
    /// first asked for.
    bool TakeEnd(const std::string& name, ERewardInterval interval);
    /// How much of the current one has passed, from 0 to 1.
    static double GetElapsedShare(ERewardInterval interval);

private:
    Database& _database;
};
