#pragma once

class Database;
class RequestHandlers;
struct RankRules;

/// Adds up what all players have reached towards the goals that they share: the best of each one counts.
void ServeRankRewards(RequestHandlers& requests, Database& database, const RankRules& rules);
