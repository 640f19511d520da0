/*
 * Builds the features on one database, lets them register their request handlers, and passes on
 * the events that concern several of them. A saved state settles mails and coupons, a welcome
 * takes back what was never settled, and passing time closes boards and sends what is due. Execute
 * maps typed commands to the private methods, which answer with a text or throw
 * std::invalid_argument.
 */
#include "server/GameServices.h"

#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Numbers.h"
#include "records/state/GameState.h"
#include "server/CloudSaves.h"
#include "server/Nicknames.h"
#include "server/PlayerLogs.h"
#include "server/Server.h"

#include <fmt/format.h>

#include <sstream>

// The members are built in the order in which the header declares them, not in the order of this
// list. Later ones take references to earlier ones, as _scores does to _accounts and _states, so a
// member moved up in the header could be handed something that isn't built yet. The handlers
// registered below hold this object or its members, which therefore must outlive them.
GameServices::GameServices(Server& server, Database& database, const ServerSettings& settings)
    : _server(server), _assetsFolder(settings.assetsFolder.empty() ? Assets::FindFolder() : settings.assetsFolder), _rules(ServiceSettings::Read(_assetsFolder)),
      _accounts(database), _states(database), _mails(database, _rules.gifts), _coupons(database, _rules.gifts),
      _scores(database, _rules.ranks, _accounts, _states), _chatRooms(database, _rules.chat, _accounts, _scores), _periods(database),
      _rankRewards(database, _rules.ranks, settings.switches.seededPlayers > 0),
      _company(settings.switches.seededPlayers, _rules, _accounts, _states, _scores) {
    RequestHandlers& requests = server.GetRequests();
    ServeNicknames(requests, _accounts, _rules.nicknames);
    // Mails and coupons are settled through one callback, so the cloud saves need to know of
    // neither.
    ServeCloudSaves(requests, _states, _accounts, settings, [this](const std::string& uid) {
        _mails.Settle(uid);
        _coupons.Settle(uid);
    });
    // A fetch first does all that is due, so that a scheduled post or the reward of a board that
    // has just closed is already in the box that is sent.
    _mails.onFetch = [this] { HandleTime(); };
    _mails.Serve(requests);
    _coupons.Serve(requests);
    _scores.Serve(requests);
    _chatRooms.Serve(requests);
    _rankRewards.Serve(requests);
    ServePlayerLogs(requests, settings.dataFolder / "players.log");

    if (settings.switches.hasChatBot) _chatRooms.onSpoken = [this](int32_t room) { AnswerSoon(room); };
}

// The room is captured by value, because the parameter is gone when the timer fires a second
// later.
void GameServices::AnswerSoon(int32_t room) {
    _server.GetTimers().After(1.0, [this, room] { _server.Change([&] { _chatRooms.Say(room, _company.MakeLine()); }); });
}

// What was opened without being settled is taken back before anything new is sent. The scheduled
// posts are sent to him here because the round for everybody happens once a day for each post and
// may have been before he had an account. Sending one twice does no harm: Mails keeps one row for
// each player and id.
void GameServices::HandleWelcome(Session& session, bool isNew) {
    const std::string& uid = session.GetUid();
    _mails.ForgetUnsettled(uid);
    _coupons.LetRepeatUnsettled(uid);
    if (isNew) _mails.SendInitialPosts(uid);
    _mails.SendScheduledPosts(uid);
    _chatRooms.Enter(session);
}

// A guest's state and mails needn't be deleted one by one, since both tables refer to accounts
// with ON DELETE CASCADE.
void GameServices::HandleEnd(Session& session) {
    _chatRooms.Leave(session);
    // Goes with the next write: strangers who come and go cost none of their own.
    if (Accounts::IsGuest(session.GetUid())) _server.Change([&] { _accounts.Remove(session.GetUid()); });
}

// ---- what comes with the time

void GameServices::HandleTime() {
    _mails.DeleteOldMails();
    _mails.SendScheduledPosts();
    for (const LeaderboardData& board : _rules.ranks.leaderboards) {
        // TakeEnd notes the new start as it answers, so a true must be acted on at once or that
        // period is never paid. A server that was off for three weeks closes a weekly board once,
        // not three times.
        if (_periods.TakeEnd(board.name, board.recordReward.rewardInterval)) CloseBoard(board);
    }
    _rankRewards.ClosePeriods(_periods, _mails);
}

// The old period is closed before the company joins; the other way round its new entries would
// fall into the period that is being paid.
void GameServices::CloseBoard(const LeaderboardData& board) {
    _scores.ClosePeriod(board, _mails);
    _company.Join(board.name);
}

// ---- commands

