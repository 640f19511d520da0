#pragma once

#include "records/protocol/ChatMessages.h"
#include "records/values/DateTime.h"
#include "server/ServiceSettings.h"

#include <functional>
#include <map>
#include <optional>
#include <string>

class Accounts;
class Database;
class RequestHandlers;
class Scores;
class Session;

/// The rooms in which players chat. Who has joined one stays its member, also when his line or the server ends, but only
/// those who are connected take up room.
class ChatRooms {
public:
    ChatRooms(Database& database, const ChatRules& rules, const Accounts& accounts, const Scores& scores);

    void Serve(RequestHandlers& requests);
    /// A player who is welcome hears the room that he has once joined.
    void Enter(Session& session);
    void Leave(Session& session);

    /// Called with the room after a player has spoken there.
    std::function<void(int32_t room)> onSpoken;
    void Say(int32_t room, const Chat& chat);

private:
    /// Counts this line of a player, or of his house, which takes so many seconds. A client of his own making could fill
    /// the room, and drive out what all others have said.
    bool IsTooFast(const std::string& speaker, double seconds);
    ConnectChatResponse Join(Session& session);
    /// None when all are full.
    std::optional<int32_t> FindRoom(const Session& session) const;

    Database& _database;
    const ChatRules& _rules;
    const Accounts& _accounts;
    const Scores& _scores;

    struct Place {
        int32_t room = 0;
        /// On this connection.
        bool hasJoined = false;
    };
    /// Of the members who are connected.
    std::map<Session*, Place> _places;
    /// When the lines of each player and house would all have been said, had they kept to the interval. Only who has spoken lately.
    std::map<std::string, DateTime> _spokenUntil;
};
