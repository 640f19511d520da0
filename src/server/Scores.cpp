/*
 * Takes in the scores that clients send, ranks them on boards and pays the rewards when a board's
 * period ends. Running scores are in one table, the boards of earlier periods in a second, and the
 * scores that were last paid in a third, against which new ones are checked. The answer with all
 * boards is kept as a finished packet, which is dropped whenever a score is set or a period
 * closes. The last part looks up the game states of players for their status and for what the best
 * ones wear.
 */
#include "server/Scores.h"

#include "records/protocol/ChatMessages.h"
#include "records/state/GameState.h"
#include "records/values/TimeUtils.h"
#include "server/Accounts.h"
#include "server/GameStates.h"
#include "server/Gifts.h"
#include "server/Mails.h"
#include "server/RequestHandlers.h"

#include <algorithm>

static constexpr const char* PowerBoard = "power";
// SQLite takes a negative LIMIT as none at all.
static constexpr int64_t Everybody = -1;

Scores::Scores(Database& database, const RankRules& rules, const Accounts& accounts, const GameStates& states)
    : _database(database), _rules(rules), _accounts(accounts), _states(states) {
    _database.MakeTable("scores (board TEXT NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                        "highestIndex INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (board, uid))");
    // Period 1 is the latest.
    _database.MakeTable("earlierScores (board TEXT NOT NULL, period INTEGER NOT NULL, place INTEGER NOT NULL, "
                        "nickname TEXT NOT NULL, highestIndex INTEGER NOT NULL, score INTEGER NOT NULL)");
    // With which each player left the last period.
    _database.MakeTable("closingScores (board TEXT NOT NULL, uid TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, "
                        "highestIndex INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (board, uid))");
}

void Scores::Serve(RequestHandlers& requests) {
    requests.Add<FetchLeaderboardRequest>(
        [this](Session& session, const FetchLeaderboardRequest&) { session.SendPacket(GetLatestBoards()); },
        RequestHandlers::Send(FetchLeaderboardResponse{}));
    // Success has no answer of its own; a failure ends the connection.
    requests.Add<SendLeaderboardScoreRequest>(
        [this](Session& session, const SendLeaderboardScoreRequest& request) { Receive(session.GetUid(), request.Scores); }, RequestHandlers::Close);
    requests.Add<FetchUserStatusRequest>(
        [this](Session& session, const FetchUserStatusRequest& request) { session.Send(FetchUserStatusResponse{true, GetStatus(request.Nickname)}); },
        RequestHandlers::Send(FetchUserStatusResponse{}));
    requests.Add<FetchRankerRequest>(
        [this](Session& session, const FetchRankerRequest&) {
            FetchRankerResponse response{true, {}};
            for (const Place& place : GetBest(PowerBoard, Models::Rankers::LEN)) response.Rankers.rankers.push_back(GetRanker(place));
            session.Send(response);
        },
        RequestHandlers::Send(FetchRankerResponse{}));
}

// ---- scores

void Scores::Set(const std::string& board, const std::string& uid, const ShortScore& score) {
    // Otherwise the kept packet would go on showing the old score for up to a second.
    _boards.reset();
    _database.Run("INSERT OR REPLACE INTO scores (board, uid, highestIndex, score) VALUES (?, ?, ?, ?)", {board, uid, int64_t(score.highestIndex), score.score});
}

/// Whether some number has this as its short form. Others would stand above all real ones.
static bool IsNumber(const ShortScore& score) {
    FlexibleNumber number;
    try {
        number.SetShortNotationValues(score.highestIndex, score.score);
    } catch (const ReadError&) {
        return false;
    }
    // The boards sort by highestIndex before score, so a pair that claims a higher index than its
    // number really has must not get in.
    return number.highestIndex == score.highestIndex;
}

// A player whose clock is behind still has the record that he was paid for, and sends it again.
bool Scores::IsOfLastPeriod(const std::string& board, const std::string& uid, const ShortScore& score) {
    std::optional<ShortScore> paid;
    _database.Run("SELECT highestIndex, score FROM closingScores WHERE board = ? AND uid = ?", {board, uid},
                  [&](const Database::Row& row) { paid = {static_cast<int32_t>(row.GetInt(0)), row.GetInt(1)}; });
    // Any other score shows that the client has moved on, so the mark goes. After 500 was paid,
    // another 500 is ignored; once 20 has come, a later 500 counts as newly reached.
    if (paid && *paid != score) _database.Run("DELETE FROM closingScores WHERE board = ? AND uid = ?", {board, uid});
    // Without a row the optional is empty and equals no score.
    return paid == score;
}