std::string GameServices::Execute(const std::string& command) {
    // The words are split at white space, so an argument can't contain a blank. A command must
    // have exactly its number of arguments: "ban" alone and "ban Ann Lee" both end at the list of
    // commands.
    std::istringstream stream(command);
    const std::vector<std::string> words{std::istream_iterator<std::string>(stream), {}};
    const auto is = [&](std::string_view name, size_t arguments) { return words.size() == arguments + 1 && words[0] == name; };
    if (is("mail", 3)) return SendMail(words[1], words[2], words[3]);
    if (is("ban", 1)) return Ban(words[1]);
    if (is("unban", 1)) return Unban(words[1]);
    if (is("kick", 1)) return Kick(words[1]);
    if (is("close-period", 1)) return ClosePeriod(words[1]);
    if (is("dump", 1)) return DumpState(words[1]);
    if (is("forget-key", 1)) {
        if (!_accounts.ForgetKey(words[1])) throw std::invalid_argument(fmt::format("nobody with the uid \"{}\" has a key", words[1]));
        return "forgotten";
    }
    throw std::invalid_argument("commands are: mail NAME REWARD AMOUNT, ban NAME, unban NAME, kick NAME, close-period BOARD, dump UID, forget-key UID");
}

// The type sets the range: SendMail reads the id as 32 bits without a sign and the amount as 64
// bits with one.
template <class Number>
static Number RequireNumber(const std::string& text) {
    if (const std::optional<Number> number = ParseNumber<Number>(text)) return *number;
    throw std::invalid_argument(fmt::format("\"{}\" is no such number", text));
}

// FindUid gives an empty text for an unknown name. Turning that into an exception here keeps the
// commands from going on with an empty uid.
std::string GameServices::RequireUid(const std::string& nickname) const {
    std::string uid = _accounts.FindUid(nickname);
    if (uid.empty()) throw std::invalid_argument(fmt::format("nobody is called \"{}\"", nickname));
    return uid;
}

std::string GameServices::SendMail(const std::string& nickname, const std::string& reward, const std::string& amount) {
    Post post;
    // Only the first part of the id: SendNew adds a number, so the same reward can be sent again
    // and again.
    post.ReceivedPostId = "mail";
    post.Title = "Barrowlight";
    post.Rewards = {{RequireNumber<uint32_t>(reward), RequireNumber<int64_t>(amount)}};
    // The game leaves out what it can't give, and an empty mail is all that arrives.
    if (post.Rewards.front().Amount <= 0) throw std::invalid_argument("a mail brings one or more");
    if (!ServiceSettings::ReadRewardIds(_assetsFolder).contains(post.Rewards.front().Id)) throw std::invalid_argument(fmt::format("nothing that can be given has the id {}", reward));
    _mails.SendNew(RequireUid(nickname), std::move(post));
    return "sent";
}

std::string GameServices::Ban(const std::string& nickname) {
    const std::string uid = RequireUid(nickname);
    // The account is marked first, which also works for somebody who is offline. His house is
    // known only from a live session, so the guests are banned before Kick closes it. The answer
    // of Kick is dropped, because not being connected is no failure here.
    _accounts.SetBanned(uid, true);
    if (const Session* session = _server.FindSession(uid)) _server.GetDoor().BanGuests(session->GetHouse(), nickname);
    Kick(nickname);
    return "banned";
}

std::string GameServices::Unban(const std::string& nickname) {
    // A guest has gone with his name.
    const bool wasHere = _server.GetDoor().UnbanGuests(nickname);
    // Not RequireUid, which would throw for a guest whose ban has just been lifted but whose
    // account is gone. It is an error only when neither the door nor the account had a ban.
    const std::string uid = _accounts.FindUid(nickname);
    if (!wasHere && !_accounts.IsBanned(uid)) throw std::invalid_argument(fmt::format("nobody called \"{}\" is banned", nickname));
    _accounts.SetBanned(uid, false);
    return "unbanned";
}

// An unknown name throws, while a known player who isn't connected is an ordinary answer.
std::string GameServices::Kick(const std::string& nickname) {
    Session* session = _server.FindSession(RequireUid(nickname));
    if (!session) return "not connected";
    session->Close();
    return "kicked";
}

std::string GameServices::ClosePeriod(const std::string& board) {
    const LeaderboardData* data = _rules.ranks.FindBoard(board);
    if (!data) throw std::invalid_argument(fmt::format("no board is called \"{}\"", board));
    const LeaderboardRecordRewardData& reward = data->recordReward;
    // One of the three is enough: a history, a fresh start after the rewards, or rewards at all.
    const bool hasPeriods = data->GetHistoryCount() > 0 || reward.resetOnRewardProvide || !reward.rewardSteps.empty();
    if (!hasPeriods) throw std::invalid_argument(fmt::format("\"{}\" has no periods: it always says how far the players are", board));
    // The start kept in _periods stays as it is. A weekly board closed by hand on a Wednesday
    // closes again when its week is over.
    CloseBoard(*data);
    return "closed";
}

// Takes a uid, not a nickname. For a state that can't be read, the exception of Load goes on to
// the caller with the reason in it.
std::string GameServices::DumpState(const std::string& uid) const {
    const std::optional<NewModels::VT_GameState> state = _states.Load(uid);
    return state ? ToJson(*state, 2) : "there is no state";
}
