#pragma once

#include "engine/core/Async.h"
#include "net/PendingRequest.h"
#include "net/services/RankService.h"
#include "online/IRankRewardProgress.h"
#include "online/ScoreHandlers.h"

#include <map>

class UserClient;

class RankServiceClient final : public GamerServiceClientT<RankServiceClient, RankService, RankSettingsSo>, public IRankRewardProgress {
public:
    ~RankServiceClient() override;
    void Initialize(const GamerServiceSettingsSo& settingsSo) override;
    void Activate() override;
    void RegisterLeaderboardScoreHandler(std::string name, std::unique_ptr<ILeaderboardScoreHandler> handler) { _handlers[std::move(name)] = std::move(handler); }

    Task<std::optional<FetchLeaderboardResponse>> RetrieveLeaderboardAllAsync(UserClient& user);
    Task<std::optional<FetchRankRewardProgressResponse>> RetriveRankRewardProgressAsync(UserClient& user);
    Task<> AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) override;
    Task<std::optional<FetchUserStatusResponse>> RetrieveUserStatus(UserClient& user, std::string nickname);
    std::optional<Models::Rankers> RetrieveRankers() const;
    std::string GetRankerPersistentDataPath() const;
    void UpdateUserEntry(UserClient& user);
    void ScheduledSendLeaderboardScore();

private:
    void UpdateUserEntry(Leaderboard& board, UserClient& user);
    void HandleBoards(const std::optional<FetchLeaderboardResponse>& response);

    std::map<std::string, std::unique_ptr<ILeaderboardScoreHandler>, std::less<>> _handlers;
    PendingRequest<FetchLeaderboardResponse> _boards;
    PendingRequest<FetchUserStatusResponse> _status;
    PendingRequest<FetchRankRewardProgressResponse> _progress;
    DateTime _lastRankRewardProgressRequestTime;
    std::optional<CancelSource> _sendScoreCts;
};
