#include "online/RankServiceClient.h"

#include "app/LoadState.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/Scheduler.h"
#include "net/IApplication.h"
#include "net/NetworkManagerClient.h"
#include "online/IsDue.h"
#include "state/UserClient.h"

#include <filesystem>

RankServiceClient::~RankServiceClient() {
    if (_sendScoreCts) _sendScoreCts->Cancel();
}

void RankServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    _settingsSo = &dynamic_cast<const RankSettingsSo&>(settingsSo);
    RankService::Initialize(settingsSo.GetSettings());
    RegisterLeaderboardScoreHandler("level", std::make_unique<LeaderboardLevelScoreHandler>());
    RegisterLeaderboardScoreHandler("power", std::make_unique<LeaderboardPowerScoreHandler>());
    RegisterLeaderboardScoreHandler("stage", std::make_unique<LeaderboardStageScoreHandler>());
    RegisterLeaderboardScoreHandler("dps", std::make_unique<LeaderboardDpsScoreHandler>());
    RegisterLeaderboardScoreHandler("reverseDps", std::make_unique<LeaderboardReverseDpsScoreHandler>());
    RegisterLeaderboardScoreHandler("lucky", std::make_unique<LeaderboardLuckyScoreHandler>());
}

void RankServiceClient::Activate() {
    RankService::Activate();
    IRankRewardProgress::Use(*this);
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<FetchLeaderboardResponse>([this](const auto& response) { HandleBoards(response); });
    network.RegisterResponse<FetchRankerResponse>([this](const std::optional<FetchRankerResponse>& response) {
        if (response && response->Success) DataPersistenceManager::GetInstance().SavePersistentDataT(GetRankerPersistentDataPath(), response->Rankers);
    });
    network.RegisterResponse<FetchUserStatusResponse>([this](const auto& response) { _status.Complete(response); });
    network.RegisterResponse<FetchRankRewardProgressResponse>([this](const std::optional<FetchRankRewardProgressResponse>& response) {
        if (response) UpdateProgress(*response);
        _progress.Complete(response);
    });
    if (_sendScoreCts) _sendScoreCts->Cancel();
    _sendScoreCts.emplace();
    Scheduler::ScheduleLoopAsync(_settings->sendScoreIntervalMs, [this] { ScheduledSendLeaderboardScore(); }, _sendScoreCts->GetToken());
}

void RankServiceClient::ScheduledSendLeaderboardScore() {
    UserClient* user = UserClient::GetLocal();
    if (!IApplication::Get().IsFocused() || !NetworkManagerClient::GetInstance().IsConnected() || !LoadState::IsRun() || !user) return;
    if (!user->GetAuth().IsAuthenticated() || !user->GetAuth().HasNickname()) return;
    SendLeaderboardScoreRequest request;
    for (const Leaderboard& board : GetLeaderboards().GetLeaderboardAll()) {
        if (const auto found = _handlers.find(board.GetName()); found != _handlers.end()) request.Scores.push_back(found->second->GetScoreShort(*user));
    }
    NetworkManagerClient::GetInstance().Send(request);
}

Task<std::optional<FetchLeaderboardResponse>> RankServiceClient::RetrieveLeaderboardAllAsync(UserClient& user) {
    if (_boards.IsPending()) co_return co_await _boards.JoinAsync();
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    if (network.IsConnected() && IsDue(GetLeaderboards().GetLastFetchTime(), _settings->fetchMinInterval)) {
        co_return co_await _boards.RequestAsync(_settings->fetchTimeOutMs, [&] {
            ScheduledSendLeaderboardScore();
            network.Send(FetchLeaderboardRequest{});
            network.Send(FetchRankerRequest{});
        });
    }
    if (!GetLeaderboards().IsPersistentDataLoaded()) {
        if (const auto data = DataPersistenceManager::GetInstance().LoadPersistentDataT<Models::Leaderboards>(GetLeaderboards().GetPersistentDataPath())) {
            GetLeaderboards().LoadPersistentData(*data);
            for (Leaderboard& board : GetLeaderboards().GetLeaderboardAll()) board.UpdateRank();
            UpdateUserEntry(user);
        }
    }
    co_return std::nullopt;
}

void RankServiceClient::HandleBoards(const std::optional<FetchLeaderboardResponse>& response) {
    if (response && response->Success) {
        Leaderboards& boards = GetLeaderboards();
        boards.Update(*response);
        boards.OnRetrieved(TimeUtils::ToDateTimeFrom(response->LastFetchTime));
        UpdateUserEntry(*UserClient::GetLocal());
        DataPersistenceManager::GetInstance().SavePersistentDataT(boards.GetPersistentDataPath(), [&] { Models::Leaderboards data; FromJson(boards.GetPersistentData(), data); return data; }());
    }
    _boards.Complete(response);
}

void RankServiceClient::UpdateUserEntry(UserClient& user) {
    for (Leaderboard& board : GetLeaderboards().GetLeaderboardAll()) {
        UpdateUserEntry(board, user);
        for (Leaderboard& earlier : board.GetHistoryAll()) UpdateUserEntry(earlier, user);
    }
}

void RankServiceClient::UpdateUserEntry(Leaderboard& board, UserClient& user) {
    const std::string& nickname = user.GetAuth().GetNickname();
    if (!nickname.empty()) {
        const auto found = std::ranges::find(board.GetEntryAll(), nickname, &LeaderboardEntry::nickname);
        if (found != board.GetEntryAll().end()) return board.SetUserEntry(*found);
    }
    LeaderboardEntry own;
    own.nickname = nickname;
    own.rank = -1;
    const auto handler = _handlers.find(board.GetName());
    if (!board.IsHistory() && handler != _handlers.end()) {
        const ShortScore score = handler->second->GetScoreShort(user);
        own.highestIndex = score.highestIndex;
        own.score = score.score;
    }
    board.SetUserEntry(own);
}

Task<std::optional<FetchRankRewardProgressResponse>> RankServiceClient::RetriveRankRewardProgressAsync(UserClient&) {
    if (_progress.IsPending()) co_return co_await _progress.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected() || !IsDue(_lastRankRewardProgressRequestTime, _settings->minRankRewardProgressFetchTime)) co_return std::nullopt;
    _lastRankRewardProgressRequestTime = TimeUtils::Now();
    co_return co_await _progress.RequestAsync(_settings->fetchTimeOutMs, [] { NetworkManagerClient::GetInstance().Send(FetchRankRewardProgressRequest{}); });
}

Task<> RankServiceClient::AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) {
    if (NetworkManagerClient::GetInstance().IsConnected()) NetworkManagerClient::GetInstance().Send(AddRankRewardProgressRequest{processorId, progress});
    co_return;
}

Task<std::optional<FetchUserStatusResponse>> RankServiceClient::RetrieveUserStatus(UserClient&, std::string nickname) {
    if (_status.IsPending()) co_return co_await _status.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    co_return co_await _status.RequestAsync(_settings->fetchTimeOutMs, [&] { NetworkManagerClient::GetInstance().Send(FetchUserStatusRequest{nickname}); });
}

std::string RankServiceClient::GetRankerPersistentDataPath() const { return (std::filesystem::path(_settings->persistentDataBasePath) / _settings->rankersFileName).generic_string(); }
std::optional<Models::Rankers> RankServiceClient::RetrieveRankers() const {
    auto rankers = DataPersistenceManager::GetInstance().LoadPersistentDataT<Models::Rankers>(GetRankerPersistentDataPath());
    if (rankers && (rankers->rankers.empty() || rankers->rankers[0].nickname.empty())) rankers.reset();
    return rankers;
}
