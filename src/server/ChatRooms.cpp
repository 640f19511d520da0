/*
 * Keeps track of which connected session hears which room, and passes on and stores what is said.
 * Enter restores a place from chatMembers, Join assigns one and sends the history, and a line from
 * a player has to pass the checks in Serve before Say stores and sends it. The keys of _places are
 * plain pointers, so Leave has to be called before a session is destroyed.
 */
#include "server/ChatRooms.h"

#include "records/values/StringUtils.h"
#include "records/values/TimeUtils.h"
#include "server/Accounts.h"
#include "server/Database.h"
#include "server/RequestHandlers.h"
#include "server/Scores.h"

#include <algorithm>

ChatRooms::ChatRooms(Database& database, const ChatRules& rules, const Accounts& accounts, const Scores& scores)
    : _database(database), _rules(rules), _accounts(accounts), _scores(scores) {
    _database.MakeTable("chatMembers (uid TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, room INTEGER NOT NULL)");
    // AUTOINCREMENT never gives an id twice, even after old lines are deleted, so a higher id is
    // always a later line.
    _database.MakeTable("chats (id INTEGER PRIMARY KEY AUTOINCREMENT, room INTEGER NOT NULL, nickname TEXT, message TEXT, rank INTEGER NOT NULL)");
}

void ChatRooms::Serve(RequestHandlers& requests) {
    requests.Add<ConnectChatRequest>([this](Session& session, const ConnectChatRequest&) { session.Send(Join(session)); },
                                     RequestHandlers::Send(ConnectChatResponse{EChatConnectResult::Fail, 0, {}}));
    requests.Add<SendChatRequest>([this](Session& session, const SendChatRequest& request) {
        const std::string& uid = session.GetUid();
        const auto place = _places.find(&session);
        const std::string nickname = _accounts.GetNickname(uid);
        // Others have to know who speaks.
        if (place == _places.end() || nickname.empty()) return;
        // Half a town may talk through one address, but not more than ten players at once, and all its guests no more than one.
        const bool isGuest = Accounts::IsGuest(uid);
        if (!isGuest && IsTooFast(uid, _rules.minChatInterval)) return;
        // With an interval of 3 seconds, a player's line costs his house 0.3 seconds and a guest's
        // line the full 3. Guests are counted here alone, since each gets a new uid from
        // OpenForGuest.
        if (IsTooFast(session.GetHouse(), isGuest ? _rules.minChatInterval : _rules.minChatInterval / 10.0)) return;
        const int32_t room = place->second.room;
        Say(room, {nickname, StringUtils::Cut(request.Message, _rules.maxMsgLen), _scores.GetRank(uid)});
        // Say doesn't call this itself, so a listener may answer with Say without being called
        // again.
        if (onSpoken) onSpoken(room);
    });
}

// hasJoined stays false here: he hears his old room at once, but his first ConnectChatRequest
// still gets a room and the history instead of AlreadyConnected.
void ChatRooms::Enter(Session& session) {
    _database.Run("SELECT room FROM chatMembers WHERE uid = ?", {session.GetUid()}, [&](const Database::Row& row) { _places[&session] = {static_cast<int32_t>(row.GetInt(0))}; });
}

void ChatRooms::Leave(Session& session) { _places.erase(&session); }

bool ChatRooms::IsTooFast(const std::string& speaker, double seconds) {
    // They arrive together where the line has been slow.
    static constexpr double MostAtOnce = 5.0;
    const double longest = MostAtOnce * _rules.minChatInterval;
    const DateTime now = TimeUtils::Now();
    // Further ahead it can only be when the clock was set back.
    std::erase_if(_spokenUntil, [&](const auto& other) { return other.second < now || other.second - now > 2.0 * longest; });
    // What has run out was erased above, so a speaker starts at now at the earliest and silence
    // earns no extra lines. With an interval of 3 seconds the limit is 15: five lines at once
    // bring him to 15, and a sixth would make 18 and is refused. A refused line adds nothing to
    // his time.
    DateTime& until = _spokenUntil.try_emplace(speaker, now).first->second;
    if (until - now + seconds > longest) return true;
    until = until.AddSeconds(seconds);
    return false;
}

ConnectChatResponse ChatRooms::Join(Session& session) {
    const auto place = _places.find(&session);
    if (place != _places.end() && place->second.hasJoined) return {EChatConnectResult::AlreadyConnected, 0, {}};
    const std::optional<int32_t> room = FindRoom(session);
    if (!room) return {EChatConnectResult::Fail, 0, {}};
    // Comes before the change to _places, so that the old place stays if the database throws.
    _database.Run("INSERT OR REPLACE INTO chatMembers (uid, room) VALUES (?, ?)", {session.GetUid(), int64_t(*room)});
    _places[&session] = {*room, true};

    ConnectChatResponse response{EChatConnectResult::Success, *room, {}};
    // Descending order makes LIMIT keep the latest lines: of 7, 8 and 9 with a limit of 2 come 9
    // and 8, which are then reversed for the client.
    _database.Run("SELECT nickname, message, rank FROM chats WHERE room = ? ORDER BY id DESC LIMIT ?", {int64_t(*room), int64_t(_rules.maxChatHistory)},
                  [&](const Database::Row& row) { response.ChatHistroy.push_back({row.GetText(0), row.GetText(1), static_cast<int32_t>(row.GetInt(2))}); });
    std::ranges::reverse(response.ChatHistroy);
    return response;
}

// Takes the lowest room with space, which needn't be the one he was in before. His own place,
// perhaps set by Enter, isn't counted against him.
std::optional<int32_t> ChatRooms::FindRoom(const Session& session) const {
    for (int32_t room = 1; room <= _rules.maxRoom; ++room) {
        const auto others = std::ranges::count_if(_places, [&](const auto& place) { return place.second.room == room && place.first != &session && place.first->IsWelcome(); });
        if (others < _rules.maxUserPerRoom) return room;
    }
    return std::nullopt;
}

// Trimming deletes up to the newest line beyond the history: with a history of 3 and ids 4 to 7,
// OFFSET 3 finds 4. With fewer lines it finds nothing, and the comparison with NULL deletes none.
void ChatRooms::Say(int32_t room, const Chat& chat) {
    BroadcastChatResponse line{0, {chat}};
    _database.Run("INSERT INTO chats (room, nickname, message, rank) VALUES (?, ?, ?, ?) RETURNING id", {int64_t(room), chat.Nickname, chat.Message, int64_t(chat.Rank)},
                  [&](const Database::Row& row) { line.LastChatId = static_cast<uint32_t>(row.GetInt(0)); });
    // Nobody reads more than the latest.
    _database.Run("DELETE FROM chats WHERE room = ? AND id <= (SELECT id FROM chats WHERE room = ? ORDER BY id DESC LIMIT 1 OFFSET ?)",
                  {int64_t(room), int64_t(room), int64_t(_rules.maxChatHistory)});
    // The speaker gets his own line too. Send must not lead to Leave in here, since that would
    // erase the entry the loop stands on.
    for (const auto& [session, place] : _places) {
        if (place.room == room && session->IsWelcome()) session->Send(line);
    }
}
