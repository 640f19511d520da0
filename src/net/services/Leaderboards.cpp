/*
 * Fills the boards from the server's answer or from the saved file, and turns them back into text
 * for saving. The constructor makes one board for each entry of the settings, and both sources are
 * matched to the boards by position, not by name. Ranks come only from Update, which runs
 * UpdateRank after it has filled a board. Boards keep references into the settings, so these must
 * outlive them and their list must not change.
 */
#include "net/services/Leaderboards.h"

#include "engine/core/JsonFields.h"
#include "net/services/FeatureSettings.h"
#include "records/values/TimeUtils.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

std::string LeaderboardEntry::ToString() const {
    return fmt::format("nickname: {} / highestIndex: {} // score: {} / rank: {}", nickname, highestIndex, score, rank);
}

Leaderboard::Leaderboard(const LeaderboardData& data, bool isHistory) : _data(data), _isHistory(isHistory), _entries(MaxEntry) {
    if (isHistory) return;
    // Earlier boards are made with isHistory set, so their own constructor returns before this
    // loop; otherwise histories would be built inside histories without end.
    for (int32_t i = 0; i < data.GetHistoryCount(); ++i) _history.emplace_back(data, true);
}

void Leaderboard::SetEntries(std::span<const Models::LeaderboardEntry> entries) {
    // Assigns only the part that is sent, so a rank stays as it was until UpdateRank.
    for (size_t i = 0; i < std::min(entries.size(), _entries.size()); ++i) static_cast<Models::LeaderboardEntry&>(_entries[i]) = entries[i];
}

void Leaderboard::UpdateRank() {
    int32_t place = 0;
    const LeaderboardEntry* previous = nullptr;
    for (LeaderboardEntry& entry : _entries) {
        if (entry.IsEmpty()) continue;
        ++place;
        // Relies on entries that come best first. With one highestIndex and the scores 90, 80, 80,
        // 70, the third stands at place 3 but takes rank 2 from the one before it, and the fourth
        // gets its own place, 4.
        const bool isTie = previous && entry.highestIndex == previous->highestIndex && entry.score == previous->score;
        entry.rank = isTie ? previous->rank : place;
        previous = &entry;
    }
}

Leaderboards::Leaderboards(const RankSettings& settings) : _settings(settings) {
    for (const LeaderboardData& data : settings.leaderboards) _leaderboards.emplace_back(data);
}

Leaderboard* Leaderboards::GetLeaderboard(std::string_view name) {
    const auto found = std::ranges::find(_leaderboards, name, &Leaderboard::GetName);
    return found == _leaderboards.end() ? nullptr : &*found;
}

void Leaderboards::Update(const FetchLeaderboardResponse& response) {
    size_t next = 0;
    const auto take = [&](Leaderboard& board) {
        if (next >= response.Boards.size()) return;
        // The answer is one flat list: a board, then its earlier periods, then the next board. If
        // the first board has two earlier periods, it uses up 0, 1 and 2, and the second board
        // starts at 3.
        board.SetEntries(response.Boards[next++]);
        board.UpdateRank();
    };
    for (Leaderboard& board : _leaderboards) {
        take(board);
        for (Leaderboard& earlier : board.GetHistoryAll()) take(earlier);
    }
}

void Leaderboards::OnRetrieved(DateTime time) {
    _lastFetchTime = time;
    _lastFetchTimeStr = TimeUtils::ToStringYMDHMSFrom(time);
}

std::string Leaderboards::GetPersistentDataPath() const {
    return (std::filesystem::path(_settings.persistentDataBasePath) / _settings.leaderboardsFileName).generic_string();
}

std::string Leaderboards::GetPersistentData() const {
    Models::Leaderboards data{_lastFetchTimeStr, {}};
    for (const Leaderboard& board : _leaderboards) {
        const std::vector<LeaderboardEntry>& entries = board.GetEntryAll();
        data.leaderboards.push_back({board.GetUserEntry(), {entries.begin(), entries.end()}});
    }
    return ToJson(data, 2);
}

void Leaderboards::LoadPersistentData(const Models::Leaderboards& data) {
    _isPersistentDataLoaded = true;
    if (!data.lastFetchTime.empty()) OnRetrieved(TimeUtils::ToDateTimeFrom(data.lastFetchTime));
    for (size_t i = 0; i < std::min(_leaderboards.size(), data.leaderboards.size()); ++i) {
        _leaderboards[i].SetUserEntry({data.leaderboards[i].userEntry});
        _leaderboards[i].SetEntries(data.leaderboards[i].entries);
    }
}
