#pragma once

#include "records/values/FlexibleNumber.h"

class Database;
class Mails;
class Periods;
class RequestHandlers;
struct RankRewardProcessorData;
struct RankRules;

/// Adds up what all players have reached towards the goals that they share: the best of each one counts. At the end of its
/// period each goal that was reached is paid to everybody who took part, and the sum begins anew.
class RankRewards {
public:
    /// Whoever has no real company is helped: by the end of the period the last goal is reached.
    RankRewards(Database& database, const RankRules& rules, bool hasHelp);

    void Serve(RequestHandlers& requests);
    void ClosePeriods(Periods& periods, Mails& mails);

private:
    FlexibleNumber GetTotal(const RankRewardProcessorData& data, double helpShare) const;

    Database& _database;
    const RankRules& _rules;
    bool _hasHelp;
};
