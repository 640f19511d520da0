#pragma once

#include "engine/core/Lifetime.h"
#include "framework/persistence/ISavable.h"
#include "records/protocol/RankMessages.h"
#include "records/protocol/RankSettingsRecords.h"
#include "records/values/DateTime.h"

#include <memory>
#include <span>

struct RankSettings;

/// One place of a board.
struct LeaderboardEntry : Models::LeaderboardEntry {
    /// Counted from 1. It isn't sent or stored, but follows from the order.
    int32_t rank = 0;

    bool IsEmpty() const { return nickname.empty(); }
    bool IsOutOfRank() const { return rank <= 0; }
    bool IsValidScore() const { return highestIndex > 0 || score > 0; }
    std::string ToString() const;
};

/// The best players in one thing, as the server last said, and the player himself.
class Leaderboard {
public:
    static constexpr size_t MaxEntry = FetchLeaderboardResponse::MaxEntry;

    explicit Leaderboard(const LeaderboardData& data, bool isHistory = false);

    const LeaderboardData& GetData() const { return _data; }
    const std::string& GetName() const { return _data.name; }
    bool HasHistory() const { return _data.hasHistory; }
    bool IsHistory() const { return _isHistory; }

    /// Always MaxEntry; some may be empty.
    const std::vector<LeaderboardEntry>& GetEntryAll() const { return _entries; }
    void SetEntries(std::span<const Models::LeaderboardEntry> entries);
    /// Equal scores share a rank, and the next one has its place: 1, 2, 2, 4.
    void UpdateRank();

    const LeaderboardEntry& GetUserEntry() const { return _userEntry; }
    void SetUserEntry(const LeaderboardEntry& entry) { _userEntry = entry; }

    /// The boards of earlier periods, the latest first.
    std::vector<Leaderboard>& GetHistoryAll() { return _history; }
    const std::vector<Leaderboard>& GetHistoryAll() const { return _history; }
    const Leaderboard& GetHistoryAt(size_t index) const { return _history.at(index); }

private:
    const LeaderboardData& _data;
    bool _isHistory;
    std::vector<LeaderboardEntry> _entries;
    LeaderboardEntry _userEntry;
    std::vector<Leaderboard> _history;
};

/// All boards. They are kept in a file, so that the server needn't be asked at each start.
class Leaderboards final : public ISavable, public Lifetime {
public:
    explicit Leaderboards(const RankSettings& settings);

    std::vector<Leaderboard>& GetLeaderboardAll() { return _leaderboards; }
    size_t GetLeaderboardLen() const { return _leaderboards.size(); }
    /// None for a name that the settings don't have.
    Leaderboard* GetLeaderboard(std::string_view name);

    /// Boards that the answer doesn't have keep their entries.
    void Update(const FetchLeaderboardResponse& response);
    void OnRetrieved(DateTime time);
    DateTime GetLastFetchTime() const { return _lastFetchTime; }
    const std::string& GetLastFetchTimeStr() const { return _lastFetchTimeStr; }

    std::string GetPersistentDataPath() const override;
    std::string GetPersistentData() const override;
    /// Earlier periods aren't kept, and ranks are known again after the next answer.
    void LoadPersistentData(const Models::Leaderboards& data);
    bool IsPersistentDataLoaded() const { return _isPersistentDataLoaded; }

private:
    const RankSettings& _settings;
    std::vector<Leaderboard> _leaderboards;
    DateTime _lastFetchTime;
    std::string _lastFetchTimeStr;
    bool _isPersistentDataLoaded = false;
};
