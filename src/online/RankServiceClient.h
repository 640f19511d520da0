#pragma once

#include "engine/core/Async.h"
#include "engine/core/Event.h"
#include "net/PendingRequest.h"
#include "net/services/RankService.h"
#include "online/IRankRewardProgress.h"

#include <map>

class ILeaderboardScoreHandler;
class UserClient;

/// Asks the server for the boards, and tells it how far the player has come. The boards are kept in a file, for whoever
/// has no line.
///
/// Each request gives nothing when the server can't be asked, was asked too short a time ago or doesn't answer in time.
/// The boards and goals then are as they were.
class RankServiceClient final : public GamerServiceClientT<RankServiceClient, RankService, RankSettingsSo>, public IRankRewardProgress {
public:
    RankServiceClient();
    ~RankServiceClient() override;

    void Initialize(const GamerServiceSettingsSo& settingsSo) override;
    void Activate() override;

    /// Without one the player has no points on this board.
    void RegisterLeaderboardScoreHandler(std::string name, std::unique_ptr<ILeaderboardScoreHandler> scoreHandler);

    Task<std::optional<FetchLeaderboardResponse>> RetrieveLeaderboardAllAsync(UserClient& user);
    /// Of another player.
    Task<std::optional<FetchUserStatusResponse>> RetrieveUserStatus(std::string nickname);
    Task<std::optional<FetchRankRewardProgressResponse>> RetrieveRankRewardProgressAsync();
    Task<> AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) override;

    /// The three best, for the next start.
    void RequestFetchRanker();
    /// As they were last known; nothing while there is nobody to show.
    std::optional<Models::Rankers> RetrieveRankers() const;

private:
    bool IsTimeToFetchLeaderboard();
    void LoadCache(UserClient& user);
    void HandleFetchLeaderboardResponse(const std::optional<FetchLeaderboardResponse>& response);
    void HandleFetchRankerResponse(const std::optional<FetchRankerResponse>& response);
    void HandleFetchRankRewardProgressResponse(const std::optional<FetchRankRewardProgressResponse>& response);

    void ScheduledSendLeaderboardScore();
    void SendLeaderboardScore();
    /// A record counts from the moment in which its stage is left: its week may be over a minute later.
    void WatchRecordStages();

    const ILeaderboardScoreHandler* FindScoreHandler(const Leaderboard& leaderboard) const;
    void UpdateUserEntry(UserClient& user);
    void UpdateUserEntry(Leaderboard& leaderboard, UserClient& user) const;
    std::string GetRankerPersistentDataPath() const;

    std::map<std::string, std::unique_ptr<ILeaderboardScoreHandler>, std::less<>> _nameToScoreHandler;
    PendingRequest<FetchLeaderboardResponse> _fetchLeaderboard;
    PendingRequest<FetchUserStatusResponse> _fetchUserStatus;
    std::string _fetchedNickname;
    PendingRequest<FetchRankRewardProgressResponse> _fetchRankRewardProgress;
    DateTime _lastRankRewardProgressRequestTime;

    std::optional<CancelSource> _sendScoreCts;
    Subscription _onRun;
    Subscriptions _whileRunning;
};
