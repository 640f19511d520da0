#pragma once

#include "server/Accounts.h"
#include "server/ChatRooms.h"
#include "server/Company.h"
#include "server/Coupons.h"
#include "server/GameStates.h"
#include "server/Mails.h"
#include "server/Periods.h"
#include "server/RankRewards.h"
#include "server/Scores.h"
#include "server/ServiceSettings.h"

class Server;
struct ServerSettings;

/// All that the server does for its players once they are welcome. It composes the features, and lets them know of what
/// concerns several of them.
class GameServices {
public:
    GameServices(Server& server, Database& database, const ServerSettings& settings);

    Accounts& GetAccounts() { return _accounts; }
    /// After he was let in.
    void HandleWelcome(Session& session, bool isNew);
    /// When his line has ended.
    void HandleEnd(Session& session);
    /// Now and then, so that what comes at a certain time does.
    void HandleTime();

    /// Does what whoever runs the server has typed, and gives the answer.
    std::string Execute(const std::string& command);

private:
    std::string SendMail(const std::string& nickname, const std::string& reward, const std::string& amount);
    std::string Ban(const std::string& nickname);
    std::string Unban(const std::string& nickname);
    std::string Kick(const std::string& nickname);
    std::string ClosePeriod(const std::string& board);
    std::string DumpState(const std::string& uid) const;
    /// Throws for a name that nobody has.
    std::string RequireUid(const std::string& nickname) const;

    /// In the chat, as if somebody had to type.
    void AnswerSoon(int32_t room);
    /// Pays the best of a board, which then begins anew.
    void CloseBoard(const LeaderboardData& board);

    Server& _server;
    const std::filesystem::path _assetsFolder;
    const ServiceSettings _rules;
    Accounts _accounts;
    GameStates _states;
    Mails _mails;
    Coupons _coupons;
    Scores _scores;
    ChatRooms _chatRooms;
    Periods _periods;
    RankRewards _rankRewards;
    Company _company;
};
