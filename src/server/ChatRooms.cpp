#include "server/ChatRooms.h"

#include "records/values/StringUtils.h"
#include "records/values/TimeUtils.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/RequestHandlers.h"
#include "server/Scores.h"

#include <algorithm>

ChatRooms::ChatRooms(Database& database, const ChatRules& rules, const Accounts& accounts, const Scores& scores, FindSession findSession)
    : _database(database), _rules(rules), _accounts(accounts), _scores(scores), _findSession(std::move(findSession)) {
    _database.Run("CREATE TABLE IF NOT EXISTS chatMembers (uid TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, room INTEGER NOT NULL)");
    _database.Run("CREATE TABLE IF NOT EXISTS chats (id INTEGER PRIMARY KEY AUTOINCREMENT, room INTEGER NOT NULL, nickname TEXT, message TEXT, rank INTEGER NOT NULL)");
}

void ChatRooms::Serve(RequestHandlers& requests) {
    requests.Add<ConnectChatRequest>([this](Session& session, const ConnectChatRequest&) { session.Send(Join(session)); },
                                     RequestHandlers::Send(ConnectChatResponse{EChatConnectResult::Fail, 0, {}}));
    requests.Add<SendChatRequest>([this](Session& session, const SendChatRequest& request) {
        const std::string& uid = session.GetUid();
        std::optional<int32_t> room;
        _database.Run("SELECT room FROM chatMembers WHERE uid = ?", {uid}, [&](const Database::Row& row) { room = static_cast<int32_t>(row.GetInt(0)); });
        const std::string nickname = _accounts.GetNickname(uid);
        // Others have to know who speaks.
        if (!room || nickname.empty()) return;
        // A family may talk, but a hundred guests of one stranger don't say more than two players.
        if (IsTooFast(uid, _rules.minChatInterval) || IsTooFast(session.GetHouse(), _rules.minChatInterval / 2.0)) return;
        Say(*room, {nickname, StringUtils::Cut(request.Message, _rules.maxMsgLen), _scores.GetRank(uid)});
        if (onSpoken) onSpoken(*room);
    });
}

bool ChatRooms::IsTooFast(const std::string& speaker, double seconds) {
    // They arrive together where the line has been slow.
    static constexpr double MostAtOnce = 5.0;
    const double longest = MostAtOnce * _rules.minChatInterval;
    const DateTime now = TimeUtils::Now();
    DateTime& until = _spokenUntil[speaker];
    // Further ahead it can only be when the clock was set back.
    if (until < now || until - now > 2.0 * longest) until = now;
    if (until - now + seconds > longest) return true;
    until = until.AddSeconds(seconds);
    return false;
}

ConnectChatResponse ChatRooms::Join(Session& session) {
    const std::string& uid = session.GetUid();
    if (_joined[uid].lock().get() == &session) return {EChatConnectResult::AlreadyConnected, 0, {}};
    const std::optional<int32_t> room = FindRoom(uid);
    if (!room) return {EChatConnectResult::Fail, 0, {}};
    _database.Run("INSERT OR REPLACE INTO chatMembers (uid, room) VALUES (?, ?)", {uid, int64_t(*room)});
    _joined[uid] = session.weak_from_this();

    ConnectChatResponse response{EChatConnectResult::Success, *room, {}};
    _database.Run("SELECT nickname, message, rank FROM chats WHERE room = ? ORDER BY id DESC LIMIT ?", {int64_t(*room), int64_t(_rules.maxChatHistory)},
                  [&](const Database::Row& row) { response.ChatHistroy.push_back({row.GetText(0), row.GetText(1), static_cast<int32_t>(row.GetInt(2))}); });
    std::ranges::reverse(response.ChatHistroy);
    return response;
}

std::optional<int32_t> ChatRooms::FindRoom(const std::string& uid) const {
    for (int32_t room = 1; room <= _rules.maxRoom; ++room) {
        const std::vector<std::string> members = GetMembers(room);
        const auto others = std::ranges::count_if(members, [&](const std::string& member) { return member != uid && _findSession(member); });
        if (others < _rules.maxUserPerRoom) return room;
    }
    return std::nullopt;
}

std::vector<std::string> ChatRooms::GetMembers(int32_t room) const {
    std::vector<std::string> members;
    _database.Run("SELECT uid FROM chatMembers WHERE room = ?", {int64_t(room)}, [&](const Database::Row& row) { members.push_back(row.GetText(0)); });
    return members;
}

void ChatRooms::Say(int32_t room, const Chat& chat) {
    BroadcastChatResponse line{0, {chat}};
    _database.Run("INSERT INTO chats (room, nickname, message, rank) VALUES (?, ?, ?, ?) RETURNING id", {int64_t(room), chat.Nickname, chat.Message, int64_t(chat.Rank)},
                  [&](const Database::Row& row) { line.LastChatId = static_cast<uint32_t>(row.GetInt(0)); });
    // Nobody reads more than the latest.
    _database.Run("DELETE FROM chats WHERE room = ? AND id <= (SELECT id FROM chats WHERE room = ? ORDER BY id DESC LIMIT 1 OFFSET ?)",
                  {int64_t(room), int64_t(room), int64_t(_rules.maxChatHistory)});
    for (const std::string& member : GetMembers(room)) {
        if (Session* session = _findSession(member)) session->Send(line);
    }
}
