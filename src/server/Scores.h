#pragma once

#include "records/protocol/RankMessages.h"
#include "records/values/DateTime.h"
#include "records/values/Packet.h"
#include "server/ServiceSettings.h"

#include <optional>

class Accounts;
class Database;
class GameStates;
class Mails;
class RequestHandlers;

/// The boards of the best players. Who has neither a name nor points is on none.
class Scores {
public:
    Scores(Database& database, const RankRules& rules, const Accounts& accounts, const GameStates& states);

    void Serve(RequestHandlers& requests);

    void Set(const std::string& board, const std::string& uid, const ShortScore& score);
    /// On the board "power"; Chat::NoRank for who isn't on it.
    int32_t GetRank(const std::string& uid) const;

    /// The board becomes one of its earlier periods, and its players get their rewards.
    void ClosePeriod(const LeaderboardData& board, Mails& mails);

private:
    struct Place {
        std::string uid;
        Models::LeaderboardEntry entry;
    };

    /// The best first.
    std::vector<Place> GetBest(const std::string& board, int64_t count) const;
    std::vector<FetchLeaderboardResponse::Entries> GetBoards() const;
    /// As the boards are now, or were less than a second ago if no score has changed since.
    const Packet& GetLatestBoards();
    void Receive(const std::string& uid, const std::vector<ShortScore>& scores);
    /// Until another score has come, the one that was paid doesn't count again.
    bool IsOfLastPeriod(const std::string& board, const std::string& uid, const ShortScore& score);
    VT_ShortGameState GetStatus(const std::string& nickname) const;
    Models::Ranker GetRanker(const Place& place) const;

    Database& _database;
    const RankRules& _rules;
    const Accounts& _accounts;
    const GameStates& _states;

    DateTime _boardsTime;
    std::optional<Packet> _boards;
};