void Scores::Receive(const std::string& uid, const std::vector<ShortScore>& scores) {
    // The client sends one for each of these, in their order. An older one doesn't know the last ones yet.
    std::vector<const LeaderboardData*> boards;
    for (const LeaderboardData& board : _rules.leaderboards) {
        // Boards without a score of their own take up no position: if the second of three is such
        // a board, the second score sent belongs to the third.
        if (board.score != ELeaderboardScore::None) boards.push_back(&board);
    }
    // With too many scores it is unclear which belongs where, so none is taken.
    if (scores.size() > boards.size()) return;
    for (size_t i = 0; i < scores.size(); ++i) {
        const ShortScore& score = scores[i];
        const std::string& board = boards[i]->name;
        // The order matters: the second check may delete the mark of the paid score, which a
        // malformed pair must not cause.
        if (!IsNumber(score) || IsOfLastPeriod(board, uid, score)) continue;
        ShortScore best;
        _database.Run("SELECT highestIndex, score FROM scores WHERE board = ? AND uid = ?", {board, uid},
                      [&](const Database::Row& row) { best = {static_cast<int32_t>(row.GetInt(0)), row.GetInt(1)}; });
        // Most of what comes every minute is nothing new, and not worth a write to disk. A record stays, all else may sink.
        if (boards[i]->score == ELeaderboardScore::StageRecord ? score > best : score != best) Set(board, uid, score);
    }
}

std::vector<Scores::Place> Scores::GetBest(const std::string& board, int64_t count) const {
    std::vector<Place> places;
    // Among equals the lower rowid stands first. INSERT OR REPLACE gives a changed row a new
    // rowid, so whoever reached the score earlier stays above.
    _database.Run("SELECT scores.uid, nickname, highestIndex, score FROM scores JOIN accounts USING (uid) WHERE board = ? AND nickname IS NOT NULL AND isBanned = 0 "
                  "AND (highestIndex > 0 OR score > 0) ORDER BY highestIndex DESC, score DESC, scores.rowid LIMIT ?",
                  {board, count}, [&](const Database::Row& row) {
                      places.push_back({row.GetText(0), {row.GetText(1), static_cast<int32_t>(row.GetInt(2)), row.GetInt(3)}});
                  });
    return places;
}

int32_t Scores::GetRank(const std::string& uid) const {
    int32_t rank = Chat::NoRank;
    // Counts only those who are strictly better, so equals share a rank: 900, 700, 700 and 500
    // give 1, 2, 2 and 4. Without a row the rank stays NoRank.
    _database.Run("SELECT 1 + (SELECT COUNT(*) FROM scores JOIN accounts USING (uid) WHERE board = own.board AND nickname IS NOT NULL AND isBanned = 0 "
                  "AND (highestIndex, score) > (own.highestIndex, own.score)) FROM scores AS own JOIN accounts USING (uid) "
                  "WHERE own.board = ? AND own.uid = ? AND nickname IS NOT NULL AND (own.highestIndex > 0 OR own.score > 0)",
                  {PowerBoard, uid}, [&](const Database::Row& row) { rank = static_cast<int32_t>(row.GetInt(0)); });
    return rank;
}

std::vector<FetchLeaderboardResponse::Entries> Scores::GetBoards() const {
    std::vector<FetchLeaderboardResponse::Entries> boards;
    for (const LeaderboardData& board : _rules.leaderboards) {
        FetchLeaderboardResponse::Entries& entries = boards.emplace_back();
        for (Place& place : GetBest(board.name, FetchLeaderboardResponse::MaxEntry)) entries.push_back(std::move(place.entry));
        for (int64_t period = 1; period <= board.GetHistoryCount(); ++period) {
            // Added even if the period has no rows, because the lists are told apart only by
            // position: a board with a history of 2 always gives three, the running one first.
            FetchLeaderboardResponse::Entries& earlier = boards.emplace_back();
            // Earlier boards keep names instead of uids, so a ban is matched by name. It also
            // hides a player from periods that closed before it.
            _database.Run("SELECT nickname, highestIndex, score FROM earlierScores WHERE board = ? AND period = ? "
                          "AND nickname NOT IN (SELECT nickname FROM accounts WHERE isBanned = 1 AND nickname IS NOT NULL) ORDER BY place", {board.name, period},
                          [&](const Database::Row& row) { earlier.push_back({row.GetText(0), static_cast<int32_t>(row.GetInt(1)), row.GetInt(2)}); });
        }
    }
    return boards;
}

const Packet& Scores::GetLatestBoards() {
    const DateTime now = TimeUtils::Now();
    // If the clock was set back, the packet would seem to come from the future and stay until the
    // time had caught up; so it is built anew.
    if (!_boards || now < _boardsTime || now - _boardsTime >= 1.0) {
        _boards.emplace(FetchLeaderboardResponse::PacketId);
        WritePacket(*_boards, FetchLeaderboardResponse{true, TimeUtils::ToStringYMDHMSFrom(now), GetBoards()});
        _boardsTime = now;
    }
    // The reference holds only until the next change of the boards, so it has to be sent at once.
    return *_boards;
}

