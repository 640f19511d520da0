#pragma once

class Database;
class RequestHandlers;
struct RankRules;
class Mails;
class Periods;

/// Adds up what all players have reached towards the goals that they share: the best of each one counts.
void ServeRankRewards(RequestHandlers& requests, Database& database, const RankRules& rules);
/// At the end of its period each goal that was reached is paid to everybody who took part.
void CloseRankRewards(Database& database, const RankRules& rules, Periods& periods, Mails& mails);
/// Players whom nobody plays come from nothing to the last goal in the course of a period.
void PlayForCompany(Database& database, const RankRules& rules, const Periods& periods, int seededPlayers);