void Scores::ClosePeriod(const LeaderboardData& board, Mails& mails) {
    _boards.reset();
    const std::vector<Place> places = GetBest(board.name, Everybody);
    // Makes room for the new period 1. With a history of 3, the periods 1, 2 and 3 become 2, 3 and
    // 4, and the next statement deletes 4. With a history of 0 nothing remains.
    _database.Run("UPDATE earlierScores SET period = period + 1 WHERE board = ?", {board.name});
    _database.Run("DELETE FROM earlierScores WHERE board = ? AND period > ?", {board.name, int64_t(board.GetHistoryCount())});
    const auto isTie = [&](size_t i) {
        return i > 0 && places[i].entry.highestIndex == places[i - 1].entry.highestIndex && places[i].entry.score == places[i - 1].entry.score;
    };
    int32_t rank = 0;
    for (size_t i = 0; i < places.size(); ++i) {
        const Models::LeaderboardEntry& entry = places[i].entry;
        const auto place = static_cast<int32_t>(i) + 1;
        // After a tie the rank jumps to the place: 900, 700, 700 and 500 have the places 1 to 4
        // but the ranks 1, 2, 2 and 4. Rewards go by rank, so equals get the same.
        if (!isTie(i)) rank = place;
        // Only the top is kept for display, while the rewards below go through all places.
        if (board.GetHistoryCount() > 0 && i < FetchLeaderboardResponse::MaxEntry) {
            _database.Run("INSERT INTO earlierScores (board, period, place, nickname, highestIndex, score) VALUES (?, 1, ?, ?, ?, ?)",
                          {board.name, int64_t(place), entry.nickname, int64_t(entry.highestIndex), entry.score});
        }
        const std::vector<RecordRewardStep>& steps = board.recordReward.rewardSteps;
        // The first step that fits wins, so the steps have to be in rising order, with 0 for an
        // open end last. With ends of 1, 10 and 0, rank 7 takes the second and rank 50 the third.
        const auto step = std::ranges::find_if(steps, [&](const RecordRewardStep& candidate) { return candidate.endRank == 0 || rank <= candidate.endRank; });
        if (step == steps.end()) continue;
        Post post = Gifts::ToPost(board.recordReward.rewardPost);
        post.Rewards = Gifts::ToRewards(step->rewards);
        mails.SendNew(places[i].uid, std::move(post));
    }
    // A board that isn't reset carries its scores into the next period, so there is nothing to
    // mark as paid.
    if (!board.recordReward.resetOnRewardProvide) return;
    // Must run before the delete, as it copies the rows that are about to go.
    _database.Run("INSERT OR REPLACE INTO closingScores (board, uid, highestIndex, score) SELECT board, uid, highestIndex, score FROM scores WHERE board = ?", {board.name});
    _database.Run("DELETE FROM scores WHERE board = ?", {board.name});
}

// ---- the players behind them

VT_ShortGameState Scores::GetStatus(const std::string& nickname) const {
    const std::optional<NewModels::VT_GameState> state = _states.Load(_accounts.FindUid(nickname));
    // Server::Handle catches this and lets the failure handler send the empty response.
    if (!state) throw std::runtime_error("nobody of this name has a state");
    return VT_ShortGameState::NewInstance(nickname, *state);
}

static uint32_t GetEquipment(const NewModels::Equipments& equipments, uint32_t slotId) {
    const NewModels::EquipmentPreset* preset = equipments.presets.presets.Find(equipments.presets.activatedPresetId);
    const NewModels::EquipmentPresetSlot* slot = preset ? preset->slots.Find(slotId) : nullptr;
    // 0 stands for nothing worn, be it that the preset or the slot is missing or that the slot is
    // empty.
    return slot && !slot->isEmpty ? slot->equipmentId : 0;
}

Models::Ranker Scores::GetRanker(const Place& place) const {
    Models::Ranker ranker;
    ranker.nickname = place.entry.nickname;
    const std::optional<NewModels::VT_GameState> state = _states.Load(place.uid);
    // A player without a state still keeps his place among the best, with nothing but his name.
    if (!state) return ranker;
    ranker.equippedCostumeId = GetEquipment(state->hero.costumeEquipments, 0);
    const uint32_t costumeWeapon = GetEquipment(state->hero.costumeEquipments, 1);
    ranker.isCostumeWeapon = costumeWeapon != 0;
    // A costume weapon hides the real one. The flag set above tells from which of the two the id
    // comes.
    ranker.equippedWeaponId = ranker.isCostumeWeapon ? costumeWeapon : GetEquipment(state->hero.equipmentEquipments, 0);
    return ranker;
}
